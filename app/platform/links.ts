import { addEventListener, getInitialURL, openURL } from 'expo-linking';
import { maybeCompleteAuthSession, openAuthSessionAsync } from 'expo-web-browser';
import type { Links } from './links.types';
import { isSafeAddress } from './safeAddress';

// In a browser a sign-in page returns to a second copy of the app, which hands the answer over here and closes.
maybeCompleteAuthSession();

export const links: Links = {
  onOpen(listener) {
    let isListening = true;
    getInitialURL().then((address) => address && isListening && listener(address));
    const subscription = addEventListener('url', ({ url }) => listener(url));
    return () => {
      isListening = false;
      subscription.remove();
    };
  },
  async open(address) {
    if (!isSafeAddress(address)) return false;
    return openURL(address).then(
      () => true,
      () => false,
    );
  },
  async signInAt(address, returnAddress) {
    const result = await openAuthSessionAsync(address, returnAddress);
    return result.type === 'success' ? result.url : null;
  },
};
