import type { CompetitionData, CompetitionMetric, DistanceFormat } from '../../../common/records';
import { handleScore } from '../../state/model/competitionMetrics';

/** What the page shows as the total of a challenge. Metrics that only rank by averages show sums. */
const TOTALS = {
  seconds: 'totalSeconds',
  averageSumSeconds: 'totalSeconds',
  averageSeconds: 'averageSeconds',
  points: 'totalPoints',
  averageSumPoints: 'totalPoints',
  averagePoints: 'averagePoints',
  km: 'totalKm',
  averageSumKm: 'totalKm',
  averageKm: 'averageKm',
  custom: 'custom',
  averageSumCustom: 'custom',
  averageCustom: 'averageCustom',
} as const satisfies Record<CompetitionMetric, keyof CompetitionData>;

export const totalField = (metric: CompetitionMetric) => TOTALS[metric] ?? 'totalSeconds';
export const totalOf = (competition: CompetitionData, metric: CompetitionMetric) =>
  competition[totalField(metric)] ?? 0;

/** It shows what an athlete has done on average. */
export const showsAverage = (metric: CompetitionMetric) => totalField(metric).startsWith('average');
export const isTime = (metric: CompetitionMetric) => metric.endsWith('econds');

/** Whole minutes of a time in milliseconds, and whole numbers of everything else */
export const wholeScore = (value: number | undefined, metric: CompetitionMetric, distanceFormat: DistanceFormat) =>
  handleScore(value, metric, distanceFormat, 'minutes', 'minutes');

/** The same for what the backend counts, which is seconds */
export const storedScore = (value: number | undefined, metric: CompetitionMetric, distanceFormat: DistanceFormat) =>
  wholeScore(isTime(metric) ? 1000 * (value || 0) : value, metric, distanceFormat);
