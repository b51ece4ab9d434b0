/*
 * Draws devices and signs as lists of layers, each a named shape with a fill. `drawnAt` ties the
 * drawing functions to a pencil and a spot, so all coordinates are relative to the middle of the
 * object, with y growing upwards. The order of a list matters: it runs from back to front, and
 * later layers cover earlier ones.
 */
import { type Layer, NAVY } from './ink';
import type { Pencil } from './pencil';
import { colors } from './people';
import { drawnAt, type Flat, round, type Spot } from './props';
import { ACCENT } from './scene';
import { join, type Shape } from './shape';

const { white, yellow } = colors;
const PALE = '#dfeaef';

const layer = (name: string, fill: string, shape: Shape, line?: number): Layer => ({
  name,
  fill,
  shape,
  line,
  depth: 0,
});

/** An upright phone with a dark screen, 106 by 190 around its middle. */
export function phone(pen: Pencil, spot: Spot): Layer[] {
  const { dot, plate } = drawnAt(pen, spot);
  // The screen reaches from -67 to 71 in a body from -95 to 95, which leaves room for the speaker
  // above and the button below.
  return [
    layer('phone', ACCENT, plate([0, 0], 106, 190, 13)),
    layer('screen', NAVY, plate([0, 2], 90, 138, 3), 0),
    layer('speaker', NAVY, plate([0, 83], 22, 3.6, 1.8), 0),
    layer('button', white, dot([0, -81], 6.4)),
  ];
}

/** A card with an open padlock, its key and a field for a code. */
export function codeCard(pen: Pencil, spot: Spot): Layer[] {
  const { dot, line, plate } = drawnAt(pen, spot);
  // The left end sits inside the padlock, whose top is at 25.5, while the right end stops at 36,
  // in the air. That makes it look open.
  const shackle = line(
    [
      [-54, 22],
      [-54, 35],
      [-48, 43],
      [-39, 43],
      [-33, 36],
    ],
    3,
  );
  const keyhole = join([dot([-41, 13], 3.6), plate([-41, 8], 3.4, 10, 1.4)]);
  const rays = [
    [-22, 36, -15, 42],
    [-19, 28, -10, 30],
    [-27, 43, -24, 51],
  ].map(([x, y, x2, y2]) =>
    line(
      [
        [x, y],
        [x2, y2],
      ],
      1.5,
    ),
  );
  // Head, shaft and two teeth overlap, so that joined they form one piece. The hole isn't cut out
  // but painted over it in the white of the card.
  const key = join([dot([47, 10], 11), plate([19, 10], 44, 5.6, 1), plate([2, 5.4], 5, 9, 1), plate([11, 6], 5, 8, 1)]);
  const asterisk = (x: number): Shape =>
    join(
      [0, 60, 120].map((degrees) => {
        // Three strokes through the middle give six arms, since 180 degrees would repeat the
        // first. At 0 degrees the stroke is upright, from -36 to -26.
        const [cos, sin] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)];
        return line(
          [
            [x - 5 * sin, -31 - 5 * cos],
            [x + 5 * sin, -31 + 5 * cos],
          ],
          1.1,
        );
      }),
    );
  return [
    layer('card', white, plate([0, 0], 150, 116, 7)),
    layer('shackle', PALE, shackle),
    layer('padlock', ACCENT, plate([-41, 10], 38, 31, 5)),
    layer('keyhole', NAVY, keyhole, 0),
    layer('rays', PALE, join(rays), 0),
    layer('key', yellow, key),
    layer('hole', white, dot([50, 10], 3.6)),
    layer('frame', PALE, plate([0, -31], 122, 26, 5), 0),
    layer('field', white, plate([0, -31], 116, 20, 3), 0),
    layer('code', NAVY, join([-36, -12, 12, 36].map(asterisk)), 0),
  ];
}

/** A compact camera, 190 wide, whose shutter button sits on the left. */
export function camera(pen: Pencil, spot: Spot): Layer[] {
  const { area, dot, line, plate } = drawnAt(pen, spot);
  const ring = (r: number) => dot([6, -12], r);
  const housing = round([
    [-34, 52],
    [-34, 52],
    [-24, 74],
    [-20, 76],
    [32, 76],
    [36, 74],
    [46, 52],
    [46, 52],
  ]);
  // The housing starts at 52, so its foot is hidden behind the band, which ends at 57. In the
  // body, the almost square second plate fills the rounded upper corners of the first: the top
  // edge at 33 is straight, only the lower corners are round, and 24 of the white band stay
  // visible.
  return [
    layer('shutter', NAVY, plate([-62, 58], 30, 14, 4), 0),
    layer('housing', ACCENT, area(housing)),
    layer('band', white, plate([0, 0], 190, 114, 14)),
    layer('body', ACCENT, join([plate([0, -12], 190, 90, 14), plate([0, 13], 190, 40, 0.1)])),
    layer('window', yellow, plate([74, 45], 24, 12, 3)),
    layer('rim', white, ring(48)),
    layer('ring', ACCENT, ring(41)),
    layer('lens', NAVY, ring(31), 0),
    layer('shine', white, join([dot([18, 2], 5), line(arc(21, 200, 250, [6, -12]), 2)]), 0),
  ];
}

/**
 * Seven points at six equal steps. Angles start at the top and run clockwise, so 200 to 250
 * degrees lies at the lower left. As a constant it exists only once the module has loaded, which
 * is enough for `camera`, as that uses it when called.
 */
const arc = (r: number, from: number, to: number, [x, y]: Flat): Flat[] =>
  Array.from({ length: 7 }, (_, i) => {
    const a = ((from + (i * (to - from)) / 6) * Math.PI) / 180;
    return [x + r * Math.sin(a), y + r * Math.cos(a)];
  });

/** A phone that shows a person or a picture, 66 by 118 around its middle. */
export function sharedPhone(pen: Pencil, spot: Spot, shows: 'person' | 'picture'): Layer[] {
  const { area, dot, line, plate } = drawnAt(pen, spot);
  // Either picture is a list of shapes that is joined with the line below into a single layer, so
  // both kinds give the same three layers.
  const art =
    shows === 'person'
      ? [
          dot([0, 16], 7),
          area(
            round([
              [-14, -8],
              [-14, -8],
              [-11, 3],
              [0, 7],
              [11, 3],
              [14, -8],
              [14, -8],
            ]),
          ),
        ]
      : [
          area([
            [-19, -8],
            [-7, 12],
            [1, 1],
            [7, 8],
            [19, -8],
          ]),
          dot([11, 18], 4),
        ];
  const below = line(
    [
      [-16, -30],
      [16, -30],
    ],
    2,
  );
  return [
    layer('phone', NAVY, plate([0, 0], 66, 118, 9)),
    layer('face', white, plate([0, 0], 57, 100, 3), 0),
    layer('art', PALE, join([...art, below]), 0),
  ];
}

/** A round badge with the sign for sharing. */
export function shareBadge(pen: Pencil, spot: Spot): Layer[] {
  const { dot, line } = drawnAt(pen, spot);
  // The first place is the one that both lines start from. The dots come after the lines and cover
  // their ends.
  const [from, ...to]: Flat[] = [
    [-9, 0],
    [8, 10],
    [8, -10],
  ];
  const dots = [from, ...to].map((place) => dot(place, 4.6));
  return [
    layer('badge', white, dot([0, 0], 24)),
    layer('lines', NAVY, join(to.map((end) => line([from, end], 1.4))), 0),
    ...dots.map((shape, i) => layer(`dot${i}`, ACCENT, shape)),
  ];
}
