/** Answers with the milliseconds that it took. */
export type Turn = () => Promise<number>;

/**
 * How many times as long the one takes as the other. They take turns, and their medians count: whatever else the machine
 * does then slows both.
 */
export async function ratioOf(one: Turn, other: Turn, turns = 9) {
  // The first turn only warms up.
  await one();
  await other();
  const times: [number, number][] = [];
  for (let i = 0; i < turns; i++) times.push([await one(), await other()]);
  return median(times.map(([time]) => time)) / median(times.map(([, time]) => time));
}

export const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

export async function timeOf(work: () => unknown) {
  const started = performance.now();
  await work();
  return performance.now() - started;
}
