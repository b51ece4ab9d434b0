import { FirebaseDatabaseService } from './FirebaseDatabaseService';

const LONGEST_PAUSE_MS = 60_000;

/** Calls as soon as the backend answers, unless the function that it returns is called before. */
export function whenReachable(call: () => unknown): () => void {
  const database = new FirebaseDatabaseService();
  let isWaiting = true;
  const wait = async () => {
    // Each look costs battery.
    for (
      let pause = 1000;
      isWaiting && !(await database.isReachable());
      pause = Math.min(2 * pause, LONGEST_PAUSE_MS)
    ) {
      await new Promise((resolve) => setTimeout(resolve, pause));
    }
    if (isWaiting) call();
  };
  wait();
  return () => {
    isWaiting = false;
  };
}
