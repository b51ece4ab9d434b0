import { fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { SwipeableRow } from './SwipeableRow';

test('what two quick presses ask for is done once, and again when it is asked for later', async () => {
  let done = 0;
  const run = async () => {
    done++;
  };
  render(
    <SwipeableRow right={[{ color: 'red', icon: 'trash', label: 'DELETE', run }]}>
      <Text>A workout</Text>
    </SwipeableRow>,
  );
  const button = screen.getByRole('button');
  fireEvent.click(button);
  fireEvent.click(button);
  expect(done).toBe(1);

  await Promise.resolve();
  fireEvent.click(button);
  expect(done).toBe(2);
});
