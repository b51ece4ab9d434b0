/*
 * Turns the time part of a filter into the range of moments that count, with the present passed in
 * by the caller.
 */
import { DAY_MS } from '../../../common/DAY_MS';
import type { TeamGoal } from '../../../common/records';
import type { RankingFilter } from './RankingFilter';

/** From when and until when workouts count; without `until` there is no end. */
export function periodOf(
  { timeOption, startDate, endDate }: Pick<RankingFilter, 'timeOption' | 'startDate' | 'endDate'>,
  activeGoal: TeamGoal | undefined,
  now: number,
): { since: number; until?: number } {
  switch (timeOption) {
    case 'ACTIVE_GOAL':
    case 'NO_TIME':
      // The goal's end plays no part: one from 300 to 900 gives `since: 300`.
      return { since: activeGoal?.startTime ?? 0 };
    case 'LAST_7_DAYS':
      return { since: now - 7 * DAY_MS };
    case 'LAST_30_DAYS':
      return { since: now - 30 * DAY_MS };
    case 'CUSTOM':
      // `||` makes an `endDate` of 0 open-ended.
      return { since: startDate ?? 0, until: endDate || undefined };
    default:
      return { since: 0 };
  }
}
