/*
 * Turns sports gear, vehicles and small props into flat layers that can be stacked with a figure.
 * Places are given in space, with x forwards, y up from the floor and z to the right; the pencil
 * makes tubes or flat sheets of them, and `layer` wraps the shapes with a name, a fill and depth
 * 0. Since the depth is the same throughout, things that enclose a person come back as separate
 * `behind` and `before` lists. Nothing is remembered between calls.
 */
import { type Layer, NAVY } from './ink';
import type { Ball, Pencil } from './pencil';
import { colors } from './people';
import { join, type Shape } from './shape';
import type { Vec } from './space';

const { white, yellow } = colors;
const STEEL = '#dfeaef';

const layer = (name: string, fill: string, shape: Shape, line?: number): Layer => ({
  name,
  fill,
  shape,
  line,
  depth: 0,
});
/**
 * `width` is the radius of the tube, so a rod of 3 is 6 thick. A single point gives a round spot,
 * which is how hubs and small wheels are made.
 */
const rod = (pen: Pencil, width: number, ...points: Vec[]) => pen.tube(points.map((point): Ball => [point, width]));
/**
 * The pairs need not touch; joined into one shape, they share one fill and one layer.
 */
const rods = (pen: Pencil, width: number, ways: [Vec, Vec][]) =>
  join(ways.map(([from, to]) => rod(pen, width, from, to)));
/**
 * Starts at the top and goes forwards. It returns one point more than `steps`, the last on the
 * same place as the first, so that the ring closes; whoever wants separate points must drop one.
 */
const around = ([x, y, z]: Vec, r: number, steps = 20): Vec[] =>
  Array.from({ length: steps + 1 }, (_, i) => (i / steps) * 2 * Math.PI).map((a) => [
    x + r * Math.sin(a),
    y + r * Math.cos(a),
    z,
  ]);

/** A wheel that rolls along x */
export function wheel(pen: Pencil, at: Vec, r: number, spokes = 8): Layer[] {
  // The tyre's tube has radius 2.2 around a ring at `r - 2`, so the wheel reaches 0.2 beyond `r`.
  // `slice(1)` drops the doubled top point and leaves exactly `spokes` ends.
  const rim = around(at, r - 2, spokes);
  return [
    layer(
      'spokes',
      STEEL,
      rods(
        pen,
        0.5,
        rim.slice(1).map((end) => [at, end]),
      ),
      0,
    ),
    layer(
      'tyre',
      NAVY,
      join(
        around(at, r - 2)
          .slice(1)
          .map((to, i) => rod(pen, 2.2, around(at, r - 2)[i], to)),
      ),
      0,
    ),
    layer('hub', white, rod(pen, 3, at), 0.6),
  ];
}

type Bike = {
  color: string;
  /** For those who lean down far */
  racing?: boolean;
  /**
   * A thick rod beside the tube that rises from the crank to the front of the frame.
   */
  battery?: boolean;
};

/** Its saddle is 88 high, and the lower pedal lies at [-3, 13]. */
export function bike(pen: Pencil, { color, racing, battery }: Bike): Layer[] {
  // Wheel centres are as high as their radius of 34, which puts the tyres on the floor. The cranks
  // further down have numbers of their own: [-3, 14] and [11, 46] lie evenly around the crank at
  // [4, 30], so they must move along with it.
  const [rear, front, crank, saddle, head]: Vec[] = [
    [-56, 34, 0],
    [58, 34, 0],
    [4, 30, 0],
    [-22, 84, 0],
    [38, 84, 0],
  ];
  // The points run along the bar in order. The racing one reaches forwards and bends down from 94
  // to 78; the other rises to 103 and ends pointing back.
  const bar: Vec[] = racing
    ? [
        [38, 94, 9],
        [52, 92, 9],
        [56, 84, 9],
        [48, 78, 9],
      ]
    : [
        [36, 96, 9],
        [44, 101, 9],
        [38, 103, 9],
      ];
  return [
    ...wheel(pen, rear, 34),
    ...wheel(pen, front, 34),
    layer(
      'stays',
      color,
      rods(pen, 1.7, [
        [rear, crank],
        [rear, [-18, 74, 0]],
      ]),
    ),
    layer('fork', color, rods(pen, 2, [[front, [36, 92, 0]]])),
    layer(
      'frame',
      color,
      rods(pen, 2.6, [
        [crank, saddle],
        [crank, [39, 74, 0]],
        [[-19, 76, 0], head],
      ]),
    ),
    ...(battery ? [layer('battery', white, rod(pen, 5.4, [14, 44, 2], [27, 59, 2]))] : []),
    layer('saddle', NAVY, rod(pen, 3, [-32, 88, 0], [-20, 87, 0], [-8, 86, 0])),
    layer('bar', NAVY, rod(pen, 2, ...bar)),
    layer('chainring', STEEL, rod(pen, 8, crank)),
    layer(
      'cranks',
      NAVY,
      rods(pen, 1.6, [
        [
          [-3, 14, 3],
          [11, 46, 3],
        ],
      ]),
      0,
    ),
  ];
}

