import type { PushMessages } from './pushMessages.types';

export const pushMessages: PushMessages = {
  permission: async () => 'unavailable',
  requestPermission: async () => 'unavailable',
  token: async () => null,
  endToken: async () => {},
  openedBy: async () => null,
  onOpened: () => () => {},
  onMessage: () => () => {},
};
