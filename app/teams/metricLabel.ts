import { capitalized, translate } from '../core/translation';

/** "points" begins a line with a capital; the name that a challenge gives its metric stays as it is. */
export const metricLabel = (metric: string) => (metric === translate('POINTS') ? capitalized(metric) : metric);
