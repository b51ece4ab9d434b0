/** Draws the pictures of the recipes: `node --import tsx artwork/dishes/dishes.ts [greenpot/009shakshuka …]` */
import { spawnSync } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { dollop, dust, food, grains, noodles, piece, rice, strewn, swirl, waves } from './food';
import {
  blob,
  board,
  bowl,
  box,
  chopsticks,
  counter,
  curve,
  deepPlate,
  dip,
  disc,
  flat,
  fork,
  glass,
  lined,
  linen,
  moved,
  NAVY,
  on,
  oval,
  ovalDish,
  ovenDish,
  type Point,
  pan,
  plate,
  shuffle,
  some,
  spoon,
  spots,
  strip,
  stroke,
  times,
  tray,
  wok,
} from './tableware';

/** Tables, each with its linen and the stripes on it. */
const tables = {
  lilac: ['#b9aedd', '#f4f2fb', '#8f7fc0'],
  sky: ['#9cc9dd', '#ffffff', '#4783a3'],
  peach: ['#f3bf9f', '#fff2eb', '#e0764f'],
  honey: ['#f2cf83', '#fffaf0', '#d98f2b'],
  leaf: ['#a9d29c', '#f6fbf1', '#5c9c50'],
  rose: ['#efb3bf', '#fff4f6', '#d1607a'],
  mint: ['#93cfc2', '#f1fbf8', '#3f9484'],
  sand: ['#e2cdaa', '#fffaf0', '#b58a4c'],
  steel: ['#93b1d1', '#f4f8fc', '#4a6f9c'],
} as const;

/**
 * One picture. Its layers are a function, not a list, so that the drawing calls run after
 * dishPicture has called shuffle with the dish's number. It also lets a dish be drawn within
 * another one, as 'recipes-cover' does.
 */
interface Dish {
  on: keyof typeof tables;
  /** Where the linen looks out, and how far it is turned. */
  linen?: [x: number, y: number, degrees: number];
  /** From the bottom to the top. */
  layers: () => string[];
}

/**
 * Shared places for cutlery: the spot, the turn in degrees, the size. The picture shows x from
 * about -192 to 200 and y from about -196 to 196, since dishPicture puts the origin at (196, 200)
 * and scales by 1.02; what is placed at x 174 or -180 thus lies close to the edge.
 */
const right = (drawing: string) => moved(drawing, [174, 94], -24, 1.15);
const left = (drawing: string) => moved(drawing, [-180, 40], 8, 1.2);

/**
 * The key is the file name below the recipes folder, without its ending. The order counts as well:
 * a dish's place is the number handed to shuffle, so 'greenpot/000rainbow-bowl' has 0 and
 * 'vitalwerk/000berrymix-bowl', after 41 others, has 41. An entry put in between moves the numbers
 * of those behind it; one added at the end leaves the rest as they are.
 */
