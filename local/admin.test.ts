/*
 * Leads the official admin library through accounts, database and file storage, all served by one
 * test backend on one address. The steps build on each other: each part creates something, reads
 * it back and, for the account and the file, deletes it and checks that it is gone.
 */
import { deleteApp, initializeApp } from 'firebase-admin/app';
import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import { getStorage } from 'firebase-admin/storage';
import { startTestBackend } from './testing';

test('the official admin library finds everything by its usual settings', async () => {
  const backend = await startTestBackend();
  const { host } = new URL(backend.address);
  Object.assign(process.env, {
    FIREBASE_AUTH_EMULATOR_HOST: host,
    FIREBASE_DATABASE_EMULATOR_HOST: host,
    FIREBASE_STORAGE_EMULATOR_HOST: host,
  });
  const app = initializeApp({
    projectId: 'demo-pulsaro',
    storageBucket: 'demo-pulsaro.appspot.com',
    databaseURL: `http://${host}/?ns=demo-pulsaro-default-rtdb`,
  });

  const auth = getAuth(app);
  const { uid } = await auth.createUser({ email: 'ann@pulsaro.example', password: 'secret', displayName: 'Ann' });
  await auth.updateUser(uid, { emailVerified: true, displayName: 'Anna' });
  expect(await auth.getUserByEmail('ann@pulsaro.example')).toMatchObject({
    uid,
    displayName: 'Anna',
    emailVerified: true,
  });
  expect((await auth.listUsers()).users).toHaveLength(1);
  expect(await auth.generatePasswordResetLink('ann@pulsaro.example')).toContain('/emulator/action?mode=resetPassword');
  await auth.deleteUser(uid);
  await expect(auth.getUser(uid)).rejects.toMatchObject({ code: 'auth/user-not-found' });

  const place = getDatabase(app).ref('versions');
  await place.set({ a: 1, b: 2 });
  expect((await place.orderByKey().limitToLast(1).get()).val()).toEqual({ b: 2 });

  const bucket = getStorage(app).bucket();
  const file = bucket.file('exerciseVideos/push ups.zip');
  // Both ways of uploading write to the same name, so the second download must bring the second
  // content, and the listing below still has one file.
  for (const resumable of [true, false]) {
    await file.save(`${resumable}`, { resumable, metadata: { metadata: { ownerId: 'x' } } });
    expect(`${(await file.download())[0]}`).toBe(`${resumable}`);
  }
  expect((await bucket.getFiles({ prefix: 'exerciseVideos/' }))[0].map(({ name }) => name)).toEqual([file.name]);
  await file.delete();
  expect(await file.exists()).toEqual([false]);

  // The app keeps a connection to the database open, so it ends before the backend does.
  await deleteApp(app);
  await backend.stop();
});
