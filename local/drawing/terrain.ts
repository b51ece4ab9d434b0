/** A country that does not exist: the same hills wherever somebody asks for heights or looks at the map. */

const METRES_PER_DEGREE = 111_320;

/** Between 0 and 1, smooth, and always the same at one place */
export function noise(x: number, y: number, seed: number) {
  const left = Math.floor(x);
  const top = Math.floor(y);
  const right = smooth(x - left);
  const down = smooth(y - top);
  const upper = corner(left, top, seed) * (1 - right) + corner(left + 1, top, seed) * right;
  const lower = corner(left, top + 1, seed) * (1 - right) + corner(left + 1, top + 1, seed) * right;
  return upper * (1 - down) + lower * down;
}

// No function inside of another here: tiles call them millions of times.
const smooth = (value: number) => value * value * (3 - 2 * value);

function corner(x: number, y: number, seed: number) {
  let mixed = Math.imul(x | 0, 0x27d4eb2d) ^ Math.imul(y | 0, 0x165667b1) ^ Math.imul(seed, 0x9e3779b1);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32;
}

/** Metres above the sea; more than 0 everywhere. */
export function elevationAt(latitude: number, longitude: number) {
  const north = latitude * METRES_PER_DEGREE;
  const east = longitude * METRES_PER_DEGREE * 0.65;
  const mountains = noise(east / 9000, north / 9000, 1);
  return 40 + 260 * mountains ** 2 + 90 * noise(east / 2600, north / 2600, 2) + 14 * noise(east / 700, north / 700, 3);
}
