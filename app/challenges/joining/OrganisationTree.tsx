/*
 * Draws the member's path through the organisation as one row for each open level, and the
 * selector with the choices of the level being answered. Both work out what they show from the
 * list and the chosen keys through openLevels, so neither keeps state of its own. A press on a row
 * makes its depth the active level, which opens the selector; choosing or cancelling there goes
 * back through the hoc callbacks.
 */
import type { ReactNode } from 'react';
import type { ColorPair } from '../../core/SharedConstants';
import { localized } from '../../core/translation';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { openLevels, sortedEntries } from '../levels';
import { SectionSelection } from '../registration/RegistrationFields';
import type { ConfigureCompetitionTeamProps } from './withConfigureCompetitionTeamHoc';

type Props = Pick<ConfigureCompetitionTeamProps, 'hocState' | 'hocSetActiveLevel'> & {
  color: ColorPair;
  openLink: (address: string) => unknown;
  /** Shown once the member has arrived at the end of a branch */
  children: ReactNode;
};

/** Lets members say where in the organisation they belong, level by level. */
export function OrganisationTree({ hocState, hocSetActiveLevel, color, openLink, children }: Props) {
  const levels = openLevels(hocState.list, hocState.chosenValues);
  // Undefined while the last open level has no choice yet, which keeps the children hidden.
  const deepest = levels.at(-1)?.entry;
  return (
    <>
      {levels.map(({ level, entry }, depth) => (
        <SectionSelection
          // biome-ignore lint/suspicious/noArrayIndexKey: a level is known by its depth.
          key={depth}
          headline={localized(level.name)}
          value={localized(entry?.nameI18n ?? entry?.name)}
          icon="git-network"
          isOpen={hocState.activeLevel === depth}
          open={() => hocSetActiveLevel(depth)}
          color={color}
          link={level.link}
          openLink={openLink}
        />
      ))}
      {deepest && !deepest.list && children}
    </>
  );
}

type SelectorProps = Pick<ConfigureCompetitionTeamProps, 'hocState' | 'hocSetActiveLevel' | 'hocOnSelectInSelector'>;

export function OrganisationSelector({ hocState, hocSetActiveLevel, hocOnSelectInSelector }: SelectorProps) {
  // With activeLevel at -1, or at a depth that isn't open, this is undefined and the selector
  // stays hidden.
  const open = openLevels(hocState.list, hocState.chosenValues)[hocState.activeLevel];
  return (
    <SelectorBottom
      visible={open !== undefined}
      items={open ? sortedEntries(open.level) : []}
      onSelect={hocOnSelectInSelector}
      onCancel={() => hocSetActiveLevel(-1)}
    />
  );
}
