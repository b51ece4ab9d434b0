import { setLocale } from '../../core/translation';
import { countText } from './countText';

beforeAll(() => setLocale('en-US'));

test.each([
  [{ reps: 12, time: 0 }, true, '12 Repetitions (6 left, 6 right)'],
  [{ reps: 0, time: 30 }, false, '30 Seconds'],
  [{ time: 15 }, false, '15 Seconds'],
  [{ reps: 0 }, true, '0 Repetitions'],
])('%j is told as it is counted', (counts, isOnBothSides, text) => {
  expect(countText(counts, isOnBothSides)).toBe(text);
});
