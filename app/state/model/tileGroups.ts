import { accountTrackers } from '../../core/storedNames';

/** Tiles that both editions offer, under headings of their own. */
export const TILE_GROUPS = {
  bodyweight: [
    'PREDEFINED_WORKOUTS',
    'CHALLENGE_WORKOUTS',
    'OWN_WORKOUTS',
    'WORKOUTS_FOR_KIDS',
    'TRAININGS_GENERATOR',
    'MOVEMENT_SNACKS',
  ],
  meditation: [
    'MEDITATION_TIMEOUT',
    'MEDITATION_SLEEP',
    'MEDITATION_BREATH',
    'MEDITATION_BODYSCAN',
    'MEDITATION_DREAMJOURNEYS',
    'MEDITATION_MUSIC_S',
  ],
  yoga: ['YOGA_BEGINNERS', 'YOGA_ADVANCED', 'YOGA_STRENGTH', 'YOGA_MOBILITY', 'YOGA_STRESSRELIEF', 'YOGA_BALANCE'],
  endurance: ['RUNNING', 'BIKING', 'HIKING'],
  trackers: ['WATCH', ...accountTrackers],
};
