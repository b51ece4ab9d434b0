import type { DistanceFormat } from '../../../common/records';
import type { SplitRow } from '../../activities/gps/measures';
import { formatDurationAsHrsToSecs } from '../../core/formatDuration';
import { formatNumber } from '../../core/translation';
import type { MapRegion } from '../../platform/TrackMap.types';
import type { EnduranceDetails, RunTracks, WorkoutSplit } from '../../state/model/workouts';

const LEAST_SPAN = 0.01;
const ROOM = 2.2;

/** The part of the map that shows the whole way, and some streets around a short one */
export function getRegionForTrack(tracks: RunTracks): MapRegion {
  const [first] = tracks[0] ?? [];
  if (!first) throw new Error('The track has no beginning');
  let [south, north, west, east] = [first.latitude, first.latitude, first.longitude, first.longitude];
  for (const { latitude, longitude } of tracks.flat()) {
    south = Math.min(south, latitude);
    north = Math.max(north, latitude);
    west = Math.min(west, longitude);
    east = Math.max(east, longitude);
  }
  return {
    latitude: (south + north) / 2,
    longitude: (west + east) / 2,
    latitudeDelta: Math.max(ROOM * (north - south), LEAST_SPAN),
    longitudeDelta: Math.max(ROOM * (east - west), LEAST_SPAN),
  };
}

/** How long each kilometre or mile took; the last one is seldom whole. */
export function splitsOf(details: Partial<EnduranceDetails>, distanceFormat: DistanceFormat): SplitRow[] {
  const splits: WorkoutSplit[] = (distanceFormat === 'miles' ? details.miles : details.km) ?? [];
  const unit = distanceFormat === 'miles' ? 'mi' : 'km';
  return splits.map(({ km, time }, i) => ({
    label: km >= 1 ? String(i + 1) : `${i + 1} (${formatNumber(km, 3)} ${unit})`,
    time: formatDurationAsHrsToSecs(time * 1000),
    speed: time > 0 ? km / (time / 3600) : undefined,
  }));
}
