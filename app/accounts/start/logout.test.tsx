/*
 * Checks what a logout leaves behind on a device: the session, the push token, the stored keys and
 * the running location. Each test puts a new phone into the shared thisDevice, opens the app on it
 * and renders the onboarding screen with the logout parameter. The button for the next member
 * marks the moment from which nothing of the last one may remain.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { startTestBackend } from '../../../local/testing';
import { AuthService } from '../../backend/AuthService';
import { thisDevice } from '../../backend/device';
import { setLocale } from '../../core/translation';
import { location } from '../../platform/location';
import { pushMessages } from '../../platform/pushMessages';
import { ApplicationStore } from '../../state/ApplicationStore';
import { openApp } from '../../state/testPhone';
import { OnboardingScreen } from './Onboarding';

// One empty object stands in for the device. Tests fill it in place with Object.assign, because
// modules that have imported it hold on to this very object.
jest.mock('../../backend/device', () => ({ thisDevice: {} }));
jest.mock('../../backend/RemoteConfigService', () => ({ RemoteConfigService: class {} }));

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  // The screen's button is looked up by its English name, so the language must be set before any
  // test renders.
  await setLocale('en-US');
});
afterAll(() => backend.stop());

/** Gives the button with which the next member begins. */
const logOut = (userState: object) => open(userState, { firstLoad: false, logout: true });
/**
 * Without params this is an ordinary start; logOut adds the parameter that ends the session. The
 * promise rejects if the button doesn't appear in time.
 */
function open(userState: object, params = {}) {
  const props = {
    navigation: { state: { params }, navigate() {} },
    screenProps: { store: new ApplicationStore() },
    connection: { initConnectionHandler: async () => {} },
    userState,
  };
  render(<OnboardingScreen {...(props as unknown as ComponentProps<typeof OnboardingScreen>)} />);
  return screen.findByRole('button', { name: 'Start now' });
}

test('after a logout on a slow network nobody who uses the phone gets the member’s messages', async () => {
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register('Ann');
  const { Id } = phone.user.getCurrentUser();
  await phone.user.setCloudMessagingToken('this phone');

  const { database } = phone.services;
  // Kept before the spy replaces the method: the delayed version calls the real one through it and
  // would otherwise call itself.
  const set = database.setSingleField.bind(database);
  jest.spyOn(database, 'setSingleField').mockImplementation(async (...change) => {
    await new Promise((resolve) => setTimeout(resolve, 4000));
    return set(...change);
  });
  await logOut(phone.user);
  expect(thisDevice.connection.auth.currentUser).toBeNull();
  expect(await backend.read(`users/${Id}/data/phones`)).toBeNull();
});

test('after a logout nobody who uses the browser finds the key to the member’s tracker', async () => {
  Object.assign(thisDevice, backend.newPhone());
  // The value of the first entry is the ending of the second one's key. Both have to go, as the
  // test expects an empty storage.
  localStorage.setItem('ExpoWebBrowserRedirectHandle', 'state');
  localStorage.setItem('ExpoWebBrowser_OriginUrl_state', 'https://pulsaro.example/#access_token=key');
  await logOut(openApp(thisDevice).user);
  expect(Object.keys(localStorage)).toEqual([]);
});

test('whoever logs out in the middle of a run is no longer followed', async () => {
  Object.assign(thisDevice, backend.newPhone());
  const phone = { isLocating: true };
  jest.spyOn(location, 'stop').mockImplementation(async () => void Object.assign(phone, { isLocating: false }));
  await logOut(openApp(thisDevice).user);
  expect(phone.isLocating).toBe(false);
});

test('after a logout without a network the next member doesn’t get them either', async () => {
  Object.assign(thisDevice, backend.newPhone());
  jest.spyOn(console, 'warn').mockImplementation();
  // Neither the backend nor the device can end the messages during this logout, so both ways
  // reject.
  const noNetwork = () => Promise.reject(new Error('No network'));
  const device = { isMessaged: true };
  const endToken = jest.spyOn(pushMessages, 'endToken').mockImplementation(noNetwork);
  const start = await logOut({ ...openApp(thisDevice).user, deactivatePush: noNetwork });
  // From here on the device can end its token. The check follows the click without waiting, so the
  // click itself has to call endToken at once.
  endToken.mockImplementation(async () => void Object.assign(device, { isMessaged: false }));
  fireEvent.click(start);
  expect(device.isMessaged).toBe(false);
});

test.each(['deactivatePush', 'signOut'])('a logout stays one when the app is closed during %s', async (step) => {
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register(step);
  const { Id } = phone.user.getCurrentUser();
  await phone.user.setCloudMessagingToken('this phone');
  // A copy, so that replacing deactivatePush leaves phone.user as it is.
  const userState = { ...phone.user };
  await new Promise<void>((begin) => {
    // Reports that the step was reached and then never settles, which leaves the logout hanging
    // there as if the app had been closed.
    const closeApp = () => new Promise<never>(() => begin());
    // Mocked for one call, so that the second start can really sign out.
    if (step === 'signOut') jest.spyOn(AuthService.prototype, 'signOut').mockImplementationOnce(closeApp);
    else Object.assign(userState, { deactivatePush: closeApp });
    // The hanging logout may not bring the button, and the search for it then rejects. That is
    // expected here.
    logOut(userState).catch(() => {});
  });
  cleanup();
  // The second start gets the same device but no logout parameter: it has to find the unfinished
  // logout by itself and complete it.
  await open(openApp(thisDevice).user);
  expect(await thisDevice.storage.get('User')).toBeNull();
  expect(thisDevice.connection.auth.currentUser).toBeNull();
  expect(await backend.read(`users/${Id}/data/phones`)).toBeNull();
});
