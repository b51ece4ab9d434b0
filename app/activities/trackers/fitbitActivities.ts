import { hashdata } from '../../core/utilities';
import { candidatesOf, inKilometres, newestFirst, type SportRule, sportByRule, stepsOfDay } from './candidates';

export type FitbitActivity = {
  /** In German, as we ask for it */
  activityName: string;
  /** Milliseconds */
  duration: number;
  startTime: string;
  /** Kilometres */
  distance?: number;
  /** Metres */
  elevationGain?: number;
};
/** The day as "yyyy-MM-dd" */
export type FitbitDay = { dateTime: string; value: string };

const rules: SportRule[] = [
  [/Laufen/, 'individualRunning'],
  [/Fahrrad|Radfahren/, 'individualBiking'],
  [/Schwimmen/, 'individualSwimming'],
  [/Gehen|Spazieren|Wandern/, 'individualHiking'],
  [/^Tennis$/, 'tennis'],
  [/Yoga/, 'individualYogaIntermediate'],
  [/Krafttraining/, 'weightTraining'],
  [/Football/, 'football'],
  [/Badminton/, 'badminton'],
  [/Hula Hoop/, 'hulaHoop'],
  [/Basketball/, 'basketball'],
  [/Boxen/, 'boxing'],
  [/Fußball/, 'soccer'],
  [/Golf/, 'golf'],
  [/Gymnastik/, 'gymnastics'],
  [/Handball/, 'handball'],
  [/hockey/, 'hockey'],
  [/Pilates/, 'pilates'],
  [/Rugby/, 'rugby'],
  [/Segeln/, 'sailing'],
  [/Ski Alpin/, 'skiingAlpin'],
  [/Squash/, 'squash'],
  [/Bodysurfen/, 'surfing'],
  [/Tischtennis/, 'tableTennis'],
  [/Beachvolleyball/, 'volleyballBeach'],
  [/Volleyball/, 'volleyballIndoor'],
  [/Klettern/, 'bouldern'],
  [/^Baseball$/, 'baseball'],
  [/Aerobic/, 'aerobics'],
  [/Bogenschießen/, 'archery'],
  [/Barre/, 'barre'],
  [/Mountainbiken/, 'bikingMountainBike'],
  [/Cricket/, 'cricket'],
  [/Skilanglauf/, 'skiingCrossCountry'],
  [/Curling/, 'curling'],
  [/Tauchen/, 'diving'],
  [/Ellipsentrainer/, 'elliptical'],
  [/Reiten/, 'riding'],
  [/Ergometer/, 'ergometer'],
  [/Fechten/, 'fencing'],
  [/Frisbee/, 'frisbee'],
  [/Seilspringen/, 'ropeJumping'],
  [/Kettlebell/, 'kettlebellTraining'],
  [/Lacrosse/, 'lacrosse'],
  [/Kampfsport/, 'martialArts'],
  [/Meditieren/, 'meditation'],
  [/Racquetball/, 'racquetball'],
  [/Rudermaschine/, 'rowingMachine'],
  [/Skateboarden/, 'skateboarding'],
  [/Schlittschuhlaufen/, 'iceSkating'],
  [/Schneeschuhwandern/, 'snowshoeing'],
  [/Softball/, 'softball'],
  [/Spinning/, 'spinning'],
  [/Tai Chi/, 'taiChi'],
  [/Wassergymnastik/, 'aquaFitness'],
  [/Windsurfen/, 'windsurfing'],
  [/Gesellschaftstanz/, 'dancing'],
  [/Zumba/, 'zumba'],
  [/Gartenarbeit/, 'gardening'],
];

const MS_PER_WALKED_KM = 12 * 60_000;

function distanceOf({ activityName, duration, distance }: FitbitActivity) {
  if (distance) return inKilometres(distance);
  // Fitbit often doesn't measure walks.
  if (/Gehen/.test(activityName)) return inKilometres(Math.round((100 * duration) / MS_PER_WALKED_KM) / 100);
  return {};
}

// The hash depends on the order of all these fields.
export const fitbitWorkouts = (activities: FitbitActivity[]) =>
  newestFirst(
    candidatesOf(activities, (activity) => {
      const { activityName, duration, startTime, elevationGain } = activity;
      return hashdata({
        time: duration,
        createdAt: Date.parse(startTime),
        proofPhotoPath: '',
        ...sportByRule(activityName, rules),
        hash: '',
        workoutSource: 'FITBIT' as const,
        ...distanceOf(activity),
        ...(elevationGain && { gainedAltitude: elevationGain }),
      });
    }),
  );

/** They come the oldest first. */
export const fitbitSteps = (days: FitbitDay[]) =>
  candidatesOf([...days].reverse(), ({ dateTime, value }) =>
    Number(value) > 0 ? stepsOfDay('FITBIT', Date.parse(dateTime), Number(value)) : null,
  );
