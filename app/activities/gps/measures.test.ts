import type { Fix } from '../../platform/location.types';
import { speedOf, splitRows } from './measures';
import { getStartState } from './RunningState';

function recorded(metres: number, splitSeconds: number[]) {
  const { data } = getStartState('RUNNING', '', 0, true);
  const times = splitSeconds.map((seconds, i) => {
    const start = splitSeconds.slice(0, i).reduce((sum, one) => sum + one, 0);
    return { start, end: start + seconds };
  });
  Object.assign(data.time, { total: times.at(-1)?.end, timePerDistance_km: times, timePerDistance_mile: times });
  data.distance.total = metres;
  return data;
}
const rows = (...run: Parameters<typeof splitRows>) =>
  splitRows(...run).map(({ label, time, speed }) => `${label} ${time} ${speed?.toFixed(1)}`);

test.each<[string, Parameters<typeof splitRows>, string[]]>([
  [
    'kilometres',
    [recorded(2500, [300, 330, 150]), 'kilometer'],
    ['1 05:00 12.0', '2 05:30 10.9', '3 (500 m) 02:30 12.0'],
  ],
  ['nothing after a whole one', [recorded(1000, [300, 0]), 'kilometer'], ['1 05:00 12.0']],
  ['miles, with a rest in metres', [recorded(2009.3, [480, 120]), 'miles'], ['1 08:00 7.5', '2 (400 m) 02:00 7.5']],
])('splits: %s', (_what, run, expected) => {
  expect(rows(...run)).toEqual(expected);
});

const at = (speed: number | null) => ({ coords: { speed } }) as Fix;
test.each([
  ['as the phone says', at(3), 10.8],
  ['unknown to the phone', at(-1), 0],
  ['on average when it says nothing', at(null), 12],
  ['on average in the end', undefined, 12],
])('speed: %s', (_what, lastLocation, kmPerHour) => {
  expect(speedOf(recorded(1000, [300]), 'kilometer', lastLocation)).toBeCloseTo(kmPerHour);
});