/**
 * The person belongs between the two lists: seat and back behind, the big near wheel at z 20
 * before. Both wheels touch the floor, as their centres lie 32 and 8 high, the same as their
 * radii.
 */
export function wheelchair(pen: Pencil, color: string): { behind: Layer[]; before: Layer[] } {
  return {
    behind: [
      layer('back', color, rod(pen, 3, [-24, 50, 0], [-28, 92, 0])),
      layer('grip', NAVY, rod(pen, 2, [-28, 92, 0], [-38, 93, 0])),
      layer('seat', color, rod(pen, 4.4, [-22, 44, 0], [22, 45, 0])),
      layer(
        'footrest',
        color,
        rods(pen, 2, [
          [
            [22, 44, 0],
            [42, 12, 0],
          ],
          [
            [38, 10, 0],
            [56, 11, 0],
          ],
        ]),
      ),
      ...wheel(pen, [32, 8, 0], 8, 4),
    ],
    before: wheel(pen, [-6, 32, 20], 32),
  };
}

/** Lies low, on two wheels behind and one before, and is driven by hand. */
export function handbike(pen: Pencil, color: string): { behind: Layer[]; before: Layer[] } {
  // Frame and front wheel lie in the middle plane, z 0; only the near one of the rear wheels is
  // drawn, at z 20.
  return {
    behind: [
      ...wheel(pen, [92, 27, 0], 27),
      layer(
        'frame',
        color,
        rods(pen, 3, [
          [
            [-44, 26, 0],
            [40, 22, 0],
          ],
          [
            [40, 22, 0],
            [70, 62, 0],
          ],
          [
            [70, 62, 0],
            [92, 27, 0],
          ],
        ]),
      ),
      layer('back', NAVY, rod(pen, 3.4, [-20, 30, 0], [-44, 62, 0])),
      layer(
        'cranks',
        NAVY,
        rods(pen, 1.8, [
          [
            [66, 66, 0],
            [50, 76, 0],
          ],
        ]),
      ),
    ],
    before: wheel(pen, [-34, 30, 20], 30),
  };
}

/** From the hand to the ground, with a grip */
export const stick = (pen: Pencil, grip: Vec, tip: Vec, i = 0, color = STEEL): Layer =>
  layer(`stick${i}`, color, rod(pen, 1, [grip[0], grip[1] + 5, grip[2]], tip), 0.7);

/** Under a foot whose ball stands at that place */
export const ski = (pen: Pencil, [x, y, z]: Vec, color: string, long = 1): Layer =>
  layer(
    `ski${z}`,
    color,
    rod(pen, 1.5, [x - 70 * long, y - 1, z], [x, y - 1, z], [x + 66 * long, y - 1, z], [x + 84 * long, y + 7, z]),
  );

/**
 * The wheels reach 9 below `y`, so the foot has to stand at 9 for them to touch a floor at 0.
 */
export const rollerSki = (pen: Pencil, [x, y, z]: Vec, color: string): Layer[] => [
  layer(`ski${z}`, color, rod(pen, 1.7, [x - 34, y - 2, z], [x + 34, y - 2, z])),
  layer(`wheels${z}`, NAVY, join([rod(pen, 5, [x - 36, y - 4, z]), rod(pen, 5, [x + 36, y - 4, z])])),
];

/**
 * `way` gives both direction and spacing: with [10, 0, 0] the four rollers sit at -12, -4, 4 and
 * 12 from `at`. Its z is not used. The name contains z, which keeps the two feet apart.
 */
export const rollers = (pen: Pencil, at: Vec, way: Vec): Layer =>
  layer(
    `rollers${at[2]}`,
    yellow,
    join([-1.2, -0.4, 0.4, 1.2].map((i) => rod(pen, 2.7, [at[0] + way[0] * i, at[1] + way[1] * i, at[2]]))),
    0.7,
  );

/**
 * `lift` raises the tail fully, the middle by 0.4 of it and the front not at all, so the shoe tips
 * over its toe. A lift of 10 gives heights of 10, 5, 2 and 6 above `y`.
 */
export const snowshoe = (pen: Pencil, [x, y, z]: Vec, lift = 0): Layer =>
  layer(
    `snowshoe${z}`,
    yellow,
    rod(pen, 2.6, [x - 32, y + lift, z], [x - 8, y + 1 + lift * 0.4, z], [x + 20, y + 2, z], [x + 30, y + 6, z]),
  );

