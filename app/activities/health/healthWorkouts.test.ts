import { createHash } from 'node:crypto';
import { WorkoutTypes } from '../../../common/workoutTypes';
import {
  mapToOtherWorkout,
  mapToRunningWorkout,
  mapToStepsWorkout,
  mapToStepsWorkoutAndroid,
  mapToWorkoutAndroid,
} from './healthWorkouts';

const MINUTE = 60_000;
const now = Date.parse('2024-05-20T12:00:00Z');
beforeAll(() => void jest.useFakeTimers({ now }));
afterAll(() => void jest.useRealTimers());

const apple = (activityName: string, distance?: number, minutesAgo = 120) => {
  const start = now - minutesAgo * MINUTE;
  const [from, until] = [start, start + 30 * MINUTE].map((time) => new Date(time).toISOString());
  return { activityName, start: from, end: until, distance };
};
const google = (activityName: string, distance?: number, minutesAgo = 90) => {
  const end = now - minutesAgo * MINUTE;
  return { activityName, start: end - 30 * MINUTE, end, distance };
};

test.each([
  [
    'a run of Apple Health',
    () => mapToRunningWorkout(apple('Running', 6.2137)),
    `{"name":"INDIVIDUAL_RUNNING","type":0,"distance":{"format":"meter","total":9.999707410000001},"time":1800000,"createdAt":${now - 90 * MINUTE},"proofPhotoPath":"","workoutSource":"APPLE_HEALTH"}`,
  ],
  [
    'a ride of Android',
    () => mapToWorkoutAndroid(google('biking.mountain', 5400)),
    `{"time":1800000,"createdAt":${now - 90 * MINUTE},"proofPhotoPath":"","workoutSource":"GOOGLE_FIT","name":"BIKING_MOUNTAIN_BIKE","type":52,"distance":{"format":"meter","total":5.4}}`,
  ],
  [
    'steps of Apple Health',
    () => mapToStepsWorkout({ endDate: new Date(now), value: 8500 }),
    `{"name":"STEPS","type":91,"count":8500,"time":0,"createdAt":${now},"proofPhotoPath":"","workoutSource":"APPLE_HEALTH"}`,
  ],
  [
    'steps of Android',
    () => mapToStepsWorkoutAndroid({ endDate: new Date(now), value: 8500 }),
    `{"name":"STEPS","type":91,"count":8500,"time":0,"createdAt":${now},"proofPhotoPath":"","workoutSource":"GOOGLE_FIT"}`,
  ],
])('%s: recognised by the same text as ever', (_what, read, text) => {
  const hash = createHash('sha1').update(text).digest('base64');
  expect(read()).toEqual({ ...JSON.parse(text), hash });
});

const TWO_WEEKS = 14 * 24 * 60;
test.each([
  ['a walk', apple('Walking', 1), 'WALKING', 1.6093],
  ['tennis, however long ago', apple('Tennis', 1, TWO_WEEKS + 1), 'TENNIS', undefined],
  ['something unknown', apple('Other', 1), 'TECHNIQUE_INTERMEDIATE', undefined],
] as const)('Apple Health: %s', (_what, sample, type, km) => {
  expect(mapToOtherWorkout(sample)).toMatchObject({ type: WorkoutTypes[type] });
  expect(mapToOtherWorkout(sample)?.distance?.total).toBe(km);
});
test('Apple Health: runs of the last two weeks', () => {
  expect(mapToRunningWorkout(apple('Running', 3.1, TWO_WEEKS - 1))?.distance?.total).toBe(4.98883);
  expect(mapToRunningWorkout(apple('Running', 3.1, TWO_WEEKS + 1))).toBeNull();
});

test.each([
  ['walking', 2500, 'HIKING', 2.5],
  ['walking.fitness', undefined, 'HIKING', undefined],
  ['rowing.machine', 2000, 'ROWING', 2],
  ['ice_skating', 2000, 'INLINE_SKATING', 2],
  ['running.treadmill', 2000, 'TECHNIQUE_INTERMEDIATE', undefined],
  ['biking.utility', 2000, 'BIKING', 2],
  ['biking.stationary', 2000, 'ERGOMETER', 2],
  ['biking.spinning', 2000, 'SPINNING', undefined],
  ['crossfit', undefined, 'TECHNIQUE_HARD', undefined],
] as const)('Android: %s over %s m', (activityName, metres, type, km) => {
  const candidate = mapToWorkoutAndroid(google(activityName, metres));
  expect([candidate?.type, candidate?.distance?.total]).toEqual([WorkoutTypes[type], km]);
});
test('Android: neither drives and steps on the way, nor what may still go on; a report tells nothing of the sample', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  expect(mapToWorkoutAndroid(google('unknown', 500))).toBeNull();
  expect(mapToWorkoutAndroid(google('walking'))).toBeNull();
  expect(mapToWorkoutAndroid(google('yoga', undefined, 9))).toBeNull();
  expect(mapToWorkoutAndroid(google('yoga', undefined, 11))).not.toBeNull();
  expect(mapToWorkoutAndroid({ activityName: 'secret', start: 0, end: 0 })).toBeNull();
  expect(warn.mock.calls.join()).toContain('malformed workout data ');
  expect(warn.mock.calls.join()).not.toContain('secret');
});
