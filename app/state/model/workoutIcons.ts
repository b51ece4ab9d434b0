import { WorkoutTypes } from '../../../common/workoutTypes';
import { type SportIcon, sportIcons } from '../../core/sportIcons';

const iconOf: Record<number, SportIcon | undefined> = {
  [WorkoutTypes.RUNNING]: 'running',
  [WorkoutTypes.BIKING]: 'biking',
  [WorkoutTypes.BIKING_RACING_BIKE]: 'biking',
  [WorkoutTypes.BIKING_MOUNTAIN_BIKE]: 'biking',
  [WorkoutTypes.BIKING_E_BIKE]: 'biking',
  [WorkoutTypes.ROWING]: 'rowing',
  [WorkoutTypes.SWIMMING]: 'swimming',
  [WorkoutTypes.INLINE_SKATING]: 'skating',
  [WorkoutTypes.HIKING]: 'hiking',
  [WorkoutTypes.STEPS]: 'hiking',
  [WorkoutTypes.YOGA_CLASS]: 'yoga',
  [WorkoutTypes.YOGA_EASY]: 'yoga',
  [WorkoutTypes.YOGA_INTERMEDIATE]: 'yoga',
  [WorkoutTypes.YOGA_HARD]: 'yoga',
};

/** The light one is for dark or coloured grounds. */
export const getIconByWorkoutType = (type: number, light = true) =>
  sportIcons[iconOf[type] ?? 'reps'][light ? 'light' : 'normal'];