/** The near side of a slim boat, the rim 16 over the water */
export const boat = (pen: Pencil, color: string): Layer[] => [
  layer(
    'hull',
    color,
    pen.sheet([
      [-92, 20, 14],
      [-60, 15, 14],
      [70, 15, 14],
      [96, 21, 14],
      [70, 3, 14],
      [-70, 3, 14],
    ]),
  ),
  layer('stripe', white, rod(pen, 1.2, [-72, 11, 15], [76, 11, 15]), 0),
];

/**
 * The blade carries on beyond `to` by 14 percent of the oar's x and y: from [0, 50] to [100, 0] it
 * ends at [114, -7].
 */
export const oar = (pen: Pencil, from: Vec, to: Vec): Layer[] => [
  layer('oar', yellow, rod(pen, 1.5, from, to), 0.8),
  layer('blade', white, rod(pen, 5, to, [to[0] + (to[0] - from[0]) * 0.14, to[1] + (to[1] - from[1]) * 0.14, to[2]])),
];

/** Water before a swimmer */
export const waves = (pen: Pencil, [left, right]: [number, number], color: string): Layer[] => {
  // 160 short steps, so that the waves look round.
  const rim = Array.from({ length: 161 }, (_, i): Vec => {
    // The sine below takes x itself and not the share of the way, so moving an end leaves the
    // crests where they are, about 44 apart.
    const x = left + ((right - left) * i) / 160;
    return [x, 4 + 3 * Math.sin(x / 7), 30];
  });
  // Right corner first, then left: the outline goes on from the end of the rim and does not cross
  // itself.
  return [layer('water', color, pen.sheet([...rim, [right, -90, 30], [left, -90, 30]]), 0)];
};

/**
 * Lies across the body, along z, and a little behind `at`. At the default height its top is at 12.
 */
export const cushion = (pen: Pencil, color: string, at: Vec = [0, 5, 0]): Layer =>
  layer('cushion', color, rod(pen, 7, [at[0] - 4, at[1], at[2] - 24], [at[0] - 4, at[1], at[2] + 24]));

/** Over a head in the middle of the room, seen from the front */
export function headphones(pen: Pencil, [x, y, z]: Vec, color: string): Layer[] {
  // Half an oval from ear to ear over the crown, which is point 4 of 0 to 8. Its ends, 12.5 to
  // either side, disappear in the cups at 12.
  const bow = Array.from({ length: 9 }, (_, i): Vec => {
    const a = ((i / 8) * 180 - 90) * (Math.PI / 180);
    return [x, y + 13.5 * Math.cos(a), z + 12.5 * Math.sin(a)];
  });
  return [
    layer('bow', color, rod(pen, 1.6, ...bow)),
    layer(
      'cups',
      color,
      join([
        rod(pen, 4.4, [x, y - 3, z - 12], [x, y + 1, z - 12]),
        rod(pen, 4.4, [x, y - 3, z + 12], [x, y + 1, z + 12]),
      ]),
    ),
  ];
}

/** A note; sizes in centimetres, seen from the front */
export function note(pen: Pencil, [x, y, z]: Vec, color = white): Layer {
  // From the front, smaller z is further right, so the stem stands at the right of the head and
  // the flag points right.
  const head = rod(pen, 4, [x, y, z + 1], [x, y + 0.6, z - 1]);
  const stem = rod(pen, 1.1, [x, y, z - 3.4], [x, y + 21, z - 3.4], [x, y + 15, z - 11]);
  return layer(`note${z}`, color, join([head, stem]), 0.7);
}

/** Rings that spread, as sound or breath does */
export const ripples = (pen: Pencil, [x, y, z]: Vec, radii: number[], [from, to]: [number, number]): Layer =>
  layer(
    `ripples${from}`,
    white,
    join(
      radii.map((r) =>
        rod(
          pen,
          1.3,
          ...Array.from({ length: 9 }, (_, i): Vec => {
            // Degrees count from straight up towards smaller z, which is right when seen from the
            // front: 0 is up, 90 right, 180 down.
            const a = ((from + ((to - from) * i) / 8) * Math.PI) / 180;
            return [x, y + r * Math.cos(a), z - r * Math.sin(a)];
          }),
        ),
      ),
    ),
    0,
  );

/** A flat thing that faces whoever looks from the side */
export const shown = (
  pen: Pencil,
  name: string,
  fill: string,
  [x, y, z]: Vec,
  rim: [number, number][],
  line?: number,
) => layer(name, fill, pen.sheet(rim.map(([right, up]): Vec => [x + right, y + up, z])), line);

/**
 * `line` is passed on as given; left out, it stays undefined, which is not the same as 0.
 */
export const ball = (pen: Pencil, name: string, fill: string, at: Vec, r: number, line?: number): Layer =>
  layer(name, fill, rod(pen, r, at), line);

export const bar = (pen: Pencil, name: string, fill: string, width: number, points: Vec[], line?: number): Layer =>
  layer(name, fill, rod(pen, width, ...points), line);
