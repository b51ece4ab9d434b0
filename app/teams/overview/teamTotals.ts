/*
 * Adds up a team's workouts into the share of endurance and strength and, in a challenge with its
 * own metric, the value in that metric. Each workout that isn't excluded goes to one side by its
 * name, or half to each.
 */
import type { TeamWorkout } from '../../../common/records';
import { SharedConstants } from '../../core/SharedConstants';
import type { Metric } from './goalProgress';

export type TeamTotals = {
  /** Percent of the points; together 100 */
  focusEndurance: number;
  focusStrength: number;
  /** In a challenge's own metric; 0 without one */
  specialMetricValue: number;
};

const ENDURANCE: ReadonlySet<string> = new Set(SharedConstants.WORKOUT_NAMES_ENDURANCE);
const HALF: ReadonlySet<string> = new Set(SharedConstants.WORKOUT_NAMES_HALF_HALF);

export const NO_TOTALS: TeamTotals = { focusEndurance: 50, focusStrength: 50, specialMetricValue: 0 };

/** What all workouts of a team amount to */
export function teamTotals(workouts: readonly TeamWorkout[], metric: Metric): TeamTotals {
  const hasMetric = metric.specialMetricDetails.specialMetricFactor !== null;
  let endurance = 0;
  let strength = 0;
  let specialMetricValue = 0;
  for (const workout of workouts) {
    const { name, points, exclude } = workout;
    if (exclude) continue;
    if (hasMetric) specialMetricValue += metric.getSpecialMetricValue(workout);
    if (!(points > 0)) continue;
    // Both sides get the rounded half, so 5 points count as 3 and 3. The percentages still make
    // 100, as they are taken from the sum of the two sides.
    const half = Math.round(points / 2);
    if (ENDURANCE.has(name)) endurance += points;
    else if (HALF.has(name)) {
      endurance += half;
      strength += half;
    } else strength += points;
  }
  const all = endurance + strength;
  // Without points there is nothing to divide by, so the split is even, but the metric's value is
  // kept.
  if (all === 0) return { ...NO_TOTALS, specialMetricValue };
  return { focusEndurance: (100 / all) * endurance, focusStrength: (100 / all) * strength, specialMetricValue };
}
