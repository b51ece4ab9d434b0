import type { WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import type { YogaSession } from '../content/yoga/yogaCourses';
import type { CompetitionContextValue } from '../state/CompetitionContextValue';

export type Metric = Pick<CompetitionContextValue, 'getSpecialMetricValue' | 'getSpecialMetricSymbolShort'>;

/** Such as "350 Points", in what the member's challenge counts */
export function worthOfClass({ points, duration }: YogaSession, metric: Metric) {
  const workout = { type: WorkoutTypes.YOGA_CLASS, points, km: 0, time: new Date(duration * 1000) };
  return `${metric.getSpecialMetricValue(workout as unknown as WorkoutRecord)} ${metric.getSpecialMetricSymbolShort()}`;
}
