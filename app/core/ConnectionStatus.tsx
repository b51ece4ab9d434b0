/*
 * Shares through a React context whether the device is online. The provider assumes true at first
 * and follows the network only after somebody below it calls initConnectionHandler. Each change of
 * the state then makes a new context value, which redraws whoever reads it by the hook or through
 * the wrapper.
 */
import {
  type ComponentType,
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { network } from '../platform/network';

export type ConnectionStatus = {
  /** As the device last reported it */
  isConnected: boolean;
  /** From its completion on, `isConnected` follows the network. */
  initConnectionHandler(): Promise<void>;
  /** Asks the device anew. */
  getIsNetworkConnectionStatus(): Promise<boolean>;
};

const getIsNetworkConnectionStatus = async () => (await network.current()).isConnected;

/** Only `isConnected` ever changes in it. */
const ConnectionStatusContext = createContext<ConnectionStatus>({
  isConnected: true,
  // Outside of a provider this does nothing, and isConnected stays true.
  initConnectionHandler: async () => {},
  getIsNetworkConnectionStatus,
});

export function ConnectionStatusProvider({ children }: { children: ReactNode }) {
  const [isConnected, setIsConnected] = useState(true);
  const stopFollowing = useRef<() => void>(undefined);
  useEffect(() => () => stopFollowing.current?.(), []);

  const status = useMemo(() => {
    const initConnectionHandler = async () => {
      // A second call would otherwise leave the first subscription running, with nothing left that
      // could stop it.
      stopFollowing.current?.();
      // Follows first and asks second, so that a change during the wait for the answer isn't
      // missed.
      stopFollowing.current = network.onChange((connection) => setIsConnected(connection.isConnected));
      setIsConnected(await getIsNetworkConnectionStatus());
    };
    return { isConnected, initConnectionHandler, getIsNetworkConnectionStatus };
  }, [isConnected]);

  return <ConnectionStatusContext value={status}>{children}</ConnectionStatusContext>;
}

export const useConnectionStatus = () => useContext(ConnectionStatusContext);

export type WithConnectionStatus = { connection: ConnectionStatus };

/** Gives a component the property `connection`. */
export function withUseConnectionStatus<Props extends WithConnectionStatus>(Wrapped: ComponentType<Props>) {
  return function WithUseConnectionStatus(props: Omit<Props, keyof WithConnectionStatus>) {
    return <Wrapped {...(props as Props)} connection={useConnectionStatus()} />;
  };
}
