/*
 * Gathers the names that workouts can hold into one lookup with camel-case keys. Some are written
 * out by hand; the others are taken from the entries of WorkoutTypes, so a type added after
 * YOGA_CLASS gets its name by itself. The keys are built twice, by a function when the app runs
 * and by a type when it is compiled, and both have to agree.
 */
import { WorkoutTypes } from '../../common/workoutTypes';
import type { TranslationKey } from './translation';

/** Of workouts that aren't called like their type */
const ownNames = {
  freeRun: 'FREE_RUN',
  intervalRun: 'INTERVAL_RUN',
  bodyweightTraining: 'BODYWEIGHT_TRAINING',
  expressWorkout: 'EXPRESS_WORKOUT',
  easyWorkout: 'EASY_WORKOUT',
  hardWorkout: 'HARD_WORKOUT',
  extremeWorkout: 'EXTREME_WORKOUT',
  freeRide: 'FREE_RIDE',
  freeSkate: 'FREE_SKATE',
  freeHike: 'FREE_HIKE',
  freeMountainBiking: 'FREE_MOUNTAIN_BIKING',
  freeRacingBiking: 'FREE_RACING_BIKING',
  freeEBiking: 'FREE_E_BIKING',
  freeHandCycling: 'FREE_BIKING_HAND_CYCLING',
  freeWheelChairRiding: 'FREE_WHEEL_CHAIR_RIDING',
  freeNordicWalking: 'FREE_NORDIC_WALKING',
  freeRollerSkiing: 'FREE_ROLLER_SKIING',
  freeRowing: 'FREE_ROWING',
  freeSkiingCrossCountry: 'FREE_SKIING_CROSS_COUNTRY',
  freeSnowShoeing: 'FREE_SNOWSHOEING',
  freeWalking: 'FREE_WALKING',
  freeSwimming: 'FREE_SWIMMING',
  individualRunning: 'INDIVIDUAL_RUNNING',
  individualBiking: 'INDIVIDUAL_BIKING',
  individualRowing: 'INDIVIDUAL_ROWING',
  individualSwimming: 'INDIVIDUAL_SWIMMING',
  individualSkating: 'INDIVIDUAL_SKATING',
  individualHiking: 'INDIVIDUAL_HIKING',
  individualTechniqueEasy: 'INDIVIDUAL_TECHNIQUE_EASY',
  individualTechniqueIntermediate: 'INDIVIDUAL_TECHNIQUE_INTERMEDIATE',
  individualTechniqueHard: 'INDIVIDUAL_TECHNIQUE_HARD',
  individualYogaEasy: 'INDIVIDUAL_YOGA_EASY',
  individualYogaIntermediate: 'INDIVIDUAL_YOGA_INTERMEDIATE',
  individualYogaHard: 'INDIVIDUAL_YOGA_HARD',
  mindfulnessPractice: 'MINDFULNESS_PRACTICE',
} as const satisfies Record<string, TranslationKey>;

/** Types whose workouts only have names from `ownNames` */
type FirstType =
  | ('RUNNING' | 'BODYWEIGHT' | 'BIKING' | 'ROWING' | 'SWIMMING' | 'INLINE_SKATING' | 'HIKING')
  | `TECHNIQUE_${string}`
  | `YOGA_${string}`;
/**
 * This picks by name what laterTypes picks by number. A type that is in one and not in the other
 * would break the cast in WORKOUT_NAMES, and the compiler wouldn't notice.
 */
type LaterType = Exclude<keyof typeof WorkoutTypes, FirstType>;
const laterTypes = Object.entries(WorkoutTypes).filter(([, type]) => type > WorkoutTypes.YOGA_CLASS);

/**
 * The same rule as camelCase, one underscore at a time: ROPE_JUMPING splits into ROPE and JUMPING
 * and becomes ropeJumping. Change both together.
 */
type CamelCase<Name extends string> = Name extends `${infer First}_${infer More}`
  ? `${Lowercase<First>}${Capitalize<CamelCase<More>>}`
  : Lowercase<Name>;
const camelCase = (name: string) => name.toLowerCase().replace(/_(.)/g, (_, letter) => letter.toUpperCase());

/** What a workout's `name` holds, and the keys of the sports' names in the catalogues. None may change its spelling. */
export const WORKOUT_NAMES = {
  ...ownNames,
  ...(Object.fromEntries(laterTypes.map(([name]) => [camelCase(name), name])) as {
    [Type in LaterType as CamelCase<Type>]: Type;
  }),
};

/**
 * A union of the literal names, so lists elsewhere can have their spelling checked with satisfies.
 */
export type WorkoutName = (typeof WORKOUT_NAMES)[keyof typeof WORKOUT_NAMES];
