/*
 * Mounts a component that shows the connection as text, and drives it through a mocked
 * navigator.onLine and events on the window.
 */
import { act, render } from '@testing-library/react';
import { ConnectionStatusProvider, type WithConnectionStatus, withUseConnectionStatus } from './ConnectionStatus';

const isOnline = jest.spyOn(navigator, 'onLine', 'get');

function go(status: 'online' | 'offline') {
  // The getter changes before the event goes out, so that a listener reading navigator.onLine
  // finds the new value.
  isOnline.mockReturnValue(status === 'online');
  act(() => void window.dispatchEvent(new Event(status)));
}

test('a screen follows the network, also after a second start', async () => {
  let status = {} as WithConnectionStatus['connection'];
  const Screen = withUseConnectionStatus(({ connection }: WithConnectionStatus) => {
    // Kept at each render, so that the calls below use the latest connection.
    status = connection;
    return status.isConnected ? 'online' : 'offline';
  });
  const { container } = render(
    <ConnectionStatusProvider>
      <Screen />
    </ConnectionStatusProvider>,
  );

  // No event follows here: the start itself has to find out the state.
  isOnline.mockReturnValue(false);
  await act(status.initConnectionHandler);
  expect(container.textContent).toBe('offline');

  await act(status.initConnectionHandler);
  go('online');
  expect(container.textContent).toBe('online');
  go('offline');
  expect(container.textContent).toBe('offline');
  expect(await status.getIsNetworkConnectionStatus()).toBe(false);
});
