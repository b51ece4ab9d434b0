/*
 * Runs tables of steps against a clock that is moved by hand and compares the total that
 * ActiveTime has counted. Each row gets a fresh counter, and its steps build on each other: what
 * one adds depends on the sign and the position before it.
 */
import { ActiveTime } from './ActiveTime';

const MINUTE = 60;

/** Each step: the seconds that pass, and then the position of what plays, or nothing for a press */
type Step = [seconds: number, position?: number, isPlaying?: boolean];

test.each<[what: string, steps: Step[], seconds: number]>([
  ['presses with minutes between them', [[5 * MINUTE], [3 * MINUTE]], 8 * MINUTE],
  ['a phone that lay there all night', [[5 * MINUTE], [480 * MINUTE], [10]], 5 * MINUTE + 10],
  ['a clock that is set back by an hour', [[30], [-60 * MINUTE], [30]], 60],
  [
    'a recording',
    [
      [1, 1],
      [1, 2],
      [1, 3],
    ],
    3,
  ],
  [
    'a recording whose positions were held up',
    [
      [3, 0.5],
      [0, 1],
      [0, 1.5],
    ],
    1.5,
  ],
  [
    'a recording that stands still',
    [
      [5, 5],
      [480 * MINUTE, 5],
      [5, 10],
    ],
    10,
  ],
  [
    'a jump towards the end',
    [
      [10, 10],
      [1, 590],
      [10, 600],
    ],
    20,
  ],
  [
    'a jump while it is paused',
    [
      [10, 10],
      [20 * MINUTE, 590, false],
      [10, 600],
    ],
    20,
  ],
  [
    'a part that is heard again',
    [
      [100, 100],
      [1, 20],
      [50, 70],
    ],
    150,
  ],
  [
    'an endless sound that begins anew',
    [
      [45, 45],
      [10, 10],
      [35, 45],
    ],
    90,
  ],
])('%s', (_what, steps, seconds) => {
  let now = 1_000_000_000;
  const time = new ActiveTime(() => now);
  for (const [passed, position, isPlaying = true] of steps) {
    // The clock moves before the sign is given, so a step's seconds are the silence that it ends:
    // 480 minutes exceed the limit of 15 and add nothing, yet the 10 seconds after them count
    // again.
    now += passed * 1000;
    // A position of 0 is still a position, so only undefined makes a press.
    if (position === undefined) time.isThere();
    else time.hasPlayed(position, isPlaying);
  }
  expect(time.ms).toBeCloseTo(seconds * 1000);
});
