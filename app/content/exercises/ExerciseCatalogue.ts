import { exerciseRecords, type PlainExercise } from './exerciseRecords';
import { pictures } from './pictures';

export type ExerciseRecord = Omit<PlainExercise, 'picture'> & { picture: number };

/** Every exercise by its key, in ascending order. Readers share the records: who needs a count makes a copy. */
export const ExerciseCatalogue: ReadonlyMap<number, ExerciseRecord> = new Map(
  [...exerciseRecords].map(([key, exercise]) => [key, { ...exercise, picture: pictures[exercise.picture] }]),
);
