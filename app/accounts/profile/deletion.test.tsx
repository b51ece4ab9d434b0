/*
 * Runs the settings page against a local test backend and a simulated phone. Each test registers a
 * member, renders the page and works with its fields or with the callback of the deletion dialog.
 * The tests cover two matters of timing: an address typed while the credentials load, and a
 * deletion whose answer gets lost.
 */
import { fireEvent, render } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { startTestBackend } from '../../../local/testing';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { thisDevice } from '../../backend/device';
import { setLocale } from '../../core/translation';
import { openApp } from '../../state/testPhone';
import { SystemAlert } from '../../ui/SystemAlert';
import { ChangeUserSetting } from './ChangeUserSetting';

// Starts as an empty object, which `openProfileOf` fills with a new phone. Modules that import the
// device hold the same object and so see that phone.
jest.mock('../../backend/device', () => ({ thisDevice: {} }));

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  await setLocale('en-US');
  jest.spyOn(console, 'warn').mockImplementation();
});
afterAll(() => backend.stop());

async function openProfileOf(name: string) {
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register(name);
  // Has to happen before rendering, since the page reads the provider once, when it is built.
  await phone.user.setUserLoginProvider('Mail');
  const opened: string[] = [];
  // Records the names of the pages instead of opening them.
  const navigation = { navigate: (name: string) => opened.push(name), state: {} };
  const props = { navigation } as unknown as ComponentProps<typeof ChangeUserSetting>;
  const page = render(<ChangeUserSetting {...props} />, { wrapper: phone.wrapper });
  // From here on React no longer expects updates to be wrapped in `act`; the page makes many on
  // its own after awaited calls.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  return { ...page, opened };
}

test('a new address stays, however early it is typed', async () => {
  const read = jest.spyOn(AsyncStorageService.prototype, 'loadEncryptedUserData');
  const { getByLabelText } = await openProfileOf('Ben');
  const address = getByLabelText('Email address') as HTMLInputElement;
  fireEvent.change(address, { target: { value: 'new@mail.example' } });
  await read.mock.results[0].value;
  // Gives the page time to go on after the read. Without its check for a typed address, the stored
  // one would replace the new one here.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(address.value).toBe('new@mail.example');
});

test('who deletes their account and doesn’t hear that it is gone is let out with the next try', async () => {
  let confirm = async () => {};
  // Keeps the callback instead of showing the dialog, so the test can confirm as often as it needs
  // to.
  jest.spyOn(SystemAlert, 'askForName').mockImplementation((_name, { onConfirm }) => {
    confirm = onConfirm as typeof confirm;
  });
  const { findByText, getByRole, opened } = await openProfileOf('Ann');
  getByRole('button', { name: 'Delete account' }).click();

  const { fetch } = globalThis;
  globalThis.fetch = async (...request) => {
    // The request does reach the backend; just its answer is lost, as when a connection breaks at
    // the wrong moment.
    await fetch(...request);
    throw new TypeError('Failed to fetch');
  };
  await confirm();
  globalThis.fetch = fetch;
  // With no answer to be had, the page can't know that the account is gone, so it stays and shows
  // a message.
  expect(opened).toEqual([]);
  await findByText('No connection');
  // Now the answers arrive again, and the page can find out that the account no longer exists.
  await confirm();
  expect(opened).toEqual(['Onboarding']);
});
