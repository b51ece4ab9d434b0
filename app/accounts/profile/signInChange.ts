import type { EncryptedUserData } from '../../backend/AsyncStorageService';
import { APP_NAMES, env } from '../../core/env';
import type { TranslationKey } from '../../core/translation';
import { canSignIn, type Edition, withoutBlanks } from '../mailAddress';

type Stored = Pick<EncryptedUserData, 'mail' | 'password' | 'unconfirmed'>;

/** What stands in the form */
export type SignInFields = {
  newEMailAddress: string;
  oldPassword: string;
  newPassword: string;
  newPasswordCheck: string;
};

type SignInChange = {
  /** The new address and the new password, where they change */
  mail?: string;
  password?: string;
  /** Why nothing may change */
  problem?: { title: TranslationKey; text: TranslationKey; isForSupport?: boolean };
};

const wrongPassword = {
  title: 'ERROR_PASSWORD_CHECK_TITLE',
  text: 'ERROR_OLD_PASSWORD_CHECK_MESSAGE',
  isForSupport: true,
} as const;
/** Without asking for it, an unlocked phone would be enough to take the account over. */
const noPassword = { title: 'ERROR_PASSWORD_CHECK_TITLE', text: 'ERROR_PASSWORD_NEEDED_MESSAGE' } as const;
const differentPasswords = { title: 'ERROR_PASSWORD_CHECK_TITLE', text: 'ERROR_PASSWORD_CHECK_MESSAGE' } as const;
const invalidMail = { title: 'ERROR_INVALID_EMAIL_TITLE', text: 'ERROR_INVALID_EMAIL_MESSAGE' } as const;
const foreignMail = { ...invalidMail, text: 'ERROR_INVALID_INPUT_EMAIL_DESC_HLV' } as const;

/** What a member wants to sign in with from now on. `stored` is what the device signs them in with. */
export function signInChange(fields: SignInFields, stored: Stored, edition: Edition = env): SignInChange {
  const { newEMailAddress, oldPassword, newPassword, newPasswordCheck } = fields;
  const changesPassword = !!newPassword || !!newPasswordCheck;
  const changesMail = !!newEMailAddress && newEMailAddress !== stored.mail;
  if (!changesPassword && !changesMail) return {};

  // The form takes no blanks, but a password from elsewhere may have some.
  const known = [stored.password ?? '', stored.unconfirmed?.password ?? ''].map(withoutBlanks);
  const isRight = !!oldPassword && known.includes(withoutBlanks(oldPassword));
  if (stored.password && !changesPassword && !oldPassword) return { problem: noPassword };
  if (!stored.password || !isRight) return { problem: wrongPassword };
  if (changesPassword && newPassword !== newPasswordCheck) return { problem: differentPasswords };
  if (changesMail && !canSignIn(newEMailAddress, edition)) {
    return { problem: edition.name === APP_NAMES.HALVERO ? foreignMail : invalidMail };
  }
  return { ...(changesPassword && { password: newPassword }), ...(changesMail && { mail: newEMailAddress }) };
}
