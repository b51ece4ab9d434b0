/*
 * Guards the shared tables against entries that contradict each other or could never match, and
 * checks how durations are written.
 */
import { ProfanityList } from './ProfanityList';
import { SharedConstants } from './SharedConstants';

test('no workout counts as endurance both wholly and by half', () => {
  const { WORKOUT_NAMES_ENDURANCE, WORKOUT_NAMES_HALF_HALF } = SharedConstants;
  expect(WORKOUT_NAMES_HALF_HALF.filter((name) => WORKOUT_NAMES_ENDURANCE.includes(name))).toEqual([]);
});

// Hours appear from 3600 seconds on, and fractions are cut off: 10 to 70.9 is 60.9 seconds, shown
// as 01:00.
test.each([
  [0, 59, '00:59'],
  [0, 3599, '59:59'],
  [0, 3600, '1:00:00'],
  [0, 36000, '10:00:00'],
  [10, 70.9, '01:00'],
])('from %d to %d seconds are %s', (start, end, shown) => {
  expect(SharedConstants.formatTime(start, end)).toBe(shown);
});

test('every word that is refused can be typed as a name', () => {
  expect(ProfanityList.words.filter((word) => !/^[a-z0-9.! -]{3,13}$/.test(word))).toEqual([]);
});
