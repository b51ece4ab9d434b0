import { AppState } from 'react-native';

/** Calls whenever the app comes to the front again after so long a time, until the function that it returns is called. */
export function onReturn(afterMs: number, call: () => unknown): () => void {
  let leftAt = Number.POSITIVE_INFINITY;
  const changes = AppState.addEventListener('change', (state) => {
    const now = Date.now();
    if (state !== 'active') {
      leftAt = Math.min(leftAt, now);
      return;
    }
    if (now - leftAt >= afterMs) call();
    leftAt = Number.POSITIVE_INFINITY;
  });
  return () => changes.remove();
}
