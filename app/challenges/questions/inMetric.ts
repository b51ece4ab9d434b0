import type { CompetitionContextValue } from '../../state/CompetitionContextValue';

/** "3.5 flames", in what the member's challenge counts */
export const inMetric = (
  {
    getSpecialMetricValue,
    getSpecialMetricSymbol,
  }: Pick<CompetitionContextValue, 'getSpecialMetricValue' | 'getSpecialMetricSymbol'>,
  type: number,
  points: number,
) => `${getSpecialMetricValue({ type, points, km: 0, time: 0 })} ${getSpecialMetricSymbol()}`;
