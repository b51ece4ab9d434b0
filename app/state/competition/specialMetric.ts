import type { SpecialMetricRule } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { localized, translate } from '../../core/translation';
import type { MeasuredWorkout, SpecialMetricDetails } from '../CompetitionContextValue';

export const POINTS_METRIC: SpecialMetricDetails = {
  specialMetricFactor: null,
  specialMetricSymbol: '',
  specialMetricSymbolShort: '',
};

const round = (value: number, decimals: number) => Math.round(value * 10 ** decimals) / 10 ** decimals;

/** What a workout counts in the member's metric */
export function specialMetricValue({ specialMetricFactor: rules }: SpecialMetricDetails, workout: MeasuredWorkout) {
  const { points, km, time, type } = workout;
  if (!rules) return points;
  const rule: SpecialMetricRule = (typeof type === 'number' && rules[type]) || rules.default;
  switch (rule.base) {
    case 'points':
      return round(points * rule.factor, 2);
    case 'seconds':
      return round((new Date(time).getTime() / 1000) * rule.factor, 2);
    case 'km':
      if (km) return km * rule.factor;
      return Math.round(points * (rule.distanceMinutesFallback || rules.default.factor));
    default:
      Logger.logError(new Error(`Unknown base ${rule.base} for custom metric`));
      return points;
  }
}

export const specialMetricSymbol = (symbol: SpecialMetricDetails['specialMetricSymbol']) =>
  symbol ? localized(symbol) : translate('POINTS');
