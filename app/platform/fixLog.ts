import type { Files } from './files.types';
import type { Fix } from './location.types';
import { metresBetween } from './metresBetween';

const FOLDER = 'documents/recorded';

/** Keeps recorded fixes in files, a small one for each delivery, so that a recording survives the end of the app. */
export function fixLog(files: Files) {
  let last: Fix | undefined;
  let isLastKnown = false;
  let serial = 0;
  let turn: Promise<unknown> = Promise.resolve();

  /** One after the other, in the order in which they were asked for. */
  function inTurn<T>(step: () => Promise<T>): Promise<T> {
    const result = turn.then(step);
    turn = result.catch(() => {});
    return result;
  }

  /** A file that was being written when the battery ran out may be cut off or empty. The others still count. */
  async function readPiece(name: string): Promise<Fix[]> {
    try {
      return JSON.parse(await files.readText(`${FOLDER}/${name}`));
    } catch (error) {
      console.warn(error);
      return [];
    }
  }

  /**
   * Files are named after their first fix, so the last one before `after` is read too: it may hold later ones. So is the
   * one before that, in case it can't be read.
   */
  async function readFrom(after: number): Promise<Fix[]> {
    const startOf = (name: string) => Number.parseInt(name, 10);
    const names = (await files.list(FOLDER)).sort((a, b) => startOf(a) - startOf(b));
    const next = names.findIndex((name) => startOf(name) > after);
    const wanted = names.slice(Math.max((next < 0 ? names.length : next) - 2, 0));
    return (await Promise.all(wanted.map(readPiece))).flat();
  }

  return {
    add: (fixes: Omit<Fix, 'odometer'>[]) =>
      inTurn(async () => {
        if (!isLastKnown) last = (await readFrom(Number.POSITIVE_INFINITY)).at(-1);
        isLastKnown = true;
        const counted = fixes.map((fix) => {
          last = { ...fix, odometer: last ? last.odometer + metresBetween(last.coords, fix.coords) : 0 };
          return last;
        });
        if (!counted.length) return counted;
        try {
          await files.write(`${FOLDER}/${counted[0].timestamp}-${serial++}.json`, JSON.stringify(counted));
        } catch (error) {
          // The device is full, say. Who records right now gets the fix all the same.
          console.warn(error);
        }
        return counted;
      }),
    read: (after = 0) => inTurn(async () => (await readFrom(after)).filter(({ timestamp }) => timestamp > after)),
    clear: () => inTurn(() => files.remove(FOLDER)),
    resetOdometer: () =>
      inTurn(async () => {
        last = undefined;
        isLastKnown = true;
      }),
  };
}
