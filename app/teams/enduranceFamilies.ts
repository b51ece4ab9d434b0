import { SharedConstants } from '../core/SharedConstants';

/** The endurance sports that a team goal knows. Their ids are not workout types. */
export const enduranceFamilies = [
  {
    id: 0,
    label: 'RUNNING',
    km: 'runningKm',
    icon: 'running',
    pointsPerKm: SharedConstants.ACTIVE_ALL_RUNNING_POINTS_FACTOR,
    workoutNames: ['FREE_RUN', 'INDIVIDUAL_RUNNING'],
  },
  {
    id: 91,
    label: 'BIKING',
    km: 'bikingKm',
    icon: 'biking',
    pointsPerKm: SharedConstants.ACTIVE_ALL_BIKING_POINTS_FACTOR,
    workoutNames: ['FREE_RIDE', 'INDIVIDUAL_BIKING'],
  },
  {
    id: 92,
    label: 'INLINE_SKATING',
    km: 'skatingKm',
    icon: 'skating',
    pointsPerKm: SharedConstants.ACTIVE_ALL_SKATING_POINTS_FACTOR,
    workoutNames: ['FREE_SKATE', 'INDIVIDUAL_SKATING'],
  },
  {
    id: 93,
    label: 'HIKING',
    km: 'hikingKm',
    icon: 'hiking',
    pointsPerKm: SharedConstants.ACTIVE_ALL_HIKING_POINTS_FACTOR,
    workoutNames: ['FREE_HIKE', 'INDIVIDUAL_HIKING'],
  },
  {
    id: 94,
    label: 'SWIMMING',
    km: 'swimmingKm',
    icon: 'swimming',
    pointsPerKm: SharedConstants.ACTIVE_ALL_SWIMMING_POINTS_FACTOR,
    workoutNames: ['INDIVIDUAL_SWIMMING'],
  },
  {
    id: 95,
    label: 'ROWING',
    km: 'rowingKm',
    icon: 'rowing',
    pointsPerKm: SharedConstants.ACTIVE_ALL_ROWING_POINTS_FACTOR,
    workoutNames: ['INDIVIDUAL_ROWING'],
  },
] as const;

export type EnduranceFamily = (typeof enduranceFamilies)[number];
