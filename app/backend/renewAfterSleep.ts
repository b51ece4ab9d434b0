import { type Database, goOffline, goOnline } from 'firebase/database';
import { onReturn } from '../platform/onReturn';

/** The app says something at least every 45 seconds, for as long as the phone lets it. */
const SLEEP_MS = 60_000;

/**
 * While a phone holds the app in the background, its connection can end without a word. Neither the phone nor the database's
 * client looks whether it still answers, and everything would wait for it for many minutes.
 */
export const renewAfterSleep = (database: Database) =>
  onReturn(SLEEP_MS, () => {
    goOffline(database);
    goOnline(database);
  });
