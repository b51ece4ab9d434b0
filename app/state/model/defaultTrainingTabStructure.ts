import type { TrainingTabStructure } from '../../../common/records';
import { type TranslationKey, translate } from '../../core/translation';
import { TILE_GROUPS } from './tileGroups';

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
