import type { ExerciseStep } from '../../../common/records';

export type ExerciseCategory = 'WARMUP' | 'WORKOUT' | 'COOLDOWN';
export type WorkoutParts = Record<ExerciseCategory, ExerciseStep[]>;

/** The list with that element one place further up (-1) or down (1), where there is one. */
export function moved<Element>(list: Element[], from: number, by: -1 | 1): Element[] {
  const to = from + by;
  if (!(from in list && to in list)) return list;
  const changed = [...list];
  [changed[from], changed[to]] = [list[to], list[from]];
  return changed;
}
