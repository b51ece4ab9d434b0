/*
 * Builds the list of exercises for workouts that people make: a pause, then one entry for each id
 * from 0 without a gap. `mapExerciseIds` turns an id into a catalogue key, and the record found
 * there is taken with the changes that hold for built workouts. Ids whose key has no record get a
 * placeholder with a marked name. Everything is worked out once, when the module loads.
 */
import { ExerciseKind } from '../../../common/workoutTypes';
import { TargetGroups } from '../../state/model/exerciseGroups';
import { exerciseRecords, type PlainExercise } from './exerciseRecords';
import { mapExerciseIds } from './mapExerciseIds';

const COMING_SOON = '_comingsoon';
/**
 * Goes by the suffix alone, which also keeps a placeholder apart from a finished exercise of the
 * same name.
 */
export const isComingSoon = ({ name }: { name: string }) => name.endsWith(COMING_SOON);

/** Exercises that aren't made yet, by the ids that are kept free for them */
const comingSoon: Record<number, string> = {
  17: 'leg twists',
  18: 'jumping lunges',
  19: 'squat side kicks',
  22: 'upper lunge jumps',
  23: 'plank leg lifters',
  25: 'cycling sit',
  30: 'squats',
  31: 'burpees',
  32: 'diagonal lifters',
  33: 'lounge shutter',
  38: 'single arm plank leg through',
  39: 'single arm plank leg through',
  40: 'reverse crunches',
  41: 'cycling',
  42: 'high plank reach diagonal',
  43: 'jumping squats',
  45: 'squat jumps turning',
  47: 'donkey kicks',
  50: 'clap crunches',
  51: 'leg lifters reverse high',
  52: 'side leg lifters',
  55: 'knee push ups',
  58: 'plank high leg lifters',
  61: 'side plank twisting',
  62: 'plank hip dips',
  63: 'dynamic reverse plank',
  64: 'hip lifters',
  65: 'swimmers',
  66: 'criss cross',
  68: 'skaters',
  70: 'squat knee to elbow',
  72: 'push hips',
  73: 'push hips one legged',
  75: 'planking leg lifters',
  80: 'twisting crunches',
  82: 'push up leg lifters',
  86: 'side crunches',
  87: 'diagonal crunches',
  88: 'knee crunches',
};

/** In workouts that people build, these differ from generated ones. */
const differing: Record<string, Partial<PlainExercise>> = {
  'side plank dips': { points: 2 },
  'leg to elbow': { points: 2 },
  jumpers: { points: 1 },
  'cycling crunches': { video: '011cyclingcrunchesde.mp4' },
  'jumping jacks': { video: '012jumpingjacksde.mp4' },
  'diagonal lifters': {
    videoText: [
      { time: 3, text: 'EXERCISE_DIAGONAL_LIFTERS_1' },
      { time: 12, text: 'EXERCISE_DIAGONAL_LIFTERS_2' },
      { time: 22, text: 'EXERCISE_DIAGONAL_LIFTERS_3' },
    ],
  },
  running: { targetGroups: [TargetGroups.GeneralPublic] },
};

/**
 * Makes new objects, so the shared records stay as they are; a name that isn't in `differing` adds
 * nothing. The highest key also sets the length of the list: 167 would make 150 the last id.
 */
const byKey = new Map(
  [...exerciseRecords].map(([key, record]) => [key, { ...record, ...differing[record.name] }] as const),
);

const pause: PlainExercise = {
  name: 'Pause',
  nameI18n: { default: 'Pause' },
  picture: 'exercises/pause.jpg',
  type: ExerciseKind.PAUSE,
  targetGroups: [TargetGroups.GeneralPublic, TargetGroups.Kids],
  probability: { m: 0, f: 0 },
  points: 0,
  difficulty: 0,
  upperBody: 0,
  core: 0,
  legs: 0,
  endurance: 0,
};

function exerciseOf(id: number): PlainExercise {
  const exercise = byKey.get(mapExerciseIds(id));
  if (exercise) return exercise;
  // An id that gets here needs an entry in `comingSoon`, or its name would read
  // 'undefined_comingsoon'.
  const name = comingSoon[id];
  // Supplies the fields that a placeholder lacks, such as type and ratings, so the record with key
  // 1 has to exist. Id 17 thus becomes 'leg twists_comingsoon' with the values of that record.
  const borrowed = byKey.get(1) as PlainExercise;
  return { ...borrowed, name: name + COMING_SOON, nameI18n: { default: name }, picture: 'exercises/comingsoon.jpg' };
}

/** The id of the last exercise: see `mapExerciseIds`, which goes the other way. */
const LAST_ID = Math.max(...byKey.keys()) - 17;

/** An exercise stands one place further than its id says, for the pause comes first. */
export const builderExercises: readonly PlainExercise[] = [
  pause,
  ...Array.from({ length: LAST_ID + 1 }, (_, id) => exerciseOf(id)),
];
