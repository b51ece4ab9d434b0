import { WorkoutTypes } from '../../common/workoutTypes';
import type { TranslationKey } from './translation';
import type { WorkoutName } from './workoutNames';

/** Types whose names are also the keys of texts */
type TypeName = keyof typeof WorkoutTypes & TranslationKey;
type Rates = {
  metresPerPoint: number;
  /** Points, for when nobody knows how far it was */
  perMinute: number;
};
type Recorded = Rates & {
  /** Name of the workout */
  name: WorkoutName;
  /** Kilometres an hour; whoever seems to be faster has a bad signal. */
  maxSpeed: number;
};

/** In the order of their tiles */
const recorded = {
  RUNNING: { name: 'FREE_RUN', maxSpeed: 40, metresPerPoint: 6, perMinute: 28 },
  BIKING: { name: 'FREE_RIDE', maxSpeed: 90, metresPerPoint: 15, perMinute: 22 },
  HIKING: { name: 'FREE_HIKE', maxSpeed: 40, metresPerPoint: 10, perMinute: 8 },
  INLINE_SKATING: { name: 'FREE_SKATE', maxSpeed: 70, metresPerPoint: 9, perMinute: 14 },
  BIKING_MOUNTAIN_BIKE: { name: 'FREE_MOUNTAIN_BIKING', maxSpeed: 90, metresPerPoint: 15, perMinute: 22 },
  BIKING_RACING_BIKE: { name: 'FREE_RACING_BIKING', maxSpeed: 100, metresPerPoint: 16.7, perMinute: 20 },
  BIKING_E_BIKE: { name: 'FREE_E_BIKING', maxSpeed: 100, metresPerPoint: 30.3, perMinute: 11 },
  BIKING_HAND_CYCLING: { name: 'FREE_BIKING_HAND_CYCLING', maxSpeed: 80, metresPerPoint: 11.4, perMinute: 22 },
  WHEELCHAIR_RIDING: { name: 'FREE_WHEEL_CHAIR_RIDING', maxSpeed: 50, metresPerPoint: 4, perMinute: 28 },
  NORDIC_WALKING: { name: 'FREE_NORDIC_WALKING', maxSpeed: 30, metresPerPoint: 6.25, perMinute: 20 },
  ROLLER_SKIING: { name: 'FREE_ROLLER_SKIING', maxSpeed: 80, metresPerPoint: 8.7, perMinute: 22 },
  ROWING: { name: 'FREE_ROWING', maxSpeed: 40, metresPerPoint: 4.5, perMinute: 22 },
  SKIING_CROSS_COUNTRY: { name: 'FREE_SKIING_CROSS_COUNTRY', maxSpeed: 40, metresPerPoint: 8.7, perMinute: 25 },
  SNOWSHOEING: { name: 'FREE_SNOWSHOEING', maxSpeed: 40, metresPerPoint: 3, perMinute: 0 },
  WALKING: { name: 'FREE_WALKING', maxSpeed: 40, metresPerPoint: 6.7, perMinute: 17 },
  SWIMMING: { name: 'FREE_SWIMMING', maxSpeed: 20, metresPerPoint: 1.8, perMinute: 28 },
} satisfies Partial<Record<TypeName, Recorded>>;

/** Sports that earn points for their distance, by the name of their type */
export const distanceSports = {
  ...recorded,
  ELLIPTICAL: { metresPerPoint: 17, perMinute: 28 },
  ERGOMETER: { metresPerPoint: 15, perMinute: 0 },
} satisfies Partial<Record<TypeName, Rates>>;

export type DistanceSport = keyof typeof distanceSports;
export const distanceSportNames = Object.keys(distanceSports) as DistanceSport[];

type Name = (typeof recorded)[keyof typeof recorded]['name'];
/** The keys of their tiles */
export type GpsTile = 'RUNNING' | 'BIKING' | 'HIKING' | Exclude<Name, 'FREE_RUN' | 'FREE_RIDE' | 'FREE_HIKE'>;

/** What people can record by GPS */
export const gpsSports = (Object.keys(recorded) as (keyof typeof recorded)[]).map((title) => ({
  title,
  type: WorkoutTypes[title],
  ...recorded[title],
}));

/** By the key of its tile in the training tab; running for a key that nobody knows */
export const gpsSport = (key: string) =>
  gpsSports.find(({ title, name }) => key === title || key === name) ?? gpsSports[0];
