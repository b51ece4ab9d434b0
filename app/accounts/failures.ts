import type { LoginProvider } from '../../common/records';
import { ErrorConstants } from '../backend/ErrorConstants';
import { codeOf, messageOf } from '../backend/firebaseErrors';
import { Logger } from '../core/Logger';
import { SharedConstants } from '../core/SharedConstants';
import { type TranslationKey, translate } from '../core/translation';

const { FIREBASE, FACEBOOK } = ErrorConstants;
const { APPLE, GOOGLE } = SharedConstants.LOGIN_PROVIDERS;

export type Message = { title: string; text: string };

/** What went wrong, for whoever can do something about it. The first match counts. */
const messages = {
  [FIREBASE.NO_CONNECTION.Code]: ['NO_INTERNET_TITLE', 'NO_INTERNET_GENERAL_DESC'],
  [FIREBASE.WRONG_PASSWORD.Code]: ['ERROR_WRONG_PASSWORD_TITLE', 'ERROR_WRONG_PASSWORD_MESSAGE'],
  [FIREBASE.USER_NOT_FOUND.Code]: ['ERROR_USER_NOT_FOUND_TITLE', 'ERROR_USER_NOT_FOUND_MESSAGE'],
  [FIREBASE.INVALID_EMAIL.Code]: ['ERROR_INVALID_EMAIL_TITLE', 'ERROR_INVALID_EMAIL_MESSAGE'],
  [FIREBASE.E_MAIL_IN_USE.Code]: ['ERROR_E_MAIL_IN_USE_TITLE', 'ERROR_E_MAIL_IN_USE_MESSAGE'],
  [FIREBASE.WEAK_PASSWORD.Code]: ['ERROR_WEAK_PASSWORD_TITLE', 'ERROR_WEAK_PASSWORD_MESSAGE'],
  [FIREBASE.ACCOUNT_WITH_DIFFERENT_CREDENTIAL.Code]: [
    'ERROR_FACEBOOK_LOGIN_ACCOUNT_ALREADY_EXISTS',
    'ERROR_FACEBOOK_LOGIN_ACCOUNT_ALREADY_EXISTS_MSG',
  ],
  'auth/unauthorized-domain': ['ERROR', 'ERROR_UNAUTHORIZED_DOMAIN'],
  [FACEBOOK.FACEBOOK_ERROR.Code]: ['ERROR_FACEBOOK_NOT_AVAILABLE_TITLE', 'ERROR_FACEBOOK_NOT_AVAILABLE_MESSAGE'],
  [FACEBOOK.LOGIN_CANCELLED.Code]: ['ERROR_FACEBOOK_LOGIN_CANCELLED_TITLE', 'ERROR_FACEBOOK_LOGIN_CANCELLED_MESSAGE'],
} satisfies Record<string | number, [TranslationKey, TranslationKey]>;

export function messageFor(error: unknown): Message | undefined {
  const keys: [TranslationKey, TranslationKey] | undefined = messages[codeOf(error) as keyof typeof messages];
  return keys && { title: translate(keys[0]), text: translate(keys[1]) };
}

const cancelled = {
  [APPLE]: ['ERROR_APPLE_LOGIN_CANCELLED_TITLE', 'ERROR_APPLE_LOGIN_CANCELLED_MESSAGE'],
  [GOOGLE]: ['ERROR_GOOGLE_LOGIN_CANCELLED_TITLE', 'ERROR_GOOGLE_LOGIN_CANCELLED_MESSAGE'],
} as const;

const OURS = /^(auth|database)\/|^PERMISSION_DENIED$/;

/** Why nobody could come in with an account elsewhere */
export function signInFailure(provider: LoginProvider, error: unknown): Message {
  const known = messageFor(error);
  if (known) return known;
  // Apple and Google don't tell all failures apart, but where our backend fails nobody has cancelled anything.
  if (provider in cancelled && !OURS.test(`${codeOf(error)}`)) {
    const [title, text] = cancelled[provider as keyof typeof cancelled];
    return { title: translate(title), text: translate(text) };
  }
  Logger.logEvent('unknown_facebook_login_error', { error: messageOf(error) });
  return { title: 'Error', text: 'An error occurred.' };
}
