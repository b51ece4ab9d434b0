import { localized, translate } from '../../core/translation';
import type { SpecialMetricDetails } from '../CompetitionContextValue';

export const POINTS_METRIC: SpecialMetricDetails = {
  specialMetricFactor: null,
  specialMetricSymbol: '',
  specialMetricSymbolShort: '',
};

export const specialMetricSymbol = (symbol: SpecialMetricDetails['specialMetricSymbol']) =>
  symbol ? localized(symbol) : translate('POINTS');
