/*
 * Checks a user name for length and forbidden words and returns the translation keys of the first
 * problem, or undefined for a usable name. Both length limits are themselves allowed.
 */
import { ProfanityList } from '../../core/ProfanityList';
import { SharedConstants } from '../../core/SharedConstants';
import type { TranslationKey } from '../../core/translation';

const { MIN_USER_NAME_LENGTH, MAX_USER_NAME_LENGTH } = SharedConstants;

type Problem = { title: TranslationKey; text: TranslationKey };

/** Why a member can't be called that, if so */
export function nameProblem(name: string): Problem | undefined {
  if (name.length < MIN_USER_NAME_LENGTH) {
    return { title: 'CHOOSE_USER_NAME_TITLE', text: 'CHOOSE_USER_NAME_TOO_SHORT_MESSAGE' };
  }
  if (name.length > MAX_USER_NAME_LENGTH) {
    return { title: 'CHOOSE_USER_NAME_TITLE', text: 'CHOOSE_USER_NAME_TOO_LONG_MESSAGE' };
  }
  // Compares the whole name, case included; a listed word inside a longer name passes.
  if (ProfanityList.words.includes(name)) {
    return { title: 'CHOOSE_BAD_USERNAME_TITLE', text: 'CHOOSE_BAD_USERNAME_MESSAGE' };
  }
  return undefined;
}
