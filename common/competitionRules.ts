import { HOUR_MS } from './HOUR_MS';
import type { Unit } from './metrics';
import type { CompetitionData, SpecialMetricFactor, WorkoutRecord } from './records';
import { identifyWorkout, typesByName, WorkoutTypes } from './workoutTypes';

// What counts for a challenge: phones and functions follow the same rules.

/** The most that counts of any 24 hours, where a challenge says nothing else */
export const MAX_TIME = 16 * HOUR_MS;
export const MAX_POINTS = 20_000;

export const limitsOf = ({ max24hValues }: Pick<CompetitionData, 'max24hValues'>) => ({
  time: max24hValues?.time || MAX_TIME,
  points: max24hValues?.points || MAX_POINTS,
});

/** Until then workouts of the challenge's period may still be uploaded. */
export const uploadsEnd = ({ endTime, hoursToSyncAfter }: Pick<CompetitionData, 'endTime' | 'hoursToSyncAfter'>) =>
  endTime + (hoursToSyncAfter || 12) * HOUR_MS;

type Rules = Partial<Pick<CompetitionData, 'startTime' | 'endTime' | 'activities' | 'restrictManual'>>;
type Done = Pick<WorkoutRecord, 'name' | 'createdAt'> &
  Partial<Pick<WorkoutRecord, 'type' | 'reps' | 'timestamp' | 'workoutSource' | 'hasPicture'>>;

/** Picks the workouts that count for whoever entered at that moment, as far as the limits let them. */
export function countsIn({ startTime = 0, endTime = 0, activities = [], restrictManual }: Rules, enteredAt = 0) {
  const types = new Set(mapCompetitionActivityToWorkoutId(activities));
  return (workout: Done) => {
    const moment = workout.createdAt || workout.timestamp || 0;
    if (moment < Math.max(startTime, enteredAt) || moment > endTime) return false;
    if (restrictManual && workout.workoutSource === 'PULSARO_MANUELL' && !workout.hasPicture) return false;
    return activities.includes('ALL') || types.has(identifyWorkout(workout));
  };
}

const bodyweightNames = [
  'BODYWEIGHT_TRAINING',
  'BODYWEIGHT_TRAINING_EX_INDIVIDUAL',
  'EXPRESS_WORKOUT',
  'EASY_WORKOUT',
  'HARD_WORKOUT',
  'EXTREME_WORKOUT',
];
const typesByActivity = new Map<string, number>([
  ...Object.entries(WorkoutTypes),
  ...typesByName,
  ...bodyweightNames.map((name) => [name, WorkoutTypes.BODYWEIGHT] as const),
]);

/** The types of the activities that a challenge names; "ALL", and what nobody knows, has none. */
const mapCompetitionActivityToWorkoutId = (activities: string[] = []) =>
  activities.map((name) => typesByActivity.get(name));

type Measured = Pick<WorkoutRecord, 'type' | 'points' | 'km' | 'time'>;

export const secondsOf = ({ time }: Pick<WorkoutRecord, 'time'>) => (new Date(time).getTime() || 0) / 1000;

/** What a workout adds to a challenge */
export const contributionOf = (
  { specialMetricFactor }: Pick<CompetitionData, 'specialMetricFactor'>,
  workout: Measured,
): Record<Unit, number> => ({
  seconds: secondsOf(workout),
  km: workout.km,
  points: workout.points,
  custom: specialMetricValue(specialMetricFactor, workout),
});

/** In the challenge's own metric, or in points where it has none */
export function specialMetricValue(
  rules: SpecialMetricFactor | null | undefined,
  workout: Measured,
  report: (error: Error) => void = console.error,
) {
  const { points, km, type } = workout;
  if (!rules) return points;
  const { base, factor, distanceMinutesFallback } = (typeof type === 'number' && rules[type]) || rules.default;
  switch (base) {
    case 'points':
      return twoDecimals(points * factor);
    case 'seconds':
      return twoDecimals(secondsOf(workout) * factor);
    case 'km':
      return km ? km * factor : Math.round(points * (distanceMinutesFallback || rules.default.factor));
    default:
      report(new Error(`Unknown base ${base} for custom metric`));
      return points;
  }
}

const twoDecimals = (value: number) => Math.round(value * 100) / 100;
