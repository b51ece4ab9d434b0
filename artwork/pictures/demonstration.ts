/*
 * Turns a table of faces into square portraits: each entry holds what differs between people, and
 * `portrait` sets it into one shared SVG with the same neck, head, eyes and mouth. SVG paints in
 * the order of the text, so that order decides what covers what, from the wall at the back to the
 * mouth in front. The finished list goes to `make.ts`, which renders the entries as JPEGs because
 * their file names end in .jpg.
 */
import type { Picture } from './make';

/**
 * Given with each portrait, since `draw` in `make.ts` would otherwise write it among the app's own
 * images.
 */
const FOLDER = 'local/demonstration/pictures';

type Face = {
  name: string;
  wall: string;
  shirt: string;
  skin: string;
  hair: string;
  /** Behind the head, and over the forehead; on 100 by 100, the face around (50, 46) */
  back?: string;
  /**
   * Required, unlike `back` and `extras`: `portrait` writes it into a path without asking whether
   * it is there.
   */
  front: string;
  extras?: string;
};

/**
 * The lenses share their centres with the eyes, (42, 46) and (58, 46). The bridge starts at 42 +
 * 5.6 = 47.6 and is 4.8 long, so it ends at 52.4, the near edge of the other lens.
 */
const glasses = `<g fill="none" stroke="#2b2f3a" stroke-width="1.4"><circle cx="42" cy="46" r="5.6"/>
  <circle cx="58" cy="46" r="5.6"/><path d="M47.6 45h4.8"/></g>`;
const shortHair = 'M31 44c-3-19 8-26 19-26s22 7 19 26c-2-8-6-13-10-14-6 3-14 3-19 1-5 2-8 7-9 13z';

const faces: Face[] = [
  {
    name: 'anna',
    wall: '#cfe3f7',
    shirt: '#2252da',
    skin: '#f2c9a8',
    hair: '#8a4b25',
    back: 'M63 20c14-6 22 6 17 18-3 8-9 9-12 6 4-5 3-14-5-24z',
    front: 'M31 45c-3-20 8-27 19-27s22 7 19 27c-2-9-7-13-13-15-8 5-16 5-20 4-3 3-4 6-5 11z',
  },
  {
    name: 'ben',
    wall: '#d9f0df',
    shirt: '#0e7741',
    skin: '#7a4a2e',
    hair: '#1d1512',
    front: 'M32 40c-2-15 8-21 18-21s20 6 18 21c-3-7-8-9-18-9s-15 2-18 9z',
    extras: '<path d="M36 55c1 12 7 17 14 17s13-5 14-17c-3 5-8 6-14 6s-11-1-14-6z" fill="#1d1512"/>',
  },
  {
    name: 'clara',
    wall: '#f7e6c8',
    shirt: '#167d86',
    skin: '#f6d5bd',
    hair: '#e0b04c',
    back: 'M28 42c0-18 10-26 22-26s22 8 22 26v22c-3 6-8 8-12 8H40c-4 0-9-2-12-8z',
    front: 'M31 46c-2-20 8-28 20-28s21 9 18 28c-2-10-9-14-17-20-4 8-15 11-21 20z',
    extras: glasses,
  },
  { name: 'david', wall: '#f6d7d3', shirt: '#b40404', skin: '#e5b48e', hair: '#3b2a20', front: shortHair },
  {
    name: 'emi',
    wall: '#eadcf6',
    shirt: '#8904b1',
    skin: '#f0cba4',
    hair: '#20181c',
    back: 'M28 44c0-20 10-28 22-28s22 8 22 28v14H28z',
    front: 'M31 44c-1-19 8-26 19-26s20 7 19 26c-2-5-3-8-4-10H35c-2 3-3 6-4 10z',
  },
  {
    name: 'farid',
    wall: '#efe7c6',
    shirt: '#82680a',
    skin: '#c98f63',
    hair: '#2a1d18',
    front: 'M31 44c-4-19 6-27 19-27 12 0 23 6 19 27-2-6-4-9-7-11-4-6-9-5-14-4-7 1-14 4-17 15z',
    extras: `${glasses}<path d="M43 57c3-2 11-2 14 0" stroke="#2a1d18" stroke-width="2.6" fill="none" stroke-linecap="round"/>`,
  },
  {
    name: 'greta',
    wall: '#d3ece9',
    shirt: '#e20026',
    skin: '#f5d3c0',
    hair: '#c9ccd3',
    front: 'M31 46c-4-21 7-29 20-29 11 0 21 8 18 28-2-8-4-12-9-15-8 0-15-1-21-4-5 5-7 12-8 20z',
  },
];

/**
 * `extras` come after the eyes but before the mouth, so a beard such as ben's leaves the mouth
 * visible. They default to an empty text, as a missing value would be written out as "undefined".
 */
const portrait = ({ name, wall, shirt, skin, hair, back, front, extras = '' }: Face): Picture => ({
  folder: FOLDER,
  file: `${name}.jpg`,
  width: 400,
  height: 400,
  svg: `<svg viewBox="0 0 100 100">
    <rect width="100" height="100" fill="${wall}"/>
    ${back ? `<path d="${back}" fill="${hair}"/>` : ''}
    <path d="M12 100c2-20 16-27 38-27s36 7 38 27z" fill="${shirt}"/>
    <path d="M42 60h16v15c-4 6-12 6-16 0z" fill="${skin}"/><path d="M42 66c5 5 11 5 16 0v4c-5 4-11 4-16 0z" opacity=".14"/>
    <ellipse cx="50" cy="46" rx="18.5" ry="22" fill="${skin}"/>
    <circle cx="31.5" cy="47" r="3.4" fill="${skin}"/><circle cx="68.500" cy="47" r="3.4" fill="${skin}"/>
    <path d="${front}" fill="${hair}"/>
    <g fill="#2b2320"><circle cx="42" cy="46" r="1.8"/><circle cx="58" cy="46" r="1.8"/></g>
    <path d="M50 47l-1.500 6h3" fill="none" stroke="#000" stroke-opacity=".22" stroke-width="1.200" stroke-linecap="round"/>
    ${extras}
    <path d="M43.500 58.500c3 4 10 4 13 0" fill="none" stroke="#a5403a" stroke-width="1.900" stroke-linecap="round"/>
  </svg>`,
});

/** People of the demonstration; `artwork/scenes` draws what they photographed, and their challenges. */
export const demonstration: Picture[] = faces.map(portrait);
