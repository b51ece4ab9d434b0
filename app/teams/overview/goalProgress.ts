import { type KmField, NO_KM } from '../../../common/kmFields';
import type { TeamGoal, TeamWorkout } from '../../../common/records';
import { DateFormat } from '../../core/DateFormat';
import { SharedConstants } from '../../core/SharedConstants';
import type { CompetitionContextValue } from '../../state/CompetitionContextValue';
import { type EnduranceFamily, enduranceFamilies } from '../enduranceFamilies';

/** What the team has done while the goal ran */
export type GoalProgress = {
  /** Everything together in the goal's own points, each target counted up to what it asks for */
  activeAll: number;
  /** In the metric in force */
  activePoints: number;
  activeEndurancePoints: number;
  activeStrengtheningPoints: number;
  activeReps: number;
  activeAllKm: number;
} & Record<KmField, number>;

export type Metric = Pick<CompetitionContextValue, 'specialMetricDetails' | 'getSpecialMetricValue'>;

const ALL_NAMES: ReadonlySet<string> = new Set(Object.values(SharedConstants.WORKOUT_NAMES));
const LEVELS: ReadonlySet<string> = new Set(SharedConstants.WORKOUT_NAMES_INDIVIDUAL_STRENGTH);
const families = new Map<string, EnduranceFamily>(
  enduranceFamilies.flatMap((family) => family.workoutNames.map((name) => [name, family] as const)),
);

const NO_PROGRESS: GoalProgress = {
  activeAll: 0,
  activePoints: 0,
  activeEndurancePoints: 0,
  activeStrengtheningPoints: 0,
  activeReps: 0,
  activeAllKm: 0,
  ...NO_KM,
};

/** `workouts`: those since the goal began. What was done after its end doesn't count; what was done in time may come late. */
export function goalProgress(goal: TeamGoal | undefined, workouts: readonly TeamWorkout[], metric: Metric) {
  const done = { ...NO_PROGRESS };
  const disabled = goal?.unacceptableEnduranceSports ?? [];
  const end = goal?.endTime || Number.POSITIVE_INFINITY;
  for (const workout of workouts) {
    if (workout.exclude || workout.deleted || DateFormat.getCreatedAt(workout) > end) continue;
    const { name, points } = workout;
    if (points > 0) done.activePoints += metric.getSpecialMetricValue(workout);
    if (workout.reps > 0) done.activeReps += workout.reps;
    if (workout.reps > 0 || !ALL_NAMES.has(name)) done.activeStrengtheningPoints += points;
    if (LEVELS.has(name)) done.activeStrengtheningPoints += points;

    const family = families.get(name);
    const km = Number(workout.km);
    if (!family || disabled.includes(family.id) || !(km > 0) || !(points > 0)) continue;
    done[family.km] += km;
    done.activeAllKm += km;
    done.activeEndurancePoints += points;
  }
  if (goal) done.activeAll = sumTargets(goal, metric, done);
  if (metric.specialMetricDetails.specialMetricFactor) done.activePoints = Number(done.activePoints.toFixed(2));
  return done;
}

/** What `activeAll` is once every target is met */
export const goalTotal = (goal: TeamGoal, metric: Pick<Metric, 'specialMetricDetails'>) => sumTargets(goal, metric);

/** The target of a goal in points, in the metric in force */
export function pointsTarget(
  { pointsV2, points = 0 }: TeamGoal,
  { specialMetricDetails }: Pick<Metric, 'specialMetricDetails'>,
) {
  return (pointsV2 ?? points) * (specialMetricDetails.specialMetricFactor?.default.factor ?? 1);
}

/** Adds up the goal's targets, or what is done of each. Both run through here, so that a goal can be reached exactly. */
function sumTargets(goal: TeamGoal, metric: Pick<Metric, 'specialMetricDetails'>, done?: GoalProgress) {
  const part = (target = 0, progress = 0, weight = 1) => weight * (done ? upTo(target, progress) : target);
  const distances = goal.km
    ? [part(goal.km, done?.activeAllKm, SharedConstants.ACTIVE_ALL_RUNNING_POINTS_FACTOR)]
    : enduranceFamilies.map(({ km, pointsPerKm }) => part(goal[km], done?.[km], pointsPerKm));
  return [
    part(pointsTarget(goal, metric), done?.activePoints),
    part(goal.endurancePoints, done?.activeEndurancePoints),
    part(goal.strengtheningPoints, done?.activeStrengtheningPoints),
    part(goal.reps, done?.activeReps, SharedConstants.ACTIVE_ALL_REPS_POINTS_FACTOR),
    ...distances,
  ].reduce((sum, points) => sum + points, 0);
}

/** "10.00 / 10.00" is met, though the runs, each rounded, may add up to a little less. */
const upTo = (target: number, progress: number) =>
  target - progress < 0.005 || target.toFixed(2) === progress.toFixed(2) ? target : progress;
