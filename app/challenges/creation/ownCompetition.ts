/*
 * Holds the metrics and the rules for a challenge that a member makes. The screen calls problemOf
 * before saving, and then reads the team size through the same teamSize that the check used.
 */
import type { TranslationKey } from '../../core/translation';

/**
 * `value` is kept in the form and handed to the service, while the key only gives the label.
 */
export const METRICS = [
  { value: 'points', I18nKey: 'POINTS' },
  { value: 'km', I18nKey: 'KILOMETER' },
  { value: 'seconds', I18nKey: 'MINUTES' },
] as const;
type OwnMetric = (typeof METRICS)[number]['value'];

const MIN_NAME_LENGTH = 7;

export type OwnCompetitionForm = {
  name: string;
  /** As typed; `teamSize` reads it. */
  maxMembers: string;
  metric: OwnMetric;
  description: string;
  startDate?: number;
  endDate?: number;
};

/** Undefined for anything but a number of people */
export function teamSize(typed: string): number | undefined {
  const number = Number.parseInt(typed, 10);
  // parseInt gives NaN for text such as "ten"; NaN >= 1 is false, so that ends as undefined, just
  // like "0" and "-5".
  return number >= 1 ? number : undefined;
}

type Problem = [title: TranslationKey, text: TranslationKey];

/** The first thing that keeps the challenge from being made */
export function problemOf({
  name,
  maxMembers,
  description,
  startDate,
  endDate,
}: Omit<OwnCompetitionForm, 'metric'>): Problem | undefined {
  if (name.length < MIN_NAME_LENGTH) {
    return ['CREATE_OWN_COMPETITION_NAME_ERROR_TITLE', 'CREATE_OWN_COMPETITION_NAME_ERROR_MSG'];
  }
  if (!teamSize(maxMembers)) {
    return ['CREATE_OWN_COMPETITION_MAXMEMBERS_ERROR_TITLE', 'CREATE_OWN_COMPETITION_MAXMEMBERS_ERROR_MSG'];
  }
  if (!description) {
    return ['CREATE_OWN_COMPETITION_DESCRIPTION_ERROR_TITLE', 'CREATE_OWN_COMPETITION_DESCRIPTION_ERROR_MSG'];
  }
  if (!startDate) return ['CREATE_OWN_COMPETITION_START_ERROR_TITLE', 'CREATE_OWN_COMPETITION_START_ERROR_MSG'];
  if (!endDate) return ['CREATE_OWN_COMPETITION_END_ERROR_TITLE', 'CREATE_OWN_COMPETITION_END_ERROR_MSG'];
  // Both dates are known to be set here. An end equal to the start is turned down as well.
  if (endDate <= startDate) {
    return ['CREATE_OWN_COMPETITION_END_B4_START_TITLE', 'CREATE_OWN_COMPETITION_END_B4_START_MSG'];
  }
}
