import { distanceSportNames, gpsSports } from './distanceSports';
import { POINTS_KMLESS_REPLESS } from './points';
import { WORKOUT_NAMES, type WorkoutName } from './workoutNames';

/** Plain texts, since any workout's name is looked up in them, also one that somebody made up. */
type Group = readonly string[];

const ALL_NAMES: Group = Object.values(WORKOUT_NAMES);
const TIMED_SPORTS = Object.keys(POINTS_KMLESS_REPLESS);

/** Recorded by GPS */
export const WORKOUT_NAMES_RUNNING: Group = ['INTERVAL_RUN', ...gpsSports.map(({ name }) => name)];

/** Generated bodyweight workouts */
export const WORKOUT_NAMES_BODYWEIGHT: Group = [
  'EXPRESS_WORKOUT',
  'EASY_WORKOUT',
  'HARD_WORKOUT',
  'EXTREME_WORKOUT',
] satisfies WorkoutName[];

/** Entered by hand as a level, without a distance */
export const WORKOUT_NAMES_INDIVIDUAL_STRENGTH: Group = [
  'INDIVIDUAL_TECHNIQUE_EASY',
  'INDIVIDUAL_TECHNIQUE_INTERMEDIATE',
  'INDIVIDUAL_TECHNIQUE_HARD',
  'INDIVIDUAL_YOGA_EASY',
  'INDIVIDUAL_YOGA_INTERMEDIATE',
  'INDIVIDUAL_YOGA_HARD',
] satisfies WorkoutName[];

const CLASSIC_SPORTS: Group = [
  'INDIVIDUAL_RUNNING',
  'INDIVIDUAL_BIKING',
  'INDIVIDUAL_ROWING',
  'INDIVIDUAL_SWIMMING',
  'INDIVIDUAL_SKATING',
  'INDIVIDUAL_HIKING',
] satisfies WorkoutName[];

/** The classic sports and levels, entered by hand or taken from a tracker */
export const WORKOUT_NAMES_INDIVIDUAL: Group = [...CLASSIC_SPORTS, ...WORKOUT_NAMES_INDIVIDUAL_STRENGTH];

/** The other distance sports, whose workouts are called like their types */
export const WORKOUT_NAMES_DISTANCE_NEW: Group = distanceSportNames.filter((name) => ALL_NAMES.includes(name));

/** Neither distance nor repetitions */
export const WORKOUT_NAMES_REPLESS_KMLESS: Group = [
  ...WORKOUT_NAMES_INDIVIDUAL_STRENGTH,
  ...TIMED_SPORTS,
  ...(['QUIZ', 'SURVEY', 'FOOD', 'DRINK', 'SUSTAINABILITY'] satisfies WorkoutName[]),
];

/** Offered for entering by hand, besides `WORKOUT_NAMES_INDIVIDUAL` */
export const WORKOUT_NAMES_NEW_WORKOUTS: Group = [...TIMED_SPORTS, ...WORKOUT_NAMES_DISTANCE_NEW];

/** All points count as endurance. */
export const WORKOUT_NAMES_ENDURANCE: Group = [
  ...CLASSIC_SPORTS,
  ...WORKOUT_NAMES_DISTANCE_NEW,
  ...([
    'FREE_RUN',
    'FREE_RIDE',
    'FREE_SKATE',
    'FREE_HIKE',
    'CROSSTRAINING',
    'SPINNING',
    'CARDIO',
    'STEPPER',
    'ROWING_MACHINE',
    'RIDING',
    'AEROBICS',
    'SKATEBOARDING',
    'EQUESTRIAN_SPORTS',
    'ROPE_JUMPING',
    'STEPS',
  ] satisfies WorkoutName[]),
];

/** All points count as strength, as they do for whatever is in neither of the other two. */
const STRENGTH: Group = [
  'WEIGHT_TRAINING',
  'BOULDERN',
  'CALISTHENICS',
  'CLIMBING',
  'HIIT',
  'KETTLEBELL_TRAINING',
  'QIGONG',
  'TAI_CHI',
] satisfies WorkoutName[];

/** Half of the points count as endurance, half as strength. */
export const WORKOUT_NAMES_HALF_HALF: Group = [
  ...TIMED_SPORTS.filter((name) => !WORKOUT_NAMES_ENDURANCE.includes(name) && !STRENGTH.includes(name)),
  ...(['FOOD', 'DRINK', 'SUSTAINABILITY'] satisfies WorkoutName[]),
];
