import { profilePicturePath, workoutPicturePath } from '../../../common/filePaths';
import { startTestBackend } from '../../../local/testing';
import { AuthService } from '../../backend/AuthService';
import type { Device } from '../../backend/device';
import { FirebaseStorageService } from '../../backend/FirebaseStorageService';
import { openApp } from '../../state/testPhone';
import { PictureLoader } from './PictureLoader';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
let device: Device;
let uid: string;
beforeAll(async () => {
  backend = await startTestBackend();
  device = backend.newPhone();
  uid = (await new AuthService(device).registerWithMail('anna@pulsaro.example', 'secret')).uid;
});
afterAll(() => backend.stop());

const load = () => new PictureLoader(device).loadPicture('', uid);

async function upload(picture: string) {
  await device.files.write('caches/new.jpg', picture);
  await new FirebaseStorageService(device).uploadImage('caches/new.jpg', profilePicturePath(uid), { ownerId: uid });
}

test('the device keeps one copy of a picture, and replaces it by a newer one', async () => {
  const download = jest.spyOn(device.files, 'download');
  await upload('first');
  const [first, again] = await Promise.all([load(), load()]);
  expect(first).toMatch(new RegExp(`^caches/Users/${uid}\\d{8}T\\d{9}Z\\.jpg$`));
  expect(again).toBe(first);
  expect(await load()).toBe(first);
  expect(download).toHaveBeenCalledTimes(1);

  await upload('second');
  const second = await load();
  expect(await device.files.readText(second ?? '')).toBe('second');
  expect(await device.files.list('caches/Users')).toHaveLength(1);

  await device.files.remove(second ?? '');
  expect(await device.files.readText((await load()) ?? '')).toBe('second');
});

test('team mates ask for a face once, see a new one after the next synchronisation, and keep none when they leave', async () => {
  const [annas, bens] = [backend.newPhone(), backend.newPhone()];
  const [anna, ben] = [openApp(annas), openApp(bens)];
  await anna.register('Ann');
  await ben.register('Bert');
  const teamId = await anna.user.addTeam('', 'Owls');
  await ben.user.checkAndAddTeam(teamId, 'Owls');
  await ben.synchronize();
  const { Id } = anna.user.getCurrentUser();
  const picture = async () => {
    const path = await new PictureLoader(bens).loadPicture('', Id);
    return path && bens.files.readText(path);
  };
  const changedAt = () => backend.read(`teams/${teamId}/members/${Id}/lastModified`);
  const ask = jest.spyOn(FirebaseStorageService.prototype, 'getMetadata');
  expect([await picture(), await picture()]).toEqual([null, null]);
  for (const face of ['with a beard', 'without one']) {
    const before = await changedAt();
    await annas.files.write('caches/new.jpg', face);
    await anna.services.files.uploadImage('caches/new.jpg', profilePicturePath(Id), { ownerId: Id });
    while ((await changedAt()) === before) await new Promise((resolve) => setTimeout(resolve, 20));
    await ben.synchronize();
    expect([await picture(), await picture()]).toEqual([face, face]);
  }
  expect(ask).toHaveBeenCalledTimes(3);
  ask.mockRestore();

  await ben.user.leaveTeam(teamId);
  expect(await bens.files.list('caches/Users')).toEqual([]);
});

test('without a network, the copy on the device is shown', async () => {
  await upload('before the tunnel');
  const copy = await load();
  const offline = Object.assign(new Error(), { code: 'storage/retry-limit-exceeded' });
  jest.spyOn(FirebaseStorageService.prototype, 'getMetadata').mockRejectedValueOnce(offline);
  expect(await load()).toBe(copy);
});

test('a first picture shows at once on the phone that uploads it, and soon on the others', async () => {
  const mail = 'ben@pulsaro.example';
  const other = backend.newPhone();
  uid = (await new AuthService(device).registerWithMail(mail, 'secret')).uid;
  await new AuthService(other).signInWithMail(mail, 'secret');
  const loadOnOther = () => new PictureLoader(other).loadPicture('', uid);
  expect([await load(), await loadOnOther()]).toEqual([null, null]);

  await upload('first');
  expect(await load()).not.toBeNull();
  expect(await loadOnOther()).toBeNull();
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  expect(await loadOnOther()).not.toBeNull();
  jest.restoreAllMocks();
});

test('the photo of a workout, which arrives after it, is there for whoever looks again', async () => {
  const other = backend.newPhone();
  await new AuthService(other).registerWithMail('cleo@pulsaro.example', 'secret');
  const look = () => new PictureLoader(other).loadPicture('late', '');
  expect(await look()).toBeNull();
  await device.files.write('caches/new.jpg', 'A lake');
  await new FirebaseStorageService(device).uploadImage('caches/new.jpg', workoutPicturePath('late'), { ownerId: uid });
  expect(await look()).not.toBeNull();
});

test.each([
  ['a workout without a photo', 'workout1'],
  ['an id that leads out of the folder', '../Users'],
])('%s has no picture', async (_what, id) => {
  expect(await new PictureLoader(device).loadPictureExtended(id, '')).toMatchObject({ error: 'not-found' });
});

test('what the device keeps stays as it is, whatever id a stranger has given to the workout of a picture', async () => {
  const id = 'WorkoutsDeleted';
  await device.storage.set(id, '[]');
  await device.files.write('caches/new.jpg', 'A picture');
  await new FirebaseStorageService(device).uploadImage('caches/new.jpg', workoutPicturePath(id), { ownerId: uid });
  expect(await new PictureLoader(device).loadPicture(id, '')).not.toBeNull();
  expect(await device.storage.get(id)).toBe('[]');
});
