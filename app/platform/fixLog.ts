import type { Files } from './files.types';
import type { Fix } from './location.types';

const FOLDER = 'documents/recorded';
const METRES_PER_RADIAN = 6_371_000;
const radians = (degrees: number) => (degrees * Math.PI) / 180;

type Place = { latitude: number; longitude: number };

function metresBetween(a: Place, b: Place) {
  const north = Math.sin(radians(b.latitude - a.latitude) / 2) ** 2;
  const east = Math.sin(radians(b.longitude - a.longitude) / 2) ** 2;
  const chord = north + Math.cos(radians(a.latitude)) * Math.cos(radians(b.latitude)) * east;
  return 2 * METRES_PER_RADIAN * Math.asin(Math.sqrt(chord));
}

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

  async function readAll(): Promise<Fix[]> {
    const names = (await files.list(FOLDER)).sort((a, b) => Number.parseInt(a, 10) - Number.parseInt(b, 10));
    const pieces = await Promise.all(names.map((name) => files.readText(`${FOLDER}/${name}`)));
    return pieces.flatMap((piece) => JSON.parse(piece) as Fix[]);
  }

  return {
    add: (fixes: Omit<Fix, 'odometer'>[]) =>
      inTurn(async () => {
        if (!isLastKnown) last = (await readAll()).at(-1);
        isLastKnown = true;
        const counted = fixes.map((fix) => {
          last = { ...fix, odometer: last ? last.odometer + metresBetween(last.coords, fix.coords) : 0 };
          return last;
        });
        if (counted.length)
          await files.write(`${FOLDER}/${counted[0].timestamp}-${serial++}.json`, JSON.stringify(counted));
        return counted;
      }),
    read: () => inTurn(readAll),
    clear: () => inTurn(() => files.remove(FOLDER)),
    resetOdometer: () =>
      inTurn(async () => {
        last = undefined;
        isLastKnown = true;
      }),
  };
}
