/*
 * Runs the Firebase client SDK against one local test backend and checks how files are stored,
 * described, guarded and removed. The tests on files sign up members of their own, make storage
 * calls as them and compare the answers, down to the SDK's error codes. The last two reach
 * further: one follows a picture into the database, the other uses plain HTTP to watch the
 * connection itself.
 */
import { Agent, request } from 'node:http';
import { createUserWithEmailAndPassword } from 'firebase/auth';
import { ref as at, get, set } from 'firebase/database';
import {
  deleteObject,
  getBytes,
  getDownloadURL,
  getMetadata,
  listAll,
  ref,
  updateMetadata,
  uploadBytes,
  uploadBytesResumable,
} from 'firebase/storage';
import { startTestBackend } from './testing';

/**
 * Shared by the tests, which stay apart by using different member names and workout ids.
 */
let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

/**
 * Each call takes a phone of its own, so that several members can be signed in at once. `owned` is
 * upload metadata that names the member as owner.
 */
async function member(name: string) {
  const { connection } = backend.newPhone();
  const { user } = await createUserWithEmailAndPassword(connection.auth, `${name}@pulsaro.example`, 'secret');
  const owned = { contentType: 'image/jpeg', customMetadata: { ownerId: user.uid } };
  return { ...connection, uid: user.uid, owned, file: (path: string) => ref(connection.files, path) };
}
const bytes = (length: number, value: number) => new Uint8Array(length).fill(value);

test('a picture arrives whole, also in many pieces, and is new each time it is replaced', async () => {
  const ann = await member('ann');
  const picture = ann.file(`Users/${ann.uid}/profile-picture.jpg`);
  const first = await uploadBytes(picture, bytes(10, 1), ann.owned);
  const firstAddress = await getDownloadURL(picture);
  await uploadBytesResumable(picture, bytes(3_000_000, 2), ann.owned);

  const second = await getMetadata(picture);
  expect(second).toMatchObject({ size: 3_000_000, contentType: 'image/jpeg', customMetadata: { ownerId: ann.uid } });
  // Replacing counts as creating: the time must move on, not stay that of the first upload.
  expect(Date.parse(second.timeCreated)).toBeGreaterThan(Date.parse(first.metadata.timeCreated));
  expect(new Uint8Array(await getBytes(picture)).every((value) => value === 2)).toBe(true);
  // The address handed out for the first picture must not open the one that took its place.
  expect((await fetch(firstAddress)).status).toBe(403);

  const response = await fetch(await getDownloadURL(picture));
  // With these headers a browser that opens the address runs no scripts from the file and doesn't
  // guess another type for it.
  expect(response.headers.get('content-security-policy')).toBe('sandbox');
  expect(response.headers.get('x-content-type-options')).toBe('nosniff');
});

test('files are described and removed, and no member can list them', async () => {
  const bea = await member('bea');
  const picture = bea.file('workoutPictures/w1/details-w1.jpg');
  await uploadBytes(picture, bytes(10, 1), bea.owned);
  for (const folder of ['workoutPictures/w1', 'workoutDetails', 'Users']) {
    await expect(listAll(bea.file(folder))).rejects.toMatchObject({ code: 'storage/unauthorized' });
  }
  await updateMetadata(picture, { customMetadata: { workoutId: 'w1' } });
  // `ownerId` wasn't part of the update and must survive it: new entries are merged into the old
  // ones.
  expect((await getMetadata(picture)).customMetadata).toEqual({ ownerId: bea.uid, workoutId: 'w1' });
  await deleteObject(picture);
  for (const attempt of [getMetadata, getDownloadURL, deleteObject]) {
    await expect(attempt(picture)).rejects.toMatchObject({ code: 'storage/object-not-found' });
  }
});

