/*
 * Checks how typed text becomes the counts of an exercise. Each row of the table passes the unit
 * from `countUnit` on to `readCount`, so the two are tested as a pair.
 */
import { ExerciseKind } from '../../../common/workoutTypes';
import { countsReps, countUnit, readCount } from './exerciseCount';

const { REPS, TIME, PAUSE } = ExerciseKind;
/**
 * The title is enough here, because `toMatchObject` ignores further properties such as the
 * refusal's text.
 */
const uneven = { refusal: { title: 'ERROR_INVALID_REPS_NUMBER_ASYM_TITLE' } };
const tooSmall = { refusal: { title: 'ERROR_INVALID_INPUT_EXERCISE_TITLE' } };

// An empty text parses to NaN, whose remainder isn't 0 either. That is why the empty `asym` row
// expects `uneven` and not `tooSmall`: evenness is checked first.
test.each([
  ['twelve push-ups', { type: REPS }, true, '12.5', { reps: 12, time: 0 }],
  ['push-ups for half a minute', { type: REPS }, false, '030', { reps: 0, time: 30 }],
  ['nothing', { type: REPS }, true, '', tooSmall],
  ['fewer than none', { type: TIME }, true, '-4', tooSmall],
  ['eleven lunges, which change sides', { type: REPS, sides: 1 }, true, '11', uneven],
  ['lunges for eleven seconds', { type: REPS, sides: 1 }, false, '11', { reps: 0, time: 11 }],
  ['a side plank that is shorter on one side', { type: TIME, asym: 1 }, true, '31', uneven],
  ['nothing, which isn’t even either', { type: REPS, asym: 1 }, true, '', uneven],
  ['a break of any length', { type: PAUSE }, true, '15', { time: 15 }],
] as const)('a workout gets %s', (_what, exercise, useReps, typed, expected) => {
  expect(readCount(exercise, countUnit(exercise, useReps), typed)).toMatchObject(expected);
});

test('an exercise that was saved in seconds is edited in seconds', () => {
  expect(
    [{ reps: 0, time: 30 }, { reps: 12, time: 0 }, {}].map((count) => countsReps({ type: REPS, ...count })),
  ).toEqual([false, true, true]);
});
