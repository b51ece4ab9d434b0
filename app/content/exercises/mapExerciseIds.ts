/** Keys in the catalogue of the exercises with the ids 111 to 121 */
const KEYS = [121, 123, 124, 126, 128, 130, 131, 132, 135, 137, 138];

/** Exercises of built workouts have ids of their own; this gives the key in the catalogue. */
export function mapExerciseIds(id: number): number {
  if (id <= 110) return id;
  if (id > 121) return id + 17;
  return KEYS[id - 111] ?? 0;
}
