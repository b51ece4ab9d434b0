/** `code` of the error when the person closed the provider's page. */
export const SIGN_IN_CANCELLED = 'sign-in-cancelled';
export const cancelled = () => Object.assign(new Error('The sign-in was cancelled'), { code: SIGN_IN_CANCELLED });

type AppleIdentity = {
  identityToken: string | null;
  /** What the nonce in the token was made of; a hosted backend gives browsers a pending token instead. */
  nonce?: string;
  pendingToken?: string | null;
  givenName?: string;
};

/** Lets people prove who they are with an account elsewhere, and gives what the backend needs to believe it. */
export type ProviderSignIn = {
  /** False where the provider offers no way to sign in on this device. */
  isAvailable(provider: 'Apple' | 'Google' | 'Facebook'): Promise<boolean>;
  apple(): Promise<AppleIdentity>;
  google(webClientId: string): Promise<{ idToken: string }>;
  signOutGoogle(webClientId: string): Promise<void>;
  /** Either an access token, or the identity token of a sign-in without tracking. */
  facebook(): Promise<{ accessToken: string } | { identityToken: string; nonce?: string }>;
};
