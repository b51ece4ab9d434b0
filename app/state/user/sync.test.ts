import { WorkoutTypes } from '../../../common/workoutTypes';
import { startTestBackend } from '../../../local/testing';
import type { WorkoutCandidate } from '../model/workouts';
import { SYNC_STATUS_STATES } from '../SyncStatusContextValue';
import { openApp, type TestPhone } from '../testPhone';
import { registerTrackers } from '../trackers';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  jest.spyOn(console, 'warn').mockImplementation();
});
afterAll(() => backend.stop());

async function newMember(name: string) {
  const phone = openApp(backend.newPhone());
  await phone.register(name);
  return phone;
}
const points = ({ user }: TestPhone) => Object.values(user.state.workouts).map((workout) => workout.points);

test('a workout that is deleted while nobody knows whether it arrived stays deleted', async () => {
  const phone = await newMember('Ann');
  const workoutId = await phone.train(1);
  const { fetch } = globalThis;
  globalThis.fetch = async (...request) => {
    await fetch(...request);
    throw new TypeError('Failed to fetch');
  };
  await phone.user.syncUnsyncedWorkouts();
  globalThis.fetch = fetch;

  await phone.delete(workoutId);
  await phone.synchronize();
  await phone.synchronize();
  expect([points(phone), phone.user.state.user.points, await phone.queue()]).toEqual([[], 0, []]);
});

test('what was deleted on another phone does not come back from the queue of this one', async () => {
  const phone = await newMember('Ben');
  const workoutId = await phone.train(1);
  await phone.synchronize();
  const tablet = openApp(backend.newPhone());
  await tablet.signIn('Ben');
  const built = tablet.user.buildDoneOwnWorkout(
    { name: 'INDIVIDUAL_TECHNIQUE_EASY', type: WorkoutTypes.TECHNIQUE_EASY, time: 120_000, createdAt: Date.now() },
    0,
  );
  await tablet.user.setScores(built, true, { ...tablet.user.state.workouts[workoutId], Id: workoutId });
  expect(points(tablet)).toEqual([28]);

  await phone.delete(workoutId);
  await phone.synchronize();
  await tablet.synchronize();
  expect([points(tablet), tablet.user.state.user.points, await tablet.queue()]).toEqual([[], 0, []]);
});

test('trackers bring their workouts, and one that fails leaves the others alone', async () => {
  const phone = await newMember('Cleo');
  const { Id } = phone.user.getCurrentUser();
  const day = Date.now() - 60_000;
  const steps = (count: number): WorkoutCandidate => ({
    name: 'STEPS',
    type: WorkoutTypes.STEPS,
    time: 0,
    createdAt: day,
    workoutSource: 'GARMIN',
    count,
    hash: `${count} steps`,
  });
  let today = steps(8000);
  registerTrackers({
    getUnsyncedFitbitData: () => Promise.reject(new Error('missing tokens')),
    getUnsyncedGarminData: async () => [today],
  });
  await phone.services.stored.setFitbitAutoSyncActive(Id, true);
  await phone.services.stored.setGarminAutoSyncStepsActive(Id, true);

  await phone.synchronize();
  expect(phone.syncStatus.status).toBe(SYNC_STATUS_STATES.ERROR);
  expect([points(phone), phone.user.state.user.points]).toEqual([[200], 200]);
  today = steps(9000);
  await phone.synchronize();
  expect([points(phone), phone.user.state.user.points, await phone.queue()]).toEqual([[225], 225, []]);

  // Whoever deletes what a tracker brought doesn't want it again, also not on another phone.
  await phone.delete(Object.keys(phone.user.state.workouts)[0]);
  today = steps(9500);
  await phone.synchronize();
  const tablet = openApp(backend.newPhone());
  await tablet.signIn('Cleo');
  await tablet.services.stored.setGarminAutoSyncStepsActive(Id, true);
  await tablet.synchronize();
  expect([points(phone), points(tablet)]).toEqual([[], []]);
});

test('the climb of a recorded run is corrected before it is sent', async () => {
  const phone = await newMember('Dora');
  registerTrackers({ optimizeAltitude: async (tracks) => ({ tracks, altitudeOptimized: 30 }) });
  const splits = [{ start: 0, end: 1800 }];
  const run = {
    type: WorkoutTypes.RUNNING,
    name: 'FREE_RUN',
    time: { total: 1800, timePerDistance_km: splits, timePerDistance_mile: splits },
    distance: { format: 'meter' as const, total: 6000 },
    gainedAltitude: 50,
    tracks: [[{ latitude: 50, longitude: 8 }]],
  };
  await phone.user.setScores(phone.user.buildEnduranceWorkout(run, 0));
  expect(points(phone)).toEqual([1075]);
  await phone.synchronize();
  expect([points(phone), phone.user.state.user.points]).toEqual([[1045], 1045]);
});

test('a second synchronisation waits for no first one, and a logout ends it', async () => {
  const phone = await newMember('Emil');
  const first = phone.synchronize();
  await phone.synchronize();
  expect(phone.syncStatus.loading).toBe(true);
  phone.syncStatus.setLogout();
  phone.user.resetData();
  await first;
  expect(phone.syncStatus).toMatchObject({ status: SYNC_STATUS_STATES.INVISIBLE, loading: false });
  expect(await phone.services.stored.loadUser()).toBeNull();
});
