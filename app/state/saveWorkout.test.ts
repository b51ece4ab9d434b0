import { workoutPicturePath } from '../../common/filePaths';
import { startTestBackend } from '../../local/testing';
import { proofPicturePath } from '../backend/FirebaseStorageService';
import { files } from '../platform/files';
import type { BodyWeightInput } from './model/workouts';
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
  await backend.seed({
    [`teams/${teamId}/members/ben`]: { name: 'Ben', lastModified: Date.now() },
    'users/ben/data': { name: 'Ben', phones: { any: 'phone of Ben' }, pushPreferences: wishes },
  });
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

test.each([
  ['added', ['Only']],
  ['replaced', ['First', 'Second']],
])('a picture that is %s while its workout is being uploaded follows by itself', async (how, pictures) => {
  const device = backend.newPhone();
  Object.assign(files, device.files);
  const phone = openApp(device);
  await phone.register(`Cleo-${how}`);
  const workout = { name: 'EXPRESS_WORKOUT', points: 10, reps: 10, exercises: [{ type: 0, id: 3, reps: 10 }] };
  const input = { type: 89, workout, times: [20], completeTime: 60 } as unknown as BodyWeightInput;
  const built = phone.user.buildBodyWeightWorkout(input, 0);
  await saveWorkout(phone.user, built);
  const addNext = async () => {
    await files.write('caches/camera.jpg', pictures.shift() ?? '');
    await addPicture(phone.user, built, 'caches/camera.jpg');
  };
  if (pictures.length > 1) await addNext();
  const service = phone.services.files;
  const upload = service.uploadFile.bind(service);
  jest.spyOn(service, 'uploadFile').mockImplementation(async (...input) => {
    if (pictures.length && input[1].startsWith('workoutDetails/')) await addNext();
    return upload(...input);
  });
  const last = pictures.at(-1);
  await phone.synchronize();
  const arrived = await service.getFilePath(workoutPicturePath(built.workoutId));
  expect(await files.readText(arrived)).toBe(last);
  expect(await files.list('documents/proofPictures')).toEqual([]);
});
