/*
 * Prepares a meditation for display by adding ready-made texts, an image and a length to a copy of
 * it. Language is settled first, through `numberFor`, `localized` and `imageFor`; points then go
 * through the member's metric. The results are fixed texts, so a change of language or metric
 * needs a new call.
 */
import type { ImageSourcePropType } from 'react-native';
import type { WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import type { ByLanguage, MindfulnessSession } from '../content/mindfulness/mindfulnessCourses';
import { currentLanguage, localized } from '../core/translation';
import type { Metric } from './worthOfClass';

export type ShownMindfulnessSession = MindfulnessSession & {
  type: number;
  km: number;
  /**
   * The length as a moment after the epoch: 900 seconds become `new Date(900_000)`.
   */
  time: Date;
  nameToRender: string;
  imageToRender: ImageSourcePropType;
  /** Minutes; "5 / 20" for a recording in two lengths */
  durationToRender?: string;
  pointsToRender?: string;
  pointsPerMinuteToRender?: string;
};

const MINUTE = 60;

/** In the member's language, else in English */
export const numberFor = (value?: number | ByLanguage<number>) =>
  typeof value === 'object' ? (value[currentLanguage() as 'de'] ?? value.en) : (value ?? 0);
const minutes = (seconds: number) => `${Math.round(seconds / MINUTE)}`;
const time = (seconds: number) => new Date(seconds * 1000);

function imageFor(image: MindfulnessSession['image']): ImageSourcePropType {
  // Only an object with an `en` key holds images by language; a number or a plain image source
  // passes through.
  if (typeof image !== 'object' || !('en' in image)) return image as ImageSourcePropType;
  return image[currentLanguage() as 'de'] ?? image.en;
}

/** A copy of the session with everything that lists and the player show, in the member's language and metric */
export function prepMindfulnessExerciseForRender(
  session: MindfulnessSession,
  { getSpecialMetricValue, getSpecialMetricSymbolShort }: Metric,
): ShownMindfulnessSession {
  const seconds = numberFor(session.duration);
  const shown: ShownMindfulnessSession = {
    ...session,
    type: WorkoutTypes.MINDFULNESS,
    km: 0,
    time: time(seconds),
    nameToRender: localized(session.name),
    imageToRender: imageFor(session.image),
  };
  // The metric expects a workout, so the session stands in for one with its points and time
  // replaced. Rates pass one minute as the time instead of the full length.
  const inMetric = (points: number, ofSeconds = seconds) =>
    getSpecialMetricValue({ ...shown, points, time: time(ofSeconds) } as unknown as WorkoutRecord);

  if (session.duration) {
    const short = session.duration_short ? `${minutes(session.duration_short)} / ` : '';
    shown.durationToRender = short + minutes(seconds);
  }
  // Fixed points win over a rate; a session with neither gets no text for its worth.
  if (session.points) {
    shown.pointsToRender = `${inMetric(numberFor(session.points))} ${getSpecialMetricSymbolShort()}`;
  } else if (session.pointsPerMinute) {
    const long = inMetric(session.pointsPerMinute, MINUTE);
    // Without a short recording both values are equal and one is shown; rates of 8 and 10 give "8
    // / 10".
    const short = session.videoPath_short ? inMetric(session.pointsPerMinute_short ?? 0, MINUTE) : long;
    shown.pointsPerMinuteToRender = `${short === long ? '' : `${short} / `}${long} ${getSpecialMetricSymbolShort()}`;
  }
  return shown;
}
