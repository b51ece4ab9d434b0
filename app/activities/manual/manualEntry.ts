/*
 * Turns the text typed into the form into a reason not to save, a workout candidate or points.
 * `askedFields` decides from the sport's name and the challenge's rule which fields count, and
 * `measure` parses those and sets the other numbers to 0. `problemOf`, `candidateOf` and
 * `pointsOf` all start from `measure`, so they ignore the same leftovers. Only `problemOf` checks
 * anything: run it first, as an unreadable distance or duration reaches the other two as NaN.
 */
import { format } from 'date-fns/format';
import { de } from 'date-fns/locale/de';
import { startOfDay } from 'date-fns/startOfDay';
import type { UserRecord, WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { formatDuration } from '../../core/formatDuration';
import { SharedConstants } from '../../core/SharedConstants';
import { currentLocale, translate } from '../../core/translation';
import { createTimeKey } from '../../core/utilities';
import { doneAt } from '../../state/model/doneAt';
import type { ManualEntryParams } from '../../state/model/manualEntry';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { hasNoAltitude, hasNoDistance, STEPS_NAME } from './sports';

const { MANUAL_TRAINING, METER_PER_MILE } = SharedConstants;
const MINUTE = 60 * 1000;
/**
 * In milliseconds, and taken from `hours` alone; other units in that constant would not count
 * here.
 */
const MAX_DURATION = MANUAL_TRAINING.MAX_DURATION.hours * 60 * MINUTE;
/**
 * Inclusive: 100 steps pass, 99 don't.
 */
const LEAST_STEPS = 100;

/** What the member has chosen and typed */
export type ManualEntry = {
  date: Date;
  /** `WorkoutTypes`; -1 while no sport is chosen */
  trainingsType: number;
  /**
   * Decides which fields are asked for, while `trainingsType` is what gets stored. Set both
   * together.
   */
  workoutName: string;
  /** What a challenge gives for its own sports; 0 where it says nothing */
  customPoints: number;
  /**
   * Has no effect beside `customPoints` or `customPointsPerKm`, as either of them takes the
   * duration out of the form.
   */
  customPointsPerMinute: number;
  customPointsPerKm: number;
  /** In the member's unit */
  distance: string;
  /** Steps */
  count: string;
  /** Metres */
  altitude: string;
  /** Minutes */
  duration: string;
  /** Local address of the proof picture; empty without one */
  picturePath: string;
};

/** Which fields the chosen sport has. What was typed for another sport stays in the form, but doesn't count. */
export function askedFields(entry: ManualEntry, addPicture?: ManualEntryParams['addPicture']) {
  const { workoutName, customPoints, customPointsPerMinute, customPointsPerKm } = entry;
  const count = workoutName === STEPS_NAME;
  // Fixed points and points per minute need no distance; points per kilometre do, so they don't
  // remove it. A sport without distance has none under any rule.
  const distance = !customPoints && !customPointsPerMinute && !hasNoDistance(workoutName);
  return {
    count,
    distance,
    altitude: distance && !customPointsPerKm && !hasNoAltitude(workoutName),
    duration: !customPoints && !customPointsPerKm && !count,
    // Steps need no proof unless a tile wants one.
    picture: addPicture === 'yes' || (addPicture !== 'no' && !count),
  };
}

type Reader = Pick<UserRecord, 'settings'>;

const isInMiles = ({ settings }: Reader) => settings.distanceFormat === 'miles';
export const unitLabel = (user: Reader) => translate(isInMiles(user) ? 'MILES' : 'KILOMETER');

/**
 * `distance` stays in the member's unit for comparing with the limit, `km` is for storing and for
 * points. An unreadable climb becomes 0, since altitude is optional.
 */
function measure(entry: ManualEntry, user: Reader, addPicture?: ManualEntryParams['addPicture']) {
  const asked = askedFields(entry, addPicture);
  // An empty text or '.' gives NaN. A field that isn't asked for gives 0 and so passes the upper
  // limits.
  const number = (isAsked: boolean, text: string) => (isAsked ? Number.parseFloat(text) : 0);
  const distance = number(asked.distance, entry.distance);
  return {
    asked,
    distance,
    km: isInMiles(user) ? (distance * METER_PER_MILE) / 1000 : distance,
    minutes: number(asked.duration, entry.duration),
    steps: Math.floor(number(asked.count, entry.count)),
    climb: number(asked.altitude, entry.altitude) || 0,
  };
}

type Known = Pick<WorkoutRecord, 'type' | 'createdAt' | 'timestamp' | 'workoutSource'>;

const dayInWords = (date: Date, { settings }: Reader) =>
  format(date, 'dd MMMM yyyy', settings.language === 'de-DE' ? { locale: de } : undefined);

/** What keeps the entry from being saved, in the member's language; nothing when it is fine */
export function problemOf(
  entry: ManualEntry,
  user: Reader,
  { addPicture }: ManualEntryParams,
  workouts: Known[],
): string | undefined {
  const { asked, distance, minutes, steps } = measure(entry, user);
  // The non-breaking space keeps number and unit on one line.
  const tooLong = (limit: number, unit: string) => `${translate('ERROR_MAX_DISTANCE')} ${limit}\u00a0${unit}`;
  const maxDistance = MANUAL_TRAINING.MAX_DISTANCE[isInMiles(user) ? 'miles' : 'kilometer'];
  const { MAX_STEPS } = MANUAL_TRAINING;

  // The first hit returns, so the order decides which message appears: missing values come before
  // unreadable ones, and those before the limits.
  if (entry.trainingsType === -1) return translate('ERROR_NO_CATEGORY');
  if (asked.duration && (!entry.duration.trim() || minutes === 0)) return translate('ERROR_NO_DURATION');
  if (asked.distance && (!entry.distance.trim() || distance === 0)) return translate('ERROR_NO_DISTANCE');
  // Blank and 0 have returned above, so this catches NaN and negative numbers. `minutes <= 0`
  // would let NaN through.
  if (asked.duration && !(minutes > 0)) return translate('ERROR_INVALID_DURATION');
  if (asked.distance && !(distance > 0)) return translate('ERROR_INVALID_DISTANCE');
  if (minutes * MINUTE > MAX_DURATION) {
    const limit = formatDuration(MANUAL_TRAINING.MAX_DURATION, { locale: currentLocale() });
    return `${translate('ERROR_MAX_DURATION')} ${limit}`;
  }
  if (distance > maxDistance) return tooLong(maxDistance, unitLabel(user));
  if (asked.count) {
    const day = startOfDay(entry.date).getTime();
    // Works because `doneAt` gives the start of the day for steps: a record made at 07:00 still
    // equals that day's midnight.
    const isThatDay = (known: Known) => known.type === WorkoutTypes.STEPS && doneAt(known) === day;
    if (steps > MAX_STEPS) return tooLong(MAX_STEPS, translate('STEPS'));
    if (day === startOfDay(new Date()).getTime()) return translate('ERROR_STEPS_TODAY');
    if (workouts.some(isThatDay)) {
      return translate('ERROR_STEPS_EXISTS', { date: dayInWords(entry.date, user) });
    }
    // Written as a negation so that an empty count, which is NaN, is refused too.
    if (!(steps >= LEAST_STEPS)) return translate('ERROR_NO_STEPS');
  }
  // Only 'yes' makes the picture a duty. Without `addPicture` the form may show the field, but
  // saving doesn't insist on it.
  if (addPicture === 'yes' && !entry.picturePath) return translate('ERROR_NO_PICTURE');
  return undefined;
}

export function candidateOf(entry: ManualEntry, user: Reader, params: ManualEntryParams): WorkoutCandidate {
  const { asked, km, minutes, steps, climb } = measure(entry, user, params.addPicture);
  const { limit, galleryCompetitionId, galleryId } = params;
  return {
    type: entry.trainingsType,
    name: entry.workoutName,
    time: minutes * MINUTE,
    workoutSource: 'PULSARO_MANUELL',
    distance: { format: 'meter', total: km },
    proofPhotoPath: asked.picture ? entry.picturePath : '',
    gainedAltitude: climb,
    createdAt: entry.date.getTime(),
    ...(asked.count && { count: steps }),
    galleryCompetitionId,
    galleryId,
    ...(limit && { hash: createTimeKey(limit.key, limit.type) }),
  };
}

/** By the rule of a challenge's own sport, as far as the form asked for what it needs; else `points`. */
export function pointsOf(entry: ManualEntry, user: Reader, points: number): number {
  const { asked, km, minutes } = measure(entry, user);
  const { customPoints, customPointsPerMinute, customPointsPerKm } = entry;
  // Counted in kilometres even if miles were typed: 20 points a kilometre and 10 km give 200.
  if (customPointsPerKm && asked.distance) return customPointsPerKm * km;
  if (customPointsPerMinute && asked.duration) return customPointsPerMinute * minutes;
  // A `customPoints` of 0 means no rule and leaves the usual points.
  return customPoints || points;
}
