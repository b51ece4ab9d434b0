import type { WorkoutDuration } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';

const perMinute: Record<number, number | undefined> = {
  [WorkoutTypes.RUNNING]: 12.8,
  [WorkoutTypes.BIKING]: 10.7,
  [WorkoutTypes.INLINE_SKATING]: 8.7,
  [WorkoutTypes.HIKING]: 4.6,
  [WorkoutTypes.SWIMMING]: 13.7,
  [WorkoutTypes.ROWING]: 10.3,
};

const getDurationInMinutes = (time: WorkoutDuration) => Math.floor(new Date(time).getTime() / 1000) / 60;

export const CaloriesCalculator = {
  getDurationInMinutes,

  /** Whole kilocalories, by time for the sports above and by points for all others */
  calculateCalories(type: number, points: number, time: WorkoutDuration) {
    const rate = perMinute[type];
    return Math.round(rate === undefined ? (points / 2.65) * 0.75 : rate * getDurationInMinutes(time));
  },
};
