import { type Layer, NAVY } from './ink';
import type { Ball, Pencil } from './pencil';
import { drawnAt, type Flat, type Spot } from './props';
import { grown, join, type Shape } from './shape';

/**
 * Hands that fill a picture, seen from above: with every finger, and flat on the paper. At `degrees` 0 they point to
 * the right, and `at` is the wrist. Figures have simpler ones, see `limbs.ts`.
 */
export interface CloseHand extends Spot {
  /** Which way the thumb lies when the fingers point right. */
  thumb: 'up' | 'down';
  skin: string;
  sleeve: string;
  cuff?: string;
  /** A button on the sleeve, so far behind the wrist. */
  button?: number;
  grip: keyof typeof grips;
}

type Finger = readonly [along: number, aside: number, radius: number][];

const straight = (aside: number, to: number, radius: number, spread = 0): Finger => [
  [28, aside * 0.92, radius + 0.3],
  [(28 + to) / 2, aside + spread * 0.4, radius],
  [to, aside + spread, radius - 0.5],
];

/** Thumb first, then from the forefinger to the little one. */
const grips = {
  /** Lies on something. */
  flat: [
    [
      [4, 7, 8.5],
      [20, 19, 6.8],
      [33, 26, 5.7],
      [43, 28, 4.8],
    ],
    straight(15.2, 62, 5.3, 1.5),
    straight(5, 67, 5.5, 0.4),
    straight(-5.2, 63, 5.3, -0.6),
    straight(-14.6, 54, 4.7, -2),
  ],
  /** Closes around something that lies across it: the ends of the fingers are on the other side. */
  around: [
    [
      [4, 7, 8.5],
      [15, 18, 7],
      [25, 27, 5.8],
      [32, 34, 4.9],
    ],
    straight(15.2, 50, 5.5, 0.3),
    straight(5, 53, 5.6),
    straight(-5.2, 51, 5.5),
    straight(-14.8, 46, 4.9, -0.3),
  ],
  /** The forefinger touches something, the others are bent under the hand. */
  point: [
    [
      [4, 7, 8.5],
      [18, 17, 7],
      [31, 21, 5.8],
      [40, 19, 4.8],
    ],
    straight(13, 68, 5.3, 1),
    straight(4, 41, 5.9),
    straight(-5.8, 39, 5.7),
    straight(-14.6, 35, 5),
  ],
} satisfies Record<string, Finger[]>;

export function closeHand(pen: Pencil, hand: CloseHand): { sleeve: Layer[]; hand: Layer[] } {
  const { area, dot } = drawnAt(pen, hand);
  const { size = 1, skin, cuff } = hand;
  const side = hand.thumb === 'up' ? 1 : -1;
  const flip = ([x, y]: Flat): Flat => [x, y * side];
  const tube = (finger: Finger) =>
    join(
      finger
        .slice(1)
        .map((_, i) => finger.slice(i, i + 2))
        .map((pair) => pen.tube(pair.map(([x, y, r]): Ball => [centre([x, y]), r * size]))),
    );
  const centre = (p: Flat) => drawnAt(pen, hand).put(flip(p));
  const [thumb, ...fingers] = grips[hand.grip];
  const palm = [
    tube([
      [-24, 0, 13],
      [0, 0, 13],
      [14, 3, 16],
      [28, 4, 15],
    ]),
    tube([
      [2, -3, 11],
      [16, -6, 13],
      [28, -9.5, 9.5],
    ]),
  ];
  const crease = (a: Finger, b: Finger): Shape => {
    const ends = [a, b].map((finger) => finger[finger.length - 1]);
    const short = ends[0][0] < ends[1][0] ? ends[0] : ends[1];
    const between = (share: number): Flat => {
      const x = 31 + (short[0] + 1 - 31) * share;
      const at = (f: Finger) => f[0][1] + ((f[2][1] - f[0][1]) * (x - f[0][0])) / (f[2][0] - f[0][0]);
      const [upper, lower] = [at(a) - a[1][2], at(b) + b[1][2]];
      return [x, (upper + lower) / 2];
    };
    return tube([
      [...between(0), 0.2],
      [...between(0.35), 0.75],
      [...between(1), 0.95],
    ]);
  };
  const creases = fingers.slice(1).map((finger, i) => crease(fingers[i], finger));
  const layer = (name: string, fill: string, shape: Shape, line?: number): Layer => ({
    name,
    fill,
    shape,
    line,
    depth: 0,
  });
  const cloth = (from: number, to: number, [wide, wider]: Flat) =>
    grown(
      area([
        [from, wide],
        [to, wider],
        [to, -wider],
        [from, -wide],
      ]),
      1.5 * size,
    );
  return {
    hand: [
      layer('hand', skin, join([join(palm, 3), tube(thumb), ...fingers.map(tube)], 1.6 * size)),
      layer('creases', NAVY, join(creases), 0),
    ],
    sleeve: [
      layer('sleeve', hand.sleeve, cloth(-14, -190, [16, 27])),
      ...(cuff ? [layer('cuff', cuff, cloth(-12, -22, [17.5, 18]))] : []),
      ...(hand.button ? [layer('button', NAVY, dot([-hand.button, 0], 3.4), 0)] : []),
    ],
  };
}
