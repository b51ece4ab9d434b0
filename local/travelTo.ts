import { runInThisContext } from 'node:vm';

/** The environment of the process itself: the one that tests see is a copy. */
const { env } = runInThisContext('process');
const { TZ: home } = env;

/** Clocks show the time of that zone until the end of the test. */
export function travelTo(zone: string) {
  env.TZ = zone;
}

afterEach(() => {
  if (home === undefined) delete env.TZ;
  else env.TZ = home;
});
