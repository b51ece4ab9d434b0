/*
 * Checks that a quick second tap is ignored when a different button has come under the finger, and
 * counts otherwise. Taps are built by hand, with a place, a click count and a time from the fake
 * clock, as usePress reads these from the event.
 */
import { createEvent, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Button } from './Button';

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

/** "Next" and "Save" take turns in one place, and "Back" is beside it. */
const names = ['Next', 'Save', 'Back'] as const;
const left = { Next: 0, Save: 0, Back: 40, Pause: 0, Continue: 0 };
type Name = keyof typeof left;

/**
 * Gives the button a box 40 wide, as the test DOM lays nothing out, and taps its middle. "Next"
 * and "Save" share x 20; "Back" spans 40 to 80, so a tap on "Next" misses it.
 */
function tap(name: Name) {
  const button = screen.getByLabelText(name);
  const x = left[name];
  Object.assign(button, { getBoundingClientRect: () => ({ left: x, right: x + 40, top: 0, bottom: 40 }) });
  const place = { pageX: x + 20, pageY: 20, timestamp: Date.now() };
  fireEvent(button, Object.assign(createEvent.click(button, { detail: 1 }), place));
}

test.each<[string, Name, number, string]>([
  ['leaves alone what has come under the finger', 'Save', 150, 'Next'],
  ['counts for the same button', 'Next', 150, 'Next Next'],
  ['counts for the one beside it', 'Back', 150, 'Next Back'],
  ['counts a moment later', 'Save', 350, 'Next Save'],
])('a second tap %s', (_what, second, afterMs, expected) => {
  const done: string[] = [];
  render(names.map((name) => <Button key={name} aria-label={name} onPress={() => done.push(name)} />));
  // usePress remembers the last tap beyond a single test; a second's wait puts it outside the 300
  // ms.
  jest.advanceTimersByTime(1000);
  tap('Next');
  jest.advanceTimersByTime(afterMs);
  tap(second);
  expect(done.join(' ')).toBe(expected);

  // Whoever goes on means what they see by now.
  jest.advanceTimersByTime(150);
  tap(second);
  expect(done.join(' ')).toBe(`${expected} ${second}`);
});

function PauseButton() {
  const [isPaused, setPaused] = useState(false);
  return <Button aria-label={isPaused ? 'Continue' : 'Pause'} onPress={() => setPaused(!isPaused)} />;
}

test('who taps "Pause" twice has paused, and can go on', () => {
  render(<PauseButton />);
  jest.advanceTimersByTime(1000);
  tap('Pause');
  tap('Continue');
  expect(screen.queryByLabelText('Continue')).not.toBeNull();
  jest.advanceTimersByTime(1000);
  tap('Continue');
  expect(screen.queryByLabelText('Pause')).not.toBeNull();
});
