import { builderExercises } from './builderExercises';
import type { PlainExercise } from './exerciseRecords';
import { pictures } from './pictures';

export type BuilderExercise = Omit<PlainExercise, 'picture'> & { picture: number };

/** What people make workouts of: everything from the catalogue, numbered without gaps, and pauses */
export const BuilderExerciseCatalogue: readonly BuilderExercise[] = builderExercises.map((exercise) => ({
  ...exercise,
  picture: pictures[exercise.picture],
}));
