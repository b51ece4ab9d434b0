/*
 * Checks PromiseComponent through a small subclass that is really rendered, so that React applies
 * the changes and unmounts it. The tests call the methods on the instance that open takes from a
 * ref.
 */
import { act, render } from '@testing-library/react';
import { createRef } from 'react';
import { PromiseComponent } from './PromiseComponent';

type Props = { navigation?: { state: { params?: object } } };

class Screen extends PromiseComponent<Props, { count: number }> {
  state = { count: 0 };
  hasEnded = false;
  /**
   * Has to be a method: a field would be set after the constructor of the base, and replace the
   * hook that ends the waits.
   */
  componentWillUnmount() {
    this.hasEnded = true;
  }
  render() {
    return this.state.count;
  }
}

function open(props: Props = {}) {
  const ref = createRef<Screen>();
  const { unmount, container } = render(<Screen ref={ref} {...props} />);
  return { screen: ref.current as Screen, close: unmount, container };
}

test('a change can be waited for', async () => {
  const { screen, container } = open();
  let change: Promise<void> | undefined;
  act(() => {
    change = screen.promisedSetState({ count: 1 });
  });
  await change;
  expect(container.textContent).toBe('1');
});

test('whoever waits for a screen that closes goes on', async () => {
  const { screen, close } = open();
  let before: Promise<void> | undefined;
  act(() => {
    before = screen.promisedSetState({ count: 1 });
    // Closes before the change is drawn, so only the hook of the base can end this wait.
    close();
  });
  await before;
  // Begun after closing, it completes at once.
  await screen.promisedSetState({ count: 2 });
  expect(screen.hasEnded).toBe(true);
});

test('a screen knows what it was opened with', () => {
  expect(open({ navigation: { state: { params: { teamId: 't' } } } }).screen.getNavigationParams()).toEqual({
    teamId: 't',
  });
  expect(open({ navigation: { state: {} } }).screen.getNavigationParams()).toEqual({});
  expect(open().screen.getNavigationParams()).toEqual({});
});
