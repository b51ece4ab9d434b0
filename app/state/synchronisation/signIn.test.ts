import { startTestBackend } from '../../../local/testing';
import { AuthService } from '../../backend/AuthService';
import { FirebaseConnector } from '../../backend/FirebaseConnector';
import { openApp } from '../testPhone';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

test('who signs in gets everything, and none of it is read twice until the home stands', async () => {
  const phone = openApp(backend.newPhone());
  await phone.register('Ann');
  const teamId = await phone.user.addTeam('', 'Early birds');
  await phone.train(1);
  await phone.synchronize();
  const { Id } = phone.user.getCurrentUser();

  const device = backend.newPhone();
  const tablet = openApp(device);
  await new AuthService(device).signInWithMail('Ann@pulsaro.example', 'secret');
  const reading = jest.spyOn(FirebaseConnector.prototype, 'read');
  await tablet.user.setLocalUser(Id, 'Mail');
  await tablet.syncStatus.synchronizeSignIn();
  await tablet.syncStatus.synchronize(true);

  const read = reading.mock.calls.map(([path]) => path);
  const times = Object.fromEntries(read.map((path) => [path, read.filter((other) => other === path).length]));
  expect(times).toMatchObject({ [`users/${Id}/data`]: 1, [`users/${Id}/workouts`]: 1, [`teams/${teamId}`]: 1 });
  expect(tablet.user.state.user).toMatchObject({ name: 'Ann', points: 14 });
  expect(Object.values(tablet.user.state.workouts)).toHaveLength(1);
  expect(tablet.team.data(teamId)).toMatchObject({ name: 'Early birds', points: 14 });
  expect(tablet.syncStatus.loading).toBe(false);

  // Later ones ask again.
  await phone.train(2);
  await phone.synchronize();
  await tablet.synchronize();
  expect(tablet.user.state.user.points).toBe(42);
});
