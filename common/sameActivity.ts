import { DAY_MS } from './DAY_MS';
import type { TrackerType, WorkoutDuration, WorkoutRecord, WorkoutSource } from './records';
import { WorkoutTypes } from './workoutTypes';

/** What tells one activity of a member from another one */
export type Activity = Pick<WorkoutRecord, 'hash' | 'type' | 'createdAt'> & {
  workoutSource?: WorkoutSource | '';
  time?: WorkoutDuration;
};

/** By how many milliseconds the clocks here were ahead of UTC then */
export const aheadOfUtc = (moment: number) => -60_000 * new Date(moment).getTimezoneOffset();

/**
 * The calendar day that steps were made on, as its midnight in UTC. Most trackers tell it so. Apple's health store tells
 * midnight where the phone was when it was read, and the nearest one here is meant; who enters steps, a moment of that day.
 */
export function dayOfSteps({ createdAt, workoutSource }: Activity, aheadMs = aheadOfUtc(createdAt)) {
  if (createdAt % DAY_MS === 0) return createdAt;
  const shown = createdAt + aheadMs + (workoutSource === 'APPLE_HEALTH' ? DAY_MS / 2 : 0);
  return shown - (shown % DAY_MS);
}

/** What tells of one activity may bear its begin or its end, and a day of steps any moment of that day, anywhere. */
export const NEAR_MS = 2 * DAY_MS;

/** Whether a tracker tells when an activity began, or when it ended. What comes from here tells the end. */
const toldMoments = new Map<string | undefined, 'start' | 'end'>(
  Object.entries({
    FITBIT: 'start',
    GARMIN: 'start',
    POLAR: 'start',
    APPLE_HEALTH: 'end',
    GOOGLE_FIT: 'end',
  } satisfies Record<TrackerType, 'start' | 'end'>),
);

/** Somebody else's device has recorded it. */
export const isImported = ({ workoutSource }: Activity) => toldMoments.has(workoutSource);

/**
 * Whether two records tell of one activity. Trackers correct what they have told, and several of them record the same run,
 * each by its own measure: what was done at the same time is the same. What people do here they do once by themselves.
 */
export function isSameActivity(one: Activity, other: Activity, aheadMs?: number) {
  if (one.hash && one.hash === other.hash) return true;
  if (Math.abs(one.createdAt - other.createdAt) > NEAR_MS) return false;
  if (one.type === WorkoutTypes.STEPS || other.type === WorkoutTypes.STEPS) {
    const isSameDay = () => dayOfSteps(one, aheadMs) === dayOfSteps(other, aheadMs);
    return one.type === other.type && (one.createdAt === other.createdAt || isSameDay());
  }
  return (isImported(one) || isImported(other)) && isSameTime(one, other);
}

function isSameTime(one: Activity, other: Activity) {
  const spans = [one, other].map(spanOf);
  const shared = Math.min(...spans.map(({ end }) => end)) - Math.max(...spans.map(({ start }) => start));
  // The run of a triathlon is only a part of it, as is what a phone has noticed of a hike.
  const share = shared / Math.max(...spans.map(({ start, end }) => end - start));
  // This type stands for any other sport, too.
  const isSameSport = one.type === other.type && one.type !== WorkoutTypes.TECHNIQUE_INTERMEDIATE;
  if (isBeside(one, other) || isBeside(other, one)) return false;
  // People only remember about when it was.
  if ([one, other].some(({ workoutSource }) => workoutSource === 'PULSARO_MANUELL')) return isSameSport && share > 0.75;
  // However long it has become since it was first told
  if (isSameSport && one.workoutSource === other.workoutSource && spans[0].start === spans[1].start) return true;
  // One device may have left out the breaks.
  return share > (isSameSport ? 0.5 : 0.75);
}

/** Who listens to a meditation on a walk does both. */
const isBeside = (one: Activity, other: Activity) => BESIDE.includes(one.type) && ON_THE_WAY.includes(other.type);
const BESIDE: Activity['type'][] = [WorkoutTypes.MINDFULNESS, WorkoutTypes.QUIZ, WorkoutTypes.SURVEY];
const ON_THE_WAY: Activity['type'][] = [
  WorkoutTypes.RUNNING,
  WorkoutTypes.BIKING,
  WorkoutTypes.HIKING,
  WorkoutTypes.WALKING,
  WorkoutTypes.NORDIC_WALKING,
];

function spanOf({ createdAt, time, workoutSource }: Activity) {
  const length = new Date(time ?? 0).getTime();
  return toldMoments.get(workoutSource) === 'start'
    ? { start: createdAt, end: createdAt + length }
    : { start: createdAt - length, end: createdAt };
}
