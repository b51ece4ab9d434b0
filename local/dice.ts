/** For tests that try many orders: the same numbers from 0 to 1 for the same seed */
export function dice(seed: number) {
  let state = seed;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}
