import { exerciseRecords, type PlainExercise } from './exerciseRecords';
import { pictures } from './pictures';

export type ExerciseRecord = Omit<PlainExercise, 'picture' | 'repsPerSecond' | 'muscleGroups'> & { picture: number };

/**
 * Every exercise by its key, in ascending order. Readers share the records: who needs a count makes a copy. Only workouts
 * that people build have a pace; generated ones reckon with a second for each repetition.
 */
export const ExerciseCatalogue: ReadonlyMap<number, ExerciseRecord> = new Map(
  [...exerciseRecords].map(([key, { repsPerSecond, muscleGroups, picture, ...exercise }]) => [
    key,
    { ...exercise, picture: pictures[picture] },
  ]),
);
