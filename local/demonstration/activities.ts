/*
 * Makes up believable workouts for demonstration members. Each exported maker, or the function
 * that returns one, draws its numbers from the `Random` it is given and derives points from them,
 * mostly by the app's own rates. All of them end in `activity`, which fills in what a sport
 * doesn't have. When it was done is left open, for the caller to add.
 */
import { type DistanceSport, distanceSports } from '../../app/core/distanceSports';
import * as points from '../../app/core/points';
import type { WorkoutRecord, WorkoutSource } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import type { Random } from './random';

/** What was done, without when */
export type Activity = Omit<WorkoutRecord, 'createdAt' | 'timestamp'>;
/** `progress` goes from 0 at the start of a member's history to 1 today. */
export type Maker = (random: Random, progress: number) => Activity;

const iso = (ms: number) => new Date(ms).toISOString();
/**
 * Kilometres to the metre.
 */
const threeDecimals = (value: number) => Math.round(value * 1000) / 1000;

/**
 * `more` replaces the zeros, but `time` comes last and can't be replaced. A duration is written as
 * a date counted from 1970: 30 minutes are 1970-01-01T00:30:00.000Z.
 */
const activity = (name: string, type: number, minutes: number, more: Partial<Activity>): Activity => ({
  name,
  type,
  points: 0,
  reps: 0,
  km: 0,
  gainedAltitude: 0,
  scoreAdaption: 0,
  workoutSource: 'PULSARO',
  ...more,
  time: iso(Math.round(minutes * 60) * 1000),
});

/**
 * `climbPerKm` is in metres. `growth` is the share added by today: with 0.5, what was 4 km at the
 * start is 6 km now.
 */
type Distance = { km: [number, number]; minutesPerKm: [number, number]; climbPerKm: number; growth?: number };

/**
 * Works in three steps: the sport is fixed here, the source by calling the result, and the numbers
 * when the maker runs. So `run()` is a maker, while `run` isn't yet.
 */
const distance =
  (name: string, sport: DistanceSport, { km, minutesPerKm, climbPerKm, growth = 0 }: Distance) =>
  (source: WorkoutSource = 'PULSARO'): Maker =>
  (random, progress) => {
    const { metresPerPoint } = distanceSports[sport];
    const length = threeDecimals(random.between(...km) * (1 + growth * progress));
    // Half to one and a half times the usual: 6 km at 6 metres each give 18 to 54 metres.
    const climb = Math.round(length * climbPerKm * random.between(0.5, 1.5));
    return activity(name, WorkoutTypes[sport], length * random.between(...minutesPerKm), {
      km: length,
      gainedAltitude: climb,
      points: Math.round((length * 1000) / metresPerPoint) + Math.round(climb * points.ALTITUDE_POINTS),
      workoutSource: source,
    });
  };

export const run = distance('FREE_RUN', 'RUNNING', {
  km: [3.8, 6.5],
  minutesPerKm: [5.3, 6.4],
  climbPerKm: 6,
  growth: 0.5,
});
export const longRun = distance('FREE_RUN', 'RUNNING', {
  km: [8, 11],
  minutesPerKm: [5.6, 6.5],
  climbPerKm: 9,
  growth: 0.6,
});
export const commute = distance('FREE_RIDE', 'BIKING', {
  km: [7.6, 8.4],
  minutesPerKm: [2.7, 3.4],
  climbPerKm: 3,
});
export const longRide = distance('FREE_RIDE', 'BIKING', {
  km: [28, 64],
  minutesPerKm: [2.3, 2.9],
  climbPerKm: 9,
});
export const hike = distance('FREE_HIKE', 'HIKING', {
  km: [6, 15],
  minutesPerKm: [13, 17],
  climbPerKm: 38,
});
export const swim = distance('INDIVIDUAL_SWIMMING', 'SWIMMING', {
  km: [0.8, 1.6],
  minutesPerKm: [24, 30],
  climbPerKm: 0,
});

/** Entered by hand: only its time counts. */
export const timed =
  (name: keyof typeof WorkoutTypes, minutes: [number, number]): Maker =>
  (random) => {
    // Draws in steps of five minutes, so both bounds should be multiples of 5: 30 to 60 becomes 6
    // to 12, times 5.
    const length = random.whole(minutes[0] / 5, minutes[1] / 5) * 5;
    // A sport without a rate earns nothing.
    const rate = points.POINTS_KMLESS_REPLESS[name] ?? 0;
    return activity(name, WorkoutTypes[name], length, {
      points: Math.round(length * rate),
      workoutSource: 'PULSARO_MANUELL',
    });
  };

export const yoga: Maker = (random) => {
  // Name, type and rate are drawn together, so they fit each other.
  const [name, type, rate] = random.oneOf([
    ['INDIVIDUAL_YOGA_EASY', WorkoutTypes.YOGA_EASY, points.YOGA_POINTS_EASY],
    ['INDIVIDUAL_YOGA_INTERMEDIATE', WorkoutTypes.YOGA_INTERMEDIATE, points.YOGA_POINTS_INTERMEDIATE],
  ] as const);
  const length = random.whole(4, 12) * 5;
  return activity(name, type, length, { points: length * rate, workoutSource: 'PULSARO_MANUELL' });
};

/**
 * Usual minutes of each
 */
const bodyweightLevels = { EXPRESS_WORKOUT: 8, EASY_WORKOUT: 15, HARD_WORKOUT: 22, EXTREME_WORKOUT: 38 };

/** One that the app put together, or an own one by its name */
export const bodyweight =
  (...names: (keyof typeof bodyweightLevels | { name: string; minutes: number })[]): Maker =>
  (random) => {
    const chosen = random.oneOf(names);
    const name = typeof chosen === 'string' ? chosen : chosen.name;
    const usual = typeof chosen === 'string' ? bodyweightLevels[chosen] : chosen.minutes;
    const minutes = usual * random.between(0.9, 1.2);
    // An easy workout of 15 minutes takes 13.5 to 18, which gives 122 to 216 repetitions.
    const reps = Math.round(minutes * random.between(9, 12));
    return activity(name, WorkoutTypes.BODYWEIGHT, minutes, {
      reps,
      points: Math.round(reps * random.between(2.1, 2.7)),
      scoreAdaption: random.oneOf([1, 1, 1, 3, -2]),
    });
  };

/** A whole day's, as a watch reports them */
export const steps =
  (source: WorkoutSource): Maker =>
  (random) => {
    // Points go by thousands, so 10,000 steps earn ten times the rate. The duration stays 0.
    const count = random.whole(3800, 14500);
    return activity('STEPS', WorkoutTypes.STEPS, 0, {
      count,
      points: Math.round((count / 1000) * points.STEPS_POINTS),
      workoutSource: source,
    });
  };
