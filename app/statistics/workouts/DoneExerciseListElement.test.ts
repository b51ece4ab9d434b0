/*
 * Checks the texts for an exercise's amounts, with the locale fixed because they contain
 * translated words.
 */
import { setLocale } from '../../core/translation';
import type { DoneExercise } from '../../state/model/workouts';
import { amountsOf } from './DoneExerciseListElement';

beforeAll(() => setLocale('en-US'));

// In the last row 0.5 × 45 = 22.5 is rounded up to 23.
test.each<[string, Partial<DoneExercise>, string[]]>([
  ['counted', { reps: 20, time: 41 }, ['20 Reps', '41 s']],
  ['held', { time: 45 }, ['45 s']],
  ['repeated for a time', { time: 45, repsPerSecond: 0.5 }, ['45 s', '23 Reps']],
])('an exercise that was %s', (_how, details, amounts) => {
  expect(amountsOf({ type: 1, exerciseId: '1', ...details })).toEqual(amounts);
});
