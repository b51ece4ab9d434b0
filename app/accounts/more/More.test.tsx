import { fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { startTestBackend } from '../../../local/testing';
import { setLocale } from '../../core/translation';
import { openApp } from '../../state/testPhone';
import { More } from './More';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  await setLocale('en-US');
});
afterAll(() => backend.stop());

test.each([
  ['has it sent first', false, /^Do you really want to logout/],
  ['learns it when it can’t be sent', true, /^Not sent yet: Technique\/Coordination easy/],
])('who logs out while a workout waits %s', async (_what, isBusy, question) => {
  const phone = openApp(backend.newPhone());
  await phone.register(`Ann${isBusy}`);
  await phone.train(1);
  if (isBusy) jest.spyOn(phone.services.functions, 'saveUnsyncedWorkout').mockRejectedValue(new Error('Busy'));
  const props = { navigation: { navigate() {} } } as unknown as ComponentProps<typeof More>;
  render(<More {...props} />, { wrapper: phone.wrapper });
  // As in the app, where nothing but the change itself makes React draw
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  fireEvent.click(screen.getByRole('button', { name: /^Logout/ }));
  await screen.findByText(question);
  expect(await phone.user.loadUnsentWorkouts()).toHaveLength(isBusy ? 1 : 0);
});
