import { sha1 } from '@noble/hashes/legacy.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import type { I18nText, SyncType } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { DateFormat } from './DateFormat';
import { SharedConstants } from './SharedConstants';
import { localized } from './translation';
import { twoDigits } from './twoDigits';

/**
 * What marks a workout of a training that people may do once a day ("d"), a week ("w"), a month ("m") or once at all.
 * Stored workouts carry such keys, so they never change: January is 00, and weeks have no year.
 */
export function createTimeKey(prefix: string, period?: string): string {
  const now = new Date();
  const month = `${prefix}${now.getFullYear()}${twoDigits(now.getMonth())}`;
  if (period === 'd') return month + twoDigits(now.getDate());
  if (period === 'm') return month;
  if (period === 'w') return prefix + twoDigits(DateFormat.ISO8601_week_no(now));
  return prefix;
}

/**
 * Marks a workout from a tracker, so that it is known when it comes again. The hash depends on the order in which the
 * record's members were set: in another one, everything would be imported once more.
 */
export function hashdata<Workout extends object>(workout: Workout): Workout & { hash: string } {
  const digest = sha1(utf8ToBytes(JSON.stringify(workout)));
  return Object.assign(workout, { hash: btoa(String.fromCharCode(...digest)) });
}

const uploadOrder = ({ syncType }: { syncType?: SyncType }) => (syncType === 'DELETE' ? 0 : syncType === 'ADD' ? 1 : 2);

/** For sorting: what was deleted goes first, or else the same thing entered anew would be refused as a second one. */
export const sortBySyncType = (one: { syncType?: SyncType }, other: { syncType?: SyncType }) =>
  uploadOrder(one) - uploadOrder(other);

/** Sorts the list itself, by what the member reads. */
export const sortI18nNames = <Item extends { name: I18nText }>(list: Item[]): Item[] =>
  list.sort((one, other) => localized(one.name).localeCompare(localized(other.name)));

type NamedExercise = { name: string; nameI18n?: I18nText };
const exerciseName = ({ name, nameI18n }: NamedExercise) => (localized(nameI18n) || name).toLocaleLowerCase();

/** Sorts the list itself, by what the member reads. */
export const sortExercisesAlphabetically = <Exercise extends NamedExercise>(list: Exercise[]): Exercise[] =>
  list.sort((one, other) => exerciseName(one).localeCompare(exerciseName(other)));

export const ColorHelper = {
  /** "#fff" or "#1DBA69"; anything else gives black. */
  getRGBAStringFromHex(color: string, alpha: number): string {
    const digits = color.replace('#', '');
    const value = Number.parseInt(digits.length === 3 ? digits.replace(/./g, '$&$&') : digits, 16);
    const channels = [value >> 16, value >> 8, value].map((channel) => channel & 255);
    return `rgba(${channels.join()},${Math.min(Math.max(alpha, 0), 1)})`;
  },
};

const INDIVIDUAL_NAMES = [
  ...SharedConstants.WORKOUT_NAMES_INDIVIDUAL,
  ...SharedConstants.WORKOUT_NAMES_REPLESS_KMLESS,
  ...SharedConstants.WORKOUT_NAMES_DISTANCE_NEW,
  'STEPS',
  'JOINED_CHALLENGE',
];
const INDIVIDUAL_TYPES: readonly (number | undefined)[] = [
  WorkoutTypes.FOOD,
  WorkoutTypes.DRINK,
  WorkoutTypes.SUSTAINABILITY,
  WorkoutTypes.OTHER,
  WorkoutTypes.YOGA_CLASS,
  WorkoutTypes.MINDFULNESS,
];

/** A single record without exercises or a track behind it */
export const isIndividualWorkout = (name: string, type?: number): boolean =>
  INDIVIDUAL_NAMES.includes(name) || INDIVIDUAL_TYPES.includes(type);

/** Makes a decimal number of what people type: "12,5" becomes "12.5", and "12." stays, since more is to come. */
export function validateNumberInput(typed: string): string {
  const [whole, ...fractions] = typed
    .replace(',', '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  return fractions.length > 0 ? `${whole}.${fractions[0]}` : whole;
}
