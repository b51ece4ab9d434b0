/** For tests that try many orders. SEEDS=5,6,7 tries others. */
export const seedsOr = (...usual: number[]): number[] => process.env.SEEDS?.split(',').map(Number) ?? usual;

/** Throws the same numbers for the same seed. */
export function dice(seed: number) {
  let state = seed;
  /** From 0 to 1 */
  const roll = () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
  const upTo = (most: number) => Math.ceil(roll() * most);
  const pick = <Item>(items: readonly Item[]) => items[upTo(items.length) - 1];
  return { roll, upTo, pick };
}
