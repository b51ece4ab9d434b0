import type { TrainingTabItem, TrainingTabStructure } from '../../common/records';
import { gpsSports } from '../core/distanceSports';
import { TILE_GROUPS } from '../state/model/tileGroups';

/** What the tile for more sports opens unless it says something else */
export const defaultMoreStructure = (): TrainingTabStructure => [
  { content: gpsSports.filter(({ title }) => !TILE_GROUPS.endurance.includes(title)).map(({ name }) => name) },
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
