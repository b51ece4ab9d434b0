import { POINTS_KMLESS_REPLESS } from './points';
import type { WorkoutName } from './workoutNames';

/** Asked with any workout's name, also those that people gave themselves. */
type Group = readonly string[];

const TIMED_SPORTS = Object.keys(POINTS_KMLESS_REPLESS);

/** Recorded by GPS */
export const WORKOUT_NAMES_RUNNING: Group = [
  'FREE_RUN',
  'INTERVAL_RUN',
  'FREE_RIDE',
  'FREE_SKATE',
  'FREE_HIKE',
  'FREE_MOUNTAIN_BIKING',
  'FREE_RACING_BIKING',
  'FREE_E_BIKING',
  'FREE_BIKING_HAND_CYCLING',
  'FREE_WHEEL_CHAIR_RIDING',
  'FREE_NORDIC_WALKING',
  'FREE_ROLLER_SKIING',
  'FREE_ROWING',
  'FREE_SKIING_CROSS_COUNTRY',
  'FREE_SNOWSHOEING',
  'FREE_WALKING',
  'FREE_SWIMMING',
] satisfies WorkoutName[];

/** Generated bodyweight workouts */
export const WORKOUT_NAMES_BODYWEIGHT: Group = [
  'EXPRESS_WORKOUT',
  'EASY_WORKOUT',
  'HARD_WORKOUT',
  'EXTREME_WORKOUT',
] satisfies WorkoutName[];

/** Entered by hand as a level, without a distance */
export const WORKOUT_NAMES_INDIVIDUAL_STRENGTH: Group = [
  'INDIVIDUAL_TECHNIQUE_EASY',
  'INDIVIDUAL_TECHNIQUE_INTERMEDIATE',
  'INDIVIDUAL_TECHNIQUE_HARD',
  'INDIVIDUAL_YOGA_EASY',
  'INDIVIDUAL_YOGA_INTERMEDIATE',
  'INDIVIDUAL_YOGA_HARD',
] satisfies WorkoutName[];

/** The classic sports and levels, entered by hand or taken from a tracker */
export const WORKOUT_NAMES_INDIVIDUAL: Group = [
  'INDIVIDUAL_RUNNING',
  'INDIVIDUAL_BIKING',
  'INDIVIDUAL_ROWING',
  'INDIVIDUAL_SWIMMING',
  'INDIVIDUAL_SKATING',
  'INDIVIDUAL_HIKING',
  ...WORKOUT_NAMES_INDIVIDUAL_STRENGTH,
];

/** Distance sports with a rate of their own in `POINTS_DISTANCE_NEW` */
export const WORKOUT_NAMES_DISTANCE_NEW: Group = [
  'BIKING_MOUNTAIN_BIKE',
  'BIKING_RACING_BIKE',
  'BIKING_E_BIKE',
  'SKIING_CROSS_COUNTRY',
  'ELLIPTICAL',
  'ERGOMETER',
  'BIKING_HAND_CYCLING',
  'NORDIC_WALKING',
  'ROLLER_SKIING',
  'SNOWSHOEING',
  'WHEELCHAIR_RIDING',
  'WALKING',
] satisfies WorkoutName[];

/** Neither distance nor repetitions */
export const WORKOUT_NAMES_REPLESS_KMLESS: Group = [
  ...WORKOUT_NAMES_INDIVIDUAL_STRENGTH,
  ...TIMED_SPORTS,
  ...(['QUIZ', 'SURVEY', 'FOOD', 'DRINK', 'SUSTAINABILITY'] satisfies WorkoutName[]),
];

/** Offered for entering by hand, besides `WORKOUT_NAMES_INDIVIDUAL` */
export const WORKOUT_NAMES_NEW_WORKOUTS: Group = [...TIMED_SPORTS, ...WORKOUT_NAMES_DISTANCE_NEW];

// What is in neither of the next two counts as strength.

/** All points count as endurance. */
export const WORKOUT_NAMES_ENDURANCE: Group = [
  'INDIVIDUAL_RUNNING',
  'INDIVIDUAL_BIKING',
  'INDIVIDUAL_ROWING',
  'INDIVIDUAL_SWIMMING',
  'INDIVIDUAL_SKATING',
  'INDIVIDUAL_HIKING',
  'FREE_RUN',
  'FREE_RIDE',
  'FREE_SKATE',
  'FREE_HIKE',
  'CROSSTRAINING',
  'BIKING_MOUNTAIN_BIKE',
  'BIKING_RACING_BIKE',
  'BIKING_E_BIKE',
  'SKIING_CROSS_COUNTRY',
  'ELLIPTICAL',
  'ERGOMETER',
  'BIKING_HAND_CYCLING',
  'NORDIC_WALKING',
  'ROLLER_SKIING',
  'SNOWSHOEING',
  'SPINNING',
  'WHEELCHAIR_RIDING',
  'CARDIO',
  'STEPPER',
  'ROWING_MACHINE',
  'RIDING',
  'AEROBICS',
  'SKATEBOARDING',
  'EQUESTRIAN_SPORTS',
  'WALKING',
  'ROPE_JUMPING',
  'STEPS',
] satisfies WorkoutName[];

/** Half of the points count as endurance, half as strength. */
export const WORKOUT_NAMES_HALF_HALF: Group = [
  'VOLLEYBALL_BEACH',
  'VOLLEYBALL_INDOOR',
  'HULA_HOOP',
  'FOOTBALL',
  'BADMINTON',
  'BASEBALL',
  'BASKETBALL',
  'BOXING',
  'SOCCER',
  'GOLF',
  'GYMNASTICS',
  'HANDBALL',
  'HOCKEY',
  'KICKBOXING',
  'MINDFULNESS',
  'STANDUP_PADDEL',
  'PILATES',
  'RUGBY',
  'SAILING',
  'SKIING_ALPIN',
  'SNOWBOARDING',
  'SQUASH',
  'SURFING',
  'TENNIS',
  'TABLE_TENNIS',
  'AQUA_FITNESS',
  'ARCHERY',
  'BARRE',
  'BOWLING',
  'CRICKET',
  'CURLING',
  'DIVING',
  'FENCING',
  'FRISBEE',
  'ICE_SKATING',
  'KITESURFING',
  'LACROSSE',
  'MARTIAL_ARTS',
  'MEDITATION',
  'PARAGLIDING',
  'RACQUETBALL',
  'SLEDDING',
  'SOFTBALL',
  'WINDSURFING',
  'DANCING',
  'GARDENING',
  'HOUSEWORK',
  'PADDLE',
  'FLOORBALL',
  'SKITOURING',
  'INLINE_HOCKEY',
  'ICE_HOCKEY',
  'TRAMPOLINE_JUMPING',
  'WAKEBOARDING',
  'ZUMBA',
  'FOOD',
  'DRINK',
  'SUSTAINABILITY',
] satisfies WorkoutName[];
