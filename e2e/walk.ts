import type { Page } from 'playwright-core';

type PlayedFix = { latitude: number; longitude: number; altitude?: number; accuracy?: number };

/** Gives a phone a location service that reports what `Walk` plays to it. Call it before the page is opened. */
function replaceLocation() {
  const watches = new Map<number, (position: GeolocationPosition) => unknown>();
  let last: GeolocationPosition | undefined;
  const geolocation = {
    watchPosition(listener: (position: GeolocationPosition) => unknown) {
      watches.set(watches.size + 1, listener);
      return watches.size;
    },
    clearWatch: (id: number) => void watches.delete(id),
    getCurrentPosition: (listener: (position: GeolocationPosition) => void) => last && listener(last),
  };
  Object.defineProperty(navigator, 'geolocation', { value: geolocation });
  const play = async ({ accuracy = 5, altitude, ...place }: PlayedFix) => {
    const coords = { ...place, accuracy, altitude: altitude ?? null, altitudeAccuracy: 3, speed: null, heading: null };
    last = { timestamp: Date.now(), coords } as GeolocationPosition;
    // What follows, a pause say, comes after this position.
    await Promise.all([...watches.values()].map((listener) => listener(last as GeolocationPosition)));
    return watches.size > 0;
  };
  Object.assign(window, { play });
}

/** The backend draws its tiles, and here it shares its process with the test. */
export const withoutMap = (page: Page) => page.context().route('**/tiles/**', (route) => route.abort());

/** Somebody with a phone whose clock and position are ours */
export async function takeForAWalk(page: Page) {
  const context = page.context();
  await context.grantPermissions(['geolocation']);
  await context.addInitScript(replaceLocation);
  await context.clock.install();
  await withoutMap(page);
  await page.reload();
  return {
    /** Lets the time pass that lies between them. A page may still be about to listen. */
    async play(fixes: (PlayedFix & { after: number })[], on = page) {
      for (const { after, ...fix } of fixes) {
        await on.clock.fastForward(after * 1000);
        await on.waitForFunction(
          (played) => (window as unknown as { play(fix: PlayedFix): Promise<boolean> }).play(played),
          fix,
        );
      }
    },
  };
}
