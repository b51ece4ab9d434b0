import { metricOf } from '../../../common/metrics';
import type { CompetitionData, CompetitionMetric, DistanceFormat } from '../../../common/records';
import { handleScore } from '../../state/model/competitionMetrics';

/** What the page shows as the total of a challenge */
export const totalOf = (competition: CompetitionData, metric: CompetitionMetric) =>
  competition[metricOf(metric).total] ?? 0;

/** Whether the total is what an athlete has done on average */
export const showsAverage = (metric: CompetitionMetric) => metricOf(metric).total.startsWith('average');

/** The backend counts seconds, while scores and goals are in milliseconds. */
export const toScore = (value: number, metric: CompetitionMetric) =>
  metricOf(metric).unit === 'seconds' ? 1000 * value : value;

/** Whole minutes of a time, and whole numbers of everything else */
export const storedScore = (value: number | undefined, metric: CompetitionMetric, distanceFormat: DistanceFormat) =>
  handleScore(toScore(value || 0, metric), metric, distanceFormat, 'minutes', 'minutes');
