import type { DistanceFormat } from '../../../common/records';
import { SharedConstants } from '../../core/SharedConstants';
import { formatNumber, translate } from '../../core/translation';
import type { Fix } from '../../platform/location.types';
import type { TrackingData } from '../../state/model/workouts';

const { CONVERSION, METER_PER_MILE, formatTime } = SharedConstants;

/** Kilometres or miles */
export const unitsOf = (distanceFormat: DistanceFormat) =>
  distanceFormat === 'miles'
    ? { metres: METER_PER_MILE, distance: translate('MILES_SHORT'), speed: 'mph', fastest: 15 }
    : { metres: 1000, distance: translate('KILOMETER_SHORT'), speed: 'km/h', fastest: 20 };

/** As fast as the phone says right now, or else on average */
export function speedOf({ distance, time }: TrackingData, distanceFormat: DistanceFormat, lastLocation?: Fix | null) {
  const isInMiles = distanceFormat === 'miles';
  const live = lastLocation?.coords.speed;
  if (live)
    return Math.max(
      live * (isInMiles ? CONVERSION.METER_PER_SEC_TO_MILES_PER_H : CONVERSION.METER_PER_SEC_TO_KM_PER_H),
      0,
    );
  return time.total > 0 ? distance.total / unitsOf(distanceFormat).metres / (time.total / 3600) : 0;
}

export type SplitRow = {
  /** Such as "3 (500 m)" for one that isn't whole */
  label: string;
  time: string;
  /** Unknown without a time */
  speed: number | undefined;
};

export function splitRows(data: TrackingData, distanceFormat: DistanceFormat): SplitRow[] {
  const { metres } = unitsOf(distanceFormat);
  const splits = distanceFormat === 'miles' ? data.time.timePerDistance_mile : data.time.timePerDistance_km;
  return splits.flatMap(({ start, end }, i) => {
    const seconds = (end ?? data.time.total) - start;
    const isLast = i === splits.length - 1;
    if (isLast && seconds <= 0) return [];
    const rest = data.distance.total % metres;
    const length = isLast ? rest / metres : 1;
    return [
      {
        label: isLast ? `${i + 1} (${formatNumber(rest)} m)` : String(i + 1),
        time: formatTime(0, seconds),
        speed: length / (seconds / 3600),
      },
    ];
  });
}
