import { cancelled, type ProviderSignIn } from './providerSignIn.types';

type ProviderId = 'apple.com' | 'google.com' | 'facebook.com';
type Tokens = { idToken?: string; accessToken?: string; nonce?: string; pendingToken?: string | null };

const WATCH_MS = 300;

/** The local backend plays the provider: its page lets people choose who they are, without an account anywhere. */
function askLocalBackend(providerId: ProviderId): Promise<Tokens> {
  const backend = process.env.EXPO_PUBLIC_LOCAL_BACKEND ?? location.origin;
  const address = new URL(`/emulator/provider?provider=${providerId}`, backend);
  const page = window.open(address, 'provider', 'popup,width=420,height=640');
  if (!page) return Promise.reject(new Error('This browser does not let the sign-in page open'));

  return new Promise<Tokens>((resolve, reject) => {
    const stop = new AbortController();
    const watch = setInterval(() => {
      if (!page.closed) return;
      stop.abort();
      // The page may have answered just before it closed.
      setTimeout(() => reject(cancelled()), WATCH_MS);
    }, WATCH_MS);
    const read = ({ source, origin, data }: MessageEvent) => {
      if (source !== page || origin !== address.origin || data?.type !== 'pulsaro-identity') return;
      resolve({ idToken: data.credential, accessToken: data.credential });
    };
    window.addEventListener('message', read);
    stop.signal.addEventListener('abort', () => {
      clearInterval(watch);
      setTimeout(() => window.removeEventListener('message', read), WATCH_MS);
    });
  });
}

/** The providers' own scripts need a page that they know; the hosted backend has one for each project. */
async function askHostedBackend(providerId: ProviderId): Promise<Tokens> {
  const { getAuth, OAuthProvider, signInWithPopup } = await import('firebase/auth');
  const provider = new OAuthProvider(providerId);
  provider.addScope('email');
  const answer = await signInWithPopup(getAuth(), provider).catch((error) => {
    throw error.code === 'auth/popup-closed-by-user' ? cancelled() : error;
  });
  return OAuthProvider.credentialFromResult(answer)?.toJSON() ?? {};
}

const ask = process.env.EXPO_PUBLIC_FIREBASE ? askHostedBackend : askLocalBackend;

export const providerSignIn: ProviderSignIn = {
  isAvailable: async () => true,
  async apple() {
    const { idToken, nonce, pendingToken } = await ask('apple.com');
    return { identityToken: idToken ?? null, nonce, pendingToken };
  },
  async google() {
    const { idToken } = await ask('google.com');
    if (!idToken) throw new Error('Google gave no identity token');
    return { idToken };
  },
  async signOutGoogle() {},
  async facebook() {
    const { accessToken } = await ask('facebook.com');
    if (!accessToken) throw new Error('Facebook gave no token');
    return { accessToken };
  },
};
