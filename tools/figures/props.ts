/*
 * Draws the things that stand around people in a picture, each as one or more layers with a name,
 * a fill and a shape. Things with a spot of their own go through `drawnAt`, which scales, turns
 * and moves local centimetres into the room; the others hand room points straight to the pencil.
 * Except for the paper and the crate, the outlines lie in planes of constant z, so they face a
 * viewer who looks along z. No function keeps state, so the same pencil and numbers give the same
 * layers.
 */
import { type Layer, NAVY } from './ink';
import type { Ball, Pencil } from './pencil';
import { grown, join, type Shape } from './shape';
import type { Vec } from './space';

/** A point of a thing that faces the viewer: centimetres to the right of its foot, and above it. */
export type Flat = readonly [right: number, up: number];
/**
 * Local points are measured from `at`, so [0, 0] lands exactly there whatever the size and angle.
 */
export interface Spot {
  at: Vec;
  size?: number;
  /** Turned clockwise. */
  degrees?: number;
}

/** Draws in the directions of a thing that faces the viewer. */
export function drawnAt(pen: Pencil, { at, size = 1, degrees = 0 }: Spot) {
  // At 90 degrees cos is 0 and sin is 1, so the local point [0, 1], straight up, lands one to the
  // right of `at`: that is the clockwise turn. z is left at that of `at`.
  const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)];
  const put = ([x, y]: Flat): Vec => [at[0] + size * (x * cos + y * sin), at[1] + size * (y * cos - x * sin), at[2]];
  return {
    put,
    area: (points: Flat[]) => pen.sheet(points.map(put)),
    // The pencil takes widths in centimetres of the room, so they have to grow with `size` just as
    // `put` scales the points.
    line: (points: Flat[], width: number) => pen.tube(points.map((p): Ball => [put(p), width * size])),
    /** A rectangle with round corners, given by its middle. */
    plate: ([x, y]: Flat, width: number, height: number, corner: number) => {
      // Only the rectangle between the centres of the corners is drawn, then grown by the radius:
      // 10 by 6 with corner 2 starts as 6 by 2. The corner may be at most half the shorter side;
      // beyond that these halves turn negative and the plate comes out larger than asked.
      const [w, h] = [width / 2 - corner, height / 2 - corner];
      const inner: Flat[] = [
        [x - w, y - h],
        [x + w, y - h],
        [x + w, y + h],
        [x - w, y + h],
      ];
      // The sheet is already in units of the picture, so the radius needs `pen.scale` as well as
      // `size`.
      return grown(pen.sheet(inner.map(put)), corner * size * pen.scale);
    },
    dot: (middle: Flat, radius: number) => pen.tube([[put(middle), radius * size]]),
  };
}

/** A closed curve through the points; a point given twice makes a corner. */
export function round(points: Flat[]): Flat[] {
  // Gives six points for each one passed in, the first of the six being that point itself. The end
  // is not joined to the start by a repeated point; `polygon` closes its outline without one.
  const n = points.length;
  return points.flatMap((_, i) =>
    Array.from({ length: 6 }, (_, step): Flat => {
      const t = step / 6;
      // Shares, still doubled, of the point before, this one, the next and the one after that. At
      // t = 0 they are 0, 2, 0, 0; at t = 1/2 they halve to -1/16, 9/16, 9/16, -1/16. They add up
      // to 2 for each t, so the curve moves along when the points are moved.
      const weights = [
        -t + 2 * t * t - t ** 3,
        2 - 5 * t * t + 3 * t ** 3,
        t + 4 * t * t - 3 * t ** 3,
        -t * t + t ** 3,
      ];
      // Adding n before the remainder keeps the index from going below zero for the first point,
      // whose neighbour is the last one.
      const sum = (axis: 0 | 1) => weights.reduce((s, w, k) => s + (w / 2) * points[(i + k - 1 + n) % n][axis], 0);
      return [sum(0), sum(1)];
    }),
  );
}

/**
 * A point every 15 degrees, clockwise from the top.
 */
const circle = (r: number, up = 0): Flat[] =>
  Array.from({ length: 24 }, (_, i) => [r * Math.sin((i * Math.PI) / 12), up + r * Math.cos((i * Math.PI) / 12)]);

const star = (r: number, up: number): Flat[] =>
  Array.from({ length: 10 }, (_, i) => {
    // Tips and notches take turns, 36 degrees apart, with a tip at the top: r = 4.6 has its
    // notches at 2.07.
    const far = i % 2 ? r * 0.45 : r;
    return [far * Math.sin((i * Math.PI) / 5), up + far * Math.cos((i * Math.PI) / 5)];
  });

