import { createQueue } from './createQueue';
import type { Files } from './files.types';
import type { Fix } from './location.types';
import { metresBetween } from './metresBetween';

const FOLDER = 'documents/recorded';

/** Metres; a device that knows less exactly where it is only guesses. */
export const LEAST_ACCURACY = 49;
/** No sport is faster: what jumps farther is a wild guess, however exact it claims to be. */
const MOST_KM_PER_HOUR = 100;

type Position = Omit<Fix, 'odometer'>;

function metresOnTheWay(from: Position, to: Position) {
  const metres = metresBetween(from.coords, to.coords);
  const kmPerHour = (metres / Math.max(to.timestamp - from.timestamp, 1)) * 3600;
  return (to.coords.accuracy ?? 0) > LEAST_ACCURACY || kmPerHour > MOST_KM_PER_HOUR ? 0 : metres;
}

/** Keeps recorded fixes in files, a small one for each delivery, so that a recording survives the end of the app. */
export function fixLog(files: Files) {
  /** The last fix that the odometer counts from */
  let last: Fix | undefined;
  let isLastKnown = false;
  let serial = 0;
  const inTurn = createQueue();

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
    add: (fixes: Position[]) =>
      inTurn(async () => {
        if (!isLastKnown) {
          const stored = await readFrom(Number.POSITIVE_INFINITY);
          last = stored.findLast(({ odometer }, i) => i === 0 || odometer > stored[i - 1].odometer);
        }
        isLastKnown = true;
        const counted = fixes.map((fix) => {
          const metres = last ? metresOnTheWay(last, fix) : 0;
          const known = { ...fix, odometer: (last?.odometer ?? 0) + metres };
          if (!last || metres > 0) last = known;
          return known;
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
