import type { Coordinates, Fix } from '../../platform/location.types';
import { DistanceReports } from './DistanceReports';
import { PositionFilter } from './PositionFilter';
import { getStartState, TrackingLifecycle } from './RunningState';

const T0 = 1_700_000_000_000;
const DEGREES_PER_METRE = 180 / (Math.PI * 6_371_000);

type Place = Partial<Coordinates> & { metres: number; seconds: number };

/** So far to the north of the start */
const fix = ({ metres, seconds, ...coords }: Place): Fix => ({
  timestamp: T0 + seconds * 1000,
  odometer: 0,
  coords: {
    latitude: 48 + metres * DEGREES_PER_METRE,
    longitude: 11,
    altitude: 500,
    accuracy: 5,
    altitudeAccuracy: 3,
    speed: 3,
    heading: 0,
    ...coords,
  },
});

/** A run whose first position is known, and what has been measured since */
function startedRun() {
  const record = getStartState('RUNNING', 'anna', T0 - 60_000, true);
  const filter = new PositionFilter(6);
  const add = (...places: Place[]) => filter.updatePositions(places.map(fix), record);
  add({ metres: 0, seconds: 0 });
  record.lifecycle = TrackingLifecycle.TRACKING;
  for (const splits of [record.data.time.timePerDistance_km, record.data.time.timePerDistance_mile])
    splits.push({ start: 0, end: null });
  filter.timeStart = T0;
  return { record, filter, add, metres: () => Math.round(record.data.distance.total) };
}

test.each<[string, Place[], number, number]>([
  ['a good fix', [{ metres: 30, seconds: 10 }], 30, 0],
  ['just exact enough', [{ metres: 30, seconds: 10, accuracy: 49 }], 30, 0],
  ['too inexact', [{ metres: 30, seconds: 10, accuracy: 50 }], 0, 1],
  ['as fast as people run', [{ metres: 111, seconds: 10 }], 111, 0],
  ['faster than that', [{ metres: 112, seconds: 10 }], 0, 1],
  [
    'a good one after a bad one',
    [
      { metres: 10, seconds: 5 },
      { metres: 500, seconds: 10 },
      { metres: 60, seconds: 20 },
    ],
    60,
    0,
  ],
  [
    'the same one twice',
    [
      { metres: 30, seconds: 10 },
      { metres: 30, seconds: 12 },
    ],
    30,
    0,
  ],
  [
    'the wrong way round',
    [
      { metres: 60, seconds: 20 },
      { metres: 30, seconds: 10 },
    ],
    60,
    0,
  ],
  [
    'as it was before',
    [
      { metres: 60, seconds: 20 },
      { metres: 70, seconds: 20 },
    ],
    60,
    0,
  ],
])('%s', (_what, places, metres, dropped) => {
  const run = startedRun();
  run.add(...places);
  expect([run.metres(), run.filter.positionsDumped]).toEqual([metres, dropped]);
});

test('a run that starts while the phone only guesses where it is begins with the first good position', () => {
  const run = startedRun();
  run.record.lifecycle = TrackingLifecycle.READY;
  run.add({ metres: -400, seconds: 1, accuracy: 1500 });
  run.record.lifecycle = TrackingLifecycle.TRACKING;
  run.add({ metres: -200, seconds: 30, accuracy: 500 }, { metres: 20, seconds: 60 }, { metres: 50, seconds: 70 });
  expect(run.metres()).toBe(30);
});

test('a run that starts in a wood, where the signal is weak for minutes, is as long as it was', () => {
  const run = startedRun();
  run.record.lifecycle = TrackingLifecycle.READY;
  run.add({ metres: 0, seconds: 1, accuracy: 60 });
  run.record.lifecycle = TrackingLifecycle.TRACKING;
  run.add({ metres: 300, seconds: 100, accuracy: 60 }, { metres: 600, seconds: 200 }, { metres: 630, seconds: 210 });
  expect(run.metres()).toBe(630);
});

