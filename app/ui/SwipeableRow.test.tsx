import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { SwipeableRow } from './SwipeableRow';

let done = 0;
const run = async () => {
  done++;
};
beforeEach(() => {
  done = 0;
  render(
    <SwipeableRow right={[{ color: 'red', icon: 'trash', label: 'DELETE', run }]}>
      <Text>A workout</Text>
    </SwipeableRow>,
  );
});

test('what two quick presses ask for is done once, and again when it is asked for later', async () => {
  const button = screen.getByRole('button');
  fireEvent.click(button);
  fireEvent.click(button);
  expect(done).toBe(1);

  await Promise.resolve();
  fireEvent.click(button);
  expect(done).toBe(2);
});

test('the click that ends a swipe does nothing, and the next press counts, however slow the browser is', () => {
  // The browser of these tests lacks them, and takes every row for a point at the left edge.
  Object.assign(HTMLElement.prototype, { setPointerCapture() {}, releasePointerCapture() {}, hasPointerCapture() {} });
  const point = (type: string, clientX: number) =>
    fireEvent(
      screen.getByText('A workout'),
      Object.assign(new Event(type, { bubbles: true }), { pointerId: 1, button: 0, clientX, clientY: 0 }),
    );
  const button = screen.getByRole('button');
  point('pointerdown', 0);
  for (const x of [-50, -100]) point('pointermove', x);
  point('pointerup', -100);
  fireEvent.click(button);
  expect(done).toBe(0);
  fireEvent.pointerDown(button);
  fireEvent.click(button);
  expect(done).toBe(1);
});
