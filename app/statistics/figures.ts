/*
 * Turns a list of workouts into totals, chart buckets and focus shares in one pass. Two kinds of
 * time stand side by side: a sliding span of 168 hours for the totals of the last seven days, and
 * calendar days and weeks for the buckets. A workout that is taken out reaches only the first of
 * them and skips the rest of the loop. Percentages and chart maxima are worked out at the end,
 * from what the loop has gathered.
 */
import { DAY_MS } from '../../common/DAY_MS';
import type { WorkoutRecord } from '../../common/records';
import { identifyWorkout } from '../../common/workoutTypes';
import { SharedConstants } from '../core/SharedConstants';
import { CaloriesCalculator } from '../state/model/CaloriesCalculator';
import { doneAt } from '../state/model/doneAt';

/** A day or a week */
type ActivityBucket = { minutes: number; steps: number };

/** What is recommended; the charts show it behind what the member did. */
export const GOALS = { weekMinutes: 150, dayMinutes: 150 / 7, weekSteps: 56_000, daySteps: 8000 };

const BUCKETS = 7;
const WEEK_MS = 7 * DAY_MS;

const { WORKOUT_NAMES_ENDURANCE, WORKOUT_NAMES_HALF_HALF } = SharedConstants;
const endurance = new Set(WORKOUT_NAMES_ENDURANCE);
const halfHalf = new Set(WORKOUT_NAMES_HALF_HALF);

/** Some records lack some of them. */
const amount = (value: number | undefined) => (Number.isFinite(value) ? (value as number) : 0);
/**
 * `time` may be milliseconds or a date text, and Date takes both; one that it can't read becomes
 * NaN and so 0.
 */
const duration = ({ time }: WorkoutRecord) => amount(new Date(time ?? 0).getTime());

export type Figures = ReturnType<typeof sumUp>;

/** `metricValue`: what a workout counts in a challenge's own metric, if one is in force */
export function sumUp(
  workouts: readonly WorkoutRecord[],
  now: number,
  metricValue?: (workout: WorkoutRecord) => number,
) {
  const last7Days = { km: 0, reps: 0, points: 0, excludeKm: 0, excludePoints: 0, specialMetricValue: 0 };
  const allTime = { kCal: 0, specialMetricValueAll: 0 };
  const shares = { endurance: 0, strength: 0 };
  const dayStarts = startsOf(now, 1);
  const weekStarts = startsOf(now, 7);
  const tomorrow = midnight(now, 1);
  const days = emptyBuckets();
  const weeks = emptyBuckets();

  for (const workout of workouts) {
    const createdAt = doneAt(workout);
    const points = amount(workout.points);
    const km = amount(workout.km);
    const counted = metricValue ? amount(metricValue(workout)) : 0;

    if (createdAt >= now - WEEK_MS) {
      // Stands before the check of `exclude`, so a challenge also counts what was taken out.
      last7Days.specialMetricValue += counted;
      if (workout.exclude) {
        last7Days.excludeKm += km;
        last7Days.excludePoints += points;
      } else {
        last7Days.km += km;
        last7Days.points += points;
        last7Days.reps += amount(workout.reps);
      }
    }
    if (workout.exclude) continue;

    const time = duration(workout);
    if (createdAt >= weekStarts[0]) {
      // Without this check tomorrow's workouts would land in today's bucket, since the lookup
      // takes the latest start that has passed.
      if (createdAt < tomorrow) add(bucketAt(createdAt, dayStarts, days), workout, time);
      // What is dated ahead counts in this week.
      add(bucketAt(createdAt, weekStarts, weeks), workout, time);
    }
    allTime.kCal += CaloriesCalculator.calculateCalories(identifyWorkout(workout), points, time);
    allTime.specialMetricValueAll += counted;
    if (endurance.has(workout.name)) shares.endurance += points;
    else if (halfHalf.has(workout.name)) {
      // Both halves are rounded alike, so 5 points add 3 and 3; the percentages still add up to
      // 100 because they are taken of the sum of the shares, not of the points.
      shares.endurance += Math.round(points / 2);
      shares.strength += Math.round(points / 2);
    } else shares.strength += points;
  }

  const total = shares.endurance + shares.strength;
  // The axis ends at the goal at least: a best day of 10 minutes gives 21, from 150 / 7 rounded,
  // and one of 34 gives 34.
  const most = (buckets: ActivityBucket[], what: keyof ActivityBucket, goal: number) =>
    Math.max(Math.round(goal), ...buckets.map((bucket) => bucket[what]));
  return {
    ...last7Days,
    ...allTime,
    focusEndurance: total ? (100 * shares.endurance) / total : 50,
    focusStrength: total ? (100 * shares.strength) / total : 50,
    days,
    weeks,
    maxDay: most(days, 'minutes', GOALS.dayMinutes),
    maxWeek: most(weeks, 'minutes', GOALS.weekMinutes),
    maxStepsDay: most(days, 'steps', GOALS.daySteps),
    maxStepsWeek: most(weeks, 'steps', GOALS.weekSteps),
  };
}

const emptyBuckets = () => Array.from({ length: BUCKETS }, (): ActivityBucket => ({ minutes: 0, steps: 0 }));

/** By the calendar, for days have 23 to 25 hours */
function midnight(now: number, daysLater: number) {
  const today = new Date(now);
  // Date carries days below 1 into earlier months: 17 May less 20 days is day -3, which is 27
  // April.
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + daysLater).getTime();
}

/** The starts of the last seven days, or of the last seven weeks from Monday on; the oldest first */
export function startsOf(now: number, length: 1 | 7) {
  // getDay has Sunday as 0, so this makes Monday 0 and Sunday 6. On Sunday 17 May the oldest week
  // then begins 6 + 42 = 48 days earlier, on 30 March.
  const sinceMonday = length === 7 ? (new Date(now).getDay() + 6) % 7 : 0;
  return Array.from({ length: BUCKETS }, (_, i) => midnight(now, -sinceMonday - length * (BUCKETS - 1 - i)));
}

/** The latest day or week that had begun by then */
const bucketAt = (time: number, starts: number[], buckets: ActivityBucket[]) =>
  buckets[starts.findLastIndex((start) => start <= time)];

function add(bucket: ActivityBucket | undefined, { count }: WorkoutRecord, time: number) {
  // For a workout within the seven weeks but before the oldest day, the lookup finds -1 and so no
  // bucket.
  if (!bucket) return;
  // Each workout is rounded by itself: two of 30 seconds add 2 minutes.
  bucket.minutes += Math.round(Math.floor(time / 1000) / 60);
  bucket.steps += amount(count);
}
