import type { SportOption, TimeOption } from '../../state/model/sportsFilters';

/** Which workouts count for the ranking. It never changes: another choice is another filter. */
export type RankingFilter = Readonly<{
  timeOption: TimeOption;
  /** `WorkoutTypes` that were chosen one by one */
  selectedSports: readonly number[];
  /** A predefined combination of sports */
  sportsOption?: SportOption;
  /** Both ends of a period of one's own, in milliseconds; 0 means open. */
  startDate?: number;
  endDate?: number;
}>;

export const defaultFilter: RankingFilter = { timeOption: 'NO_TIME', selectedSports: [] };
