import type { Permission } from './permission.types';

export type PushData = Record<string, string>;

/** Browsers get no push messages: there the permission is "unavailable" and the token null. */
export type PushMessages = {
  permission(): Promise<Permission>;
  requestPermission(): Promise<Permission>;
  /** By which this device is reached; null without permission. */
  token(): Promise<string | null>;
  /** Nothing that is sent to the token reaches this device any more. The next one is new. */
  endToken(): Promise<void>;
  /** What came with the message that opened the app, if one did. */
  openedBy(): Promise<PushData | null>;
  /** Both return the function that ends the subscription. */
  onOpened(listener: (data: PushData) => void): () => void;
  onMessage(listener: (data: PushData) => void): () => void;
};
