/*
 * Checks the summing of workouts at fixed moments, mostly at the edges: where days and weeks
 * begin, rounding, another time zone, records with gaps and workouts that are taken out. A factory
 * fills in a record that counts nothing, so a case names only what matters to it. Buckets are
 * mostly compared as a line of seven numbers, the oldest first.
 */
import type { WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { travelTo } from '../../local/travelTo';
import { type Figures, sumUp } from './figures';

const MINUTE = 60_000;
const at = (day: number, hour: number, minute = 0, month = 5) => new Date(2026, month - 1, day, hour, minute).getTime();
/** A Sunday */
const now = at(17, 12);

/**
 * An explicit undefined in `more` wins over the default, which is how a case leaves a field out.
 */
const workout = (more: Partial<WorkoutRecord> = {}): WorkoutRecord => ({
  name: 'FREE_RUN',
  points: 0,
  reps: 0,
  km: 0,
  createdAt: now,
  timestamp: now,
  time: 0,
  ...more,
});
const minutesOf = (buckets: { minutes: number }[]) => buckets.map(({ minutes }) => minutes).join(' ');

// Seen from Sunday 17 May, the days run from 11 to 17 May and the weeks begin on Mondays, from 30
// March to 11 May. So 10 May at 13:00 is within 168 hours, yet before the oldest day and in the
// last week but one.
test.each<[string, Partial<WorkoutRecord>, days: string, weeks: string]>([
  ['today', {}, '0 0 0 0 0 0 9', '0 0 0 0 0 0 9'],
  ['in the last minute of the sixth day before', { createdAt: at(11, 23, 59) }, '9 0 0 0 0 0 0', '0 0 0 0 0 0 9'],
  ['less than 168 hours ago, on the day before that', { createdAt: at(10, 13) }, '0 0 0 0 0 0 0', '0 0 0 0 0 9 0'],
  ['as the oldest week began', { createdAt: at(30, 0, 0, 3) }, '0 0 0 0 0 0 0', '9 0 0 0 0 0 0'],
  ['a minute before it', { createdAt: at(29, 23, 59, 3) }, '0 0 0 0 0 0 0', '0 0 0 0 0 0 0'],
  ['tomorrow, by a clock that is ahead', { createdAt: at(18, 1) }, '0 0 0 0 0 0 0', '0 0 0 0 0 0 9'],
  ['without a moment of their own', { createdAt: 0, timestamp: at(16, 8) }, '0 0 0 0 0 9 0', '0 0 0 0 0 0 9'],
  ['that a captain took out', { exclude: true }, '0 0 0 0 0 0 0', '0 0 0 0 0 0 0'],
])('nine minutes %s', (_when, done, days, weeks) => {
  const figures = sumUp([workout({ time: 9 * MINUTE, ...done })], now);
  expect([minutesOf(figures.days), minutesOf(figures.weeks)]).toEqual([days, weeks]);
});

test('on a Monday the week has just begun', () => {
  const { weeks } = sumUp([workout({ time: 9 * MINUTE })], at(18, 0));
  expect(minutesOf(weeks)).toBe('0 0 0 0 0 9 0');
});

// Seconds are cut before minutes are rounded: 89,999 ms is 89 s, or 1.48 minutes, hence 1. The
// date text stands for 5,429 s after the epoch, or 90.48 minutes.
test.each([
  [29_000, 0],
  [30_000, 1],
  [89_999, 1],
  [90_000, 2],
  ['1970-01-01T01:30:29.000Z', 90],
  [undefined as unknown as string, 0],
])('a duration of %s is shown as %i minutes', (time, minutes) => {
  expect(sumUp([workout({ time })], now).days[6].minutes).toBe(minutes);
});

test('west of Greenwich, too, steps stand on the day that they were made', () => {
  travelTo('America/New_York');
  // A date without a time is parsed as midnight UTC, which in New York is still 20:00 on the day
  // before, yet the steps are expected on the written day.
  const steps = workout({ type: WorkoutTypes.STEPS, count: 8000, createdAt: Date.parse('2026-05-16') });
  // `now` was made before the change of zone, so noon is worked out again here.
  const { days, weeks } = sumUp([steps, { ...steps, createdAt: Date.parse('2026-05-11') }], at(17, 12));
  expect(days.map((day) => day.steps)).toEqual([8000, 0, 0, 0, 0, 8000, 0]);
  expect(weeks.at(-1)?.steps).toBe(16_000);
});

const excluded = { exclude: true, km: 4, points: 40, reps: 7 };
// Five points of tennis give 3 to either side, since 2.5 is rounded up twice, and 3 of 6 is still
// 50; 30 points beside 10 give 75. An empty list falls back on 50 and on the rounded goals.
test.each<[string, Partial<WorkoutRecord>[], Partial<Figures>]>([
  ['nothing yet', [], { focusEndurance: 50, focusStrength: 50, maxDay: 21, maxWeek: 150, maxStepsDay: 8000 }],
  ['one that a captain took out', [excluded], { km: 0, points: 0, reps: 0, excludeKm: 4, excludePoints: 40 }],
  ['the same, eight days ago', [{ ...excluded, createdAt: at(9, 11) }], { excludeKm: 0, excludePoints: 0 }],
  ['half of an odd number', [{ name: 'TENNIS', points: 5 }], { focusEndurance: 50, focusStrength: 50 }],
  ['endurance and strength', [{ points: 30 }, { name: 'Leg day', points: 10 }], { focusEndurance: 75 }],
  ['meditation', [{ name: 'MINDFULNESS_PRACTICE', points: 10 }], { focusStrength: 100 }],
  ['a run by its time', [{ type: WorkoutTypes.RUNNING, time: 10 * MINUTE, points: 999 }], { kCal: 128 }],
  ['a day above the recommendation', [{ time: 34 * MINUTE }], { maxDay: 34, maxWeek: 150 }],
  ['many steps', [{ name: 'STEPS', type: 91, count: 12_000 }], { maxStepsDay: 12_000, maxStepsWeek: 56_000 }],
  [
    'a record that lacks nearly everything',
    [
      { points: undefined, km: undefined, reps: undefined, time: undefined, count: undefined },
      { points: 5, km: 2 },
    ],
    { points: 5, km: 2, reps: 0, kCal: 0, focusEndurance: 100 },
  ],
])('%s', (_what, workouts, figures) => {
  expect(sumUp(workouts.map(workout), now)).toMatchObject(figures);
});

test('what a challenge counts contains what was taken out, but only in the last seven days', () => {
  const workouts = [{ points: 1 }, { points: 2, exclude: true }, { points: 4, createdAt: at(1, 8) }].map(workout);
  // Within the seven days (1 + 2) * 10 = 30; over all time, without the excluded one, (1 + 4) * 10
  // = 50.
  const figures = sumUp(workouts, now, ({ points }) => points * 10);
  expect(figures).toMatchObject({ specialMetricValue: 30, specialMetricValueAll: 50 });
});
