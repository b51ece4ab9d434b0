/*
 * Defines the orders for ready-made workouts as a cycle from name to duration to intensity and
 * back to name. Each order names its successor, so a new one also has to be linked into the cycle.
 * `sorted` returns a copy and leaves the given list alone.
 */
import type { OwnWorkoutLink } from '../../../common/records';
import type { TranslationKey } from '../../core/translation';
import type { AwesomeIconName } from '../../ui/AwesomeIcon';

type SortKind = {
  text: TranslationKey;
  icon: AwesomeIconName;
  by(workout: OwnWorkoutLink): string | number;
  next: Sort;
};
export type Sort = 'NAME' | 'DURATION' | 'INTENSITY';

export const sorts: Record<Sort, SortKind> = {
  NAME: { text: 'SORT_WORKOUT_NAME', icon: 'sort-alpha-asc', by: ({ name }) => name, next: 'DURATION' },
  DURATION: {
    text: 'SORT_WORKOUT_DURATION',
    icon: 'sort-numeric-asc',
    // Workouts without a duration count as 0 and come first.
    by: ({ duration = 0 }) => duration,
    next: 'INTENSITY',
  },
  INTENSITY: {
    text: 'SORT_WORKOUT_INTENSITY',
    icon: 'sort-amount-asc',
    by: ({ averages }) => averages?.difficulty ?? 0,
    next: 'NAME',
  },
};

export const nextSort = (sort: Sort) => sorts[sort].next;

/** Equal ones keep the order that they had. Names go by their characters, capitals first. */
export function sorted(workouts: OwnWorkoutLink[], sort: Sort): OwnWorkoutLink[] {
  const { by } = sorts[sort];
  return [...workouts].sort((one, other) => {
    // Works for strings and numbers alike: 10 against 20 gives 0 - 1 = -1, so 10 goes first.
    const [first, second] = [by(one), by(other)];
    return Number(first > second) - Number(first < second);
  });
}
