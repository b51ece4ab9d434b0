import type { WorkoutRecord } from '../../../common/records';
import { identifyWorkout, WorkoutTypes } from '../../../common/workoutTypes';
import { distanceSportNames } from '../../core/distanceSports';

/** The pages of the ranking's filter */
export const filterType = { TIME: 'TIME', SPORT: 'SPORT' } as const;
export type FilterType = keyof typeof filterType;

/** Their values are the keys of their labels. */
export const timeOptions = {
  ALL_TIME: 'ALL_TIME',
  ACTIVE_GOAL: 'ACTIVE_GOAL',
  LAST_7_DAYS: 'LAST_7_DAYS',
  LAST_30_DAYS: 'LAST_30_DAYS',
  /** Between two chosen days */
  CUSTOM: 'CUSTOM',
  /** Nothing chosen yet: the active goal's time, or all there is. */
  NO_TIME: 'NO_TIME',
} as const;
export type TimeOption = keyof typeof timeOptions;

/** Their values are the keys of their labels. */
export const sportOptions = {
  ALL_SPORTS: 'ALL_SPORTS',
  ENDURANCE: 'ENDURANCE',
  TEAM_SPORTS: 'TEAM_SPORTS',
  STRENGTH: 'STRENGTH',
} as const;
export type SportOption = keyof typeof sportOptions;

type TypeName = keyof typeof WorkoutTypes;

export const predefinedSportsFilterCategories: Record<Exclude<SportOption, 'ALL_SPORTS'>, readonly TypeName[]> = {
  ENDURANCE: [
    ...distanceSportNames,
    'AEROBICS',
    'CARDIO',
    'CROSSTRAINING',
    'EQUESTRIAN_SPORTS',
    'ROPE_JUMPING',
    'ROWING_MACHINE',
    'SKATEBOARDING',
    'SKIING_ALPIN',
    'SKITOURING',
    'SPINNING',
    'STEPPER',
    'STEPS',
    'ZUMBA',
  ],
  TEAM_SPORTS: [
    'BASEBALL',
    'BASKETBALL',
    'CRICKET',
    'CURLING',
    'FLOORBALL',
    'FOOTBALL',
    'FRISBEE',
    'HANDBALL',
    'HOCKEY',
    'ICE_HOCKEY',
    'INLINE_HOCKEY',
    'LACROSSE',
    'RUGBY',
    'SOCCER',
    'SOFTBALL',
    'VOLLEYBALL_BEACH',
    'VOLLEYBALL_INDOOR',
  ],
  STRENGTH: [
    'TECHNIQUE_EASY',
    'TECHNIQUE_HARD',
    'TECHNIQUE_INTERMEDIATE',
    'YOGA_EASY',
    'YOGA_HARD',
    'YOGA_INTERMEDIATE',
    'BODYWEIGHT',
    'WEIGHT_TRAINING',
  ],
};

const typesOf = Object.fromEntries(
  Object.entries(predefinedSportsFilterCategories).map(([option, names]) => [
    option,
    new Set<number>(names.map((name) => WorkoutTypes[name])),
  ]),
);

export type SportFilter = { option?: SportOption | ''; types: readonly number[] };

/** Individually chosen sports go beside the option, and without either every workout passes. */
export function passesSportFilter({ option, types }: SportFilter, workout: WorkoutRecord) {
  if (!option && types.length === 0) return true;
  const type = identifyWorkout(workout);
  return types.includes(type) || option === 'ALL_SPORTS' || Boolean(option && typesOf[option].has(type));
}
