/*
 * Checks how DateFormat writes days, names recent ones and numbers weeks. The dates are built from
 * local parts, just as DateFormat reads them, and months count from 0, so 2 is March.
 */
import { DateFormat } from './DateFormat';
import { setLocale } from './translation';

// “today” and “yesterday” come from this locale; the de-DE passed further down only decides how a
// date is written.
beforeAll(() => setLocale('en-US'));
afterEach(() => jest.useRealTimers());

test.each([
  ['en-US', '03-05-2024'],
  ['fr-FR', '05.03.2024'],
  ['tillEndOfDay', '2024-03-05T23:59:59'],
])('a day written for %s', (format, written) => {
  expect(DateFormat.formatDate(new Date(2024, 2, 5, 14).getTime(), format)).toBe(written);
});

// Across the turn of a month, elapsed time decides: on 1 April at 10:00, 22:00 of 31 March is 12
// hours ago and gets the word, 08:00 is 26 hours ago and gets its date. In another year 12 hours
// aren't enough either.
test.each([
  ['this morning', [2024, 2, 10, 9, 15], 'today, 09:15', [2024, 2, 10, 14]],
  ['later today', [2024, 2, 10, 23], 'today, 23:00', [2024, 2, 10, 14]],
  ['last night', [2024, 2, 9, 23, 59], 'yesterday, 23:59', [2024, 2, 10, 14]],
  ['two days ago', [2024, 2, 8, 14], '08.03.2024, 14:00', [2024, 2, 10, 14]],
  ['the same day a month ago', [2024, 1, 10, 14], '10.02.2024, 14:00', [2024, 2, 10, 14]],
  ['last night, in another month', [2024, 2, 31, 22], 'yesterday, 22:00', [2024, 3, 1, 10]],
  ['more than a day ago, in another month', [2024, 2, 31, 8], '31.03.2024, 08:00', [2024, 3, 1, 10]],
  ['last night, in another year', [2023, 11, 31, 22], '31.12.2023, 22:00', [2024, 0, 1, 10]],
] as const)('%s', (_when, [year, month, ...rest], shown, [nowYear, nowMonth, ...nowRest]) => {
  jest.useFakeTimers({ now: new Date(nowYear, nowMonth, ...nowRest) });
  expect(DateFormat.formatDateTimeForDisplay(new Date(year, month, ...rest).getTime(), 'de-DE')).toBe(shown);
});

// A week belongs to the year of its Thursday: for 31 December 2024 that is 2 January 2025, hence
// week 1.
test.each([
  ['a Friday before the first Thursday', new Date(2021, 0, 1, 23), 53],
  ['the Monday of the first week', new Date(2021, 0, 4), 1],
  ['a Tuesday whose Thursday is in the new year', new Date(2024, 11, 31, 23, 59), 1],
  ['the first minute of a Monday in summer', new Date(2024, 6, 15, 0, 0), 29],
  ['the last minute of that week', new Date(2024, 6, 21, 23, 59), 29],
])('the week of %s', (_day, date, week) => {
  expect(DateFormat.ISO8601_week_no(date)).toBe(week);
});
