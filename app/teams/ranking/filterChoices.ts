/*
 * Pure functions that take a filter and return a changed copy, or answer a question about it.
 * While a member is choosing, a filter may hold both dates and a period, or both single sports and
 * a combination; the toggles and questions let the more specific one win, and `finished` then
 * settles it in the fields themselves.
 */
import { type SportOption, type TimeOption, timeOptions } from '../../state/model/sportsFilters';
import { defaultFilter, type RankingFilter } from './RankingFilter';

// What a member's choice makes of the filter they are working on.

export const PERIODS = [
  timeOptions.ALL_TIME,
  timeOptions.ACTIVE_GOAL,
  timeOptions.LAST_7_DAYS,
  timeOptions.LAST_30_DAYS,
] as const satisfies TimeOption[];

type Period = (typeof PERIODS)[number];

/**
 * A date of 0 counts as none, just like a missing one.
 */
const hasDates = ({ startDate, endDate }: RankingFilter) => Boolean(startDate || endDate);
const hasSports = ({ selectedSports }: RankingFilter) => selectedSports.length > 0;

/** Whether another period is chosen */
export const isPeriodPassedOver = (filter: RankingFilter, period: Period) =>
  !hasDates(filter) && filter.timeOption !== period && PERIODS.some((other) => other === filter.timeOption);

export const isCombinationPassedOver = (filter: RankingFilter, combination: SportOption) =>
  !hasSports(filter) && filter.sportsOption !== undefined && filter.sportsOption !== combination;

/**
 * With dates set, pressing the period already stored chooses it again and clears the dates, rather
 * than taking it back.
 */
export function togglePeriod(filter: RankingFilter, period: Period): RankingFilter {
  const isChosen = filter.timeOption === period && !hasDates(filter);
  return { ...filter, timeOption: isChosen ? defaultFilter.timeOption : period, startDate: 0, endDate: 0 };
}

export function toggleCombination(filter: RankingFilter, combination: SportOption): RankingFilter {
  const isChosen = filter.sportsOption === combination && !hasSports(filter);
  return { ...filter, selectedSports: [], sportsOption: isChosen ? undefined : combination };
}

/**
 * [0, 4] with 4 becomes [0], and with 7 becomes [0, 4, 7]. `sportsOption` is left alone, so a
 * combination chosen before is in force again once the last single sport is taken back.
 */
export function toggleSport(filter: RankingFilter, type: number): RankingFilter {
  const others = filter.selectedSports.filter((other) => other !== type);
  const isChosen = others.length < filter.selectedSports.length;
  return { ...filter, selectedSports: isChosen ? others : [...others, type] };
}

export const isAnythingChosen = (filter: RankingFilter) =>
  filter.timeOption !== defaultFilter.timeOption || hasDates(filter) || !!filter.sportsOption || hasSports(filter);

/** Dates win over a period, and single sports over a combination. */
export const finished = (filter: RankingFilter): RankingFilter => ({
  ...filter,
  timeOption: hasDates(filter) ? timeOptions.CUSTOM : filter.timeOption,
  sportsOption: hasSports(filter) ? undefined : filter.sportsOption,
});
