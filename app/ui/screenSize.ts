import { useSyncExternalStore } from 'react';
import { Dimensions, PixelRatio, Platform, StatusBar } from 'react-native';

export type ScreenSize = {
  width: number;
  height: number;
  /** Without Android's status bar */
  usableHeight: number;
};

const isBrowser = Platform.OS === 'web';

function measure(): ScreenSize {
  if (isBrowser) {
    // The app's own, which no keyboard changes
    const { clientWidth: width, clientHeight: height } = document.body;
    return { width, height, usableHeight: height };
  }
  const [window, screen] = [Dimensions.get('window'), Dimensions.get('screen')];
  // The app is always upright. Android may have started it for the positions of a run, below another one that is not.
  const isTurned = window.width > window.height && screen.width > screen.height;
  const { width, height } = isTurned ? { width: screen.height, height: screen.width } : window;
  return { width, height, usableHeight: Platform.OS === 'android' ? height - (StatusBar.currentHeight ?? 0) : height };
}

/** As it is now. A browser's window changes: styles follow it by `ofScreen`, all else by `useScreenSize`. */
export let screenSize = measure();

const followers = new Set<() => void>();
const lengths: { name: string; of: (screen: ScreenSize) => number }[] = [];
const setLength = ({ name, of }: (typeof lengths)[number]) =>
  document.documentElement.style.setProperty(name, `${of(screenSize)}px`);

if (isBrowser) {
  window.addEventListener('resize', () => {
    screenSize = measure();
    lengths.forEach(setLength);
    for (const follow of followers) follow();
  });
}

function subscribe(follow: () => void) {
  followers.add(follow);
  return () => followers.delete(follow);
}

/** Draws the component again when the size changes. */
export const useScreenSize = () => useSyncExternalStore(subscribe, () => screenSize);

/** A length for a style, and for nothing else: in browsers it is the name of one that they keep current. */
export function ofScreen(of: (screen: ScreenSize) => number): number {
  if (!isBrowser) return of(screenSize);
  const length = { name: `--length-${lengths.length}`, of };
  lengths.push(length);
  setLength(length);
  return `var(${length.name})` as unknown as number;
}

// The same for a share of the screen
export const ofWidth = (share: number) => ofScreen(({ width }) => share * width);
export const ofHeight = (share: number) => ofScreen(({ height }) => share * height);
export const ofUsableHeight = (share: number) => ofScreen(({ usableHeight }) => share * usableHeight);

/** The system is set to larger texts than usual. */
export const hasLargeText = PixelRatio.getFontScale() > 1;
