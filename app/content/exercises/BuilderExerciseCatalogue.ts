import { builderExercises, type PlainBuilderExercise } from './builderExercises';
import { pictures } from './pictures';

export type BuilderExercise = Omit<PlainBuilderExercise, 'picture'> & { picture: number };

/** What people make workouts of: everything from the catalogue, numbered without gaps, and pauses */
export const BuilderExerciseCatalogue: readonly BuilderExercise[] = builderExercises.map((exercise) => ({
  ...exercise,
  picture: pictures[exercise.picture],
}));
