import { type Activity, dayOfSteps } from '../../../common/sameActivity';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { DateFormat } from '../../core/DateFormat';
import { currentLocale } from '../../core/translation';

/** The day that steps were made on, as its midnight here */
export function startOfSteps(steps: Activity) {
  const day = new Date(dayOfSteps(steps));
  return new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate()).getTime();
}

type Done = Partial<Activity> & { timestamp: number };

/** When a workout was done, as people see it: steps have a day, whatever time their tracker gives it. */
export function doneAt(workout: Done) {
  const createdAt = DateFormat.getCreatedAt(workout);
  return workout.type === WorkoutTypes.STEPS ? startOfSteps({ ...workout, createdAt }) : createdAt;
}

/** "yesterday, 09:15", or "yesterday" for steps */
export const doneAtInWords = (workout: Done) =>
  DateFormat.formatDateTimeForDisplay(doneAt(workout), currentLocale(), workout.type === WorkoutTypes.STEPS);