/** Metres of altitude, one after the other, and what they are known with */
test.each<[string, [number | null, (number | null)?][], number]>([
  ['a rise', [[504]], 4],
  ['more than a step can climb', [[512]], 8],
  ['an inexact altitude', [[512, 5]], 0],
  ['an unknown exactness', [[512, -1]], 0],
  [
    'a phone that knows no altitudes',
    [
      [null, null],
      [null, null],
    ],
    0,
  ],
  ['down and up again', [[495], [485], [495], [500]], 0],
  ['above the highest point so far', [[495], [500], [503]], 3],
])('climb: %s', (_what, altitudes, climb) => {
  const run = startedRun();
  run.add(
    ...altitudes.map(([altitude, altitudeAccuracy = 3], i) => {
      const done = i + 1;
      return { metres: 30 * done, seconds: 10 * done, altitude, altitudeAccuracy };
    }),
  );
  expect(run.record.data.gainedAltitude).toBe(climb);
});

test('a dropped fix lifts the altitude from which climb counts', () => {
  const run = startedRun();
  run.add({ metres: 30, seconds: 10, altitude: 510, accuracy: 80 }, { metres: 40, seconds: 20, altitude: 512 });
  expect(run.record.data.gainedAltitude).toBe(2);
});

test('the signal is weak from the fix after the fifth dropped one to the one after a good one', () => {
  const run = startedRun();
  const warnings = [1, 2, 3, 4, 5, 6, 7, 8].map((i) => {
    run.add({ metres: 10 * i, seconds: 10 * i, accuracy: i <= 5 ? 80 : 5 });
    return run.record.noGPSWarning;
  });
  expect(warnings).toEqual([false, false, false, false, false, true, false, false]);
});

test('points, speed and region follow each accepted fix', () => {
  const { record, add } = startedRun();
  add({ metres: 1200, seconds: 400, altitude: 504 });
  expect(record.points).toBeCloseTo(1200 / 6 + 4 * 1.5);
  expect(record.lastSpeed).toBeCloseTo(10.8);
  expect(record.region.latitudeDelta).toBeCloseTo(2.2 * 1200 * DEGREES_PER_METRE);
  expect(record.region.longitudeDelta).toBe(0.01);
});

test('a split closes with the first fix past its end, and after a gap they catch up one by one', () => {
  const { record, add } = startedRun();
  add({ metres: 990, seconds: 300 }, { metres: 1900, seconds: 570 }, { metres: 3100, seconds: 900 });
  const ends = () => record.data.time.timePerDistance_km.map(({ end }) => end);
  expect(ends()).toEqual([570, 900, null]);
  add({ metres: 3150, seconds: 920 });
  expect(ends()).toEqual([570, 900, null]);
  add({ metres: 3200, seconds: 931 });
  expect(ends()).toEqual([570, 900, 931, null]);
  expect(record.data.time.timePerDistance_mile).toEqual([
    { start: 0, end: 570 },
    { start: 570, end: null },
  ]);
});

test('what happens in a pause counts neither as distance nor as climb', () => {
  const { record, add, metres } = startedRun();
  add({ metres: 100, seconds: 30 });
  record.lifecycle = TrackingLifecycle.PAUSED;
  record.tracks.push([{ ...record.tracks[0][1] }]);
  add({ metres: 300, seconds: 60, altitude: 520 }, { metres: 700, seconds: 200, altitude: 540 });
  record.lifecycle = TrackingLifecycle.TRACKING;
  add({ metres: 730, seconds: 210, altitude: 542 });
  expect([metres(), record.data.gainedAltitude]).toEqual([130, 2]);
  expect(record.tracks.map((segment) => segment.length)).toEqual([2, 2]);
  expect(record.tracks[1][0].timestamp).toBeUndefined();
});

test('a whole kilometre is reported once, and not twice within half a minute', () => {
  const reports = new DistanceReports();
  const at = (seconds: number, metres: number) => reports.speedAtKilometre(metres, seconds);
  expect([at(0, 0), at(280, 950), at(300, 1000), at(310, 1050)]).toEqual([undefined, undefined, 12, undefined]);
  expect([at(320, 2005), at(500, 2900), at(900, 3000)]).toEqual([undefined, undefined, 12]);
});
