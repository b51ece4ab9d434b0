/*
 * Knows the sports that can be entered by hand: which are offered and in what order, which lack
 * distance or altitude, and which type each has. A sport's name serves both as translation key
 * and, once `typeOfSport` has adapted it, as key of `WorkoutTypes`.
 */
import type { SportsListEntry, WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translateStored } from '../../core/translation';
import { type ManualEntryParams, STEPS } from '../../state/model/manualEntry';

const { WORKOUT_NAMES_INDIVIDUAL, WORKOUT_NAMES_INDIVIDUAL_STRENGTH } = SharedConstants;
const { WORKOUT_NAMES_NEW_WORKOUTS, WORKOUT_NAMES_REPLESS_KMLESS } = SharedConstants;

export const STEPS_NAME = 'STEPS';
export const DEFAULT_SPORT = 'INDIVIDUAL_RUNNING';
const WITHOUT_ALTITUDE = ['INDIVIDUAL_ROWING', 'INDIVIDUAL_SWIMMING', STEPS_NAME];

export const hasNoDistance = (name: string) =>
  name === STEPS_NAME ||
  WORKOUT_NAMES_REPLESS_KMLESS.includes(name) ||
  WORKOUT_NAMES_INDIVIDUAL_STRENGTH.includes(name);
export const hasNoAltitude = (name: string) => WITHOUT_ALTITUDE.includes(name);

/** `WorkoutTypes` of a sport of the app */
export function typeOfSport(name: string): number {
  // `INDIVIDUAL_RUNNING` becomes `RUNNING`; a name outside that list, such as `STEPS`, is looked
  // up unchanged.
  const member = WORKOUT_NAMES_INDIVIDUAL.includes(name) ? name.slice('INDIVIDUAL_'.length) : name;
  // The cast hides that an unknown name gives undefined.
  return WorkoutTypes[(member === 'SKATING' ? 'INLINE_SKATING' : member) as keyof typeof WorkoutTypes];
}

/** Everything but the levels is sorted by what the member reads. */
const LEVELS = ['TECHNIQUE', 'YOGA'].map((sport) => ({
  easy: `INDIVIDUAL_${sport}_EASY`,
  harder: [`INDIVIDUAL_${sport}_INTERMEDIATE`, `INDIVIDUAL_${sport}_HARD`],
}));

/**
 * Gives -1, 1 or, for equal texts, 0, so that those keep their order.
 */
const byText =
  <Item>(textOf: (item: Item) => string) =>
  (one: Item, other: Item) =>
    textOf(one) < textOf(other) ? -1 : Number(textOf(one) > textOf(other));

/** The sports of the app that a tile offers */
export function offeredSports({ steps, excludedTrainingTypes = [] }: ManualEntryParams): string[] {
  // Returns before the exclusions are applied, so they have no effect here.
  if (steps === STEPS.ONLY) return [STEPS_NAME];
  // The harder levels are taken out before sorting and put back right behind their easy one.
  // Exclusions come last, so a harder level stays even if the easy one is excluded.
  const harder = LEVELS.flatMap((level) => level.harder);
  return [...WORKOUT_NAMES_NEW_WORKOUTS, ...WORKOUT_NAMES_INDIVIDUAL, ...(steps === STEPS.ADD ? [STEPS_NAME] : [])]
    .filter((name) => !harder.includes(name))
    .sort(byText(translateStored))
    .flatMap((name) => [name, ...(LEVELS.find(({ easy }) => easy === name)?.harder ?? [])])
    .filter((name) => !excludedTrainingTypes.includes(name));
}

const RECENT_WORKOUTS = 50;
const RECENT_SPORTS = 5;

/** What the member did last of that, the newest first. The workouts come the oldest first. */
export function recentSports(offered: string[], workouts: Pick<WorkoutRecord, 'name'>[]): string[] {
  const names = workouts
    .slice(-RECENT_WORKOUTS)
    .reverse()
    .map(({ name }) => name);
  // A `Set` keeps the first of equal names, here the newest. Sports that aren't offered go before
  // the cut to five, so they take no place.
  return [...new Set(names)].filter((name) => offered.includes(name)).slice(0, RECENT_SPORTS);
}

export const labelOf = ({ I18nKey, nameI18n }: SportsListEntry) =>
  I18nKey ? translateStored(I18nKey) : localized(nameI18n);
/**
 * Sorts a copy, as `sort` would reorder the caller's array.
 */
export const sortedByLabel = (sports: SportsListEntry[]) => [...sports].sort(byText(labelOf));
