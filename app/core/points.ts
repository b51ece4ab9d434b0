import { DAY_MS } from '../../common/DAY_MS';
import type { TranslationKey } from './translation';
import type { WorkoutName } from './workoutNames';

/** By workout name; any other has none. */
type Rates = { readonly [workoutName: string]: number | undefined };
type Known = Partial<Record<WorkoutName & TranslationKey, number>>;

// Points for what was done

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
export const GOAL_END_VALUE = 7 * DAY_MS;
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
