/*
 * Checks the map region around a recorded way and the rows made of its splits. The locale is set
 * to German first, because the expected labels carry a decimal comma.
 */
import { setLocale } from '../../core/translation';
import type { WorkoutSplit } from '../../state/model/workouts';
import { regionAround, splitsOf } from './track';

beforeAll(() => setLocale('de-DE'));

const at = (latitude: number, longitude: number) => ({ latitude, longitude });

test('the map shows all segments of a way, and some streets around a short one', () => {
  const region = regionAround([[at(48, 11), at(48.1, 11.001)], [at(48.05, 11.002)]]);
  expect(region.latitude).toBeCloseTo(48.05);
  expect(region.longitude).toBeCloseTo(11.001);
  expect(region.latitudeDelta).toBeCloseTo(0.22);
  // The longitudes lie only 0.002 apart, so the lower bound in `regionAround` applies.
  expect(region.longitudeDelta).toBe(0.01);
});

const split = (km: number, time: number): WorkoutSplit => ({ km, time, gainedAltitude: 0, type: 0 });
// 1 km in 180 s is 20 km/h, and 0.437 km in 7200 s is 0.2185, shown as 0.2. A time of 0 gives no
// speed, and missing splits give no rows.
test.each([
  ['kilometer', [split(1, 180), split(0.437, 7200)], '1 03:00 20.0 | 2 (0,437 km) 02:00:00 0.2'],
  ['miles', [split(0.5, 0)], '1 (0,500 mi) 00:00 undefined'],
  ['kilometer', undefined, ''],
] as const)('splits in %s: %j', (distanceFormat, splits, shown) => {
  const rows = splitsOf({ [distanceFormat === 'miles' ? 'miles' : 'km']: splits }, distanceFormat);
  expect(rows.map(({ label, time, speed }) => `${label} ${time} ${speed?.toFixed(1)}`).join(' | ')).toBe(shown);
});
