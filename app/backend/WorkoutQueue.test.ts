import type { UnsyncedWorkoutEntry } from '../../common/records';
import { memoryStorage } from '../../local/testing';
import type { Device } from './device';
import { WorkoutQueue } from './WorkoutQueue';

let queue: WorkoutQueue;
beforeEach(() => {
  queue = new WorkoutQueue({ storage: memoryStorage() } as Partial<Device> as Device);
});

const run = { syncType: 'ADD', key: 'run', userId: 'ann', workout: { points: 1 } } as UnsyncedWorkoutEntry;
const files = { syncType: 'ADD', workoutId: 'run', userId: 'ann', details: {} } as const;

test('a picture added during the upload is uploaded too', async () => {
  const withPicture = { ...files, details: { proofPhotoPath: 'documents/run.jpg' } };
  await queue.addUnsyncedWorkout('ann', run, files);
  await queue.addUnsyncedWorkout('ann', run, withPicture);
  await queue.deleteUnsyncedDetails('ann', 'run', files);
  expect(await queue.loadUnsyncedDetails('ann')).toEqual([withPicture]);
});

test('what the app corrects in a workout that waits undoes nothing that the member does at the same time', async () => {
  const correct = () =>
    queue.changeUnsynced('ann', 'run', (workout, details) => ({ workout: { ...workout, points: 2 }, details }));
  const add = (hasPicture?: true) =>
    queue.addUnsyncedWorkout('ann', { ...run, workout: { ...run.workout, hasPicture } }, files);
  const waiting = () => queue.loadUnsyncedWorkouts('ann');

  await add();
  await Promise.all([add(true), correct()]);
  expect(await waiting()).toMatchObject([{ workout: { points: 2, hasPicture: true } }]);
  const gone = { syncType: 'DELETE', workoutId: 'run', userId: 'ann' } as const;
  await Promise.all([queue.addUnsyncedWorkout('ann', { ...run, syncType: 'DELETE' }, gone), correct()]);
  expect(await waiting()).toMatchObject([{ syncType: 'DELETE', workout: { points: 1 } }]);
});
