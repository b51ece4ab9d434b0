import { DAY_MS } from '../../common/DAY_MS';
import type { WorkoutRecord } from '../../common/records';
import { createTimeKey } from '../core/utilities';

/** Numbers of weeks come again each year. People may enter what they did within the last three of them. */
const WEEKLY_MS = 35 * DAY_MS;

/** Whether the member has entered in this period what may be entered once in it */
export function isUsedUp(
  { key, type }: { key: string; type?: string },
  getHashedWorkouts: (from: number) => Pick<WorkoutRecord, 'hash'>[],
): boolean {
  const timeKey = createTimeKey(key, type);
  return getHashedWorkouts(type === 'w' ? Date.now() - WEEKLY_MS : 0).some(({ hash }) => hash === timeKey);
}
