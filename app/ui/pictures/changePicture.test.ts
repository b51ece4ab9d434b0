/*
 * Runs `changePicture` against a test backend and watches what the member is told through
 * `SystemAlert`. The test ends disconnected, so one added below it would start without a network.
 */
import { startTestBackend } from '../../../local/testing';
import { thisDevice } from '../../backend/device';
import { setLocale } from '../../core/translation';
import { SystemAlert } from '../SystemAlert';
import { changePicture } from './changePicture';

// One object that `beforeAll` fills in place, so modules that have already imported it see the
// phone.
jest.mock('../../backend/device', () => ({ thisDevice: {} }));

let backend: Awaited<ReturnType<typeof startTestBackend>>;
beforeAll(async () => {
  backend = await startTestBackend();
  Object.assign(thisDevice, backend.newPhone());
  await setLocale('en-US');
  jest.spyOn(console, 'warn').mockImplementation();
});
afterAll(() => backend.stop());

test('a picture that takes minutes on a slow line is not called failed, and one without a network is', async () => {
  const told = jest.spyOn(SystemAlert, 'alert').mockImplementation();
  jest.useFakeTimers({ advanceTimers: true });
  let sending: Promise<void> | undefined;
  // Goes on once the change has begun, as its timer must exist before the clock is moved.
  await new Promise<void>((begin) => {
    sending = changePicture(async () => {
      begin();
      await new Promise((resolve) => setTimeout(resolve, 100_000));
      return true;
    });
  });
  // 100 seconds lie within the 300 that `changePicture` allows.
  await jest.advanceTimersByTimeAsync(100_000);
  jest.useRealTimers();
  await sending;
  expect(told).not.toHaveBeenCalled();

  await backend.disconnect();
  await changePicture(async () => false);
  expect(told).toHaveBeenCalledWith('No connection', expect.anything());
});
