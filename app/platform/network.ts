import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Connection, Network } from './network.types';

const TYPES: Partial<Record<NetInfoState['type'], Connection['type']>> = {
  wifi: 'wifi',
  ethernet: 'wifi',
  cellular: 'cellular',
  none: 'none',
};

const toConnection = ({ isConnected, type }: NetInfoState): Connection => ({
  isConnected: isConnected !== false,
  type: TYPES[type] ?? 'other',
});

export const network: Network = {
  current: async () => toConnection(await NetInfo.refresh()),
  onChange: (listener) => NetInfo.addEventListener((state) => listener(toConnection(state))),
};
