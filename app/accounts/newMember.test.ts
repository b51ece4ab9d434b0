import { SharedConstants } from '../core/SharedConstants';
import { setLocale } from '../core/translation';
import { createDefaultUser } from '../state/user/defaultUser';
import { newMember } from './newMember';

const { APPLE, FACEBOOK, GOOGLE, MAIL } = SharedConstants.LOGIN_PROVIDERS;

test.each([
  ['en-US', MAIL, { email: 'anna@mail.example' }, 'anna', 'en-US', 'kilometer'],
  ['en-US', GOOGLE, { displayName: 'Anna B' }, 'Anna B', 'en-US', 'miles'],
  ['en-US', GOOGLE, { displayName: 'Anna '.repeat(30) }, 'Anna Anna Anna Anna Anna Anna An', 'en-US', 'miles'],
  ['de-DE', FACEBOOK, { displayName: '' }, 'GoogleUser', 'de-DE', 'kilometer'],
  ['fr-FR', APPLE, { displayName: null }, 'AppleUser', 'fr-FR', 'kilometer'],
  ['nl-NL', MAIL, {}, 'User', 'en-US', 'kilometer'],
] as const)(
  'on a phone in %s somebody with %s begins as expected',
  async (locale, provider, account, name, language, distanceFormat) => {
    await setLocale(locale);
    const member = newMember(createDefaultUser(1), provider, account);
    expect(member).toMatchObject({ name, loginProvider: provider, settings: { language, distanceFormat } });
  },
);
