import type { Connection, Network } from './network.types';

/** Not every browser has this, and computers with a cable or Wi-Fi often tell no type at all. */
type Information = EventTarget & { type?: string };
const information = () => (navigator as Navigator & { connection?: Information }).connection;

function now(): Connection {
  if (!navigator.onLine) return { isConnected: false, type: 'none' };
  return { isConnected: true, type: information()?.type === 'cellular' ? 'cellular' : 'wifi' };
}

export const network: Network = {
  current: async () => now(),
  onChange(listener) {
    const stop = new AbortController();
    const tell = () => listener(now());
    window.addEventListener('online', tell, { signal: stop.signal });
    window.addEventListener('offline', tell, { signal: stop.signal });
    information()?.addEventListener('change', tell, { signal: stop.signal });
    tell();
    return () => stop.abort();
  },
};
