import type { TrainingTabItem, TrainingTabStructure } from '../../common/records';

/** What the tile for more sports opens unless it says something else */
export const defaultMoreStructure = (): TrainingTabStructure => [
  {
    content: [
      'FREE_SKATE',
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
    ],
  },
];

/** Everything that a structure offers, or one section of it, with what lies behind its tiles for more */
export function getTrainingTabStructureContents(
  structure: TrainingTabStructure,
  section?: number,
): (string | TrainingTabItem)[] {
  const sections = section === undefined ? structure : structure.slice(section, section + 1);
  return sections
    .flatMap(({ content }) => content ?? [])
    .flatMap((item) => {
      if (item === 'MORE') return getTrainingTabStructureContents(defaultMoreStructure());
      if (typeof item === 'string' || item.key !== 'MORE') return [item];
      return getTrainingTabStructureContents(item.trainingTabStructure ?? defaultMoreStructure());
    });
}
