import { onReturn } from './onReturn';

test('who comes back after a while is noticed, and who was away for a moment is not', () => {
  jest.useFakeTimers();
  const turn = (visibilityState: string) => {
    Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  };
  const away = (ms: number) => {
    turn('hidden');
    jest.advanceTimersByTime(ms);
    turn('visible');
  };
  let returns = 0;
  const stop = onReturn(60_000, () => returns++);
  away(59_000);
  expect(returns).toBe(0);
  away(60_000);
  away(1000);
  expect(returns).toBe(1);
  stop();
  away(60_000);
  expect(returns).toBe(1);
});
