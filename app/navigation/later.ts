import { type ComponentType, type LazyExoticComponent, lazy } from 'react';

/** After this time the first screen shows what it has, and the rest may follow. */
export const FIRST_SCREEN_MS = 1000;
const RETRY_MS = 2000;
const waiting: (() => Promise<unknown>)[] = [];

/** A screen whose code is loaded when it is first opened, or by `loadAllScreens`. */
export function later<Props>(load: () => Promise<ComponentType<Props>>): LazyExoticComponent<ComponentType<Props>> {
  type Loaded = { default: ComponentType<Props> };
  let loading: Promise<Loaded> | undefined;
  let loaded: Loaded | undefined;
  // A browser without a network can't fetch a screen: it opens as soon as that works again.
  const persistently = async (): Promise<Loaded> => {
    try {
      loaded = { default: await load() };
      return loaded;
    } catch {
      await new Promise((resolve) => setTimeout(resolve, RETRY_MS));
      return persistently();
    }
  };
  const loadOnce = () => {
    loading ??= persistently();
    return loading;
  };
  waiting.push(loadOnce);
  return lazy(() => (loaded ? atOnce(loaded) : loadOnce()));
}

/** For any real promise React shows its fallback, and then for 300 ms, even when the screen is there already. */
const atOnce = <Value>(value: Value) =>
  // biome-ignore lint/suspicious/noThenProperty: what `lazy` wants is something that can be waited for
  ({ then: (take: (value: Value) => void) => take(value) }) as Promise<Value>;

/** Browsers fetch each screen on its own: with all of them at hand, the app goes on when the network ends. */
export async function loadAllScreens() {
  for (const load of waiting.splice(0)) await load();
}
