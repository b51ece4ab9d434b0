import { type ComponentType, type LazyExoticComponent, lazy } from 'react';

const RETRY_MS = 2000;
const waiting: (() => Promise<unknown>)[] = [];

/** A screen whose code is loaded when it is first opened, or by `loadAllScreens`. */
export function later<Props>(load: () => Promise<ComponentType<Props>>): LazyExoticComponent<ComponentType<Props>> {
  let loading: Promise<{ default: ComponentType<Props> }> | undefined;
  // A browser without a network can't fetch a screen: it opens as soon as that works again.
  const persistently = async (): Promise<{ default: ComponentType<Props> }> => {
    try {
      return { default: await load() };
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
  return lazy(loadOnce);
}

/** Browsers fetch each screen on its own: with all of them at hand, the app goes on when the network ends. */
export async function loadAllScreens() {
  for (const load of waiting.splice(0)) await load();
}
