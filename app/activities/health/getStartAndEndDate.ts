import { subDays } from 'date-fns/subDays';

/** The last two weeks, as ISO 8601 */
export function getStartAndEndDate() {
  const now = new Date();
  return { startDate: subDays(now, 14).toISOString(), endDate: now.toISOString() };
}
