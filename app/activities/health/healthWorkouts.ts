import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { hashdata } from '../../core/utilities';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { inKilometres, type SportKey, type SportRule, sport, sportByRule, stepsOfDay } from '../trackers/candidates';

const { METER_PER_MILE, WORKOUT_NAMES_DISTANCE_NEW, WORKOUT_NAMES_INDIVIDUAL } = SharedConstants;
const MINUTE_MS = 60_000;
const TWO_WEEKS_MS = 14 * 24 * 60 * MINUTE_MS;

/** Of Apple Health */
export type AppleWorkout = {
  /** Such as "AmericanFootball" */
  activityName: string;
  /** ISO 8601 */
  start: string;
  end: string;
  /** Miles */
  distance?: number;
};

/** Of Health Connect, in the words of Google Fit */
export type GoogleWorkout = {
  /** Such as "football.american" */
  activityName: string;
  /** Milliseconds since the epoch */
  start: number;
  end: number;
  /** Metres */
  distance?: number;
};

export type DayStepCount = { endDate: Date; value: number };

const isDistanceSport = (name: string) => WORKOUT_NAMES_DISTANCE_NEW.some((known) => known === name);

// All hashes depend on the order of the fields, and those of Apple's on the miles too.

function appleWorkout({ start, end, distance }: AppleWorkout, key: SportKey, keepsDistance: boolean) {
  const [began, ended] = [Date.parse(start), Date.parse(end)];
  return hashdata({
    ...sport(key),
    ...(keepsDistance && distance && inKilometres((distance * METER_PER_MILE) / 1000)),
    time: ended - began,
    createdAt: ended,
    proofPhotoPath: '',
    workoutSource: 'APPLE_HEALTH' as const,
  });
}

const recentAppleWorkout =
  (key: SportKey) =>
  (sample?: AppleWorkout): WorkoutCandidate | null =>
    sample?.start && sample.end && !(Date.parse(sample.start) <= Date.now() - TWO_WEEKS_MS)
      ? appleWorkout(sample, key, true)
      : null;

export const mapToRunningWorkout = recentAppleWorkout('individualRunning');
export const mapToBikingWorkout = recentAppleWorkout('individualBiking');
export const mapToHikingWorkout = recentAppleWorkout('individualHiking');
export const mapToSwimmingWorkout = recentAppleWorkout('individualSwimming');

const appleSports: Partial<Record<string, SportKey>> = {
  AmericanFootball: 'football',
  Archery: 'archery',
  Badminton: 'badminton',
  Baseball: 'baseball',
  Basketball: 'basketball',
  Barre: 'barre',
  Bowling: 'bowling',
  Boxing: 'boxing',
  Climbing: 'bouldern',
  Cricket: 'cricket',
  CrossCountrySkiing: 'skiingCrossCountry',
  CrossTraining: 'crosstraining',
  Curling: 'curling',
  Dancing: 'dancing',
  DownhillSkiing: 'skiingAlpin',
  Elliptical: 'elliptical',
  EquestrianSports: 'equestrianSports',
  Fencing: 'fencing',
  FunctionalStrengthTraining: 'weightTraining',
  Gardening: 'gardening',
  Golf: 'golf',
  Gymnastics: 'gymnastics',
  Handball: 'handball',
  HandCycling: 'bikingHandCycling',
  HighIntensityIntervalTraining: 'hiit',
  Hockey: 'hockey',
  JumpRope: 'ropeJumping',
  Kickboxing: 'kickboxing',
  Lacrosse: 'lacrosse',
  MartialArts: 'martialArts',
  MindAndBody: 'mindfulness',
  PaddleSports: 'standupPaddel',
  Pilates: 'pilates',
  Racquetball: 'racquetball',
  Rugby: 'rugby',
  Sailing: 'sailing',
  Snowboarding: 'snowboarding',
  Soccer: 'soccer',
  Softball: 'softball',
  Squash: 'squash',
  StepTraining: 'stepper',
  SurfingSports: 'surfing',
  TableTennis: 'tableTennis',
  TaiChi: 'taiChi',
  Tennis: 'tennis',
  TraditionalStrengthTraining: 'weightTraining',
  Volleyball: 'volleyballIndoor',
  Walking: 'walking',
  WaterFitness: 'aquaFitness',
  WheelchairRunPace: 'wheelchairRiding',
  WheelchairWalkPace: 'wheelchairRiding',
  Yoga: 'individualYogaIntermediate',
};

export function mapToOtherWorkout(sample?: AppleWorkout): WorkoutCandidate | null {
  if (!sample?.start || !sample.end) return null;
  const key = appleSports[sample.activityName] ?? 'individualTechniqueIntermediate';
  return appleWorkout(sample, key, isDistanceSport(sport(key).name));
}

export const mapToStepsWorkout = ({ endDate, value }: DayStepCount) =>
  stepsOfDay('APPLE_HEALTH', endDate.getTime(), value);
