import { startTestBackend } from '../../local/testing';
import { proofPicturePath } from '../backend/FirebaseStorageService';
import { addPicture, saveWorkout } from './saveWorkout';
import { openApp } from './testPhone';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

test('the team hears once of a workout, be its picture added before or after the first synchronisation', async () => {
  const device = backend.newPhone();
  const phone = openApp(device);
  await phone.register('Ann');
  const teamId = await phone.user.addTeam('', 'Early birds');
  const wishes = { GLOBAL: true, WORKOUTS: true };
  const friend = { name: 'Ben', lastModified: Date.now(), messagingToken: 'phone of Ben', pushPreferences: wishes };
  await backend.seed({ [`teams/${teamId}/members/ben`]: friend });
  const messages = async () => (await fetch(`${backend.address}/emulator/messages`)).json();

  for (const [i, isLate] of [true, false].entries()) {
    const built = phone.build(10 * (i + 1));
    await saveWorkout(phone.user, built);
    if (isLate) await phone.synchronize();
    const picture = proofPicturePath(built.workoutId);
    await device.files.write(picture, 'A picture');
    await addPicture(phone.user, built, picture);
    expect(phone.user.state.workouts[built.workoutId].hasPicture).toBe(true);
    await phone.synchronize();
    expect(phone.user.state.workouts[built.workoutId].hasPicture).toBe(true);
    while ((await messages()).length <= i) await new Promise((resolve) => setTimeout(resolve, 50));
  }
  expect(await messages()).toHaveLength(2);
  expect(phone.user.state.user.points).toBe(14 * 30);
});
