import { Platform } from 'react-native';
import { DAY_MS } from '../../../common/DAY_MS';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { startTestBackend } from '../../../local/testing';
import { travelTo } from '../../../local/travelTo';
import { thisDevice } from '../../backend/device';
import { saveWorkout } from '../../state/saveWorkout';
import { openApp } from '../../state/testPhone';
import { registerTrackers } from '../../state/trackers';
import { candidateOf, type ManualEntry } from '../manual/manualEntry';
import { garminSteps } from '../trackers/garminActivities';
import { ACCOUNT_TRACKER, withoutKnown } from '../trackers/unknownCandidates';
import { NativeHealthService } from './NativeHealthService';

jest.mock('../../backend/device', () => ({ thisDevice: {} }));
jest.mock('../../platform/health', () => ({
  healthStore: {
    isAvailable: async () => true,
    requestAccess: async () => {},
    workouts: async () => [],
    steps: async () => 8000,
  },
}));

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

async function newMember(name: string, os: typeof Platform.OS) {
  jest.replaceProperty(Platform, 'OS', os);
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register(name);
  const { Id } = phone.user.getCurrentUser();
  const health = new NativeHealthService();
  registerTrackers({
    getUnsynced: async (tracker, _user, kind) =>
      tracker === 'GARMIN'
        ? withoutKnown(Id, garminSteps(garminDays), ACCOUNT_TRACKER)
        : health.getUnsyncedNativeWorkouts(Id, kind),
  });
  const counted = () => [phone.user.workoutData(0).length, phone.user.state.user.points];
  return { phone, Id, counted };
}
let garminDays: Parameters<typeof garminSteps>[0] = {};

// Places without summer time, whose fortnights are all as long
test.each([
  ['ios', 'Africa/Accra', 'America/Bogota'],
  ['ios', 'America/Bogota', 'Africa/Accra'],
  ['ios', 'Africa/Lagos', 'Asia/Tokyo'],
  ['android', 'Africa/Accra', 'America/Bogota'],
] as const)('%s: who flies from %s to %s has done the steps of the last weeks once', async (os, from, to) => {
  travelTo(from);
  const { phone, Id, counted } = await newMember(`${os}${from.length}${to}`.replace(/\W/g, ''), os);
  await phone.services.stored.setAutoSyncActive(Id, 'APPLE_HEALTH', 'steps', true);
  await phone.synchronize();
  const [days, today] = [counted()[0], new Date().getDate()];
  expect(days).toBe(15);

  travelTo(to);
  for (const _ of [1, 2]) await phone.synchronize();
  // Where it is another day, the last fifteen have one that is new.
  const isOtherDay = os === 'ios' && new Date().getDate() !== today;
  expect(counted()[0]).toBe(isOtherDay ? days + 1 : days);
});

test('a day counts once, whether it was entered by hand, came from Garmin, from Apple’s store or from all of them', async () => {
  travelTo('Africa/Lagos');
  const { phone, Id, counted } = await newMember('Cleo', 'ios');
  const date = new Date(Date.now() - 3 * DAY_MS);
  const entry = { trainingsType: WorkoutTypes.STEPS, workoutName: 'STEPS', count: '7900', date } as ManualEntry;
  const built = phone.user.buildDoneOwnWorkout(
    candidateOf(entry, phone.user.getCurrentUser(), { addPicture: 'no' }),
    0,
  );
  await saveWorkout(phone.user, { ...built, newWorkout: { ...built.newWorkout, hasPicture: true } });
  await phone.synchronize();
  expect(counted()).toEqual([1, 198]);

  const days = [2, 3, 4].map((ago) => new Date(Date.now() - ago * DAY_MS).toLocaleDateString('sv'));
  garminDays = Object.fromEntries(days.map((calendarDate) => [calendarDate, { calendarDate, steps: 8000 }]));
  await phone.services.stored.setAutoSyncActive(Id, 'GARMIN', 'steps', true);
  for (const _ of [1, 2]) await phone.synchronize();
  expect(counted()).toEqual([3, 600]);
  expect(phone.user.workoutData(0).filter(({ hasPicture }) => hasPicture)).toMatchObject([{ count: 8000 }]);

  await phone.services.stored.setAutoSyncActive(Id, 'APPLE_HEALTH', 'steps', true);
  for (const _ of [1, 2]) await phone.synchronize();
  expect(counted()).toEqual([15, 3000]);
});
