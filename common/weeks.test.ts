import { challengeWeek, isoWeek } from './weeks';

test.each([
  ['a Monday after midnight in winter', '2026-01-05T00:30+01:00', 2],
  ['the Sunday before', '2026-01-04T23:30+01:00', 1],
  ['a Monday after midnight in summer', '2026-07-06T00:30+02:00', 28],
  ['the Sunday before', '2026-07-05T23:30+02:00', 27],
  ['the first Monday after the clocks went forward', '2026-03-30T00:30+02:00', 14],
  ['the first Monday after they went back', '2026-10-26T00:30+01:00', 44],
  ['the Sunday on which they did', '2026-10-25T23:30+01:00', 43],
  ['a day of steps, which a tracker tells in UTC', '2026-07-06T00:00Z', 28],
  ['the last days of a year with 53 weeks', '2027-01-03T12:00+01:00', 53],
])('a challenge counts %s into the week of that day', (_when, moment, week) => {
  expect(challengeWeek(Date.parse(moment))).toBe(week);
});

test('the clocks are those of Central Europe', () => {
  const place = new Intl.DateTimeFormat('sv', { timeZone: 'Europe/Berlin', dateStyle: 'short' });
  const start = Date.parse('2024-01-01T00:30Z');
  const moments = Array.from({ length: 5 * 366 * 24 }, (_, hours) => start + hours * 3_600_000);
  expect(moments.filter((moment) => challengeWeek(moment) !== isoWeek(Date.parse(place.format(moment))))).toEqual([]);
});
