import { startOfDay } from 'date-fns/startOfDay';
import { DAY_MS } from '../../../common/DAY_MS';
import type { WorkoutSource } from '../../../common/records';

/**
 * The calendar day that steps were made on, as its midnight on this phone. Most trackers tell it as midnight in UTC,
 * Apple's health store as midnight where the phone was when it was read: the nearest one here is meant.
 */
export function dayOfSteps(createdAt: number, source?: WorkoutSource | '') {
  const date = new Date(createdAt);
  if (createdAt % DAY_MS === 0) return new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate()).getTime();
  return startOfDay(source === 'APPLE_HEALTH' ? createdAt + DAY_MS / 2 : createdAt).getTime();
}
