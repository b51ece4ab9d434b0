import { metricOf, UNITS } from '../../../common/metrics';
import type { CompetitionData } from '../../../common/records';
import type { ChallengePageState } from './ChallengePage';

/** What exercise is worth: the challenge's total, on which even average metrics donate, and the member's own part */
export function donations(competition: CompetitionData, { metric, own }: Pick<ChallengePageState, 'metric' | 'own'>) {
  const { conversionFactor = 0, goalValue = 0, donationConfiguration = {} } = competition.viewOptions ?? {};
  const { currency, numberOfDecimals = 2 } = donationConfiguration;
  const { unit } = metricOf(metric);
  // Time is worth something by the minute.
  const worth = (value = 0) => conversionFactor * (unit === 'seconds' ? value / 60 : value);
  const [total, goal] = [worth(competition[UNITS[unit].sum]), worth(goalValue)];
  const inCurrency = (value: number, decimals: number) => amount(value, decimals) + symbol(currency);
  return {
    own: inCurrency(worth(own[unit]), numberOfDecimals),
    total: inCurrency(goal ? Math.min(total, goal) : total, numberOfDecimals),
    goal: goal ? inCurrency(goal, 0) : '',
  };
}

/** "1 234,50" in every language */
function amount(value: number, decimals: number) {
  const [whole, fraction] = value.toFixed(decimals).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ' ');
  return fraction ? `${grouped},${fraction}` : grouped;
}

function symbol(currency: unknown) {
  if (typeof currency !== 'string') return ' €';
  return currency && ` ${currency}`;
}
