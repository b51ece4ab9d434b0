import type { ExerciseStep } from '../../../common/records';
import { ExerciseKind } from '../../../common/workoutTypes';
import { MuscleGroups, TargetGroups } from '../../state/model/exerciseGroups';
import records from './exercises.json';

/** `picture` is its path below the app's pictures. */
export type PlainExercise = Omit<ExerciseStep, 'id' | 'reps' | 'time'> & { picture: string };

/** By their keys, which stored workouts hold: none ever changes its meaning. */
export const exerciseRecords: ReadonlyMap<number, PlainExercise> = new Map(
  records.map(({ key, type, targetGroups, muscleGroups, ...record }) => {
    const exercise = {
      ...record,
      type: ExerciseKind[type as keyof typeof ExerciseKind],
      targetGroups: targetGroups.map((group) => TargetGroups[group as keyof typeof TargetGroups]),
      muscleGroups: muscleGroups?.map((group) => MuscleGroups[group as keyof typeof MuscleGroups]),
    };
    return [key, exercise as PlainExercise];
  }),
);
