import type { ColorPair, LoginProvider, UserRecord } from '../../common/records';
import { MAX_USER_NAME_LENGTH } from '../core/limits';
import { type Language, SharedConstants } from '../core/SharedConstants';
import { currentLanguage, currentLocale } from '../core/translation';

const { APPLE, MAIL } = SharedConstants.LOGIN_PROVIDERS;

const LANGUAGES: Partial<Record<Language, string>> = { de: 'de-DE', fr: 'fr-FR', es: 'es-ES' };

type Account = { email?: string | null; displayName?: string | null };

/** The record of an account that is new to the app */
export function newMember(
  defaults: UserRecord,
  provider: LoginProvider,
  account: Account,
  color?: ColorPair,
): UserRecord {
  const countsInMiles = provider !== MAIL && currentLocale() === 'en-US';
  return {
    ...defaults,
    name: nameOf(provider, account),
    loginProvider: provider,
    settings: {
      ...defaults.settings,
      language: LANGUAGES[currentLanguage()] ?? defaults.settings.language,
      distanceFormat: countsInMiles ? 'miles' : 'kilometer',
      color: color ?? defaults.settings.color,
    },
  };
}

function nameOf(provider: LoginProvider, { email, displayName }: Account) {
  if (provider === MAIL) return email?.split('@')[0] || 'User';
  return displayName?.slice(0, MAX_USER_NAME_LENGTH) || (provider === APPLE ? 'AppleUser' : 'GoogleUser');
}
