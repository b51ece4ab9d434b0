/*
 * Composes the pictures of the training tab as SVG text: people, dishes, signs of health services
 * and names of publishers. Each is a Picture that joins the SVG to a file name and a size in
 * pixels. The helpers return such objects without writing anything, and the lists made with them
 * are joined in trainingTiles at the end.
 */
import { tilePicture, tiles } from '../figures/tiles';
import type { Picture } from './make';

/**
 * In pixels. The dishes are drawn on a canvas of 400 units, so one unit becomes 1.28 pixels.
 */
const SIZE = 512;

const people: Picture[] = Object.entries(tiles).map(([file, tile]) => ({
  file,
  width: SIZE,
  height: SIZE,
  svg: tilePicture(tile),
}));

/** Something good on a plate, from above: what lies in it, ring by ring from the outside */
function dish(
  file: string,
  [cloth, plate, food]: [string, string, string],
  pieces: [string, number, number][],
): Picture {
  // The position in `pieces` decides the ring: first the outer one, then the middle, then the
  // centre. Later rings are painted over earlier ones where they overlap.
  const laid = pieces.flatMap(([color, radius, count], ring) =>
    Array.from({ length: count }, (_, i) => {
      // Spreads the pieces evenly, and turns each ring by half a step more than the one before, so
      // that pieces don't line up. Six pieces in the middle ring lie at 30°, 90°, 150° and so on.
      const angle = ((i + ring / 2) / count) * 2 * Math.PI;
      // Distances from the centre of the plate, for three rings at most: a fourth would have no
      // distance, and its coordinates would be NaN. The largest outer piece, of radius 22, reaches
      // 66 + 22 = 88, which is within the food's radius of 104.
      const far = [66, 40, 12][ring];
      const [x, y] = [200 + far * Math.cos(angle), 172 + far * Math.sin(angle)];
      return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${radius}" fill="${color}" stroke="#093f68" stroke-width="3"/>`;
    }),
  );
  // SVG paints in this order: cloth, shadow, plate, food, pieces. The shadow lies a little to the
  // lower right, and the 33 that ends its colour makes it 20% opaque.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 400">
<rect width="400" height="400" fill="${cloth}"/>
<circle cx="206" cy="184" r="138" fill="#093f6833"/>
<circle cx="200" cy="172" r="136" fill="${plate}" stroke="#093f68" stroke-width="3"/>
<circle cx="200" cy="172" r="104" fill="${food}" stroke="#093f68" stroke-width="3"/>
${laid.join('')}</svg>`;
  return { file, width: SIZE, height: SIZE, svg };
}

const [berry, leaf, lemon, salmon, cream, lentil] = ['#b03a6b', '#70cc40', '#ffbc0e', '#f58a62', '#fff3dc', '#e08a2e'];
const dishes = [
  dish(
    'recipes/recipes-cover.jpg',
    ['#5d9450', '#fff', '#dcf2d0'],
    [
      [leaf, 22, 9],
      ['#f56132', 17, 6],
      [lemon, 16, 1],
    ],
  ),
  dish(
    'recipes/vitalwerk/000berrymix-bowl.jpg',
    ['#75679f', '#fff', '#f3d3e2'],
    [
      [berry, 15, 12],
      ['#474b86', 13, 7],
      [leaf, 12, 1],
    ],
  ),
  dish(
    'recipes/vitalwerk/005noodles-with-salmon.jpg',
    ['#4783a3', '#fff', cream],
    [
      [salmon, 20, 7],
      [leaf, 11, 8],
      [lemon, 18, 1],
    ],
  ),
  dish(
    'recipes/vitalwerk/010gnocchi-pan.jpg',
    ['#b96a4b', '#33414d', '#f2c5ad'],
    [
      [cream, 17, 11],
      ['#e20026', 14, 6],
      [leaf, 13, 1],
    ],
  ),
  dish(
    'recipes/vitalwerk/015lentil-orange-soup.jpg',
    ['#b98a34', '#fff', lentil],
    [
      [lemon, 9, 8],
      [leaf, 9, 5],
      [cream, 20, 1],
    ],
  ),
];

/** A white disc with a sign: neutral, since the trackers' own signs belong to their makers */
const mark = (file: string, sign: string): Picture => ({
  file: `training/${file}`,
  width: 180,
  height: 180,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60"><circle cx="30" cy="30" r="26" fill="#fff"/>${sign}</svg>`,
});
/**
 * The y is that of the baseline, not of the middle. Capitals of this size are about 19 units high,
 * so they span roughly 20 to 39.5, around the disc's centre at 30.
 */
const letter = (sign: string, color: string) =>
  `<text x="30" y="39.5" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="27" fill="${color}">${sign}</text>`;
const HEART = 'M30 44C16 34 15 27 16 23c2-7 11-7 14 0c3-7 12-7 14 0c1 4 0 11-14 21z';
const marks = [
  mark('health-icon.png', `<path d="${HEART}" fill="#e20026"/>`),
  mark(
    'google-fit.png',
    `<path d="${HEART}" fill="#2252da"/><path d="M18 30h8l3-6 4 11 3-5h7" fill="none" stroke="#fff" stroke-width="2.4" stroke-linejoin="round"/>`,
  ),
  mark('add-fitbit.png', letter('F', '#2f6482')),
  mark('add-garmin-connect.png', letter('G', '#437239')),
  mark('add-polar.png', letter('P', '#8c6520')),
];

/** The name of who made what the tile offers */
const wordmark = (file: string, name: string): Picture => ({
  file,
  width: 210,
  height: 156,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 70 52"><text x="35" y="40" text-anchor="middle" textLength="62" lengthAdjust="spacingAndGlyphs" font-family="sans-serif" font-weight="700" font-size="13" fill="#fff">${name}</text></svg>`,
});
/**
 * textLength stretches or squeezes each name to 62 of the 70 units, so "Dravik" becomes as wide as
 * "Stillpoint".
 */
const wordmarks = [
  wordmark('training/logo_dravik.png', 'Dravik'),
  wordmark('recipes/greenpot/greenpot.png', 'Greenpot'),
  wordmark('recipes/vitalwerk/vitalwerk.png', 'Vitalwerk'),
  wordmark('mindfulness/meditation/publisher.png', 'Stillpoint'),
];

/** What the training tab shows */
export const trainingTiles = [...people, ...dishes, ...marks, ...wordmarks];
