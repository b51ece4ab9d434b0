import { createEvent, fireEvent, render, screen } from '@testing-library/react';
import { Button } from './Button';

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

function tap(name: string, pageY: number) {
  const button = screen.getByLabelText(name);
  fireEvent(button, Object.assign(createEvent.click(button, { detail: 1 }), { pageX: 0, pageY }));
}

test.each([
  ['leaves alone what has come under the finger', 'Save', 700, 150, 'Next'],
  ['counts for the same button', 'Next', 700, 150, 'Next Next'],
  ['counts elsewhere', 'Save', 300, 150, 'Next Save'],
  ['counts a moment later', 'Save', 700, 350, 'Next Save'],
])('a second tap %s', (_what, second, y, afterMs, expected) => {
  const done: string[] = [];
  render(['Next', 'Save'].map((name) => <Button key={name} aria-label={name} onPress={() => done.push(name)} />));
  jest.advanceTimersByTime(1000);
  tap('Next', 700);
  jest.advanceTimersByTime(afterMs);
  tap(second, y);
  expect(done.join(' ')).toBe(expected);
});
