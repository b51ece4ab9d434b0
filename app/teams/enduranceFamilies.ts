/*
 * Describes the endurance sports of a team goal in one table, so that labels, icons, points and
 * workout names of a sport stay together. The export adds to each entry the kilometre field of its
 * sport, found through WorkoutTypes and kmFields.
 */
import { kmFields } from '../../common/kmFields';
import { WorkoutTypes } from '../../common/workoutTypes';
import { SharedConstants } from '../core/SharedConstants';

/**
 * `sport` has to be a key of WorkoutTypes, because the lookup goes through it: 'BIKING' gives
 * kmFields[WorkoutTypes.BIKING]. `as const` keeps such names as literals for that check. Running
 * has the id 0, so a test for a missing id must not rely on truthiness.
 */
const families = [
  {
    id: 0,
    sport: 'RUNNING',
    target: 'DISTANCE_TO_RUN',
    entry: 'kmToRun',
    icon: 'running',
    pointsPerKm: SharedConstants.ACTIVE_ALL_RUNNING_POINTS_FACTOR,
    workoutNames: ['FREE_RUN', 'INDIVIDUAL_RUNNING'],
  },
  {
    id: 91,
    sport: 'BIKING',
    target: 'DISTANCE_TO_RIDE',
    entry: 'kmToBike',
    icon: 'biking',
    pointsPerKm: SharedConstants.ACTIVE_ALL_BIKING_POINTS_FACTOR,
    workoutNames: ['FREE_RIDE', 'INDIVIDUAL_BIKING'],
  },
  {
    id: 92,
    sport: 'INLINE_SKATING',
    target: 'DISTANCE_TO_SKATE',
    entry: 'kmToSkate',
    icon: 'skating',
    pointsPerKm: SharedConstants.ACTIVE_ALL_SKATING_POINTS_FACTOR,
    workoutNames: ['FREE_SKATE', 'INDIVIDUAL_SKATING'],
  },
  {
    id: 93,
    sport: 'HIKING',
    target: 'DISTANCE_TO_HIKE',
    entry: 'kmToHike',
    icon: 'hiking',
    pointsPerKm: SharedConstants.ACTIVE_ALL_HIKING_POINTS_FACTOR,
    workoutNames: ['FREE_HIKE', 'INDIVIDUAL_HIKING'],
  },
  {
    id: 94,
    sport: 'SWIMMING',
    target: 'DISTANCE_TO_SWIM',
    entry: 'kmToSwim',
    icon: 'swimming',
    pointsPerKm: SharedConstants.ACTIVE_ALL_SWIMMING_POINTS_FACTOR,
    workoutNames: ['INDIVIDUAL_SWIMMING'],
  },
  {
    id: 95,
    sport: 'ROWING',
    target: 'DISTANCE_TO_ROW',
    entry: 'kmToRow',
    icon: 'rowing',
    pointsPerKm: SharedConstants.ACTIVE_ALL_ROWING_POINTS_FACTOR,
    workoutNames: ['INDIVIDUAL_ROWING'],
  },
] as const;

/** The endurance sports that a team goal knows. Their ids are not workout types, nor what a workout's details say. */
export const enduranceFamilies = families.map((family) => ({ ...family, km: kmFields[WorkoutTypes[family.sport]] }));

/**
 * Derived from the table, so a new entry there widens the type by itself.
 */
export type EnduranceFamily = (typeof enduranceFamilies)[number];