test('nobody stores or removes what is not theirs, or sees where others ran', async () => {
  const [cora, dan] = [await member('cora'), await member('dan')];
  await uploadBytes(cora.file('workoutDetails/w2.zip'), bytes(10, 1), cora.owned);
  await uploadBytes(cora.file('workoutPictures/w2/details-w2.jpg'), bytes(10, 1), cora.owned);
  const drawing = { contentType: 'image/svg+xml' };
  // Dan tries to replace Cora's files, to store one in her name or in her folder, and to remove,
  // open or take over her workout details. The last attempt comes from a phone on which nobody has
  // signed in.
  const attempts = [
    uploadBytes(dan.file('workoutPictures/w2/details-w2.jpg'), bytes(10, 1), dan.owned),
    uploadBytes(dan.file('workoutDetails/w2.zip'), bytes(10, 1), dan.owned),
    uploadBytes(dan.file('workoutDetails/w3.zip'), bytes(10, 1), cora.owned),
    uploadBytes(dan.file(`Users/${cora.uid}/profile-picture.jpg`), bytes(10, 1), dan.owned),
    // A drawing may hold a script.
    uploadBytes(dan.file(`Users/${dan.uid}/profile-picture.jpg`), bytes(10, 1), drawing),
    uploadBytes(dan.file('workoutPictures/w3/details-w3.jpg'), bytes(10, 1), { ...dan.owned, ...drawing }),
    uploadBytes(dan.file('exerciseVideos/x.zip'), bytes(10, 1), dan.owned),
    deleteObject(dan.file('workoutDetails/w2.zip')),
    getDownloadURL(dan.file('workoutDetails/w2.zip')),
    updateMetadata(dan.file('workoutDetails/w2.zip'), { customMetadata: { ownerId: dan.uid } }),
    getMetadata(ref(backend.newPhone().connection.files, 'workoutDetails/w2.zip')),
  ];
  // All at once: a refusal that comes before somebody waits for it would end the test.
  await Promise.all(attempts.map((attempt) => expect(attempt).rejects.toMatchObject({ code: 'storage/unauthorized' })));
});

test('a picture made for a challenge stands in its gallery while the file exists', async () => {
  const emma = await member('emma');
  await set(at(emma.database, `users/${emma.uid}/data`), { Id: emma.uid, name: 'Emma' });
  // The membership stands both with the member and with the team. Together with competition `c`
  // under team `t`, it leads to `teamIds: ['t']` in the gallery.
  await backend.seed({
    [`users/${emma.uid}/data/teams/t/name`]: 'T',
    [`teams/t/members/${emma.uid}/name`]: 'Emma',
    'teams/t/competitions/c/endTime': 1,
  });
  const picture = emma.file('workoutPictures/w4/details-w4.jpg');
  // Custom metadata holds only strings; the gallery entry is expected to have the number 5 for
  // `'5'`.
  const customMetadata = { ownerId: emma.uid, workoutId: 'w4', competitionId: 'c', createdAt: '5' };
  const gallery = async () => (await get(at(emma.database, 'competitions/c/gallery'))).val();
  // The gallery may change only after the upload or removal has been answered, so this asks every
  // 20 ms. It has no limit of its own: if the change never comes, the test runs into its timeout.
  const until = async (isReached: (value: unknown) => boolean) => {
    while (!isReached(await gallery())) await new Promise((resolve) => setTimeout(resolve, 20));
    return gallery();
  };
  await uploadBytes(picture, bytes(10, 1), { contentType: 'image/jpeg', customMetadata });
  expect(await until(Boolean)).toEqual({ w4: { createdAt: 5, userId: emma.uid, userName: 'Emma', teamIds: ['t'] } });
  await deleteObject(picture);
  expect(await until((value) => !value)).toBeNull();
});

test('a connection lasts while its owner is busy with something else', async () => {
  const agent = new Agent({ keepAlive: true });
  // Tells the client's port, which stays the same only as long as the same connection is used.
  // Without `resume()` the body would stay unread, and the agent couldn't use the socket again.
  const ask = () =>
    new Promise((answer) => {
      request(backend.address, { agent }, (response) => answer(response.resume().socket.localPort)).end();
    });
  const port = await ask();
  // Longer than the five seconds after which a Node server closes an idle connection by default.
  await new Promise((resolve) => setTimeout(resolve, 6000));
  expect(await ask()).toBe(port);
  // The agent would otherwise hold its idle socket open after the test.
  agent.destroy();
});
