import { render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { startTestBackend } from '../../../local/testing';
import { thisDevice } from '../../backend/device';
import { setLocale } from '../../core/translation';
import { ApplicationStore } from '../../state/ApplicationStore';
import { openApp } from '../../state/testPhone';
import { OnboardingScreen } from './Onboarding';

jest.mock('../../backend/device', () => ({ thisDevice: {} }));
jest.mock('../../backend/RemoteConfigService', () => ({ RemoteConfigService: class {} }));

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  await setLocale('en-US');
});
afterAll(() => backend.stop());

test('after a logout on a slow network nobody who uses the phone gets the member’s messages', async () => {
  Object.assign(thisDevice, backend.newPhone());
  const phone = openApp(thisDevice);
  await phone.register('Ann');
  const { Id } = phone.user.getCurrentUser();
  const teamId = await phone.user.addTeam('', 'Anns family');
  await phone.user.setCloudMessagingToken('this phone');

  const { database } = phone.services;
  const update = database.multiPathUpdate.bind(database);
  jest.spyOn(database, 'multiPathUpdate').mockImplementation(async (changes) => {
    await new Promise((resolve) => setTimeout(resolve, 4000));
    return update(changes);
  });
  const props = {
    navigation: { state: { params: { firstLoad: false, logout: true } } },
    screenProps: { store: new ApplicationStore() },
    connection: { initConnectionHandler: async () => {} },
    userState: phone.user,
  };
  render(<OnboardingScreen {...(props as unknown as ComponentProps<typeof OnboardingScreen>)} />);
  await screen.findByRole('button', { name: 'Start now' });
  expect(thisDevice.connection.auth.currentUser).toBeNull();
  const member = await backend.read(`teams/${teamId}/members/${Id}`);
  expect(member).toMatchObject({ name: 'Ann', pushPreferences: { GLOBAL: false } });
  expect(member).not.toHaveProperty('messagingToken');
});
