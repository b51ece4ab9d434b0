/*
 * Turns workout names and the reactions to a post into what the team's news shows. Icon and
 * sentence come from one table keyed by workout name, and each falls back on its own when the
 * entry or that part of it is absent. The remaining functions are independent of the table and
 * cope with posts that have no comments or love yet.
 */
import type { ImageSourcePropType } from 'react-native';
import type { TeamMessage } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { type SportIcon, sportIcons } from './sportIcons';
import { formatNumber, type TranslationKey } from './translation';

/**
 * Both parts are optional, since a workout may have just one: the technique workouts bring a
 * sentence and no icon, walking an icon and no sentence.
 */
type Look = { icon?: SportIcon; sentence?: TranslationKey };

const running: Look = { icon: 'running', sentence: 'TEAM_NEWS_RUNNING_TEXT' };
const biking: Look = { icon: 'biking', sentence: 'TEAM_NEWS_BIKING_TEXT' };
const rowing: Look = { icon: 'rowing', sentence: 'TEAM_NEWS_ROWING_TEXT' };
const swimming: Look = { icon: 'swimming', sentence: 'TEAM_NEWS_SWIMMING_TEXT' };
const skating: Look = { icon: 'skating', sentence: 'TEAM_NEWS_SKATING_TEXT' };
const hiking: Look = { icon: 'hiking', sentence: 'TEAM_NEWS_HIKING_TEXT' };

/** The workouts with an icon or a sentence of their own, by name */
const looks: Partial<Record<string, Look>> = {
  FREE_RUN: running,
  INDIVIDUAL_RUNNING: running,

  FREE_RIDE: biking,
  INDIVIDUAL_BIKING: biking,
  BIKING_RACING_BIKE: biking,
  BIKING_HAND_CYCLING: biking,
  BIKING_MOUNTAIN_BIKE: biking,
  BIKING_E_BIKE: biking,
  FREE_MOUNTAIN_BIKING: biking,
  FREE_RACING_BIKING: biking,
  FREE_E_BIKING: biking,

  FREE_ROWING: rowing,
  INDIVIDUAL_ROWING: rowing,
  FREE_SWIMMING: swimming,
  INDIVIDUAL_SWIMMING: swimming,
  FREE_SKATE: skating,
  INDIVIDUAL_SKATING: skating,

  FREE_HIKE: hiking,
  INDIVIDUAL_HIKING: hiking,
  FREE_WALKING: { icon: 'hiking' },
  WALKING: { icon: 'hiking' },

  INDIVIDUAL_YOGA_EASY: { icon: 'yoga', sentence: 'TEAM_NEWS_YOGA_EASY_TEXT' },
  INDIVIDUAL_YOGA_INTERMEDIATE: { icon: 'yoga', sentence: 'TEAM_NEWS_YOGA_NORMAL_TEXT' },
  INDIVIDUAL_YOGA_HARD: { icon: 'yoga', sentence: 'TEAM_NEWS_YOGA_HARD_TEXT' },
  INDIVIDUAL_TECHNIQUE_EASY: { sentence: 'TEAM_NEWS_TECHNIQUE_EASY_TEXT' },
  INDIVIDUAL_TECHNIQUE_INTERMEDIATE: { sentence: 'TEAM_NEWS_TECHNIQUE_NORMAL_TEXT' },
  INDIVIDUAL_TECHNIQUE_HARD: { sentence: 'TEAM_NEWS_TECHNIQUE_HARD_TEXT' },
};

/**
 * The name decides first; the type matters only for names without an icon in the table. "Sun
 * salutation" with the type of a yoga class gets the yoga icon, and without it the one for
 * repetitions.
 */
export function requiredIcon(workoutName: string, type?: number): ImageSourcePropType {
  return sportIcons[looks[workoutName]?.icon ?? (type === WorkoutTypes.YOGA_CLASS ? 'yoga' : 'reps')].light;
}

/** The sentence that tells the team of a workout */
export function getResourceName(workoutName: string, km = 0): TranslationKey {
  // Zero kilometres, also the default, count as a workout without a distance.
  const inGeneral = km > 0 ? 'TEAM_NEWS_NEW_DISTANCE_WORKOUT_TEXT' : 'TEAM_NEWS_WORKOUT_BASIS_TEXT';
  return looks[workoutName]?.sentence ?? inGeneral;
}

/**
 * A Map, because names can be free text: "constructor" finds nothing here and is returned as it
 * is.
 */
const shortNames = new Map([
  ['EXPRESS_WORKOUT', 'Express'],
  ['EASY_WORKOUT', 'Easy'],
  ['HARD_WORKOUT', 'Hard'],
  ['EXTREME_WORKOUT', 'Extreme'],
]);

export const getWorkoutName = (workoutName: string): string => shortNames.get(workoutName) ?? workoutName;

export const numComments = ({ comments = [] }: Pick<TeamMessage, 'comments'>): number => comments.length;
/**
 * Keyed by user id, so a member counts once at most.
 */
export const numLove = ({ love = {} }: Pick<TeamMessage, 'love'>): number => Object.keys(love).length;
/**
 * The comparison turns a missing map or entry into false instead of undefined.
 */
export const gotLoveFromUser = ({ love }: Pick<TeamMessage, 'love'>, userId: string): boolean =>
  love?.[userId] === true;

/** For running text, where a number must not be broken across lines */
export const formattedNumber = (value: number): string => formatNumber(value).replaceAll(' ', '\u00a0');
