import { noConnection } from './noConnection';

const PATIENCE_MS = 30_000;

/** A connection can die without a word. Whoever has nothing to do but wait learns so, though the work may still arrive. */
export async function patiently<Result>(work: Promise<Result>, patienceMs = PATIENCE_MS): Promise<Result> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(noConnection()), patienceMs);
  });
  try {
    return await Promise.race([work, end]);
  } finally {
    clearTimeout(timer);
  }
}
