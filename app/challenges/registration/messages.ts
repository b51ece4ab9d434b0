/*
 * Puts failed sign-ups into words for a pop-up. `refusalOf` sorts an error by its code or message
 * and gives undefined for those it doesn't know, which leaves the caller to describe them.
 * `joinFailure` needs no error and always has a text.
 */
import { codeOf, messageOf } from '../../backend/firebaseErrors';
import { type TranslationKey, translate } from '../../core/translation';
import { REQUIRED_FIELD_NOT_FILLED } from './registrationForm';

export type Message = { title: string; text: string };

/**
 * For the error that `addRegistrationToParams` throws on the device. It is recognised by its
 * message, so both sides share the constant.
 */
const REQUIRED: [TranslationKey, TranslationKey] = [
  'CHALLENGE_SIGN_UP_POPUP_TITLE_REQUIRED_FIELD_NOT_FILLED',
  'CHALLENGE_SIGN_UP_POPUP_TEXT_REQUIRED_FIELD_NOT_FILLED',
];

/** By the code that the backend gives */
const REFUSALS: Partial<Record<string, [TranslationKey, TranslationKey]>> = {
  'already-exists': ['CHALLENGE_SIGN_UP_POPUP_TITLE_ALREADY_ADDED', 'CHALLENGE_SIGN_UP_POPUP_TEXT_ALREADY_ADDED'],
  'failed-precondition': ['COMPETITION_JOIN_ERROR', 'COMPETITION_JOIN_OVER_ERROR_DESC'],
  'out-of-range': ['COMPETITION_JOIN_ERROR', 'COMPETITION_JOIN_MAX_TEAMS_ERROR_DESC'],
};

/** What keeps a member or a team from entering a challenge. Undefined when it isn't up to them. */
export function refusalOf(error: unknown, maxMembers?: number): Message | undefined {
  // Comes before the table because this text needs a number. With a limit of 5 it names 5; without
  // a limit, or with 0, the code finds no entry below and the result is undefined.
  if (maxMembers && codeOf(error) === 'resource-exhausted') return teamTooLarge(maxMembers);
  const keys = messageOf(error) === REQUIRED_FIELD_NOT_FILLED ? REQUIRED : REFUSALS[`${codeOf(error)}`];
  return keys && { title: translate(keys[0]), text: translate(keys[1]) };
}

/**
 * The translated sentence carries placeholders and bold marks. The marks are taken out, since the
 * text is shown plain.
 */
const teamTooLarge = (maxMembers: number): Message => ({
  title: translate('CHALLENGE_SIGN_UP_POPUP_TITLE_ALREADY_ADDED'),
  text: translate('CHALLENGE_SIGN_UP_MAKE_SURE_MEMBERS')
    .replace('{amount}', String(maxMembers))
    .replace('{members}', translate('CHALLENGE_SIGN_UP_MEMBERS'))
    .replaceAll('@bold@', ''),
});

/**
 * An undefined or empty name leads to the general sentence.
 */
export const joinFailure = (competitionName?: string): Message => ({
  title: translate('COMPETITION_JOIN_ERROR'),
  text: competitionName
    ? translate('COMPETITION_JOIN_ERROR_DESC', { competitionName })
    : translate('JOINED_COMPETITION_ERROR'),
});