export const dishes: Record<string, Dish> = {
  'greenpot/000rainbow-bowl': {
    on: 'sky',
    linen: [70, 70, 18],
    // Strings are painted in array order, and a later one covers what lies below. Five wedges of
    // 64 degrees with gaps of 8 fill the round: 5 × 72 = 360, the last ending at 232, 8 short of
    // -120 + 360 = 240. Their inner radii begin at 46 or more, which keeps the middle free for the
    // dip of 44.
    layers: () => [
      bowl('#ffffff', '#f3e6c8'),
      strewn('cherryTomato', 9, { wedge: [-120, -56], r: [56, 118] }, 1.05),
      strewn('carrotStrip', 22, { wedge: [-48, 16], r: [50, 118] }, 1.1),
      strewn('yellowPepper', 16, { wedge: [24, 88], r: [50, 116] }, 1.1),
      strewn('edamame', 24, { wedge: [96, 160], r: [46, 122] }, 1.05),
      strewn('redCabbage', 26, { wedge: [168, 232], r: [48, 118] }, 1.15),
      dip('#33414d', '#e3a04a', 44),
      stroke('M-20 4Q-10 -18 8 -12Q20 -4 8 6Q-2 10 -4 2', '#f7cf8e', 5),
      right(spoon),
    ],
  },
  'greenpot/001chocolate-pear-porridge': {
    on: 'peach',
    linen: [-70, 70, -16],
    layers: () => [
      bowl('#fff6ea', '#7a4a33'),
      waves('#9a6548', 122, 7),
      strewn('pear', 5, { bow: [190, 326], r: 74, turn: 90 }, 1.42),
      strewn('hazelnut', 10, { around: [30, 58], within: 56 }, 1.2),
      strewn('nut', 18, { around: [24, 58], within: 74 }, 1.1),
      strewn('chocolate', 9, { around: [-42, 46], within: 42 }),
      right(spoon),
    ],
  },
  'greenpot/002lentil-bolognese': {
    on: 'leaf',
    linen: [-70, 60, 20],
    layers: () => [
      deepPlate('#ffffff', '#f4e3bd'),
      noodles('#ffe39a', '#cf9a4c', 112),
      lined(blob(76, 0.09), '#c5341f'),
      flat(blob(60, 0.1), '#dc4a2c'),
      strewn('lentil', 48, { within: 66 }, 1.05),
      strewn('carrot', 7, { within: 52 }, 0.6),
      strewn('basil', 4, { around: [4, -4], within: 26 }, 1.1),
      left(fork),
    ],
  },
  'greenpot/003golden-milk': {
    on: 'steel',
    layers: () => {
      // Drawn around its own foot, so that moved can place and scale it as a whole. The handle
      // goes first and the glass covers its ends. The two fillings are 92 + 26 = 118 high in a
      // glass of 150, and the dust at y -124 lies about where they end.
      const mug = (x: number, y: number, size: number) =>
        moved(
          strip('M62 -112Q116 -116 112 -70Q108 -30 58 -34', '#dfeaf2', 9) +
            glass(66, 56, 150, [
              ['#ffb81c', 92],
              ['#fff0bd', 26],
            ]) +
            dust('#a85f22', 34, 36, [0, -124], 5),
          [x, y],
          0,
          size,
        );
      return [
        counter('#f6e3c0', '#ffffff'),
        mug(64, 70, 1),
        mug(-66, 116, 1.16),
        moved(
          lined(
            'M-50 4C-58 -14 -36 -22 -24 -14C-22 -34 4 -34 6 -16C22 -28 44 -18 40 0C52 10 40 26 22 20C4 30 -40 28 -50 4z',
            '#e3b873',
          ) +
            flat(oval(11, 8, [32, 4]), '#ffe27a') +
            stroke('M-34 -4Q-26 2 -18 -2M-4 -12Q4 -6 12 -12M-12 12Q-2 16 8 12', '#b07f3c', 3),
          [84, 146],
          -6,
          1.05,
        ),
        moved(lined(box(96, 14, 6), '#a4612c') + stroke('M-40 0H40', '#d6975c', 3), [142, 112], -18),
      ];
    },
  },
  'greenpot/004chili-con-carne': {
    on: 'honey',
    linen: [70, 70, -20],
    layers: () => [
      bowl('#33414d', '#8f2418'),
      flat(blob(126, 0.04), '#b23a22'),
      strewn('mince', 36, { within: 124 }, 1.25),
      strewn('redPepper', 8, { within: 114 }, 1.1),
      strewn('bean', 22, { within: 118 }, 1.65),
      strewn('corn', 24, { within: 118 }, 1.5),
      strewn('parsley', 9, { around: [-6, 4], within: 58 }, 1.35),
      piece('limeWedge', [84, -82], 36, 1.35) + piece('limeWedge', [108, -50], 60, 1.25),
      right(spoon),
    ],
  },
  'greenpot/005lemon-chicken-tray': {
    on: 'mint',
    // Pieces joined by + and pieces split by commas paint alike, for dishPicture joins the array
    // with nothing in between; the grouping is for the reader. Here the drumsticks come after the
    // potatoes and four of the lemons, so they lie on top of these.
    layers: () => [
      moved(tray('#fff4dc'), [0, 0], -4),
      strewn('potatoWedge', 28, { over: [140, 108] }, 1.1),
      piece('lemon', [-2, -96], 0, 1.1) +
        piece('lemon', [4, 98], 40, 1.1) +
        piece('lemon', [-142, 0], 0, 1.05) +
        piece('lemon', [144, -4], 10, 1.05),
      piece('drumstick', [-62, -46], 212, 1.2) + piece('drumstick', [66, -48], -34, 1.2),
      piece('drumstick', [-62, 52], 146, 1.2) + piece('drumstick', [66, 48], 34, 1.2),
      piece('lemon', [2, 2], 20, 1.1),
      strewn('feta', 8, { over: [144, 112] }, 0.95),
      strewn('blackOlive', 9, { over: [144, 112] }),
      dust('#5c8a3a', 90, 160, [0, 0], 120),
    ],
  },
  'greenpot/006roasted-cauliflower': {
    on: 'lilac',
    linen: [70, 60, 24],
    // The list for spots is flat: fourteen numbers are seven points. The turns are looked up by
    // the same index, so a further point needs a further turn; without one the lookup gives
    // undefined. The third point, [-92, 10], takes -34.
    layers: () => [
      plate('#2f6f73'),
      spots([-46, 72, 44, 76, -92, 10, 92, 22, 2, 14, -58, -56, 14, -66], (at, i) =>
        piece('cauliflower', at, [-20, 16, -34, 30, 4, -18, 10][i], 1.3),
      ),
      strewn('chickpea', 11, { around: [-8, 12], within: 104 }, 1.3),
      strewn('pomegranate', 14, { around: [-8, 12], within: 102 }, 1.35),
      strewn('parsley', 5, { around: [-14, 14], within: 90 }, 1.35),
      moved(dip('#ffffff', '#f0cf95', 50) + swirl('#fff6de', 28, 6), [82, -74]),
      left(fork),
    ],
  },
  'greenpot/007salmon-poke': {
    on: 'rose',
    linen: [-70, 70, 18],
    // Four toppings share the round: -152 to -62, -50 to 16, 30 to 106 and 124 to 198, with 10 to
    // 18 degrees between neighbours; the last gap is 198 to 208, which is -152 again. The sesame
    // comes after them and so can fall on all four.
    layers: () => [
      bowl('#2f6f73', '#fffdf6'),
      rice(134),
      strewn('salmonCube', 14, { wedge: [-152, -62], r: [18, 110] }, 1.2),
      strewn('mango', 13, { wedge: [-50, 16], r: [24, 112] }, 1.2),
      strewn('cucumber', 9, { bow: [30, 106], r: 92 }, 1.2),
      strewn('avocadoSlice', 7, { bow: [124, 198], r: 82, turn: 90 }, 1.35),
      strewn('blackSesame', 60, { within: 116 }, 1.1),
      moved(chopsticks, [172, 20], 14),
    ],
  },
  'greenpot/008baked-cod': {
    on: 'sand',
    linen: [40, 80, 12],
    layers: () => [
      ovenDish('#2f6f9a', '#e9c27a'),
      strewn('boiledPotato', 22, { over: [134, 100] }, 0.9),
      strewn('fennel', 8, { over: [126, 92] }, 1),
      strewn('cherryTomato', 14, { over: [134, 102] }, 1.15),
      piece('cod', [-52, -48], -12, 1.3) + piece('cod', [46, 36], -8, 1.3),
      piece('lemon', [86, -62], 0, 1.05) + piece('lemon', [-94, 60], 30, 1.05),
      strewn('dill', 9, { within: [120, 84] }, 1.15),
    ],
  },
  'greenpot/009shakshuka': {
    on: 'leaf',
    linen: [-50, 80, -14],
    // The loop strews green dots: where i % 3 is 0 the radius is 5.4, else 3.4. Steps of 137
    // degrees with a growing distance keep successive dots apart: i = 1 lies at 137 degrees and
    // 35.6 out, i = 3 at 411, that is 51, and 46.8 out. With i = 15 the distance is 114, still on
    // the sauce of 122.
    layers: () => [
      pan('#33414d', '#c9301d'),
      flat(blob(122, 0.05), '#e04a2c'),
      strewn('redPepper', 14, { within: 116 }, 1.05),
      strewn('chickpea', 22, { within: 118 }, 1.15),
      piece('friedEgg', [-56, -46], 0, 1.12) +
        piece('friedEgg', [54, -54], 90, 1.08) +
        piece('friedEgg', [-46, 58], 200, 1.08) +
        piece('friedEgg', [60, 46], 40, 1.14),
      times(16, (i) => flat(disc(i % 3 ? 3.4 : 5.4, on(i * 137, 30 + i * 5.6)), '#6fa33a')),
      strewn('parsley', 9, { within: 104 }, 1.15),
    ],
  },
  'greenpot/010watermelon-feta-salad': {
    on: 'mint',
    linen: [70, 70, -20],
    // The ring of cucumber ends at 334, not 360. Fourteen pieces spaced evenly have 13 steps of
    // about 25.7 degrees, and the 26 left over close the ring with a gap of nearly the same size.
    // With 360 the last would meet the first.
    layers: () => [
      plate('#ffffff'),
      strewn('cucumber', 14, { bow: [0, 334], r: 102 }, 1.1),
      strewn('watermelon', 21, { within: 96 }, 1.35),
      piece('melonWedge', [-70, -58], -38, 1.15) + piece('melonWedge', [78, 46], 150, 1.15),
      strewn('feta', 11, { within: 90 }, 1.05),
      strewn('redOnion', 8, { within: 88 }),
      strewn('mint', 8, { within: 88 }, 1.1),
      left(fork),
    ],
  },
  'greenpot/011kofta-flatbread': {
    on: 'steel',
    linen: [60, 70, 14],
    // Bread and filling are joined to one string, because they share one shift and a turn of -14;
    // the board stays straight. The second large shape is the front flap: it comes after the
    // filling and hides its lower edge. The brown spots follow the flap's curve: i = 5 gives x 3
    // and y 78 + 22 = 100, while i = 0 gives -112 and 78 - 15 = 63.
    layers: () => [
      board('#c98f54', '#a9713a', 372, 300),
      moved(
        [
          lined(
            'M-166 -20C-160 -92 -80 -128 10 -122C110 -118 168 -70 166 0C160 84 80 118 -20 112C-110 108 -168 60 -166 -20z',
            '#f0cc8e',
          ),
          strewn(
            'mint',
            9,
            {
              row: [-124, -46, 122, -54],
              turn: 20,
            },
            1.25,
          ),
          strewn(
            'tomatoSlice',
            6,
            {
              row: [-112, -38, 112, -46],
            },
            1.15,
          ),
          piece('kofta', [-88, -10], 14, 1.2) + piece('kofta', [2, -14], 6, 1.2) + piece('kofta', [90, -18], 0, 1.2),
          strewn('redOnion', 8, { around: [0, -46], within: [118, 16] }, 1.15),
          stroke('M-112 -22Q-84 -46 -56 -18T2 -26T58 -24T112 -34', '#fffef8', 10),
          strewn('mint', 5, { around: [0, -54], within: [108, 10] }, 1.05),
          lined(
            'M-166 -8C-120 34 -50 26 0 30C60 30 120 30 166 -6C168 84 84 124 -18 118C-112 114 -170 72 -166 -8z',
            '#f7d9a1',
          ),
          flat(
            'M-148 22C-100 54 -40 44 10 46C60 48 110 46 146 24C120 62 60 66 0 66C-60 66 -120 62 -148 22z',
            '#fdeac2',
          ),
          times(11, (i) =>
            moved(flat(blob(12, 0.24, 7), '#c68b42'), [-112 + i * 23, 78 + (i % 3) * 11 - Math.abs(i - 5) * 3], i * 30),
          ),
        ].join(''),
        [0, 4],
        -14,
      ),
    ],
  },
  'greenpot/012pumpkin-soup': {
    on: 'lilac',
    linen: [70, 70, 14],
    layers: () => [
      bowl('#3f7d6e', '#f08a1f'),
      flat(blob(124, 0.03), '#fb9d2e'),
      stroke(
        'M-96 10C-80 -80 20 -104 78 -54C112 -14 62 66 0 58C-46 50 -42 -12 4 -14C32 -14 36 18 14 24',
        '#fff6e4',
        14,
      ),
      stroke('M-74 70Q-20 110 54 86', '#fff6e4', 9),
      strewn('seed', 30, { around: [6, 0], within: 64 }, 1.6),
      right(spoon),
    ],
  },
  'greenpot/013green-smoothie-bowl': {
    on: 'rose',
    linen: [-70, 70, 20],
    layers: () => [
      bowl('#ffffff', '#7fc043'),
      stroke('M-90 40Q-40 90 30 84M-60 66Q-10 104 50 70', '#a9dc74', 6),
      strewn('kiwi', 6, { bow: [166, 298], r: 86 }, 1.2),
      strewn('raspberry', 11, { bow: [-44, 74], r: 94 }, 1.2),
      strewn('raspberry', 6, { bow: [-26, 52], r: 60 }, 1.15),
      strewn('coconut', 26, { around: [-22, 22], within: 54 }, 1.5),
      right(spoon),
    ],
  },
  'greenpot/014steak-chimichurri': {
    on: 'honey',
    linen: [70, 60, -18],
    // The sauce is one path stroked twice: 22 wide in dark green, then 12 in a lighter one, which
    // leaves an edge of 5 on either side. Both path strings must stay equal for that. The dip is
    // finished around the origin, herbs included, before it moves to [70, -92], so their places
    // are relative to its middle.
    layers: () => [
      plate('#33414d'),
      strewn('potatoWedge', 14, { around: [-62, -48], within: [54, 60] }, 1.25),
      strewn(
        'steak',
        7,
        {
          row: [-58, 70, 94, -16],
          turn: 24,
        },
        1.16,
      ),
      stroke('M-60 66Q-20 26 14 28T94 -20', '#3f8a2f', 22),
      stroke('M-60 66Q-20 26 14 28T94 -20', '#6fb545', 12),
      strewn(
        'parsley',
        7,
        {
          row: [-52, 58, 86, -12],
        },
        0.95,
      ),
      strewn(
        'chili',
        5,
        {
          row: [-40, 50, 72, -2],
        },
        0.9,
      ),
      moved(
        dip('#ffffff', '#4f9a38', 42) +
          strewn('parsley', 4, { within: 18 }, 0.85) +
          strewn('chili', 2, { within: 14 }, 0.7),
        [70, -92],
      ),
      left(fork),
    ],
  },
  'greenpot/015mango-chia-pudding': {
    on: 'leaf',
    layers: () => {
      // The fillings are 40 + 74 + 48 = 162 high in a glass of 190; the middle one carries a third
      // entry, a drawing for its speckles. On top, x serves as the turn too: the mango at x -34 is
      // turned by -34, the one at 38 by 38, so they lean to opposite sides.
      const pudding = (at: Point, size: number) =>
        moved(
          glass(62, 46, 190, [
            ['#ffab26', 40],
            ['#fdf9ee', 74, dust('#3c3a45', 70, 44, [0, 0], 26)],
            ['#ffab26', 48],
          ]) +
            spots([-34, -176, -10, -182, 16, -180, 38, -174, 2, -196], ([x, y]) => piece('mango', [x, y], x, 1.1)) +
            piece('mint', [-8, -212], -24, 1.15) +
            piece('mint', [14, -210], 34, 1.1),
          at,
          0,
          size,
        );
      return [
        counter('#f7e2c4', '#ffffff'),
        pudding([74, 66], 0.98),
        pudding([-60, 122], 1.16),
        moved(spoon, [128, 142], 74, 0.9),
      ];
    },
  },
  'greenpot/016chicken-tikka': {
    on: 'steel',
    linen: [-70, 70, -22],
    layers: () => [
      bowl('#b5552f', '#ee7a22'),
      flat(blob(124, 0.04), '#f99a40'),
      moved(rice(68, 98), [-70, -10], 24),
      strewn('chicken', 11, { around: [46, 10], within: [62, 90] }, 1.4),
      stroke('M-4 72Q40 98 84 58M14 -94Q60 -98 94 -54M14 -8Q50 14 86 -4', '#fff0d2', 6),
      strewn('parsley', 9, { around: [26, 0], within: 84 }, 1.2),
      right(spoon),
    ],
  },
  'greenpot/017cottage-pie': {
    on: 'mint',
    linen: [40, 80, -10],
    // Ground and ridges come first, then browned spots, then the hole where a portion is missing:
    // a dark shape with mince, peas and carrots strewn around its middle. The hole has to come
    // after the ridges, or they would run across it. With i = 15 the spots reach 133 by 94, inside
    // the ground of 148 by 106.
    layers: () => [
      ovalDish('#ffffff', '#f2832a'),
      flat(oval(148, 106), '#fb9b3f'),
      times(7, (i) => {
        const y = -84 + i * 28;
        // Half the width of an ellipse of 142 by 112 at this height: 142 in the middle row, about
        // 94 at y 84 or -84. At y 112 it would be 0, and beyond that the root of a negative number
        // gives NaN, so more rows need a smaller step.
        const half = 142 * Math.sqrt(1 - (y / 112) ** 2);
        // Eleven points run from -half to half in ten steps and swing 7 up and down. In the middle
        // row the first is [-142, -7], the second [-113.6, 7].
        const points = Array.from({ length: 11 }, (_, k): Point => [-half + (2 * half * k) / 10, y + (k % 2 ? 7 : -7)]);
        // The same curve again, 8 higher, narrower and lighter, gives the ridge its bright upper
        // side.
        return stroke(curve(points, false), '#c9601a', 7) + moved(stroke(curve(points, false), '#ffc27a', 5), [0, -8]);
      }),
      times(16, (i) => moved(flat(blob(11, 0.3, 5), '#9a4a17'), on(i * 137, 22 + i * 7.4, 16 + i * 5.2), i * 20)),
      lined('M150 34C120 20 84 30 72 56C62 78 74 96 92 95C124 84 148 62 150 34z', '#7a3a25'),
      strewn('mince', 16, { around: [108, 62], within: [30, 22] }, 1.1),
      strewn('pea', 5, { around: [106, 62], within: [28, 20] }) +
        strewn('carrot', 3, { around: [108, 62], within: [24, 16] }, 0.6),
      strewn('thyme', 3, { around: [-40, -10], within: [70, 50] }, 1.25),
      moved(spoon, [150, 110], -58, 1.05),
    ],
  },
  'greenpot/018miso-ramen': {
    on: 'peach',
    linen: [60, 80, 12],
    layers: () => [
      bowl('#2c3a4a', '#d99a45'),
      flat(blob(126, 0.03), '#ecb763'),
      moved(noodles('#ffeab0', '#cf9a4c', 82, 26), [6, 20]),
      piece('pakChoi', [-88, -28], -46, 1.1) + piece('pakChoi', [-62, -66], -26, 1.1),
      strewn('friedMushroom', 6, { around: [70, -64], within: 40 }, 1.1),
      strewn('corn', 26, { around: [-64, 66], within: 36 }, 1.3),
      piece('softEgg', [44, 44], -20, 1.3) + piece('softEgg', [94, 20], 14, 1.25),
      strewn('scallion', 12, { around: [-4, 4], within: 58 }, 1.05),
      moved(chopsticks, [168, -10], 22),
    ],
  },
  'greenpot/019lemon-ricotta-pasta': {
    on: 'honey',
    linen: [70, 60, -14],
    // Spinach goes both under and over the noodles, so that it seems mixed in. Each yellow curl is
    // a path stroked at 4.4 and again at 2.6, which leaves 0.9 of the darker colour on either
    // side. The curls move outwards by 3.2 each, from 14 to 94 for i = 25.
    layers: () => [
      deepPlate('#2f7f86', '#fff3d2'),
      strewn('spinach', 9, { bow: [10, 340], r: 100 }, 1.05),
      noodles('#ffe69c', '#d39a42', 100, 15, 19),
      strewn('spinach', 5, { within: 72 }, 0.9),
      dollop('#fffef8', '#e3e2d4', 34),
      strewn('mozzarella', 5, { within: 78 }, 0.72),
      times(26, (i) =>
        moved(
          stroke('M-7 2Q0 -5 7 1', '#e8b400', 4.4) + stroke('M-7 2Q0 -5 7 1', '#ffe03a', 2.6),
          on(i * 137, 14 + i * 3.2),
          i * 40,
        ),
      ),
      piece('lemon', [98, -84], 20, 1.1) + piece('spinach', [0, -4], 30, 0.85),
      left(fork),
    ],
  },
  'greenpot/020turkey-mushroom-cream': {
    on: 'rose',
    linen: [-70, 60, 16],
    layers: () => [
      plate('#4b6a8f'),
      moved(
        lined(blob(88, 0.05, 112), '#f9e4bb') + stroke('M-56 -60Q-20 -92 28 -82M-50 66Q-10 96 40 74', '#fff8e8', 8),
        [38, 2],
      ),
      moved(rice(62, 100), [-78, 2], 10),
      strewn('turkey', 11, { around: [46, 2], within: [60, 86] }, 1.42),
      strewn('friedMushroom', 6, { around: [48, 2], within: [54, 76] }, 1.15),
      strewn('parsley', 12, { around: [30, 0], within: [88, 88] }, 0.95),
      left(fork),
    ],
  },
  'greenpot/021chickpea-spinach-curry': {
    on: 'lilac',
    linen: [-60, 80, -12],
    layers: () => [
      bowl('#33414d', '#e0a310'),
      flat(blob(124, 0.04), '#f7c332'),
      moved(rice(94, 58), [-12, -78], -8),
      strewn('chickpea', 32, { around: [4, 40], within: [112, 66] }, 1.45),
      strewn('spinach', 8, { around: [4, 40], within: [94, 52] }, 1.25),
      stroke('M-84 20Q-60 60 -20 50M24 92Q70 84 88 40', '#fff3cf', 6),
      piece('limeWedge', [88, -68], 30, 1.25) + piece('limeWedge', [112, -36], 54, 1.15),
      right(spoon),
    ],
  },
  'greenpot/022fish-tacos': {
    on: 'sky',
    linen: [-60, 70, 14],
    layers: () => [
      board('#d8a868', '#b98444', 376, 316),
      piece('taco', [-80, -48], -10, 1.14),
      piece('taco', [84, -28], 8, 1.14),
      piece('taco', [-30, 96], -4, 1.22),
      piece('limeWedge', [122, 84], -14, 1.35) + piece('limeWedge', [90, 120], 20, 1.2),
    ],
  },
  'greenpot/023beetroot-risotto': {
    on: 'leaf',
    linen: [70, 70, 22],
    layers: () => [
      deepPlate('#ffffff', '#c22a6d'),
      grains('#d63a80', '#f58bb5', 116, 116, 'M-5 0H5', 4.4),
      strewn('walnut', 11, { within: 96 }, 1.1),
      dollop('#fffef8', '#e6dfe4', 40),
      strewn('dill', 14, { within: 90 }, 1.25),
      left(fork),
    ],
  },
  'greenpot/024potatoes-herb-quark': {
    on: 'peach',
    linen: [-70, 60, -20],
    // An arc may pass 360: the radishes run from 300 to 430, which is the same direction as 70.
    // The potatoes run from -20 to 300; nine of them evenly spaced have steps of 40, as wide as
    // the gap left open.
    layers: () => [
      plate('#4783a3'),
      strewn('boiledPotato', 9, { bow: [-20, 300], r: 98 }, 1.16),
      lined(blob(66, 0.06), '#fffef8'),
      moved(waves('#e3e8e6', 54), [0, 0], 20),
      strewn('chive', 24, { within: 52 }, 1.15),
      strewn('radish', 9, { bow: [300, 430], r: 84 }, 1.2),
      piece('radish', [-14, -10], 0, 1.1) + piece('radish', [10, 8], 0, 1.1),
      left(fork),
    ],
  },
  'greenpot/025fig-tarte-flambee': {
    on: 'mint',
    linen: [60, 80, 16],
    // Crust and topping are 172 by 126 and 156 by 110, a border of 16 all round. The browned spots
    // sit at 164 by 118, in the middle of it. Fourteen of them, 26 degrees apart, end at 338, so
    // 22 remain to the first. What is strewn stays within 140 by 96, clear of the crust.
    layers: () => [
      board('#b98a5a', '#96683c', 380, 300),
      moved(
        lined(blob(172, 0.03, 126, 13), '#dc9a45') +
          flat(blob(156, 0.03, 110, 13), '#fff8e6') +
          times(14, (i) => moved(flat(blob(9, 0.3, 6), '#a8642a'), on(i * 26, 164, 118))) +
          strewn('redOnion', 18, { within: [140, 96] }, 1.15) +
          strewn('fig', 11, { within: [130, 86] }, 1.1) +
          strewn('goatCheese', 8, { within: [128, 84] }, 0.95) +
          strewn('arugula', 9, { within: [126, 82] }, 1) +
          stroke('M-116 -30Q-70 30 -20 -40T60 20T126 -20', '#f0a52c', 4),
        [0, 0],
        -10,
      ),
    ],
  },
  'greenpot/026stuffed-sweet-potatoes': {
    on: 'steel',
    linen: [60, 70, -16],
    // Both halves come from one recipe; side is -1 or 1 and puts them at [-59, -10] and [59, 10].
    // The fillings are strewn around the origin, 78 by 24 along the potato, and joined with its
    // bare drawing before moving, so that they turn by 72 together with it.
    layers: () => [
      plate('#ffffff'),
      ...[-1, 1].map((side) =>
        moved(
          food.sweetPotato() +
            strewn('blackBean', 13, { within: [78, 24] }, 1.35) +
            strewn('corn', 12, { within: [76, 23] }, 1.45) +
            strewn('avocadoCube', 9, { within: [74, 22] }, 0.95),
          [side * 59, side * 10],
          72,
          1.16,
        ),
      ),
    ],
  },
  'greenpot/027polenta-mushrooms': {
    on: 'rose',
    linen: [70, 60, 14],
    layers: () => [
      deepPlate('#3f7d6e', '#f7c42d'),
      flat(blob(112, 0.04), '#ffd651'),
      waves('#f0b624', 112, 7),
      strewn('friedMushroom', 11, { around: [4, 4], within: 72 }, 1.5),
      piece('thyme', [-26, 10], 50, 1.4) + piece('thyme', [34, -12], 110, 1.4),
      strewn('parsley', 7, { bow: [10, 320], r: 86 }, 1.15),
      left(spoon),
    ],
  },
  'greenpot/028blueberry-pancakes': {
    on: 'lilac',
    // A view from the side, so the order goes from the bottom up: shadow and plate, six pancakes,
    // the top face, the sauce that runs down over them, the fruit. The last four berries lie on
    // the plate.
    layers: () => [
      counter('#fbe9cf', '#ffffff'),
      flat(oval(176, 26, [10, 140]), NAVY, 0.2),
      lined('M-172 122Q-150 152 0 152Q150 152 172 122z', '#ffffff') + lined(oval(172, 22, [0, 122]), '#ffffff'),
      times(6, (i) => {
        // From 106 for the lowest to -29 for the sixth. A pancake reaches from 18 above its y to
        // 15 below, 33 in all, so a step of 27 lets each cover 6 of the one beneath.
        const y = 106 - i * 27;
        const half = 122 - (i % 2) * 7;
        return moved(
          lined(
            `M${-half} 0Q${-half - 4} -16 ${-half + 12} -18H${half - 12}Q${half + 4} -16 ${half} 0Q${half + 2} 14 ${half - 14} 15H${-half + 14}Q${-half - 2} 14 ${-half} 0z`,
            '#ffd98a',
          ) +
            flat(`M${-half + 4} -5Q${-half} -15 ${-half + 14} -15H${half - 14}Q${half} -15 ${half - 4} -5z`, '#c9792c'),
          [i % 2 ? 5 : -3, y],
        );
      }),
      lined(oval(116, 22, [2, -46]), '#dd933c') + flat(oval(96, 15, [0, -48]), '#f2b45c'),
      lined(
        'M-90 -52C-60 -72 70 -72 98 -48C104 -20 96 6 90 6C80 6 84 -22 72 -26C62 -28 64 44 52 44C40 44 46 -20 32 -24C16 -28 -10 -22 -20 -22C-34 -22 -30 14 -40 14C-52 14 -48 -24 -62 -28C-78 -32 -92 -36 -90 -52z',
        '#b5541a',
      ) + stroke('M-66 -54Q-10 -68 60 -56', '#f0a04a', 5),
      spots([-40, -66, -16, -60, 10, -60, 36, -66, -28, -82, -2, -80, 24, -82, -12, -98, 12, -98], (at) =>
        piece('blueberry', at, 0, 1.4),
      ),
      piece('mint', [-10, -122], -30, 1.3) + piece('mint', [16, -120], 36, 1.2),
      spots([-138, 116, -112, 126, 120, 124, 146, 114], (at) => piece('blueberry', at, 0, 1.3)),
    ],
  },
  'greenpot/029couscous-salad': {
    on: 'sky',
    linen: [-70, 70, 24],
    layers: () => [
      bowl('#d1607a', '#f0bd55'),
      grains('#f8ce6c', '#dc9f35', 134, 134, 'M0 0h.1', 7),
      strewn('cucumber', 11, { within: 108 }, 1.05),
      strewn('almond', 12, { within: 110 }, 1.15),
      strewn('pomegranate', 44, { within: 114 }, 1.2),
      strewn('mint', 11, { within: 104 }, 1.15),
      right(spoon),
    ],
  },
  'greenpot/030udon-tofu': {
    on: 'honey',
    linen: [60, 80, 18],
    layers: () => [
      wok('#33414d', '#59422f'),
      noodles('#fff0cc', '#b9803a', 124, 26, 14),
      strewn('redPepper', 10, { within: 112 }, 1.5),
      strewn('snapPea', 8, { within: 104 }, 1.15),
      strewn('tofu', 11, { within: 106 }, 1.4),
      strewn('sesame', 40, { within: 114 }, 1.2),
    ],
  },
  'greenpot/031rice-pudding-cherries': {
    on: 'mint',
    linen: [-70, 70, -18],
    layers: () => [
      bowl('#5d8fb3', '#fffaf0'),
      grains('#fffdf6', '#e6dcc4', 136, 136, 'M-5 0H5', 5),
      lined(blob(66, 0.1, 58), '#8c1230'),
      flat(blob(52, 0.1, 44), '#a81d40'),
      strewn('cherry', 13, { within: [58, 48] }, 1.3),
      dust('#b0662c', 90, 40, [-78, -62]) + dust('#b0662c', 70, 34, [84, 66]),
      piece('mint', [36, -54], 40, 1.3) + piece('mint', [54, -40], 96, 1.2),
      right(spoon),
    ],
  },
  'greenpot/032avocado-bread-egg': {
    on: 'rose',
    linen: [70, 60, 14],
    // Everything is placed around the middle of the bread, then shifted and turned by -14 in one
    // go, so the egg keeps its place on the slice. The two arcs of radish face each other: their
    // middles are (132 + 226) / 2 = 179 and (-46 + 48) / 2 = 1 degrees. The yolk comes after the
    // white and runs down to y 76, beyond the white's 52.
    layers: () => [
      plate('#ffffff'),
      moved(
        piece('sourdough', [0, 0], 0, 1.56) +
          lined(
            'M-108 30C-118 -10 -100 -50 -60 -58C-20 -70 30 -70 68 -56C106 -42 118 -6 106 34C92 66 40 68 0 66C-46 70 -96 64 -108 30z',
            '#8dbd42',
          ) +
          moved(waves('#bfe07a', 92, 8), [0, 0]) +
          strewn('radish', 4, { bow: [132, 226], r: 84 }, 1.35) +
          strewn('radish', 4, { bow: [-46, 48], r: 86 }, 1.35) +
          lined(blob(60, 0.09, 52, 8), '#fffef8') +
          stroke('M-40 18Q-28 38 4 40', '#dfe3e0', 5) +
          lined(
            'M-20 -18C-4 -34 24 -24 26 -6C30 6 26 20 30 36C34 56 28 76 18 76C8 76 14 48 4 26C-10 22 -32 2 -20 -18z',
            '#ffa81c',
            2.6,
          ) +
          flat(oval(10, 5, [0, -14]), '#ffe08a') +
          dust('#33414d', 40, 70),
        [0, 2],
        -14,
      ),
      left(fork),
    ],
  },
  'greenpot/033kaiserschmarrn': {
    on: 'sky',
    linen: [70, 60, -22],
    // The sugar is dusted before the compote comes, which covers whatever falls there; the other
    // way round the plums would be white with it.
    layers: () => [
      plate('#4f79a8'),
      strewn('schmarrn', 29, { around: [-12, -10], within: [104, 96] }, 1.4),
      dust('#ffffff', 240, 112, [-14, -14]),
      moved(lined(blob(64, 0.07, 50), '#6f1d4b') + strewn('plum', 6, { within: [42, 28] }, 1.2), [62, 68], -20),
      piece('mint', [28, 28], -20, 1.3) + piece('mint', [48, 22], 40, 1.25),
      left(fork),
    ],
  },
  'greenpot/034roasted-tomato-soup': {
    on: 'steel',
    linen: [-60, 80, 16],
    // Sizes and colours of the dots both follow the count. i % 4 gives radii of 3.6, 5.6, 7.6 and
    // 9.6; odd ones get the darker yellow and are thus 5.6 or 9.6, even ones 3.6 or 7.6. They move
    // outwards from 34 to 34 + 23 × 3.3, about 110.
    layers: () => [
      bowl('#ffffff', '#c92a1c'),
      flat(blob(124, 0.04), '#e2432c'),
      stroke('M-86 -30Q-100 26 -46 74Q10 102 70 66', '#ff7a58', 8),
      stroke('M-40 -84Q-10 -96 20 -90', '#ff7a58', 7),
      times(24, (i) => flat(disc(3.6 + (i % 4) * 2, on(i * 137, 34 + i * 3.3)), i % 2 ? '#f9b53a' : '#ffd06a')),
      piece('basil', [-24, 6], -40, 1.75) + piece('basil', [12, -2], 30, 1.65) + piece('basil', [-2, 34], 100, 1.6),
      piece('baguette', [84, -96], 30, 1.9) + piece('baguette', [126, -42], 48, 1.9),
      right(spoon),
    ],
  },
  'greenpot/035summer-rolls': {
    on: 'honey',
    linen: [60, 70, 18],
    layers: () => [
      board('#2f7f86', '#28696f', 378, 310),
      piece('summerRoll', [-50, -84], -9, 1.2),
      piece('summerRoll', [-44, 2], -9, 1.2),
      piece('summerRoll', [-36, 88], -9, 1.2),
      moved(dip('#ffffff', '#b8743a', 54) + moved(swirl('#d99a5c', 30, 6), [2, 2]), [118, 0]),
      piece('limeWedge', [126, -94], 20, 1.15),
      piece('mint', [110, 82], -30, 1.4) + piece('mint', [130, 92], 30, 1.3),
    ],
  },
  'greenpot/036miso-aubergine': {
    on: 'leaf',
    linen: [-70, 60, 12],
    // The toppings aren't tied to the halves: sesame and scallion are strewn around y -62 and
    // again around 18, the heights at which the halves lie. Whoever moves a half must move its two
    // strewings along.
    layers: () => [
      plate('#ffffff'),
      piece('eggplantHalf', [-4, -62], -8, 1.02),
      piece('eggplantHalf', [-6, 18], -8, 1.02),
      strewn('sesame', 26, { around: [0, -62], within: [104, 22] }, 1.1) +
        strewn('sesame', 26, { around: [0, 18], within: [104, 22] }, 1.1),
      strewn('scallion', 8, { around: [8, -62], within: [92, 16] }, 1) +
        strewn('scallion', 8, { around: [8, 18], within: [92, 16] }, 1),
      moved(rice(74, 40), [16, 98], -6),
      strewn('sesame', 18, { around: [16, 98], within: [52, 24] }, 1.15),
    ],
  },
  'greenpot/037halloumi-burger': {
    on: 'peach',
    // Built from the board upwards, from y 146 to -142 at the crown. The two slabs of cheese lie
    // at 34 and 7, exactly their own height of 27 apart. Their stripes start at x -94, -58 and so
    // on to 86 and lean 8 to the right. In the list of sesame seeds the pairs run on over the line
    // break: the 14 at the end of a line goes with the -66 after it.
    layers: () => [
      counter('#f3d6ad', '#ffffff', 110),
      flat(oval(170, 22, [12, 142]), NAVY, 0.2),
      lined('M-176 120H176Q176 146 150 146H-150Q-176 146 -176 120z', '#b98a5a'),
      lined('M-118 84H118Q122 122 92 122H-92Q-122 122 -118 84z', '#e0983f') + flat('M-112 88H112V98H-112z', '#ffe0a0'),
      lined(
        'M-130 84C-134 66 -112 62 -100 72C-88 58 -66 58 -54 72C-40 58 -18 58 -4 72C10 58 34 58 46 72C60 58 82 58 94 72C112 60 136 66 130 84Q0 96 -130 84z',
        '#7cc04f',
      ),
      spots([-72, 58, 0, 58, 72, 58], (at) =>
        moved(lined(box(78, 20, 9), '#e8392f') + stroke('M-26 -3H22', '#ff9a85', 4), at),
      ),
      spots([-3, 34, 3, 7], (at) =>
        moved(
          lined(box(226, 27, 10), '#fff3cf') +
            flat('M-108 2H108V9Q108 12 104 12H-104Q-108 12 -108 9z', '#f3d58d') +
            times(6, (i) => stroke(`M${i * 36 - 94} -8L${i * 36 - 86} 6`, '#a4612c', 5)),
          at,
        ),
      ),
      strewn('redCabbage', 44, { around: [0, -20], within: [112, 12] }, 1.2),
      stroke('M-96 -34Q-84 -20 -72 -34T-44 -34T-14 -34T18 -34T50 -34T96 -34', '#fffef8', 9),
      lined('M-122 -38C-128 -112 -70 -142 0 -142C70 -142 128 -112 122 -38Q0 -24 -122 -38z', '#e8a045'),
      flat('M-104 -68C-96 -112 -46 -130 4 -130C-40 -118 -74 -92 -84 -58Q-98 -56 -104 -68z', '#f8c878'),
      spots(
        [
          -58, -96, -28, -116, 6, -122, 40, -114, 70, -94, -36, -84, 0, -94, 34, -84, 90, -66, -74, -66, 58, -66, 14,
          -66, -16, -62,
        ],
        ([x, y]) => piece('sesame', [x, y], x * 0.7, 1.7),
      ),
    ],
  },
  'greenpot/038raspberry-frozen-yogurt': {
    on: 'mint',
    layers: () => {
      // Its origin is the foot. The three scoops come before the bowl of the glass, which then
      // covers their lower parts. The third scoop, at the top, comes after the two beside it, so
      // it lies in front, and i === 2 makes it the lighter one.
      const coupe = (at: Point, size: number) =>
        moved(
          flat(oval(52, 9, [12, 4]), NAVY, 0.22) +
            lined(oval(44, 9), '#e9f2f6') +
            lined('M-7 -4L-5 -52H5L7 -4z', '#e9f2f6') +
            spots([-34, -116, 34, -116, 0, -142], ([x, y], i) =>
              moved(
                lined(blob(40, 0.05), i === 2 ? '#f58fae' : '#ee7599') +
                  stroke('M-22 -12Q-12 -28 8 -26', '#ffd0dd', 7) +
                  stroke('M-30 10Q-24 24 -10 30M14 2Q22 -2 26 -10', '#d9608a', 4),
                [x, y],
              ),
            ) +
            lined('M-82 -112C-78 -66 -40 -48 0 -48C40 -48 78 -66 82 -112Q0 -94 -82 -112z', '#f9dbe5') +
            flat('M-70 -96C-58 -66 -30 -56 0 -56C30 -56 58 -66 70 -96Q0 -80 -70 -96z', '#ee7599', 0.75) +
            stroke('M-66 -92Q-54 -68 -34 -62', '#ffffffdd', 6) +
            piece('raspberry', [-30, -156], 0, 1.25) +
            piece('raspberry', [4, -178], 0, 1.35) +
            piece('raspberry', [34, -154], 0, 1.25) +
            piece('mint', [22, -192], 50, 1.2),
          at,
          0,
          size,
        );
      return [
        counter('#f6e0d2', '#ffffff'),
        coupe([86, 78], 0.98),
        coupe([-62, 132], 1.22),
        piece('raspberry', [96, 142], 0, 1.35),
        piece('raspberry', [128, 134], 0, 1.25),
        piece('raspberry', [62, 152], 0, 1.2),
      ];
    },
  },
  'greenpot/039rice-noodle-chicken-salad': {
    on: 'lilac',
    linen: [60, 80, -14],
    layers: () => [
      bowl('#e8a23a', '#f4ecd9'),
      noodles('#fffdf6', '#cfc6b2', 124, 36, 6),
      strewn('cucumber', 8, { bow: [40, 128], r: 94 }, 1.2),
      strewn('carrotStrip', 28, { wedge: [142, 216], r: [36, 116] }, 1.2),
      strewn('chickenSlice', 7, { bow: [-110, 20], r: 78 }, 1.45),
      strewn('peanut', 14, { around: [0, 4], within: 70 }, 1.3),
      strewn('chili', 7, { within: 86 }, 1.1),
      strewn('mint', 8, { around: [0, 10], within: 70 }, 1.25),
      piece('limeWedge', [-70, -84], -40, 1.2),
      moved(chopsticks, [170, -10], 18),
    ],
  },
  'greenpot/040lentil-carrot-salad': {
    on: 'sand',
    linen: [70, 60, 20],
    // Four carrots, 48 apart in y, lie head to tail: those with an even i are turned by -6, the
    // others by 174, half a turn more. The join is needed as map returns an array, where layers
    // wants strings.
    layers: () => [
      plate('#ffffff'),
      strewn('arugula', 14, { bow: [0, 336], r: 112, turn: 90 }, 1.1),
      grains('#5f4a3c', '#a38468', 112, 112, 'M0 0h.1', 9),
      [-72, -24, 24, 72].map((y, i) => piece('roastCarrot', [i % 2 ? 8 : -4, y], i % 2 ? 174 : -6, 1.4)).join(''),
      strewn('arugula', 5, { within: 84 }, 1),
      strewn('hazelnut', 11, { within: 98 }, 1.05),
      left(fork),
    ],
  },
  'vitalwerk/000berrymix-bowl': {
    on: 'lilac',
    linen: [-70, 70, 18],
    layers: () => [
      bowl('#ffffff', '#c0558f'),
      stroke('M-90 40Q-40 90 30 84M-60 66Q-10 104 50 70', '#d67fae', 6),
      strewn('oat', 26, { around: [62, 62], within: 44 }),
      strewn('banana', 8, { bow: [146, 258], r: 106 }, 1.12),
      strewn('strawberry', 5, { bow: [150, 268], r: 62 }, 1.05),
      strewn('raspberry', 8, { around: [62, -72], within: 44 }, 1.05),
      strewn('blueberry', 13, { around: [6, -14], within: 40 }),
      strewn('coconut', 10, { around: [10, 60], within: 56 }),
      piece('mint', [92, -22], 60, 1.2) + piece('mint', [106, -2], 112, 1.1),
      right(spoon),
    ],
  },
  'vitalwerk/001peach-overnight-oats': {
    on: 'honey',
    layers: () => {
      // Yields one filling for glass: colour, height and what is drawn in it. The return type is
      // written out, because the array literal would otherwise be taken for a list of mixed values
      // and not for a triple. Each call strews flakes of its own, one in three darker, so the two
      // layers of oats needn't match.
      const oats = (wide: number): [string, number, string] => [
        '#f6e8cb',
        64,
        times(46, (i) =>
          moved(stroke('M-3 0H3', i % 3 ? '#dcb67a' : '#c99a58', 6), [some(-wide, wide), some(-22, 26)], some(0, 180)),
        ) + dust('#4a4650', 30, wide, [0, 0], 24),
      ];
      return [
        counter('#fdf0da', '#ffffff', 110),
        moved(
          glass(88, 76, 226, [
            oats(66),
            [
              '#ffa648',
              44,
              strewn(
                'peach',
                6,
                {
                  row: [-66, 0, 66, 0],
                },
                1.2,
              ),
            ],
            oats(72),
            ['#ffa648', 30],
          ]) +
            spots([-56, -214, -28, -222, 0, -216, 28, -222, 56, -214, -14, -238, 16, -238], (at, i) =>
              piece('peach', at, i * 30 - 60, 1.35),
            ) +
            spots([-40, -230, -4, -228, 34, -234, 12, -250, -22, -248], (at, i) =>
              piece('almondSlice', at, i * 50, 1.25),
            ),
          [-28, 134],
          0,
          1.04,
        ),
        moved(
          lined('M-44 -4C-46 -36 -20 -46 0 -38C20 -46 46 -36 44 -4C42 28 18 42 0 42C-18 42 -42 28 -44 -4z', '#ff9a4a') +
            flat('M-34 -8C-32 -28 -16 -34 -4 -28C-18 -16 -22 6 -18 26C-30 18 -36 6 -34 -8z', '#ffc27a') +
            stroke('M0 -38Q-10 0 4 38', '#e0604a', 4) +
            piece('mint', [14, -48], 64, 1.2),
          [124, 112],
        ),
      ];
    },
  },
  'vitalwerk/002mushroom-omelet': {
    on: 'steel',
    linen: [70, 60, -16],
    // The folded omelet is made of two halves: the back one, then the filling along an arc, then
    // the front flap, which hides the filling's lower ends. The brown spots lie on the flap in a
    // flat ellipse: i = 6 is 26 + 66 = 92 by 12 + 24 = 36 from the origin.
    layers: () => [
      plate('#ffffff'),
      moved(
        lined('M-130 20C-132 -64 -70 -118 0 -118C70 -118 132 -64 130 20Q0 50 -130 20z', '#f3b322') +
          strewn('spinach', 10, { bow: [188, 352], r: 92, turn: 90 }, 1.15) +
          strewn('friedMushroom', 8, { bow: [192, 348], r: 80, turn: 90 }, 1.35) +
          lined(
            'M-134 24C-126 -26 -72 -44 0 -44C72 -44 126 -26 134 24C132 56 76 74 0 74C-76 74 -132 56 -134 24z',
            '#ffce3f',
          ) +
          flat('M-112 18C-104 -14 -50 -30 0 -32C-40 -18 -70 4 -78 40Q-104 38 -112 18z', '#ffe794') +
          times(7, (i) => moved(flat(blob(11, 0.3, 6), '#e39a1c'), on(i * 137, 26 + i * 11, 12 + i * 4), i * 10)) +
          strewn('chive', 18, { around: [10, 18], within: [96, 34] }, 1.2),
        [0, -16],
        -12,
      ),
      strewn('tomato', 6, { bow: [44, 142], r: 100 }, 1.2),
      left(fork),
    ],
  },
  'vitalwerk/003carrot-apple-muffins': {
    on: 'leaf',
    layers: () => [
      counter('#f8e3c2', '#ffffff', 92),
      flat(oval(178, 20, [10, 138]), NAVY, 0.2),
      piece('muffin', [2, -62], 0, 1.12),
      lined('M-184 112Q-160 142 0 142Q160 142 184 112z', '#ffffff') + lined(oval(184, 20, [0, 112]), '#ffffff'),
      piece('muffin', [-82, 38], -3, 1.2),
      piece('muffin', [84, 38], 3, 1.2),
      piece('roastCarrot', [-96, 160], 8, 0.8),
    ],
  },
  'vitalwerk/004banana-peanut-toast': {
    on: 'mint',
    linen: [-60, 70, 20],
    layers: () => {
      // Five banana rounds lie like the five on a die, two above, two below and one in the middle;
      // blueberries such as [0, -36] and [-36, 0] come after them and mark the places between.
      const slice = (at: Point, turned: number) =>
        moved(
          piece('toast', [0, 0], 0, 1.26) +
            lined(
              'M-68 64C-78 30 -66 10 -70 -22C-84 -46 -64 -74 -36 -72C0 -80 42 -76 64 -64C82 -46 68 -22 70 6C66 30 76 52 64 68C30 76 -30 78 -68 64z',
              '#c47a2c',
            ) +
            stroke(
              'M-52 -46Q-20 -62 10 -48T56 -46M-58 12Q-34 -2 -20 14M18 12Q36 -2 58 14M-54 54Q-20 64 12 54T54 56',
              '#e8a964',
              7,
            ) +
            strewn(
              'banana',
              2,
              {
                row: [-32, -38, 32, -38],
              },
              1.36,
            ) +
            strewn(
              'banana',
              2,
              {
                row: [-34, 36, 32, 40],
              },
              1.36,
            ) +
            piece('banana', [0, 0], 0, 1.36) +
            spots([0, -36, -36, 0, 36, 2, 0, 40, -8, 58, 56, -16], (at) => piece('blueberry', at, 0, 1.15)) +
            strewn('chia', 26, { around: [0, 4], within: [62, 64] }),
          at,
          turned,
        );
      return [plate('#ffffff'), slice([-72, -24], -12), slice([70, 28], 8)];
    },
  },
  'vitalwerk/005noodles-with-salmon': {
    on: 'sky',
    linen: [80, 60, -16],
    layers: () => [
      plate('#ffffff'),
      strewn('spinach', 9, { bow: [0, 320], r: 100 }, 1.1),
      noodles('#ffe6a6', '#cf9a4c', 102),
      strewn('spinach', 3, { around: [-20, 10], within: 56 }, 0.9),
      strewn('salmon', 6, { within: 74 }, 1.15),
      strewn('tomato', 4, { around: [4, 6], within: 84 }, 0.8),
      strewn('dill', 8, { within: 84 }),
      piece('lemon', [96, -84], 20, 1.05),
      left(fork),
    ],
  },
  'vitalwerk/006chickpea-wraps': {
    on: 'rose',
    linen: [60, 70, -14],
    layers: () => [
      board('#d8a868', '#b98444', 376, 310),
      piece('wrap', [-40, -82], -10, 1.2),
      piece('wrap', [40, 8], 170, 1.2),
      piece('wrap', [-32, 96], -8, 1.2),
      strewn('chickpea', 6, { around: [124, -104], within: 34 }, 1.3) +
        piece('parsley', [112, -72], 20, 1.5) +
        piece('parsley', [140, -82], 80, 1.3),
    ],
  },
  'vitalwerk/007stuffed-peppers': {
    on: 'honey',
    linen: [40, 80, 12],
    // Red and yellow stand crosswise. The red ones come by name through piece; the yellow ones
    // call food.stuffedPepper itself to hand it two colours, and are then moved. Turns of 0, 20,
    // 40 and 80 keep the four from looking alike.
    layers: () => [
      ovenDish('#ffffff', '#c9331f'),
      flat(box(286, 216, 30), '#e0472c'),
      piece('stuffedPepper', [-76, -56], 0, 1.02),
      moved(food.stuffedPepper('#f8b31c', '#ffe08a'), [74, -56], 20, 1.02),
      moved(food.stuffedPepper('#f8b31c', '#ffe08a'), [-74, 58], 40, 1.02),
      piece('stuffedPepper', [76, 58], 80, 1.02),
      strewn('parsley', 5, { within: [20, 90] }, 1.1),
    ],
  },
  'vitalwerk/008zucchini-fritters': {
    on: 'peach',
    linen: [70, 60, 18],
    layers: () => [
      plate('#4f8f86'),
      strewn('fritter', 6, { bow: [-40, 240], r: 82 }, 1.16),
      moved(dip('#ffffff', '#fffef8', 52) + strewn('dill', 4, { within: 24 }, 1.1), [0, -16]),
      piece('lemonWedge', [-8, -112], 12, 1.1),
      piece('dill', [-60, 62], 30, 1.5) + piece('dill', [72, 52], -30, 1.5) + piece('dill', [4, 84], 80, 1.4),
    ],
  },
  'vitalwerk/009nicoise-salad': {
    on: 'leaf',
    linen: [-70, 60, 14],
    layers: () => [
      piece('baguette', [140, -142], 40, 1.8),
      plate('#ffffff'),
      strewn('lettuce', 12, { bow: [0, 330], r: 98, turn: 90 }, 1.2),
      strewn('boiledPotato', 6, { bow: [96, 196], r: 74 }, 0.85) +
        strewn('boiledPotato', 2, { bow: [120, 170], r: 34 }, 0.85),
      strewn('greenBean', 10, { around: [-46, -58], within: [26, 38] }, 1.35),
      strewn('tomato', 6, { wedge: [-70, 4], r: [54, 104] }, 1.25),
      strewn('trout', 4, { around: [4, 0], within: 34 }, 1.45),
      piece('eggQuarter', [68, 44], -50, 1.4) +
        piece('eggQuarter', [32, 78], -20, 1.4) +
        piece('eggQuarter', [-70, -6], 100, 1.3) +
        piece('eggQuarter', [14, -86], 180, 1.3),
      strewn('redOnion', 5, { within: 84 }, 1.05),
      strewn('blackOlive', 7, { within: 98 }, 1.05),
      left(fork),
    ],
  },
  'vitalwerk/010gnocchi-pan': {
    on: 'peach',
    linen: [60, 90, 30],
    // Three rings of six interleave: mozzarella 20 to 320, shrimps -10 to 290, basil 45 to 345.
    // Each spans 300 degrees, five even steps of 60 with 60 left open. Mozzarella and basil have
    // nearly the same radius, 92 and 84, so their starts, 25 degrees apart, keep them from
    // meeting. A seventh shrimp takes the middle.
    layers: () => [
      pan('#33414d', '#d9482f'),
      flat(blob(124, 0.05), '#e5603f'),
      strewn('gnocchi', 32, { within: 116 }, 1.12),
      strewn('tomato', 8, { within: 110 }),
      strewn('mozzarella', 6, { bow: [20, 320], r: 92 }, 1.02),
      strewn('shrimp', 6, { bow: [-10, 290], r: 62 }, 1.55) + piece('shrimp', [0, 2], 30, 1.5),
      strewn('basil', 6, { bow: [45, 345], r: 84, turn: 40 }, 1.1),
    ],
  },
  'vitalwerk/011tuna-pizza': {
    on: 'steel',
    linen: [70, 70, 22],
    layers: () => [
      lined(disc(180), '#c98f54'),
      lined(blob(166, 0.015, 166, 15), '#e8a64f'),
      times(15, (i) => moved(flat(blob(10, 0.3, 5), '#b06a2c'), on(i * 24, 157), i * 24 + 90)),
      lined(blob(146, 0.015, 146, 15), '#d23a22', 2.4),
      flat(blob(134, 0.05, 134, 13), '#ffdf80'),
      times(13, (i) => moved(flat(blob(19, 0.2, 13), i % 2 ? '#fff4c8' : '#ee6538'), on(i * 137, 24 + i * 8), i * 20)),
      [14, 74, 134].map((a) => stroke(`M${on(a, 165).join(' ')}L${on(a + 180, 165).join(' ')}`, '#a8521c', 5)).join(''),
      strewn('tuna', 14, { within: 118 }, 1.4),
      strewn('redOnion', 12, { within: 120 }, 1.25),
      strewn('blackOlive', 10, { within: 118 }, 1.1),
      strewn('caper', 8, { within: 114 }, 1.15),
      strewn('arugula', 7, { within: 96 }, 1.15),
    ],
  },
  'vitalwerk/012baked-feta': {
    on: 'lilac',
    linen: [40, 80, -14],
    layers: () => [
      ovalDish('#e0764f', '#d98a3a'),
      strewn('redPepper', 16, { within: [136, 94] }, 1.4),
      strewn('boiledPotato', 16, { within: [136, 94] }, 0.86),
      strewn('cherryTomato', 14, { within: [140, 98] }, 1.2),
      strewn('blackOlive', 10, { within: [134, 92] }),
      moved(
        lined(box(146, 96, 14), '#fffdf6') +
          stroke('M-64 34Q-66 40 -56 41H56Q66 41 65 30M-60 -38H30', '#e5a848', 6) +
          dust('#d98a2c', 26, 40) +
          dust('#c9ced2', 14, 36) +
          piece('thyme', [-22, 2], 60, 1.25) +
          piece('thyme', [26, -4], 110, 1.25),
        [0, 0],
        -10,
      ),
    ],
  },
  'vitalwerk/013ratatouille': {
    on: 'mint',
    linen: [-60, 80, 16],
    layers: () => {
      const kinds = ['eggplant', 'zucchini', 'tomatoSlice'] as const;
      // The slices take turns by i % 3, so count has to be divisible by three, as 27, 18 and 6
      // are, or the pattern breaks where the ring closes. A slice comes after its neighbour and
      // overlaps it: at radius 106, 27 of them are about 25 apart.
      const round = (count: number, r: number, size: number) =>
        times(count, (i) => piece(kinds[i % 3], on((i * 360) / count, r), i * 40, size));
      return [
        pan('#c94f3d', '#b52a1a'),
        flat(disc(128), '#d9422b'),
        round(27, 106, 1.16),
        round(18, 64, 1.16),
        round(6, 24, 1.12),
        piece('basil', [-14, -6], -40, 1.35) + piece('basil', [12, -10], 30, 1.3) + piece('basil', [0, 16], 110, 1.2),
        moved(
          dip('#ffffff', '#e9bb5c', 62) +
            grains('#f3cd79', '#c98f3a', 46, 46, 'M0 0h.1', 6) +
            piece('basil', [0, 0], 40, 1.2),
          [-138, 134],
        ),
      ];
    },
  },
  'vitalwerk/014fish-sticks': {
    on: 'sky',
    linen: [70, 60, 20],
    layers: () => [
      plate('#ffffff'),
      moved(
        lined(blob(86, 0.07, 76), '#9fcf62') +
          waves('#c9e89a', 78, 7) +
          strewn('pea', 13, { within: 58 }, 1.25) +
          piece('mint', [-10, -8], -30, 1.35) +
          piece('mint', [14, -4], 40, 1.25),
        [-42, -48],
      ),
      piece('fishStick', [34, -26], -32, 1.28) +
        piece('fishStick', [44, 18], -28, 1.28) +
        piece('fishStick', [46, 64], -32, 1.28) +
        piece('fishStick', [-24, 72], 14, 1.28),
      piece('lemonWedge', [-98, 38], -40, 1.3),
      left(fork),
    ],
  },
  'vitalwerk/015lentil-orange-soup': {
    on: 'honey',
    linen: [-60, 80, -24],
    layers: () => [
      bowl('#4783a3', '#f08a2c'),
      flat(blob(118, 0.05), '#f69a3d'),
      strewn('lentil', 90, { around: [10, 14], within: 118 }),
      moved(swirl('#fff6e4', 58), [14, 6]),
      piece('orange', [-58, -70], 10, 1.25) + piece('orange', [-92, -30], 40, 1.25),
      strewn('seed', 12, { around: [50, 56], within: 44 }, 1.1),
      strewn('parsley', 6, { around: [52, 44], within: 54 }, 1.2),
      strewn('chili', 5, { around: [-30, 70], within: 44 }),
      right(spoon),
    ],
  },
  'vitalwerk/016deviled-eggs': {
    on: 'rose',
    linen: [-70, 60, -16],
    // Four eggs at 45, 135, 225 and 315 degrees, 80 from the middle. The turn is the angle of the
    // place plus 90, since a + 135 = (a + 45) + 90, so they all lie the same way towards the
    // middle.
    layers: () => [
      plate('#5d8fb3'),
      strewn('chive', 26, { within: 118 }, 1.25),
      [0, 90, 180, 270].map((a) => piece('deviledEgg', on(a + 45, 80), a + 135, 1.46)).join(''),
    ],
  },
  'vitalwerk/017baked-apple': {
    on: 'sand',
    layers: () => {
      const apple =
        'M-112 24C-120 -54 -60 -82 0 -68C60 -82 120 -54 112 24C106 84 62 112 0 112C-62 112 -106 84 -112 24z';
      const shine = flat('M-96 10C-96 -42 -60 -60 -26 -54C-56 -32 -64 16 -54 70C-78 54 -94 34 -96 10z', '#f4837a');
      // The small apple comes first and stands behind; its stalk is stroked 14 wide in navy and
      // then 7 in brown, which leaves an outline of 3.5. The large one sits in its dish by order
      // alone: the opening first, then apple and filling, then the front wall from y 92 to 144,
      // which hides the apple's foot at 112.
      return [
        counter('#f9e8cd', '#ffffff', 84),
        moved(
          stroke('M0 -66Q4 -100 22 -110', NAVY, 14) +
            stroke('M0 -66Q4 -100 22 -110', '#8c5a4b', 7) +
            lined(apple, '#d8343f') +
            shine +
            piece('mint', [44, -96], 70, 2.3),
          [118, 32],
          8,
          0.52,
        ),
        moved(
          flat(oval(174, 18, [12, 142]), NAVY, 0.2) +
            lined(oval(160, 26, [0, 92]), '#fffef8') +
            lined(apple, '#d8343f') +
            shine +
            lined(
              'M-78 -50C-92 -84 -58 -92 -46 -104C-28 -130 28 -130 46 -104C60 -94 92 -82 78 -48C62 -22 44 -40 26 -34C8 -26 -14 -44 -34 -32C-52 -26 -70 -34 -78 -50z',
              '#c98235',
            ) +
            strewn('nut', 30, { around: [0, -78], within: [64, 34] }, 1.25) +
            strewn('oat', 22, { around: [0, -78], within: [64, 34] }, 1.25) +
            lined(
              'M-18 -118C6 -134 44 -122 48 -100C66 -88 66 -56 60 -26C56 -6 42 -10 42 -28C42 -50 30 -58 20 -50C10 -42 8 -62 -4 -74C-22 -84 -34 -106 -18 -118z',
              '#fffef8',
            ) +
            stroke('M-6 -108Q14 -118 32 -104', '#e6e4da', 5) +
            dust('#b0662c', 22, 20, [20, -92]) +
            lined('M-172 92H172C168 130 120 144 0 144C-120 144 -168 130 -172 92z', '#5d8fb3') +
            stroke('M-148 106Q-134 126 -92 132', '#ffffff88', 6),
          [-26, 14],
          0,
          0.94,
        ),
      ];
    },
  },
  'vitalwerk/018turkey-pinwheels': {
    on: 'leaf',
    linen: [60, 70, -18],
    // A row names its two ends as x, y, x, y. The pinwheels lie near y -73 and 69, with arugula
    // and carrot strips in between, around -4.
    layers: () => [
      board('#b98a5a', '#96683c', 376, 310),
      strewn(
        'arugula',
        7,
        {
          row: [-140, -4, 146, -10],
          turn: 70,
        },
        1.3,
      ),
      strewn(
        'pinwheel',
        3,
        {
          row: [-112, -70, 108, -76],
        },
        1.24,
      ),
      strewn(
        'pinwheel',
        3,
        {
          row: [-108, 72, 112, 66],
        },
        1.24,
      ),
      strewn('carrotStrip', 7, { around: [0, -4], within: [140, 10] }, 1.15),
    ],
  },
  /** A table laid with several of them */
  'recipes-cover': {
    on: 'mint',
    linen: [30, 10, 24],
    layers: () => {
      // Draws a dish's layers without its table and linen. dishes can be read here because layers
      // runs once the object is complete; outside the function it would not exist yet. shuffle has
      // run once, with the cover's own number, 60, and not with the numbers of the dishes laid
      // here.
      const laid = (name: string, x: number, y: number, size: number, degrees = 0) =>
        moved(dishes[name].layers().join(''), [x, y], degrees, size);
      return [
        laid('greenpot/009shakshuka', 124, -112, 0.62),
        laid('greenpot/012pumpkin-soup', -118, 128, 0.56),
        laid('greenpot/000rainbow-bowl', -92, -86, 0.66),
        laid('vitalwerk/000berrymix-bowl', 112, 116, 0.64),
      ];
    },
  },
};

