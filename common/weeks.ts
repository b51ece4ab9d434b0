import { DAY_MS } from './DAY_MS';
import { HOUR_MS } from './HOUR_MS';

/** By ISO: weeks begin on Monday, and the first one has the year's first Thursday. The day is that of the moment in UTC. */
export function isoWeek(moment: number) {
  const daysSinceMonday = (new Date(moment).getUTCDay() + 6) % 7;
  const thursday = moment + (3 - daysSinceMonday) * DAY_MS;
  const newYear = Date.UTC(new Date(thursday).getUTCFullYear(), 0, 1);
  return 1 + Math.floor((thursday - newYear) / (7 * DAY_MS));
}

/**
 * The week of a challenge. All who take part compare the same one, wherever they are, and a workout doesn't tell where it
 * was done: so its days are those of Central Europe. Not every phone knows the clocks of other places.
 */
export function challengeWeek(moment: number) {
  const year = new Date(moment).getUTCFullYear();
  const isSummer = moment >= clockChange(year, 2) && moment < clockChange(year, 9);
  return isoWeek(moment + (isSummer ? 2 : 1) * HOUR_MS);
}

/** The last Sunday of the month, at one o'clock in UTC */
function clockChange(year: number, month: number) {
  const lastDay = new Date(Date.UTC(year, month + 1, 0, 1));
  return lastDay.getTime() - lastDay.getUTCDay() * DAY_MS;
}
