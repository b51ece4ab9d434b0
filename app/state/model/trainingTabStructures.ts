import type { TrainingTabStructure } from '../../../common/records';
import { type TranslationKey, translate } from '../../core/translation';
import { corporateTrainingTab } from './corporateTrainingTab';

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
  trackers: ['WATCH', 'FITBIT', 'GARMIN', 'POLAR'],
};

/** What the general edition offers, with its texts in the language of now. */
export function defaultTrainingTabStructure(): TrainingTabStructure {
  const text = (key: TranslationKey) => ({ default: translate(key) });
  return [
    {
      title: text('BODYWEIGHT_TRAINING'),
      description: text('BODYWEIGHT_TRAINING_EXPLANATION'),
      content: [...TILE_GROUPS.bodyweight],
    },
    {
      title: text('TRAINING_MEDITATION'),
      description: text('TRAINING_MEDITATION_DESC'),
      content: [...TILE_GROUPS.meditation, 'MEDITATION_BGNOISES'],
    },
    { title: { default: 'Yoga' }, description: text('YOGA_EXPLANATION'), content: [...TILE_GROUPS.yoga] },
    {
      title: text('ENDURANCE'),
      description: text('ENDURANCE_EXPLANATION'),
      content: [...TILE_GROUPS.endurance, 'MORE'],
    },
    {
      title: text('THIRD_PARTY_TITLE'),
      description: text('THIRD_PARTY_DESC'),
      content: [...TILE_GROUPS.trackers],
    },
    {
      title: text('TABS_MENUE_MEHR'),
      description: text('MORE_EXPLANATION'),
      content: ['OWN_WORKOUT_WITH_STEPS'],
    },
  ];
}

/** What the corporate edition offers: the company's health portal. */
export const clientTrainingTabStructure = (): TrainingTabStructure => corporateTrainingTab(TILE_GROUPS);
