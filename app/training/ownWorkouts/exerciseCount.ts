import { ExerciseKind } from '../../../common/workoutTypes';
import type { TranslationKey } from '../../core/translation';

type Counted = { type: number; sides?: 1; asym?: 1; reps?: number; time?: number };

/** What an exercise is counted in; kinds that aren't done by count have none. */
export type CountUnit = 'reps' | 'seconds' | 'pause' | undefined;

/** Whoever does repetitions may choose seconds instead. */
export function countUnit({ type }: Counted, useReps: boolean): CountUnit {
  if (type === ExerciseKind.REPS && useReps) return 'reps';
  if (type === ExerciseKind.REPS || type === ExerciseKind.TIME) return 'seconds';
  return type === ExerciseKind.PAUSE ? 'pause' : undefined;
}

/** An exercise that was saved in seconds is edited in seconds. */
export const countsReps = ({ reps, time }: Counted) => !!reps || !time;

export type Refusal = { title: TranslationKey; text: TranslationKey };
const UNEVEN: Refusal = {
  title: 'ERROR_INVALID_REPS_NUMBER_ASYM_TITLE',
  text: 'ERROR_INVALID_REPS_NUMBER_ASYM_MESSAGE',
};
const TOO_SMALL: Refusal = {
  title: 'ERROR_INVALID_INPUT_EXERCISE_TITLE',
  text: 'ERROR_INVALID_INPUT_EXERCISE_MESSAGE',
};

/** Reads what was typed: the counts that the exercise gets, or why it gets none. */
export function readCount(
  exercise: Counted,
  unit: CountUnit,
  typed: string,
): { refusal: Refusal } | { reps?: number; time?: number } {
  const count = Number.parseInt(typed, 10);
  // It counts for both sides together. Who changes sides with each repetition may end anywhere after a time.
  const isForBothSides = (unit === 'reps' && exercise.sides) || (unit !== 'pause' && exercise.asym);
  if (isForBothSides && count % 2 !== 0) return { refusal: UNEVEN };
  if (!(count > 0)) return { refusal: TOO_SMALL };
  if (unit === 'reps') return { reps: count, time: 0 };
  if (unit === 'seconds') return { reps: 0, time: count };
  return unit === 'pause' ? { time: count } : {};
}
