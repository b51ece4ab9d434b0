import { type Database, goOnline, onValue, ref } from 'firebase/database';
import { noConnection } from './noConnection';
import { patiently } from './patiently';

const PATIENCE_MS = 5000;

/**
 * Runs `work` as soon as there is a connection, and fails when there is none for a while, or one that has fallen silent: the
 * database itself waits without end, and with it whoever waits for the database.
 */
export function whileConnected<Result>(
  database: Database,
  work: () => Promise<Result>,
  patienceMs?: number,
): Promise<Result> {
  return new Promise((resolve, reject) => {
    let isStarted = false;
    let patience: ReturnType<typeof setTimeout> | undefined;
    const end = () => {
      clearTimeout(patience);
      stopWatching();
    };
    const giveUp = () => {
      end();
      reject(noConnection());
    };
    const stopWatching = onValue(ref(database, '.info/connected'), (isConnected) => {
      clearTimeout(patience);
      if (!isConnected.val()) {
        // The longer it was gone, the more rarely the client looks for the network by itself.
        goOnline(database);
        patience = setTimeout(giveUp, PATIENCE_MS);
      } else if (!isStarted) {
        isStarted = true;
        // An impossible path fails before there is a promise, and has to end the wait all the same.
        patiently(Promise.resolve().then(work), patienceMs).then(resolve, reject).finally(end);
      }
    });
  });
}
