/*
 * Checks how a registration ends when something happened between making the account and completing
 * the profile: work on a second phone, a lost connection, or a deleted account. Each test starts a
 * fresh phone against one shared test backend, registers, brings about the disturbance, and then
 * lets finish press through the real container with a minimal form. What counts is what the
 * backend and the phone hold afterwards.
 */
import { fireEvent, render } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { startTestBackend } from '../../../local/testing';
import { thisDevice } from '../../backend/device';
import { noConnection } from '../../backend/noConnection';
import { SharedConstants } from '../../core/SharedConstants';
import { openApp, type TestPhone } from '../../state/testPhone';
import { openProfile } from './openProfile';
import { withRegistrationProfileHoc } from './withRegistrationProfileHoc';

// Modules that import thisDevice hold on to this one object, so the tests fill it with
// Object.assign instead of replacing it. Opening the app on it a second time then stands for a
// restart of the same phone.
jest.mock('../../backend/device', () => ({ thisDevice: {} }));

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
});
afterAll(() => backend.stop());

/** Completes the profile on that phone, and resolves when the home would open. */
const finish = (phone: TestPhone, name = phone.user.getCurrentUser().name) =>
  new Promise<void>((goOn, fail) => {
    // The three buttons replace the real screen. Next can be clicked right after the others
    // because fireEvent applies their state changes first, and hocGoOnWithUser reads the state
    // before its first await, so the unmount that follows doesn't take its input away.
    const Form = withRegistrationProfileHoc(({ hocSetUsername, hocSetFitness, hocGoOnWithUser }) => (
      <>
        <button type="button" onClick={() => hocSetUsername(name)}>
          name
        </button>
        <button type="button" onClick={() => hocSetFitness(SharedConstants.FITNESS.FIT)}>
          fit
        </button>
        <button type="button" onClick={() => hocGoOnWithUser().then(goOn, fail)}>
          Next
        </button>
      </>
    ));
    const props = {} as ComponentProps<typeof Form>;
    const { getByText, unmount } = render(<Form {...props} />, { wrapper: phone.wrapper });
    for (const button of ['name', 'fit', 'Next']) fireEvent.click(getByText(button));
    unmount();
  });

test.each([
  ['keeps what they have there', 10, { name: 'Anna Berg', gender: 'f', points: 140, initialFitnessScore: 140 }],
  [
    'is as fit as they say, before their first workout',
    0,
    { name: 'Anna Berg', gender: 'f', initialFitnessScore: 200 },
  ],
])('who went on with another phone in the middle of their registration %s', async (_what, minutes, expected) => {
  // The cases share a backend, so each needs an account of its own: anna10 and anna0.
  const name = `anna${minutes}`;
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register(name);
  const other = openApp(backend.newPhone());
  await other.signIn(name);
  await other.user.updateUserToDatabase({ name: 'Anna Berg', gender: 'f' });
  const teamId = await other.user.addTeam('', 'Early birds');
  if (minutes) await other.train(minutes);
  await other.synchronize();

  // The form still holds the name this phone registered with, so it counts as unchanged and "Anna
  // Berg" survives. After ten minutes of training the points are 140, above 0, so FIT doesn't
  // replace the score; with 0 minutes FIT sets it to 200.
  await finish(phone);
  const { Id } = phone.user.getCurrentUser();
  for (const member of [await backend.read(`users/${Id}/data`), phone.user.getCurrentUser()]) {
    expect(member).toMatchObject({ ...expected, teams: { [teamId]: { isCreator: true } } });
  }
});

test('who loses the network, and then the app, at the end of their registration gives their name with the next try', async () => {
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register('cleo');
  jest.spyOn(phone.services.database, 'multiPathUpdate').mockRejectedValueOnce(noConnection());
  await expect(finish(phone, 'Cleo Berg')).rejects.toEqual(noConnection());
  const restarted = openApp(thisDevice);
  await restarted.user.loadDataAwaitable();
  // The form sends a name only if it differs from the one the phone holds. So this retry reaches
  // the backend only when the failed attempt hasn't left "Cleo Berg" on the phone as if it were
  // saved.
  await finish(restarted, 'Cleo Berg');
  expect(await backend.read(`users/${phone.user.getCurrentUser().Id}/data/name`)).toBe('Cleo Berg');
});

test('who deleted the account meanwhile is not kept in its registration', async () => {
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register('ben');
  const { Id } = phone.user.getCurrentUser();
  // Awaited here so that the mark surely exists, and the last expectation shows its removal.
  await openProfile.begin(Id);
  const other = openApp(backend.newPhone());
  await other.signIn('ben');
  await other.user.deleteUser();
  await expect(finish(phone)).rejects.toThrow();
  expect(await openProfile.isOf(Id)).toBe(false);
});
