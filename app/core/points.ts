import type { WorkoutName } from './workoutNames';

/** By workout name; any other has none. */
type Rates = { readonly [workoutName: string]: number | undefined };
type Known = Partial<Record<WorkoutName, number>>;

// Metres for a point

export const RUNNING_POINTS = 6;
export const BIKING_POINTS = 15;
export const ROWING_POINTS = 4.5;
export const SWIMMING_POINTS = 1.8;
export const INLINE_SKATING_POINTS = 9;
export const HIKING_POINTS = 10;

/** Metres for a point */
export const POINTS_DISTANCE_NEW: Rates = {
  BIKING_E_BIKE: 30.3,
  FREE_E_BIKING: 30.3,
  ELLIPTICAL: 17,
  BIKING_RACING_BIKE: 16.7,
  FREE_RACING_BIKING: 16.7,
  BIKING_MOUNTAIN_BIKE: 15,
  ERGOMETER: 15,
  FREE_MOUNTAIN_BIKING: 15,
  BIKING_HAND_CYCLING: 11.4,
  FREE_BIKING_HAND_CYCLING: 11.4,
  FREE_SKATE: 9,
  SKIING_CROSS_COUNTRY: 8.7,
  ROLLER_SKIING: 8.7,
  FREE_SKIING_CROSS_COUNTRY: 8.7,
  FREE_ROLLER_SKIING: 8.7,
  WALKING: 6.7,
  FREE_WALKING: 6.7,
  NORDIC_WALKING: 6.25,
  FREE_NORDIC_WALKING: 6.25,
  FREE_ROWING: 4.5,
  WHEELCHAIR_RIDING: 4,
  FREE_WHEEL_CHAIR_RIDING: 4,
  SNOWSHOEING: 3,
  FREE_SNOWSHOEING: 3,
  FREE_SWIMMING: 1.8,
} satisfies Known;

// Points for what was done

/** Points a minute, for distance sports done without a distance; classic sports stand under their type's name. */
export const FALLBACK_POINTS_PER_MINUTE: Rates = {
  RUNNING: 28,
  SWIMMING: 28,
  WHEELCHAIR_RIDING: 28,
  ELLIPTICAL: 28,
  SKIING_CROSS_COUNTRY: 25,
  BIKING: 22,
  ROWING: 22,
  BIKING_MOUNTAIN_BIKE: 22,
  BIKING_HAND_CYCLING: 22,
  ROLLER_SKIING: 22,
  BIKING_RACING_BIKE: 20,
  NORDIC_WALKING: 20,
  WALKING: 17,
  INLINE_SKATING: 14,
  BIKING_E_BIKE: 11,
  HIKING: 8,
};

/** Points a minute, for sports that only time counts for */
export const POINTS_KMLESS_REPLESS: Rates = {
  SKITOURING: 31,
  KICKBOXING: 28,
  SQUASH: 28,
  ROPE_JUMPING: 28,
  RACQUETBALL: 28,
  BOXING: 25,
  FOOTBALL: 22,
  SOCCER: 22,
  HANDBALL: 22,
  HOCKEY: 22,
  RUGBY: 22,
  SKIING_ALPIN: 22,
  TENNIS: 22,
  VOLLEYBALL_BEACH: 22,
  AEROBICS: 22,
  CLIMBING: 22,
  HIIT: 22,
  LACROSSE: 22,
  PARAGLIDING: 22,
  SPINNING: 22,
  INLINE_HOCKEY: 22,
  ICE_HOCKEY: 22,
  CROSSTRAINING: 21,
  STEPPER: 21,
  HULA_HOOP: 20,
  STANDUP_PADDEL: 20,
  SNOWBOARDING: 20,
  AQUA_FITNESS: 20,
  BARRE: 20,
  CALISTHENICS: 20,
  KETTLEBELL_TRAINING: 20,
  MARTIAL_ARTS: 20,
  SLEDDING: 20,
  ROWING_MACHINE: 20,
  WEIGHT_TRAINING: 18,
  RIDING: 18,
  EQUESTRIAN_SPORTS: 18,
  BASKETBALL: 17,
  GYMNASTICS: 17,
  SURFING: 17,
  VOLLEYBALL_INDOOR: 17,
  BOULDERN: 17,
  DIVING: 17,
  FENCING: 17,
  KITESURFING: 17,
  WINDSURFING: 17,
  DANCING: 17,
  PADDLE: 17,
  FLOORBALL: 17,
  WAKEBOARDING: 17,
  ZUMBA: 17,
  CARDIO: 16,
  ICE_SKATING: 15,
  BADMINTON: 14,
  BASEBALL: 14,
  CRICKET: 14,
  SKATEBOARDING: 14,
  SOFTBALL: 14,
  TABLE_TENNIS: 11,
  ARCHERY: 11,
  BOWLING: 11,
  CURLING: 11,
  GARDENING: 11,
  TRAMPOLINE_JUMPING: 11,
  MINDFULNESS: 10,
  MEDITATION: 10,
  PILATES: 9,
  GOLF: 8,
  SAILING: 8,
  FRISBEE: 8,
  QIGONG: 8,
  TAI_CHI: 8,
  HOUSEWORK: 8,
} satisfies Known;

/** Points for a metre of climb */
export const ALTITUDE_POINTS = 1.5;
/** Points for 1000 steps */
export const STEPS_POINTS = 25;

/** Points a minute */
export const TECHNIQUE_POINTS_EASY = 14;
export const TECHNIQUE_POINTS_INTERMEDIATE = 20;
export const TECHNIQUE_POINTS_HARD = 26;
export const YOGA_POINTS_EASY = 12;
export const YOGA_POINTS_INTERMEDIATE = 18;
export const YOGA_POINTS_HARD = 25;

export { MAX_POINTS, MAX_TIME } from '../../common/competitionRules';

// Team goals

/** How long a new goal runs, in milliseconds */
export const GOAL_END_VALUE = 7 * 24 * 60 * 60 * 1000;
/** What a repetition of a goal is worth */
export const REPS_POINTS = 3;

/** The weight of a kilometre, or a repetition, in the progress of a goal with several targets */
export const ACTIVE_ALL_RUNNING_POINTS_FACTOR = 10;
export const ACTIVE_ALL_BIKING_POINTS_FACTOR = 5;
export const ACTIVE_ALL_SKATING_POINTS_FACTOR = 7.5;
export const ACTIVE_ALL_HIKING_POINTS_FACTOR = 7.5;
export const ACTIVE_ALL_ROWING_POINTS_FACTOR = 12.5;
export const ACTIVE_ALL_SWIMMING_POINTS_FACTOR = 15;
export const ACTIVE_ALL_REPS_POINTS_FACTOR = 2;

/**
 * How goals number running, biking, skating, hiking, swimming and rowing. The details of a workout use the same numbers
 * in another order, so never compare the two.
 */
export const ACTIVE_ENDURANCE_SPORT_IDS: readonly number[] = [0, 91, 92, 93, 94, 95];
