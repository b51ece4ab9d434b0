import type { MapRegion, Place } from './TrackMap.types';

const LEAST_SPAN = 0.002;
const MARGIN = 1.2;

/** The region that holds all places, with some room around them. */
export function regionAround(places: Place[]): MapRegion | undefined {
  if (!places.length) return undefined;
  const ends = (values: number[]) => [values.reduce((a, b) => Math.min(a, b)), values.reduce((a, b) => Math.max(a, b))];
  const [south, north] = ends(places.map((place) => place.latitude));
  const [west, east] = ends(places.map((place) => place.longitude));
  return {
    latitude: (south + north) / 2,
    longitude: (west + east) / 2,
    latitudeDelta: (north - south) * MARGIN + LEAST_SPAN,
    longitudeDelta: (east - west) * MARGIN + LEAST_SPAN,
  };
}
