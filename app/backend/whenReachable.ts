import { FirebaseDatabaseService } from './FirebaseDatabaseService';

/** Calls as soon as the backend answers, unless the function that it returns is called before. */
export function whenReachable(call: () => unknown): () => void {
  const database = new FirebaseDatabaseService();
  let isWaiting = true;
  const wait = async () => {
    // Each look takes a few seconds.
    while (isWaiting && !(await database.isReachable()));
    if (isWaiting) call();
  };
  wait();
  return () => {
    isWaiting = false;
  };
}
