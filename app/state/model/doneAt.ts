import { type Activity, dayOfSteps } from '../../../common/sameActivity';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { getCreatedAt } from '../../core/getCreatedAt';

/** The day that steps were made on, as its midnight here */
export function startOfSteps(steps: Activity) {
  const day = new Date(dayOfSteps(steps));
  return new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate()).getTime();
}

/** When a workout was done, as people see it: steps have a day, whatever time their tracker gives it. */
export function doneAt(workout: Partial<Activity> & { timestamp: number }) {
  const createdAt = getCreatedAt(workout);
  return workout.type === WorkoutTypes.STEPS ? startOfSteps({ ...workout, createdAt }) : createdAt;
}
