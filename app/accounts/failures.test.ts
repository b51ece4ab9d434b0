import { setLocale } from '../core/translation';
import { signInFailure } from './failures';

beforeAll(() => setLocale('en-US'));

test.each([
  ['closed the page', 'sign-in-cancelled', 'Google login cancelled'],
  ['has a password for this address', 'auth/account-exists-with-different-credential', 'Assign login data'],
  ['met a backend that fails', 'auth/internal-error', 'Error'],
  ['came from an address that the project doesn’t know', 'auth/unauthorized-domain', 'Error'],
])('who wanted to sign in with Google and %s learns why it failed', (_what, code, title) => {
  expect(signInFailure('Google', { code }).title).toBe(title);
});
