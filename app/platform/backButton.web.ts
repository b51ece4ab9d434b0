import type { BackButton } from './backButton.types';

const listeners: (() => boolean)[] = [];
let isLeaving = false;

/** The browser goes back by one entry of its history, so there must always be one that it can take. */
const addEntry = (address?: string) => history.pushState(null, '', address);

function goBack() {
  if (isLeaving) return;
  // The entry before may still have the link that opened the app.
  addEntry(location.pathname);
  // As on phones, an open dialog comes first: it listens to the escape key.
  if (document.querySelector('[role="dialog"]')) {
    document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
    return;
  }
  for (const listener of [...listeners].reverse()) if (listener()) return;
}

export const backButton: BackButton = {
  onPress(listener) {
    if (!listeners.length) {
      addEntry();
      window.addEventListener('popstate', goBack);
    }
    listeners.push(listener);
    return () => {
      listeners.splice(listeners.indexOf(listener), 1);
    };
  },
  closeApp() {
    isLeaving = true;
    history.go(-2);
  },
};
