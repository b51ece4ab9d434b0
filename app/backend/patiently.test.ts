import { isConnectionFailure } from './noConnection';
import { patiently } from './patiently';

test('nobody waits for ever for a connection that has died', async () => {
  jest.useFakeTimers();
  const failure = patiently(new Promise(() => {})).catch((error) => error);
  await jest.advanceTimersByTimeAsync(30_000);
  expect(isConnectionFailure(await failure)).toBe(true);
  expect(await patiently(Promise.resolve('done'))).toBe('done');
  expect(jest.getTimerCount()).toBe(0);
  jest.useRealTimers();
});
