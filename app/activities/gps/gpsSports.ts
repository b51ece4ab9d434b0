import { WorkoutTypes } from '../../../common/workoutTypes';
import { SharedConstants } from '../../core/SharedConstants';
import type { TranslationKey } from '../../core/translation';

const { BIKING_POINTS, HIKING_POINTS, POINTS_DISTANCE_NEW, RUNNING_POINTS, WORKOUT_NAMES } = SharedConstants;

export type GpsSport = {
  title: TranslationKey;
  type: number;
  name: string;
  /** Kilometres an hour; whoever seems to be faster has a bad signal. */
  maxSpeed: number;
};

/** By the key of their tile in the training tab */
const gpsSports = {
  RUNNING: { title: 'RUNNING', type: WorkoutTypes.RUNNING, name: WORKOUT_NAMES.freeRun, maxSpeed: 40 },
  BIKING: { title: 'BIKING', type: WorkoutTypes.BIKING, name: WORKOUT_NAMES.freeRide, maxSpeed: 90 },
  HIKING: { title: 'HIKING', type: WorkoutTypes.HIKING, name: WORKOUT_NAMES.freeHike, maxSpeed: 40 },
  FREE_SKATE: {
    title: 'INLINE_SKATING',
    type: WorkoutTypes.INLINE_SKATING,
    name: WORKOUT_NAMES.freeSkate,
    maxSpeed: 70,
  },
  FREE_MOUNTAIN_BIKING: {
    title: 'BIKING_MOUNTAIN_BIKE',
    type: WorkoutTypes.BIKING_MOUNTAIN_BIKE,
    name: WORKOUT_NAMES.freeMountainBiking,
    maxSpeed: 90,
  },
  FREE_RACING_BIKING: {
    title: 'BIKING_RACING_BIKE',
    type: WorkoutTypes.BIKING_RACING_BIKE,
    name: WORKOUT_NAMES.freeRacingBiking,
    maxSpeed: 100,
  },
  FREE_E_BIKING: {
    title: 'BIKING_E_BIKE',
    type: WorkoutTypes.BIKING_E_BIKE,
    name: WORKOUT_NAMES.freeEBiking,
    maxSpeed: 100,
  },
  FREE_BIKING_HAND_CYCLING: {
    title: 'BIKING_HAND_CYCLING',
    type: WorkoutTypes.BIKING_HAND_CYCLING,
    name: WORKOUT_NAMES.freeHandCycling,
    maxSpeed: 80,
  },
  FREE_WHEEL_CHAIR_RIDING: {
    title: 'WHEELCHAIR_RIDING',
    type: WorkoutTypes.WHEELCHAIR_RIDING,
    name: WORKOUT_NAMES.freeWheelChairRiding,
    maxSpeed: 50,
  },
  FREE_NORDIC_WALKING: {
    title: 'NORDIC_WALKING',
    type: WorkoutTypes.NORDIC_WALKING,
    name: WORKOUT_NAMES.freeNordicWalking,
    maxSpeed: 30,
  },
  FREE_ROLLER_SKIING: {
    title: 'ROLLER_SKIING',
    type: WorkoutTypes.ROLLER_SKIING,
    name: WORKOUT_NAMES.freeRollerSkiing,
    maxSpeed: 80,
  },
  FREE_ROWING: { title: 'ROWING', type: WorkoutTypes.ROWING, name: WORKOUT_NAMES.freeRowing, maxSpeed: 40 },
  FREE_SKIING_CROSS_COUNTRY: {
    title: 'SKIING_CROSS_COUNTRY',
    type: WorkoutTypes.SKIING_CROSS_COUNTRY,
    name: WORKOUT_NAMES.freeSkiingCrossCountry,
    maxSpeed: 40,
  },
  FREE_SNOWSHOEING: {
    title: 'SNOWSHOEING',
    type: WorkoutTypes.SNOWSHOEING,
    name: WORKOUT_NAMES.freeSnowShoeing,
    maxSpeed: 40,
  },
  FREE_WALKING: { title: 'WALKING', type: WorkoutTypes.WALKING, name: WORKOUT_NAMES.freeWalking, maxSpeed: 40 },
  FREE_SWIMMING: { title: 'SWIMMING', type: WorkoutTypes.SWIMMING, name: WORKOUT_NAMES.freeSwimming, maxSpeed: 20 },
} satisfies Record<string, GpsSport>;

export type GpsSportKey = keyof typeof gpsSports;

/** Running for a key that nobody knows */
export const gpsSport = (key: string): GpsSport =>
  Object.hasOwn(gpsSports, key) ? gpsSports[key as GpsSportKey] : gpsSports.RUNNING;

const classic: Partial<Record<string, number>> = {
  RUNNING: RUNNING_POINTS,
  BIKING: BIKING_POINTS,
  HIKING: HIKING_POINTS,
};

export const metresPerPoint = (key: string) => classic[key] ?? POINTS_DISTANCE_NEW[key] ?? RUNNING_POINTS;
