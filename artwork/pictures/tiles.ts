/*
 * Gathers three groups of pictures into one list for `make.ts`. Scenes with people come ready
 * drawn from `figures/tiles` and only get a size; signs are set on a white disc; names are set as
 * text, some below a small emblem. The discs and names are built from shared pieces of SVG text,
 * so a change to the heart or to the outline reaches every picture that uses it.
 */
import { NAVY } from '../figures/ink';
import { colors } from '../figures/people';
import { tilePicture, tiles, WIDE } from '../figures/tiles';
import type { Picture } from './make';

/**
 * The keys serve as paths as they are, with folder and ending, whereas `mark` puts `training/`
 * before its names.
 */
const people: Picture[] = Object.entries(tiles).map(([file, tile]) => ({
  file,
  width: 1.3 * WIDE,
  height: 520,
  svg: tilePicture(tile),
}));

/** A white disc with a sign: neutral, since the trackers' own signs belong to their makers */
const mark = (file: string, sign: string): Picture => ({
  file: `training/${file}`,
  width: 180,
  height: 180,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60"><circle cx="30" cy="30" r="26" fill="#fff"/>${sign}</svg>`,
});
/**
 * Symmetrical around x = 30, the middle of the disc. The belt shows it at half size, and its shift
 * of 15 keeps that middle: 30 * 0.5 + 15 = 30.
 */
const HEART = 'M30 44C16 34 15 27 16 23c2-7 11-7 14 0c3-7 12-7 14 0c1 4 0 11-14 21z';
const { blue, green, orange, yellow, white } = colors;
const outlined = `stroke="${NAVY}" stroke-width="2.6" stroke-linejoin="round"`;
/** A slim band that counts steps, a watch that shows the way, and a belt that feels the heart */
const devices = {
  band: `<g transform="rotate(24 30 30)"><rect x="22" y="7.5" width="16" height="45" rx="8" fill="${orange}" ${outlined}/><rect x="22" y="18" width="16" height="24" rx="4" fill="${NAVY}"/><path d="M27 36v-4M30 36v-8M33 36v-12" stroke="${white}" stroke-width="2"/></g>`,
  watch: `<path d="M22 20l2-12h12l2 12v20l-2 12H24l-2-12z" fill="${green}" ${outlined}/><circle cx="30" cy="30" r="14" fill="${white}" ${outlined}/><path d="M30 20.5L36.5 38L30 34.5L23.5 38z" fill="${blue}"/>`,
  belt: `<path d="M7.5 24Q30 34 52.5 24V35Q30 46 7.5 35z" fill="${yellow}" ${outlined}/><rect x="17" y="21" width="26" height="22" rx="9" fill="${white}" ${outlined}/><path transform="translate(15 15.8) scale(.5)" d="${HEART}" fill="#e20026"/>`,
};
/**
 * Shrinks around the middle of the disc: 30 * 0.84 + 4.8 = 30. The belt, which reaches 22.5 to
 * each side, then takes 18.9 and keeps clear of the edge at 26.
 */
const device = (name: keyof typeof devices) => `<g transform="translate(4.8 4.8) scale(.84)">${devices[name]}</g>`;
const marks = [
  mark('health-icon.png', `<path d="${HEART}" fill="#e20026"/>`),
  mark(
    'google-fit.png',
    `<path d="${HEART}" fill="#2252da"/><path d="M18 30h8l3-6 4 11 3-5h7" fill="none" stroke="#fff" stroke-width="2.4" stroke-linejoin="round"/>`,
  ),
  mark('add-fitbit.png', device('band')),
  mark('add-garmin-connect.png', device('watch')),
  mark('add-polar.png', device('belt')),
];

/**
 * Three times the 70 by 52 of the drawings; with the same ratio no side stays empty.
 */
const SIGN = { width: 210, height: 156 };
/**
 * `textLength` presses or stretches the name to exactly `width`, whichever sans-serif font the
 * browser finds. Centred on 35 with 62, a name reaches from 4 to 66 whether it is short or long.
 * The name goes into the markup as it stands, so a character such as & would have to be escaped by
 * the caller.
 */
const named = (name: string, fill: string, x: number, y: number, width: number) =>
  `<text x="${x}" y="${y}" text-anchor="middle" textLength="${width}" lengthAdjust="spacingAndGlyphs" font-family="sans-serif" font-weight="700" font-size="12" fill="${fill}">${name}</text>`;

/** The name of who made what the tile offers */
const wordmark = (file: string, name: string, color = '#fff', sign = ''): Picture => ({
  file,
  ...SIGN,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 70 52">${sign}${named(name, color, 35, 46, 62)}</svg>`,
});
/** A pot out of which something grows */
const pot = (color: string) =>
  `<g fill="${color}"><path d="M22 19h26v8a7 7 0 0 1-7 7H29a7 7 0 0 1-7-7z"/><path d="M17.5 20.5h4v4h-4zM48.5 20.5h4v4h-4z"/><path d="M34 17C33 9 27 6 20 6C21 13 26 17 34 17zM36 17C36 8 42 3 50 3C50 12 45 17 36 17z"/></g>`;
/** It can be read on pictures, on white and on black. */
const vitalwerk: Picture = {
  file: 'recipes/vitalwerk/vitalwerk.png',
  ...SIGN,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 70 52"><rect x="1" y="15" width="68" height="22" rx="11" fill="#d1491f"/>${named('Vitalwerk', '#fff', 35, 30.3, 52)}</svg>`,
};
/**
 * Green Pot comes twice, once in white and once with dark letters and a green pot; the other names
 * have one version.
 */
const wordmarks = [
  wordmark('training/logo_dravik.png', 'Dravik'),
  wordmark('recipes/greenpot/greenpot.png', 'Green Pot', '#fff', pot('#fff')),
  wordmark('recipes/greenpot/greenpot_black.png', 'Green Pot', '#222', pot('#3f7d35')),
  vitalwerk,
  wordmark('mindfulness/meditation/publisher.png', 'Stillpoint'),
];

/** What the training tab shows */
export const trainingTiles = [...people, ...marks, ...wordmarks];