/** A cup with two handles and a star, standing on `at`; 28 high. */
export function trophy(pen: Pencil, spot: Spot): Layer[] {
  const { area, line } = drawnAt(pen, spot);
  // `s` is 1 or -1 and mirrors the handle. Its upper end lies within the outline of the bowl,
  // which hides the round end of the line.
  const handle = (s: number) =>
    line(
      [
        [7 * s, 25],
        [13 * s, 26],
        [14 * s, 20],
        [10 * s, 15],
        [5 * s, 13],
      ],
      1.5,
    );
  // The doubled ends of the rim keep its corners tight, and with the middle point at the same
  // height the curve between them stays level at 28.
  const bowl = round([
    [-9.5, 28],
    [-9.5, 28],
    [0, 28],
    [9.5, 28],
    [9.5, 28],
    [8.6, 18],
    [4, 11.5],
    [-4, 11.5],
    [-8.6, 18],
  ]);
  // Stem and base overlap between 4 and 4.6, so that they join into one outline without a gap; the
  // stem also reaches half a centimetre into the bowl.
  const foot = [
    area([
      [-2, 12],
      [2, 12],
      [2.4, 4],
      [-2.4, 4],
    ]),
    area([
      [-6.5, 4.6],
      [6.5, 4.6],
      [7.4, 0],
      [-7.4, 0],
    ]),
  ];
  return [
    { name: 'handles', fill: '#ffbc0e', shape: join([handle(1), handle(-1)]), depth: 0 },
    { name: 'foot', fill: '#ffbc0e', shape: join(foot), depth: 0 },
    { name: 'cup', fill: '#ffbc0e', shape: area(bowl), depth: 0 },
    { name: 'star', fill: '#fff', shape: area(star(4.6, 20.5)), depth: 0, line: 0 },
  ];
}

/** A medal whose ribbon runs up to the given places. */
export function medal(pen: Pencil, spot: Spot, ribbon: Vec[]): Layer[] {
  // The ends of the ribbon are points of the room and go directly to the pencil, so size and
  // degrees of the spot affect only the disc and its shine.
  const { area } = drawnAt(pen, spot);
  return [
    {
      name: 'ribbon',
      fill: '#fff',
      shape: join(
        ribbon.map((end) =>
          pen.tube([
            [end, 0.9],
            [spot.at, 0.9],
          ]),
        ),
      ),
      depth: 0,
    },
    { name: 'medal', fill: '#ffbc0e', shape: area(circle(4.4)), depth: 0 },
    { name: 'shine', fill: NAVY, shape: area(circle(1.5)), depth: 0, line: 0 },
  ];
}

/** Pale rays around a place where something happens, between the given angles. */
export function rays(pen: Pencil, spot: Spot, count: number, [from, to]: Flat, [first, last]: Flat = [0, 360]): Layer {
  const { line } = drawnAt(pen, spot);
  const shapes = Array.from({ length: count }, (_, i): Shape => {
    // A full circle is divided by `count`, or the last ray would fall on the first: 8 rays stand
    // 45 degrees apart. An arc is divided by `count - 1` so that both its ends get a ray: 5 from
    // -60 to 60 stand 30 apart. An arc therefore needs at least two. Angles run clockwise from the
    // top.
    const a = ((first + (i * (last - first)) / (last - first === 360 ? count : count - 1)) * Math.PI) / 180;
    // Each second ray is shorter: between 10 and 20 it ends at 17.
    const end = i % 2 ? from + (to - from) * 0.7 : to;
    return line(
      [
        [from * Math.sin(a), from * Math.cos(a)],
        [end * Math.sin(a), end * Math.cos(a)],
      ],
      1.5,
    );
  });
  return { name: 'rays', fill: '#dfeaef', shape: join(shapes), depth: 0, line: 0 };
}

export function confetti(pen: Pencil, places: Flat[]): Layer {
  // The index alone decides how a strip slants, in a pattern that repeats after six, so a drawing
  // comes out the same each time.
  const shapes = places.map(([x, y], i) =>
    pen.tube([
      [[x, y, 0], 1.7],
      [[x + (i % 2 ? 5 : -4), y + (i % 3 ? 4 : -5), 0], 1.7],
    ]),
  );
  return { name: 'confetti', fill: '#dfeaef', shape: join(shapes), depth: 0, line: 0 };
}

/** A step of a podium, from `left` to `right`. */
export const block = (pen: Pencil, [left, right]: Flat, top: number, fill: string): Layer => ({
  name: `block${left}`,
  fill,
  depth: 0,
  shape: pen.sheet([
    [left, 0, 0],
    [right, 0, 0],
    [right, top, 0],
    [left, top, 0],
  ]),
});

