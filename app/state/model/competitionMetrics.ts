import { DAY_MS } from '../../../common/DAY_MS';
import { metricOf } from '../../../common/metrics';
import type { CompetitionData, CompetitionMetric, DistanceFormat } from '../../../common/records';
import { formatDurationAsHrsToSecs } from '../../core/formatDuration';
import { formatNumber, translate } from '../../core/translation';
import { distanceIn } from '../../core/units';

type Competition = Partial<CompetitionData> | null | undefined;

/** What the challenge counts and ranks by. */
export function getMetricFromViewOptions(competition: Competition): CompetitionMetric {
  const { premiumMetric, metric } = competition?.viewOptions ?? {};
  if (!competition?.specialMetricFactor) return premiumMetric || metric || 'seconds';
  const ownForm = (['averageCustom', 'averageSumCustom'] as const).find((f) => f === premiumMetric || f === metric);
  return ownForm ?? 'custom';
}

/** Under which key a division holds its value */
export function getUnitForDivisions(metric: string) {
  const { unit, ranking } = metricOf(metric);
  return isAverageMetric(metric) ? ranking : unit;
}

export const isAverageMetric = (metric: string) => metricOf(metric).ranking.startsWith('average');

export const getTeamCountForRanking = (competition: Competition) => competition?.viewOptions?.rankingCount || 10;

export const getPrimaryColor = (competition: Competition, fallback: string) =>
  competition?.viewOptions?.primaryColor || competition?.customAppDesign?.colorCode || fallback;

export const getPrimaryTextColor = (competition: Competition, fallback: string) =>
  competition?.viewOptions?.primaryTextColor || getPrimaryColor(competition, fallback);

export const getTitleColor = (competition: Competition, darkTitle: string, lightTitle: string) =>
  competition?.viewOptions?.titleColor || (competition?.viewOptions?.light ? lightTitle : darkTitle);

export const getTitle = (competition: Competition, language: string) =>
  competition?.name?.[language] || competition?.name?.default || '';

/** How much of the challenge's time is over, in whole percent */
export function getDurationPercentage(competition: Competition, now = Date.now()) {
  const { startTime, endTime } = competition ?? {};
  if (!startTime || !endTime || endTime < now) return 100;
  if (startTime > now) return 0;
  return Math.round(((now - startTime) / (endTime - startTime)) * 100) || 0;
}

/** Below 0 from more than half a day after the end */
export const getRemainingDays = (endTime?: number, now = Date.now()) =>
  endTime ? Math.round((endTime - now) / DAY_MS) : 1;

export function renderRemainingDays(endTime?: number, now = Date.now()) {
  const days = getRemainingDays(endTime, now);
  if (days <= -1) return translate('CHALLENGE_COMPLETED');
  // A last half day is rounded to a negative zero.
  return translate(days === 1 ? 'CHALLENGE_OVERVIEW_DAY_LEFT' : 'CHALLENGE_OVERVIEW_DAYS_LEFT', { number: days + 0 });
}

/** A score as members read it; durations come in milliseconds. */
export function handleScore(
  value: unknown,
  metric: string,
  distanceFormat: DistanceFormat,
  from: 'hours' | 'minutes' = 'minutes',
  to: 'seconds' | 'minutes' = 'seconds',
) {
  const score = Number(value) || 0;
  const { unit } = metricOf(metric);
  if (unit === 'seconds') return formatDurationAsHrsToSecs(score, from, to);
  return formatNumber(unit === 'km' ? distanceIn(score, distanceFormat) : score);
}
