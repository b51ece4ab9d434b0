import { type Layer, NAVY } from './ink';
import type { Ball, Pencil } from './pencil';
import { drawnAt, type Flat, type Spot } from './props';
import { cut, grown, join, type Shape } from './shape';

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
      [14, 17, 7],
      [23, 25, 5.8],
      [29, 32, 4.9],
    ],
    straight(15.2, 43, 5.6),
    straight(5, 46, 5.7),
    straight(-5.2, 44.5, 5.6),
    straight(-14.8, 40, 5),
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

export function closeHand(pen: Pencil, hand: CloseHand): Record<'sleeve' | 'hand' | 'cuff', Layer[]> {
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
      [-8, 0, 13],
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
      layer('sleeve', hand.sleeve, cloth(-10, -190, [16, 24])),
      ...(hand.button ? [layer('button', NAVY, dot([-hand.button, 0], 3.4), 0)] : []),
    ],
    cuff: cuff ? [layer('cuff', cuff, cloth(-8, -21, [17.5, 18]))] : [],
  };
}

/** Tubes in the directions of a thing, as fingers that lie on it. */
const fingersOn = (pen: Pencil, spot: Spot) => {
  const { put } = drawnAt(pen, spot);
  return (finger: Finger) => pen.tube(finger.map(([x, y, r]): Ball => [put([x, y]), r * (spot.size ?? 1)]));
};

/** A hand that holds a phone of 66 by 118 from behind: its heel and thumb, and the ends of its fingers. */
export function handBehindPhone(pen: Pencil, spot: Spot, phone: Shape, skin: string, sleeve: string): Layer[] {
  const tube = fingersOn(pen, spot);
  const { plate } = drawnAt(pen, spot);
  const heel = join([
    tube([
      [2, -84, 13],
      [-2, -66, 16],
      [-6, -40, 22],
    ]),
    tube([
      [-6, -70, 14],
      [-26, -56, 13],
      [-36, -38, 10],
    ]),
  ]);
  const thumb = tube([
    [-35, -44, 10],
    [-37, -22, 7.8],
    [-30, -6, 6.4],
    [-21, 5, 5.4],
  ]);
  const ends = [24, 9.5, -5, -18].map((y, i) =>
    tube([
      [39, y - 2, 6],
      [28 - (i === 3 ? -2 : 0), y, i === 3 ? 4.9 : 5.6],
    ]),
  );
  const outside = cut(heel, (x, y) => 1 - phone.distance(x, y));
  return [
    { name: 'hand', fill: skin, shape: join([outside, thumb], 1.5), depth: 0 },
    ...ends.map((shape, i): Layer => ({ name: `finger${i}`, fill: skin, shape, depth: 0 })),
    { name: 'sleeve', fill: sleeve, shape: plate([3, -124], 36, 60, 2), depth: 0 },
    { name: 'cuff', fill: sleeve, shape: plate([3, -90], 40, 12, 3), depth: 0 },
  ];
}

/** A hand around the left end of a camera of 190 by 114, its forefinger over the shutter button. */
export function handOnCamera(pen: Pencil, spot: Spot, skin: string, sleeve: string): Layer[] {
  const tube = fingersOn(pen, spot);
  const { area } = drawnAt(pen, spot);
  const back = tube([
    [-158, -36, 19],
    [-138, -22, 22],
    [-116, -4, 30],
    [-106, 12, 27],
  ]);
  const forefinger = tube([
    [-114, 24, 18],
    [-109, 56, 12.5],
    [-90, 76, 11.5],
    [-66, 74, 9.8],
  ]);
  const fingers = [
    [21, -54, 11.8],
    [-2, -52, 11.8],
    [-24, -61, 10.6],
  ].map(([y, to, r]) =>
    tube([
      [-112, y - 3, r],
      [-82, y + 1, r],
      [to, y, r - 1.2],
    ]),
  );
  const creases = [10, -13.5].map((y) =>
    tube([
      [-104, y - 2, 0.3],
      [-88, y, 1],
      [-56, y - 0.5, 1.1],
    ]),
  );
  const arm = area([
    [-139, -46],
    [-158, -10],
    [-230, -50],
    [-206, -92],
  ]);
  return [
    { name: 'hand', fill: skin, shape: join([join([back, forefinger], 5), ...fingers], 1), depth: 0 },
    { name: 'creases', fill: NAVY, shape: join(creases), depth: 0, line: 0 },
    { name: 'sleeve', fill: sleeve, shape: grown(arm, 3), depth: 0 },
  ];
}
