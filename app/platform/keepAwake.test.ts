import { keepAwake } from './keepAwake';

test('the display stays on again after the page was hidden, until nobody needs it', async () => {
  const locks = new Set<object>();
  const request = async () => {
    const lock = { release: () => locks.delete(lock) };
    locks.add(lock);
    return lock;
  };
  Object.assign(navigator, { wakeLock: { request } });
  const turn = async (visibilityState: string) => {
    Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
    // As browsers do
    if (visibilityState === 'hidden') locks.clear();
    document.dispatchEvent(new Event('visibilitychange'));
    await new Promise((done) => setTimeout(done));
  };

  const sleep = keepAwake();
  await turn('hidden');
  expect(locks.size).toBe(0);
  await turn('visible');
  expect(locks.size).toBe(1);
  sleep();
  await turn('hidden');
  await turn('visible');
  expect(locks.size).toBe(0);
});