export function arrow(pen: Pencil, x: number, top: number, fill: string): Layer {
  // Right half of the outline from foot to tip. The head takes the upper 22, so `top` has to be
  // more than that: at 60 the shaft ends at 38.
  const half: Flat[] = [
    [7, 0],
    [7, top - 22],
    [18, top - 22],
    [0, top],
  ];
  // The mirrored half runs backwards so that the outline goes round once without crossing itself;
  // the tip is left out because it lies on the axis and is already there.
  const rim = [
    ...half,
    ...half
      .slice(0, 3)
      .reverse()
      .map(([a, y]): Flat => [-a, y]),
  ];
  return { name: `arrow${x}`, fill, shape: pen.sheet(rim.map(([a, y]): Vec => [x + a, y, 0])), depth: 0 };
}

/** A speech bubble with two lines of writing; its tip hangs down at `tip`. */
export function bubble(pen: Pencil, [left, right]: Flat, top: number, tip: number): Layer[] {
  const bottom = top - 24;
  // The balls lie their own radius of 4 inside the edges, so the bubble reaches exactly to `left`,
  // `right`, `top` and `bottom`.
  const rung = (y: number): [Ball, Ball] => [
    [[left + 4, y, 0], 4],
    [[right - 4, y, 0], 4],
  ];
  // Starts 2 above the lower edge to merge with the bubble, and ends 8 below it: with `top` at 100
  // the bubble ends at 76 and the tip is at 68.
  const tail = pen.sheet([
    [tip - 5, bottom + 2, 0],
    [tip + 5, bottom + 2, 0],
    [tip, bottom - 8, 0],
  ]);
  const line = (y: number, end: number) =>
    pen.tube([
      [[left + 6, y, 0], 1.2],
      [[end, y, 0], 1.2],
    ]);
  return [
    {
      name: `bubble${left}`,
      fill: '#fff',
      shape: join([pen.ladder([rung(top - 4), rung(bottom + 4)]), tail]),
      depth: 0,
    },
    {
      name: `text${left}`,
      fill: '#dfeaef',
      shape: join([line(top - 8, right - 6), line(top - 15, right - 14)]),
      depth: 0,
      line: 0,
    },
  ];
}

/** A written sheet of paper that lies flat; `at` is its near left corner. */
export function sheetOnTable(pen: Pencil, [x, y, z]: Vec): Layer[] {
  // The far edge is shifted 5 to the right over a depth of 24; the writing follows with a fifth of
  // its own depth, nearly the same slant.
  const rim: Vec[] = [
    [x, y, z],
    [x + 24, y, z],
    [x + 29, y, z - 24],
    [x + 5, y, z - 24],
  ];
  const line = (back: number) =>
    pen.tube([
      [[x + 7 + back / 5, y, z - back], 0.8],
      [[x + 19 + back / 5, y, z - back], 0.8],
    ]);
  return [
    { name: 'paper', fill: '#fff', shape: pen.sheet(rim), depth: 0 },
    { name: 'writing', fill: '#dfeaef', shape: join([6, 12, 18].map(line)), depth: 0, line: 0 },
  ];
}

/** A solid box between two opposite corners, as something to sit or step on. */
export function crate(pen: Pencil, [x, y, z]: Vec, [x2, y2, z2]: Vec, fill: string): Layer[] {
  // The directions are fixed, so the first corner has to be the lower, left and back one, with
  // each coordinate smaller than in the second. Underside and back have no entry and are not
  // drawn.
  const faces: [out: Vec, rim: Vec[]][] = [
    [
      [0, 1, 0],
      [
        [x, y2, z],
        [x2, y2, z],
        [x2, y2, z2],
        [x, y2, z2],
      ],
    ],
    [
      [0, 0, 1],
      [
        [x, y, z2],
        [x2, y, z2],
        [x2, y2, z2],
        [x, y2, z2],
      ],
    ],
    [
      [1, 0, 0],
      [
        [x2, y, z],
        [x2, y, z2],
        [x2, y2, z2],
        [x2, y2, z],
      ],
    ],
    [
      [-1, 0, 0],
      [
        [x, y, z],
        [x, y, z2],
        [x, y2, z2],
        [x, y2, z],
      ],
    ],
  ];
  // Drops faces that are turned away or seen almost edge-on. The numbers in the names are given
  // afterwards, so `face0` is the first face shown and not necessarily the top.
  const shown = faces.filter(([out]) => pen.facing(out) > 0.05);
  return shown.map(([, rim], i) => ({ name: `face${i}`, fill, shape: pen.sheet(rim), depth: 0 }));
}

/**
 * At a height of -1 with a radius of 0.9 the line stays just below the floor, so feet stand on it
 * and not in it.
 */
export const floorLine = (pen: Pencil, from: number, to: number): Layer => ({
  name: 'floor',
  fill: NAVY,
  shape: pen.tube([
    [[from, -1, 0], 0.9],
    [[to, -1, 0], 0.9],
  ]),
  depth: 0,
  line: 0,
});
