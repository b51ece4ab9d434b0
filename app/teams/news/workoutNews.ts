/*
 * Turns a workout into the sentence that the team reads. `sentenceFor` picks a translation key and
 * the values special to it, and `workoutNews` adds the name and points before translating. The
 * points come in as finished text, made beforehand by `pointsOf`, because they depend on what the
 * challenge counts. The order of the checks matters: repetitions and certain names are looked at
 * before the type, and what matches nothing is told as a sport with distance and time.
 */
import type { I18nText, WorkoutDuration, WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { formatDurationAsHrsToSecs } from '../../core/formatDuration';
import { formattedNumber, getResourceName, getWorkoutName } from '../../core/teamNews';
import { formatNumber, localized, type TranslationKey, translate, translateStored } from '../../core/translation';
import { distanceIn } from '../../core/units';
import type { CompetitionContextValue } from '../../state/CompetitionContextValue';

type Values = Record<string, string | number | undefined>;
type Distance = Pick<WorkoutRecord, 'km' | 'gainedAltitude' | 'gainedAltitudeOptimized'>;

type NewsContext = {
  userName: string;
  /** With their unit */
  points: string;
  distanceFormat: string;
  /** What the training tab calls its own sports */
  customWorkoutNames: readonly I18nText[];
};

type Metric = Pick<
  CompetitionContextValue,
  'specialMetricDetails' | 'getSpecialMetricValue' | 'getSpecialMetricSymbol'
>;

/** Such as "350 Points", in what the member's challenge counts */
export function pointsOf(workout: WorkoutRecord, metric: Metric) {
  const { specialMetricDetails, getSpecialMetricValue, getSpecialMetricSymbol } = metric;
  // A missing or zero factor means that the challenge counts ordinary points.
  if (!specialMetricDetails.specialMetricFactor) return `${formattedNumber(workout.points)} ${translate('POINTS')}`;
  // Rounds to two decimals, then `Number` drops trailing zeros: 3.5 becomes "3.50" and ends as
  // "3.5".
  return `${Number(getSpecialMetricValue(workout).toFixed(2))} ${getSpecialMetricSymbol()}`;
}

/** Tells the team what someone did; "@bold@" stands around what matters. */
export function workoutNews(workout: WorkoutRecord, context: NewsContext): string {
  const [key, values] = sentenceFor(workout, context);
  // The values of the sentence come last, so one named `userName` or `points` would replace the
  // shared one.
  return translate(key, { userName: context.userName, points: context.points, ...values });
}

function sentenceFor(workout: WorkoutRecord, context: NewsContext): [key: TranslationKey, values?: Values] {
  const { type, reps, km, count = 0 } = workout;
  const shortName = getWorkoutName(workout.name);
  // Custom sports are found by their default name and told in the reader's language: "Tap water"
  // becomes "Leitungswasser" in German. Only food, drinks, other and sustainability workouts use
  // the result.
  const custom = context.customWorkoutNames.find((name) => name.default === shortName);
  const workoutName = custom ? localized(custom) : shortName;
  // A function, so the text is built just for the sentences that mention a distance.
  const distance = () => distanceText(workout, context.distanceFormat);

  // Comes first, so anything with repetitions is told by them, whatever its type or distance.
  if (reps > 0) return ['TEAM_NEWS_WORKOUT_TEXT', { workoutName: shortName, reps, ...timeAndUnit(workout.time) }];
  if (shortName === 'STEPS') return ['TEAM_NEWS_STEPS_TEXT', { steps: formattedNumber(count) }];
  if (shortName === 'QUIZ') return ['TEAM_NEWS_QUIZ_TEXT', timeAndUnit(workout.time)];
  switch (type) {
    case WorkoutTypes.YOGA_CLASS:
      return ['TEAM_NEWS_YOGA_CLASS_TEXT', { workoutName: shortName, ...timeAndUnit(workout.time) }];
    case WorkoutTypes.MINDFULNESS:
      return ['TEAM_NEWS_MINDFULNESS_TEXT', timeAndUnit(workout.time)];
    case WorkoutTypes.FOOD:
      return ['TEAM_NEWS_FOOD_TEXT', { workoutName }];
    case WorkoutTypes.DRINK:
      return ['TEAM_NEWS_DRINK_TEXT', { workoutName }];
    case WorkoutTypes.OTHER:
    case WorkoutTypes.SUSTAINABILITY:
      // Distance wins over time, and time over the bare sentence.
      if (km > 0) return ['TEAM_NEWS_SUSTAINABILITY_DISTANCE_TEXT', { workoutName, distance: distance() }];
      // `time` can be a number or a date string, and `Date` reads both. The epoch gives 0 and an
      // unreadable value NaN; neither is above 0, so no time is told.
      if (new Date(workout.time).getTime() > 0) {
        return ['TEAM_NEWS_SUSTAINABILITY_TIME_TEXT', { workoutName, ...timeAndUnit(workout.time) }];
      }
      return ['TEAM_NEWS_SUSTAINABILITY_TEXT', { workoutName }];
  }
  if (shortName === 'JOINED_CHALLENGE') return ['TEAM_NEWS_JOINED_CHALLENGE_TEXT'];
  // Reached by types without a case above, such as runs, hikes and sports of the catalogue. The
  // kilometres help to choose the sentence.
  return [
    getResourceName(workout.name, km),
    { workoutName: translateStored(shortName), distance: distance(), ...timeAndUnit(workout.time) },
  ];
}

/** "25:00" minutes, "01:05:00" hours */
function timeAndUnit(duration: WorkoutDuration) {
  const time = formatDurationAsHrsToSecs(duration, 'hours', 'seconds');
  // The length shows whether there is an hour part: "59:59" has five characters, "01:05:00" eight.
  return { time, unit: translate(time.length >= 6 ? 'HOURS' : 'MINUTES') };
}

function distanceText({ km = 0, gainedAltitude, gainedAltitudeOptimized }: Distance, distanceFormat: string) {
  const isInMiles = distanceFormat === 'miles';
  const text = `${formatNumber(distanceIn(km, distanceFormat), 2)} ${translate(isInMiles ? 'MILES_SHORT' : 'KILOMETER_SHORT')}`;
  // The optimized climb is preferred even when it is 0, since `??` passes over only null and
  // undefined. 0.2 rounds to 0 and is left out below, as is a negative climb.
  const climb = Math.round(gainedAltitudeOptimized ?? gainedAltitude ?? 0);
  if (climb <= 0) return text;
  // The space at the end may double the one in the sentence; `setBoldPart` drops the empty word
  // between them.
  return `${text} ${translate('TEAM_NEWS_TEXT_WITH_ALTITUDE_METERS', { altitude: formattedNumber(climb) })} `;
}
