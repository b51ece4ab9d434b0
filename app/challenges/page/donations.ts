import type { CompetitionData } from '../../../common/records';
import type { ChallengePageState } from './ChallengePage';

/** What exercise is worth: the challenge's total, on which even average metrics donate, and the member's own part */
export function donations(
  { viewOptions = {}, totalKm = 0, totalSeconds = 0, totalPoints = 0, custom = 0 }: CompetitionData,
  { metric, userPoints, userKm, userSpecialMetricValue, userWorkoutTime }: Own,
) {
  const { conversionFactor = 0, goalValue = 0, donationConfiguration = {} } = viewOptions;
  const { currency, numberOfDecimals = 2 } = donationConfiguration;
  const unit = metric.replace(/^average(Sum)?/, '').toLowerCase();
  const inUnits: Record<string, { all: number; own: number }> = {
    km: { all: totalKm, own: userKm },
    seconds: { all: totalSeconds / 60, own: userWorkoutTime / 60_000 },
    custom: { all: custom, own: userSpecialMetricValue },
    points: { all: totalPoints, own: userPoints },
  };
  const { all, own } = inUnits[unit] ?? inUnits.points;
  // The goal of a challenge that counts time is stored in seconds.
  const goal = conversionFactor * (unit === 'seconds' ? goalValue / 60 : goalValue);
  const inCurrency = (value: number, decimals: number) => amount(value, decimals) + symbol(currency);
  return {
    own: inCurrency(conversionFactor * own, numberOfDecimals),
    total: inCurrency(goal ? Math.min(conversionFactor * all, goal) : conversionFactor * all, numberOfDecimals),
    goal: goal ? inCurrency(goal, 0) : '',
  };
}

type Own = Pick<ChallengePageState, 'metric' | 'userPoints' | 'userKm' | 'userSpecialMetricValue' | 'userWorkoutTime'>;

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
