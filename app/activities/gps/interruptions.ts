import { HOUR_MS } from '../../../common/HOUR_MS';
import type { Coordinates } from '../../platform/location.types';
import { metresBetween } from '../../platform/metresBetween';

const SLOWEST_KM_PER_HOUR = 2;
/** Metres; a phone that lies still may seem to move less far. */
const LEAST_WAY = 100;
const LONGEST_TRY_MS = (LEAST_WAY / (SLOWEST_KM_PER_HOUR * 1000)) * HOUR_MS;

type Place = { timestamp: number; coords: Pick<Coordinates, 'latitude' | 'longitude'> };

const kmPerHour = (metres: number, ms: number) => (metres / 1000 / ms) * HOUR_MS;

/** How long somebody on the way may have no new position, when the phone may have been off, or the page closed */
export const LONGEST_GAP_MS = 5 * 60_000;
/** The same while the phone was on. Then it was a rest, or there was no signal. */
export const LONGEST_REST_MS = HOUR_MS;

/** Whoever got on meanwhile went on running, though nothing was recorded. */
export const gotOn = (from: Place, to: Place) =>
  kmPerHour(metresBetween(from.coords, to.coords), to.timestamp - from.timestamp) >= SLOWEST_KM_PER_HOUR;

export const isWithinReach = (from: Place, to: Place, maxSpeed: number) =>
  to.timestamp > from.timestamp &&
  kmPerHour(metresBetween(from.coords, to.coords), to.timestamp - from.timestamp) <= maxSpeed;

/** Whether who seemed to rest is on the way again, and not by car. Undefined while it is too early to say. */
export function isOnTheWay(from: Place, to: Place, maxSpeed: number): boolean | undefined {
  const [metres, ms] = [metresBetween(from.coords, to.coords), to.timestamp - from.timestamp];
  if (metres >= LEAST_WAY) return gotOn(from, to) && isWithinReach(from, to, maxSpeed);
  return ms > LONGEST_TRY_MS ? false : undefined;
}
