/*
 * Checks which workouts count for a challenge, what one adds to it, and until when uploads are
 * open. Each table row changes a few fields of a shared base, which is spread into a new object,
 * so that no row affects another. Moments are small numbers, since the rules only compare them or
 * add hours to them.
 */
import { contributionOf, countsIn, uploadsEnd } from './competitionRules';
import { HOUR_MS } from './HOUR_MS';
import type { CompetitionData } from './records';
import { WorkoutTypes } from './workoutTypes';

const spring: Partial<CompetitionData> = { startTime: 1000, endTime: 2000, activities: ['ALL'] };
/**
 * Inside the period, so that entry, not the start, is the lower bound unless a row starts later:
 * 1300 wins over 1200.
 */
const enteredAt = 1200;
/**
 * The timestamp lies after the end: rows that count with `createdAt` set would fail if it were
 * read first.
 */
const run = { name: 'FREE_RUN', type: 0, createdAt: 1500, timestamp: 9000 };
const byHand = { workoutSource: 'PULSARO_MANUELL' } as const;

test.each([
  ['at the first moment of a late start', { startTime: 1300 }, { createdAt: 1300 }, true],
  ['at the last moment', {}, { createdAt: 2000 }, true],
  ['before a late start', { startTime: 1300 }, { createdAt: 1299 }, false],
  ['after the end', {}, { createdAt: 2001 }, false],
  ['where there is no end', { endTime: undefined }, {}, false],
  ['when the team came in', {}, { createdAt: enteredAt }, true],
  ['before the team came in', {}, { createdAt: enteredAt - 1 }, false],
  ['that only says when it was stored', {}, { createdAt: 0, timestamp: 1500 }, true],
  ['of one sport among others', { activities: ['FOOTBALL', 'FREE_RUN'] }, {}, true],
  ['of another sport', { activities: ['FOOTBALL', 'FREE_RIDE', 'nonsense'] }, {}, false],
  ['of another name', { activities: ['INTERVAL_RUN'] }, {}, true],
  ['where every sport counts', { activities: ['ALL', 'FOOTBALL'] }, {}, true],
  ['where none is named', { activities: undefined }, {}, false],
  ['that is bodyweight', { activities: ['HARD_WORKOUT'] }, { name: 'My own', type: WorkoutTypes.BODYWEIGHT }, true],
  ['entered by hand', {}, byHand, true],
  ['entered by hand, without the picture that is asked for', { restrictManual: true }, byHand, false],
  ['entered by hand, with a picture', { restrictManual: true }, { ...byHand, hasPicture: true }, true],
  ['recorded, where pictures are asked for', { restrictManual: true }, { workoutSource: 'PULSARO' } as const, true],
])('a workout %s', (_which, rules, workout, counts) => {
  // An `undefined` in a row overwrites the base too, so the defaults of `countsIn` apply: no end
  // becomes 0, and 1500 is past it.
  expect(countsIn({ ...spring, ...rules }, enteredAt)({ ...run, ...workout })).toBe(counts);
});

test.each([
  ['a rule of its type', { type: WorkoutTypes.RUNNING }, 50],
  ['the rule for all others', { type: WorkoutTypes.YOGA_CLASS }, 12.5],
  ['the rule for all others without a type', {}, 12.5],
  ['its seconds', { type: WorkoutTypes.ROWING }, 3600],
  ['its distance', { type: WorkoutTypes.BIKING, km: 3 }, 6],
  ['its points where there is no distance', { type: WorkoutTypes.BIKING }, 8],
])('a workout adds by %s', (_how, workout, custom) => {
  // With 25 points and 1800 seconds: 25 × 2 = 50, 25 × 0.5 = 12.5, 1800 × 2 = 3600, 3 km × 2 = 6,
  // and without distance 25 × 0.3 = 7.5, rounded to 8.
  const specialMetricFactor = {
    default: { base: 'points', factor: 0.5 },
    [WorkoutTypes.RUNNING]: { base: 'points', factor: 2 },
    [WorkoutTypes.ROWING]: { base: 'seconds', factor: 2 },
    [WorkoutTypes.BIKING]: { base: 'km', factor: 2, distanceMinutesFallback: 0.3 },
  } as const;
  const halfAnHour = { points: 25, km: 0, time: '1970-01-01T00:30:00Z', ...workout };
  const { km } = halfAnHour;
  expect(contributionOf({ specialMetricFactor }, halfAnHour)).toEqual({ seconds: 1800, km, points: 25, custom });
  expect(contributionOf({}, halfAnHour).custom).toBe(25);
});

// 0 is treated like a missing value.
test.each([
  [undefined, 12],
  [0, 12],
  [48, 48],
])('where %s hours are left to upload, it is open for %s', (hoursToSyncAfter, hours) => {
  expect(uploadsEnd({ endTime: 1000, hoursToSyncAfter })).toBe(1000 + hours * HOUR_MS);
});