/**
 * Puts one picture together: background, linen if there is one, then the layers. The group moves
 * the origin to (196, 200) and enlarges by 1.02, which is why the dishes are drawn around 0, 0.
 */
function dishPicture({ on: table, linen: cloth, layers }: Dish, number: number): string {
  // Has to come before the calls of linen and layers. The number stays the same from run to run as
  // long as the dish keeps its place in dishes.
  shuffle(number);
  const [color, light, stripe] = tables[table];
  const under = cloth ? moved(linen(light, stripe), [cloth[0], cloth[1]], cloth[2]) : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400"><rect width="400" height="400" fill="${color}"/>
<g transform="translate(196 200) scale(1.02)">${under}${layers().join('')}</g></svg>`;
}

/**
 * Writes a JPEG for each dish named, or for the whole collection if the list is empty; a name that
 * isn't a key matches nothing. The path is relative, so the script has to be started in the root
 * of the project.
 */
function draw(names: string[]) {
  Object.entries(dishes).forEach(([name, dish], number) => {
    // Skipping inside the loop, instead of filtering first, keeps a dish's number when it is drawn
    // alone: 'greenpot/009shakshuka' stays 9.
    if (names.length > 0 && !names.includes(name)) return;
    const file = join('app/assets/img/recipes', `${name}.jpg`);
    mkdirSync(dirname(file), { recursive: true });
    // The drawing is 400 by 400 units and becomes 600 pixels wide, 1.5 for each unit.
    const png = new Resvg(dishPicture(dish, number), { fitTo: { mode: 'width', value: 600 } }).render().asPng();
    // ffmpeg reads the PNG from its standard input, replaces an existing file because of -y and
    // prints just errors. For -q:v a lower number means better quality and a larger file. yuvj420p
    // has the full range of values that is usual for JPEG.
    const args = ['-loglevel', 'error', '-y', '-f', 'png_pipe', '-i', '-', '-q:v', '4', '-pix_fmt', 'yuvj420p', file];
    spawnSync('ffmpeg', args, { input: png, stdio: ['pipe', 'inherit', 'inherit'] });
  });
}

/** Bundlers only take files that the code names. */
function writeIndex(file: string) {
  // Names without a slash, here 'recipes-cover', stay out. The index covers the whole of dishes,
  // also when just a few were drawn, so such a run doesn't drop the others from it.
  const lines = Object.keys(dishes)
    .filter((name) => name.includes('/'))
    .map((name) => `  '${name}.jpg': require('../../assets/img/recipes/${name}.jpg'),`);
  // The required paths fit a file in app/content/recipes: two folders up is app.
  const index = `// Written by artwork/dishes/dishes.ts\nexport const pictures: Record<string, number> = {\n${lines.join('\n')}\n};\n`;
  writeFileSync(file, index);
}

// True when the script itself is run; importing dishes from elsewhere neither draws nor writes.
if (fileURLToPath(import.meta.url) === process.argv[1]) {
  draw(process.argv.slice(2));
  writeIndex('app/content/recipes/pictures.ts');
}
