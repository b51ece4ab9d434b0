/** The same numbers for the same seed, so that everybody sees the same demonstration. */
export function createRandom(seed: number) {
  let state = seed;
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  const between = (lowest: number, highest: number) => lowest + next() * (highest - lowest);
  return {
    between,
    whole: (lowest: number, highest: number) => Math.floor(between(lowest, highest + 1)),
    happens: (chance: number) => next() < chance,
    oneOf: <Item>(items: readonly Item[]) => items[Math.floor(next() * items.length)],
  };
}
export type Random = ReturnType<typeof createRandom>;
