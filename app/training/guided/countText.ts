import type { ExerciseStep } from '../../../common/records';
import { translate } from '../../core/translation';

type Counted = Pick<ExerciseStep, 'reps' | 'time'>;

/** "12 Repetitions (6 left, 6 right)", or seconds. `isOnBothSides` where that has to be said. */
export function countText({ reps, time }: Counted, isOnBothSides: boolean): string {
  const count = reps || time || 0;
  // After a long break an exercise may come down to no repetitions. One done by time has none, or 0 beside its seconds.
  const isInReps = reps || (reps === 0 && !time);
  const unit = translate(isInReps ? 'REPETITIONS' : 'SECONDS');
  const sides =
    isOnBothSides && count > 0
      ? ` ${translate('BODYWEIGHT_WORKOUT_LEFT_RIGHT', { repetitions: Math.floor(count / 2) })}`
      : '';
  return `${count} ${unit}${sides}`;
}
