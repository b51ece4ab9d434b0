/*
 * Keeps push messages in the store instead of sending them, and reports every one as delivered, so
 * that callers go on as after a real sending.
 */
import type { Message } from 'firebase-admin/messaging';
import type { Store } from './store';
import { fromJson } from './tree';

type KeptMessage = { title: string; body: string; token: string; sentAt: number };

const MOST = 200;

/** Push messages that would have gone to phones */
export class Messages {
  constructor(private readonly store: Store) {}

  /** The newest first */
  all(): KeptMessage[] {
    // The round trip through JSON gives a plain object or null. Number keys come out in ascending
    // order, which keeps the newest first.
    const kept: Record<number, KeptMessage> | null = JSON.parse(JSON.stringify(this.store.read('messages')));
    return Object.values(kept ?? {});
  }

  /** In place of Firebase's own sending */
  keep = async (messages: Message[]) => {
    const kept = messages.map(
      (message): KeptMessage => ({
        title: message.notification?.title ?? '',
        body: message.notification?.body ?? '',
        token: 'token' in message ? message.token : '',
        sentAt: Date.now(),
      }),
    );
    // Sending A and B when O is already there stores B, A, O; what lies beyond `MOST` drops off
    // the old end.
    const newestFirst = [...kept.reverse(), ...this.all()].slice(0, MOST);
    this.store.commit([{ path: ['messages'], value: fromJson(newestFirst) }]);
    const responses = messages.map((_, i) => ({ success: true, messageId: `local-${Date.now()}-${i}` }));
    return { responses, successCount: messages.length, failureCount: 0 };
  };
}
