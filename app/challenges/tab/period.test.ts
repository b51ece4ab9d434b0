/*
 * Checks both helpers of `period` against one fixed time, before, at and after the end.
 */
import { DAY_MS } from '../../../common/DAY_MS';
import { setLocale } from '../../core/translation';
import { hasEnded, timeLine } from './period';

beforeAll(() => setLocale('en-US'));

const now = 1_800_000_000_000;

// Days go to the nearest whole: 1.5 gives 2, 0.4 gives 0. At the exact end a challenge isn't past
// yet, but already reads as completed.
test.each([
  ['ends in a week', now + 7 * DAY_MS, false, '7 days left'],
  ['ends in a day and a half', now + 1.5 * DAY_MS, false, '2 days left'],
  ['ends tomorrow', now + DAY_MS, false, '1 day left'],
  ['ends tonight', now + 0.4 * DAY_MS, false, '0 days left'],
  ['ends right now', now, false, 'Challenge completed!'],
  ['has just ended', now - 1, true, 'Challenge completed!'],
  ['has no end', undefined, true, 'Challenge completed!'],
])('a challenge that %s', (_when, endTime, isPast, line) => {
  expect([hasEnded({ endTime }, now), timeLine({ endTime }, now)]).toEqual([isPast, line]);
});
