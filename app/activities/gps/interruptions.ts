import type { Fix } from '../../platform/location.types';
import { metresBetween } from '../../platform/metresBetween';

/** Who records has a new position more often, unless they stand still. */
export const LONGEST_GAP_MS = 5 * 60_000;
const SLOWEST_KM_PER_HOUR = 2;

/** Whoever got on went on running, though nothing was recorded. */
function isInterruption(from: Fix, to: Fix) {
  const ms = to.timestamp - from.timestamp;
  return ms > LONGEST_GAP_MS && (metresBetween(from.coords, to.coords) / ms) * 3600 < SLOWEST_KM_PER_HOUR;
}

/** Cuts what was recorded since `last` where the phone was off for a while, or the page closed. */
export function cutAtInterruptions(last: Fix | null, fixes: Fix[]) {
  const pieces: Fix[][] = [[]];
  let before = last;
  for (const fix of fixes) {
    if (before && isInterruption(before, fix)) pieces.push([]);
    pieces[pieces.length - 1].push(fix);
    before = fix;
  }
  return pieces;
}
