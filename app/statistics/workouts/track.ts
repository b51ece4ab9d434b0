import type { DistanceFormat } from '../../../common/records';
import type { SplitRow } from '../../activities/gps/measures';
import { getRegionForTrack } from '../../activities/gps/PositionFilter';
import { LEAST_SPAN } from '../../activities/gps/RunningState';
import { formatDurationAsHrsToSecs } from '../../core/formatDuration';
import { formatNumber } from '../../core/translation';
import type { MapRegion } from '../../platform/TrackMap.types';
import type { EnduranceDetails, RunTracks, WorkoutSplit } from '../../state/model/workouts';

/** The part of the map that shows the whole way, and some streets around a short one */
export function regionAround(tracks: RunTracks): MapRegion {
  if (!tracks[0]?.length) throw new Error('The track has no beginning');
  const region = getRegionForTrack(tracks);
  return {
    ...region,
    latitudeDelta: Math.max(region.latitudeDelta, LEAST_SPAN),
    longitudeDelta: Math.max(region.longitudeDelta, LEAST_SPAN),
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
