import { chartPoints } from './altitudeProfile';

test('after a pause, the heights of a run go on where they stopped', () => {
  const start = { latitude: 48, longitude: 11, altitudeOptimized: 290 };
  const part = (...heights: number[]) => [
    start,
    ...heights.map((altitudeOptimized, i) => ({ ...start, timestamp: 1000 + i, altitudeOptimized })),
  ];
  const points = chartPoints([part(300, 310, 305), part(305, 280)]);
  expect(points.map(({ timestamp, altitude }) => [timestamp, altitude])).toEqual([
    [1, 300],
    [2, 310],
    [3, 305],
    [4, 305],
    [5, 280],
  ]);
});
