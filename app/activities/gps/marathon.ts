import { PositionFilter } from './PositionFilter';
import { getStartState, TrackingLifecycle } from './RunningState';
import { trackLines } from './trackLines';

const PIECE = 500;
const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/**
 * Records one fix a second, with what the map needs after each. Answers with the milliseconds that the same number of
 * fixes took in the first and in the last tenth of the way.
 */
export function costOfFixes(count: number) {
  const record = getStartState('RUNNING', '', 0, false);
  const filter = new PositionFilter(6);
  const splits = () => [{ start: 0, end: null }];
  Object.assign(record.data.time, { timePerDistance_km: splits(), timePerDistance_mile: splits() });
  record.lifecycle = TrackingLifecycle.TRACKING;
  record.tracks = [[{ latitude: 48, longitude: 11 }]];
  const coords = { accuracy: 5, altitude: 500, altitudeAccuracy: 3, speed: 2.3, heading: 0 };

  const pieces: number[] = [];
  for (let second = 1; second <= count; ) {
    const started = performance.now();
    for (let i = 0; i < PIECE; i++, second++) {
      const place = { latitude: 48 + 0.02 * Math.sin(second / 2000), longitude: 11 + second * 3e-5 };
      filter.updatePositions([{ timestamp: second * 1000, odometer: 0, coords: { ...coords, ...place } }], record);
      trackLines(record.tracks, '#000');
    }
    pieces.push(performance.now() - started);
  }
  const tenth = Math.ceil(pieces.length / 10);
  // The very first piece also warms up the machine.
  return { first: median(pieces.slice(1, tenth + 2)), last: median(pieces.slice(-tenth - 1)) };
}
