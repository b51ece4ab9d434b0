/*
 * Pins down both ways of writing a duration: as clock digits, over the `from`, `to` and
 * `dropZeroHours` settings, and as words in the language of a locale. Each digit row spreads its
 * first entry into the call, so settings that a row leaves out take their defaults.
 */
import { formatDuration, formatDurationAsHrsToSecs } from './formatDuration';
import { Logger } from './Logger';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

test.each([
  [[0], '00:00'],
  [['1970-01-01T00:00:59.999Z'], '00:59'],
  [[HOUR + 2 * MINUTE + 3 * SECOND], '01:02:03'],
  [[1000 * HOUR], '1000:00:00'],
  [[1001 * HOUR], '1 001:00:00'],
  [[59 * SECOND, 'hours', 'seconds', false], '00:00:59'],
  [[65 * MINUTE, 'hours', 'minutes'], '01:05'],
  [[5 * MINUTE, 'hours', 'minutes'], '5'],
  [[HOUR + 2 * MINUTE + 3 * SECOND, 'minutes'], '62:03'],
  [[25 * HOUR, 'minutes', 'minutes'], '1 500'],
] as [Parameters<typeof formatDurationAsHrsToSecs>, string][])('%j is shown as %s', (duration, shown) => {
  expect(formatDurationAsHrsToSecs(...duration)).toBe(shown);
});

// Text that is no date turns into NaN, which has to end up the same way as a negative number.
test.each([[-5 * SECOND], ['soon']])('the duration %j is logged, and shown as none', (duration) => {
  const logError = jest.spyOn(Logger, 'logError').mockImplementation();
  expect(formatDurationAsHrsToSecs(duration)).toBe('00:00');
  expect(logError).toHaveBeenCalledWith(new RangeError('invalid duration, is it negative?'));
});

// The third part of "de-DE-1996" is what makes it English.
test.each([
  ['de-DE', '48 Stunden'],
  ['fr', '48 heures'],
  ['pt-BR', '48 hours'],
  ['de-DE-1996', '48 hours'],
  [undefined, '48 hours'],
])('two days in the words of %s', (locale, words) => {
  expect(formatDuration({ hours: 48 }, { locale })).toBe(words);
});