export const mapToStepsWorkoutAndroid = ({ endDate, value }: DayStepCount) =>
  stepsOfDay('GOOGLE_FIT', endDate.getTime(), value);

/** There is no rule for running, which so counts as technique training. */
const googleSports: SportRule[] = [
  [/hiking|walking/, 'individualHiking'],
  [/swimming/, 'individualSwimming'],
  [/rowing/, 'individualRowing'],
  [/skating/, 'individualSkating'],
  [/^biking\.hand$/, 'bikingHandCycling'],
  [/^biking\.mountain$/, 'bikingMountainBike'],
  [/^biking\.road$/, 'bikingRacingBike'],
  [/^biking\.spinning$/, 'spinning'],
  [/^biking\.stationary$/, 'ergometer'],
  [/biking/, 'individualBiking'],
  [/^aerobics$/, 'aerobics'],
  [/^archery$/, 'archery'],
  [/^badminton$/, 'badminton'],
  [/^baseball$/, 'baseball'],
  [/^basketball$/, 'basketball'],
  [/^boxing$/, 'boxing'],
  [/^calisthenics$/, 'calisthenics'],
  [/^cricket$/, 'cricket'],
  [/^curling$/, 'curling'],
  [/^(diving|scuba_diving)$/, 'diving'],
  [/^elliptical$/, 'elliptical'],
  [/^fencing$/, 'fencing'],
  [/^football\.american$/, 'football'],
  [/^football\.soccer$/, 'soccer'],
  [/^frisbee_disc$/, 'frisbee'],
  [/^golf$/, 'golf'],
  [/^gymnastics$/, 'gymnastics'],
  [/^handball$/, 'handball'],
  [/^hiit$/, 'hiit'],
  [/^hockey$/, 'hockey'],
  [/^(horseback_riding|polo)$/, 'riding'],
  [/^jump_rope$/, 'ropeJumping'],
  [/^kettlebell_training$/, 'kettlebellTraining'],
  [/^kickboxing$/, 'kickboxing'],
  [/^kitesurfing$/, 'kitesurfing'],
  [/^martial_arts(\.mixed)?$/, 'martialArts'],
  [/^paragliding$/, 'paragliding'],
  [/^pilates$/, 'pilates'],
  [/^racquetball$/, 'racquetball'],
  [/^rock_climbing$/, 'bouldern'],
  [/^rugby$/, 'rugby'],
  [/^sailing$/, 'sailing'],
  [/^skateboarding$/, 'skateboarding'],
  [/^skiing(\.downhill)?$/, 'skiingAlpin'],
  [/^skiing\.cross_country$/, 'skiingCrossCountry'],
  [/^skiing\.roller$/, 'rollerSkiing'],
  [/^sledding$/, 'sledding'],
  [/^snowboarding$/, 'snowboarding'],
  [/^snowshoeing$/, 'snowshoeing'],
  [/^softball$/, 'softball'],
  [/^squash$/, 'squash'],
  [/^standup_paddleboarding$/, 'standupPaddel'],
  [/^(strength_training|crossfit)$/, 'individualTechniqueHard'],
  [/^surfing$/, 'surfing'],
  [/^table_tennis$/, 'tableTennis'],
  [/^tennis$/, 'tennis'],
  [/^volleyball(\.indoor)?$/, 'volleyballIndoor'],
  [/^volleyball\.beach$/, 'volleyballBeach'],
  [/^wakeboarding$/, 'wakeboarding'],
  [/^wheelchair$/, 'wheelchairRiding'],
  [/^yoga$/, 'individualYogaIntermediate'],
  [/^zumba$/, 'zumba'],
];

/** Workouts that ended less than this ago may still grow. */
const SETTLED_MS = 10 * MINUTE_MS;
const NO_SPORTS = ['unknown', 'in_vehicle'];
const WITH_DISTANCE: string[] = WORKOUT_NAMES_INDIVIDUAL.filter((name) => !/TECHNIQUE|YOGA/.test(name));

export function mapToWorkoutAndroid(sample: GoogleWorkout): WorkoutCandidate | null {
  const { activityName, start, end, distance } = sample;
  if (NO_SPORTS.includes(activityName) || (activityName === 'walking' && !distance)) return null;
  if (!start || !end) {
    // Not the sample itself, which tells of the member's health
    Logger.logError(`malformed workout data ${Object.keys(sample)}`);
    return null;
  }
  if (end >= Date.now() - SETTLED_MS) return null;
  const { name, type } = sportByRule(activityName, googleSports);
  const keepsDistance = WITH_DISTANCE.includes(name) || isDistanceSport(name);
  return hashdata({
    time: end - start,
    createdAt: end,
    proofPhotoPath: '',
    workoutSource: 'GOOGLE_FIT' as const,
    name,
    type,
    ...(keepsDistance && distance && inKilometres(distance / 1000)),
  });
}
