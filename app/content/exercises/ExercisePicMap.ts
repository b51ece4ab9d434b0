import { exerciseRecords } from './exerciseRecords';
import { pictures } from './pictures';

/** Exercises that have no film and no picture of their own yet */
// biome-ignore format: several names a line
const COMING_SOON = [
  'leg twists', 'jumping lunges', 'squat side kicks', 'upper lunge jumps', 'plank leg lifters', 'cycling sit',
  'lounge shutter', 'single arm plank leg through', 'reverse crunches', 'cycling', 'high plank reach diagonal',
  'jumping squats', 'squat jumps turning', 'donkey kicks', 'clap crunches', 'leg lifters reverse high',
  'plank high leg lifters', 'side plank twisting', 'plank hip dips', 'dynamic reverse plank', 'skaters',
  'squat knee to elbow', 'push hips', 'push hips one legged', 'twisting crunches', 'push up leg lifters',
  'side crunches', 'diagonal crunches',
];

/** The picture of an exercise by its `name`, as catalogues and stored workouts hold it; none for any other text. */
export const ExercisePicMap: { readonly [name: string]: number | undefined } = Object.assign(
  Object.create(null),
  Object.fromEntries([...exerciseRecords.values()].map(({ name, picture }) => [name, pictures[picture]])),
  Object.fromEntries(COMING_SOON.map((name) => [name, pictures['exercises/comingsoon.jpg']])),
  {
    Pause: pictures['exercises/pause.jpg'],
    // The catalogue has the ones of the tiles.
    rowing: pictures['exercises/rowing.jpg'],
    swimming: pictures['exercises/swimming.jpg'],
  },
);
