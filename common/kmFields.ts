import { WorkoutTypes } from './workoutTypes';

/** The sports whose kilometres teams count apart, and the field for them in goals and in the standings of a challenge */
export const kmFields = {
  [WorkoutTypes.RUNNING]: 'runningKm',
  [WorkoutTypes.BIKING]: 'bikingKm',
  [WorkoutTypes.SWIMMING]: 'swimmingKm',
  [WorkoutTypes.ROWING]: 'rowingKm',
  [WorkoutTypes.INLINE_SKATING]: 'skatingKm',
  [WorkoutTypes.HIKING]: 'hikingKm',
} as const;
export type KmField = (typeof kmFields)[keyof typeof kmFields];

export const NO_KM = Object.fromEntries(Object.values(kmFields).map((field) => [field, 0])) as Record<KmField, number>;
