/*
 * Checks which workouts count as news by their name, type, repetitions and deletion.
 */
import { WorkoutTypes } from '../../../common/workoutTypes';
import { isShown } from './isShown';

test.each([
  ['a run', { name: 'FREE_RUN' }, true],
  ['a run that its owner deleted', { name: 'FREE_RUN', deleted: true }, false],
  ['a sport of a challenge’s own', { name: 'Gardening', type: WorkoutTypes.OTHER }, true],
  ['an own workout with repetitions', { name: 'Lunch break core', reps: 1 }, true],
  ['an own workout without any', { name: 'Lunch break core', type: WorkoutTypes.BODYWEIGHT }, false],
])('whether the feed tells of %s', (_what, workout, shown) => {
  // The spread comes last, so a row's own `reps` replaces the 0 that the others rely on.
  expect(isShown({ reps: 0, ...workout })).toBe(shown);
});
