/*
 * Decides where a member starts when joining a challenge, and which questions their place in the
 * organisation already answers. Neither function keeps state or touches the backend: the first
 * turns rules and captaincy into a page with its flags, the second walks the open levels from the
 * top and collects pairs.
 */
import type { TeamCreationEntry, TeamCreationLevel, TeamCreationRules } from '../../../common/records';
import { openLevels } from '../levels';

/** How a member comes into a challenge */
export const REGISTRATION_STATUS = {
  NO_COMPETITION_DATA: 0,
  ADD_EXISTING_TEAM: 1,
  CREATE_TEAM: 2,
  JOIN_RANDOM_TEAM: 3,
  DEFAULT: 4,
} as const;
export type RegistrationStatus = (typeof REGISTRATION_STATUS)[keyof typeof REGISTRATION_STATUS];

export type JoiningPage = 'LOADING_DATA' | 'USE_OR_CREATE_TEAM' | 'CREATE_TEAM' | 'CHOOSE_TEAM' | 'RANDOM_TEAM';

type FirstPage = { status: RegistrationStatus; page: JoiningPage; ownTeam: boolean; createTeam: boolean };

/** Where it begins, by the challenge's rules and by whether the member is captain of a team */
export function firstPage(rules: TeamCreationRules | null, isCaptain: boolean): FirstPage {
  const { ADD_EXISTING_TEAM, CREATE_TEAM, JOIN_RANDOM_TEAM, DEFAULT } = REGISTRATION_STATUS;
  if (!rules) {
    return isCaptain
      ? { status: ADD_EXISTING_TEAM, page: 'LOADING_DATA', ownTeam: true, createTeam: false }
      : { status: CREATE_TEAM, page: 'CREATE_TEAM', ownTeam: false, createTeam: true };
  }
  const createTeam = !!rules.createTeam;
  // Stands before the switch, so a captain, or anyone where createTeam is set, gets this page
  // whatever the type is.
  if (isCaptain || createTeam) return { status: DEFAULT, page: 'USE_OR_CREATE_TEAM', ownTeam: isCaptain, createTeam };
  const none = { ownTeam: false, createTeam: false };
  switch (rules.type) {
    case 'random':
      return { status: JOIN_RANDOM_TEAM, page: 'RANDOM_TEAM', ...none };
    case 'structured':
      return { status: DEFAULT, page: 'CHOOSE_TEAM', ...none };
    default:
      throw new Error(`Nobody can join a challenge of the type "${rules.type}"`);
  }
}

export type KeyedEntry = TeamCreationEntry & { key: string };

/** What the choices already answer of the challenge's questionnaire: question and answer */
export const prefilledAnswers = (list: TeamCreationLevel | undefined, chosenValues: string[]) =>
  openLevels(list, chosenValues).flatMap(({ level, entry }) => {
    // An empty key on the level counts as none, so the entry's own question is used then too.
    const question = level.additionalInfoKey || entry?.additionalInfoKey;
    // The empty list vanishes in flatMap, so a level without a question, a choice or a value adds
    // no pair.
    return question && entry?.additionalInfoValue ? [[question, entry.additionalInfoValue] as const] : [];
  });
