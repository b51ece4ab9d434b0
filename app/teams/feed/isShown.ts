import type { WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { SharedConstants } from '../../core/SharedConstants';

/** These are news whatever they are called, and without a repetition. */
const types: readonly (number | undefined)[] = [
  WorkoutTypes.YOGA_CLASS,
  WorkoutTypes.MINDFULNESS,
  WorkoutTypes.STEPS,
  WorkoutTypes.QUIZ,
  WorkoutTypes.JOINED_CHALLENGE,
  WorkoutTypes.FOOD,
  WorkoutTypes.DRINK,
  WorkoutTypes.SUSTAINABILITY,
  WorkoutTypes.OTHER,
];
const names = new Set<string>(Object.values(SharedConstants.WORKOUT_NAMES));

/** Whether the feed tells the team of it */
export const isShown = ({ deleted, type, name, reps }: Pick<WorkoutRecord, 'deleted' | 'type' | 'name' | 'reps'>) =>
  !deleted && (types.includes(type) || names.has(name) || reps > 0);
