import { translate } from '../../core/translation';

export type Message = { title: string; text: string };

export const requiredFieldNotFilled = (): Message => ({
  title: translate('CHALLENGE_SIGN_UP_POPUP_TITLE_REQUIRED_FIELD_NOT_FILLED'),
  text: translate('CHALLENGE_SIGN_UP_POPUP_TEXT_REQUIRED_FIELD_NOT_FILLED'),
});

export const teamTooLarge = (maxMembers: number): Message => ({
  title: translate('CHALLENGE_SIGN_UP_POPUP_TITLE_ALREADY_ADDED'),
  text: translate('CHALLENGE_SIGN_UP_MAKE_SURE_MEMBERS')
    .replace('{amount}', String(maxMembers))
    .replace('{members}', translate('CHALLENGE_SIGN_UP_MEMBERS'))
    .replaceAll('@bold@', ''),
});

export const joinFailure = (competitionName?: string): Message => ({
  title: translate('COMPETITION_JOIN_ERROR'),
  text: competitionName
    ? translate('COMPETITION_JOIN_ERROR_DESC', { competitionName })
    : translate('JOINED_COMPETITION_ERROR'),
});
