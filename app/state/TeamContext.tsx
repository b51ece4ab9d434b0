/*
 * Creates the state of the teams once and shares it with the components below. It needs no other
 * context, and the providers of member, challenges and synchronisation all read it, so it has to
 * be the outermost of the four.
 */
import { createContext, type ReactNode, useState } from 'react';
import type { Published } from './Published';
import { createServices } from './services';
import { asProperty, useSlice } from './slices';
import type { TeamContextValue } from './TeamContextValue';
import { createTeamState } from './team/createTeamState';

export type { TeamContextValue };

export const TeamContext = createContext<Published<TeamContextValue> | null>(null);

export function TeamProvider({ children }: { children: ReactNode }) {
  // Passed as a function, so that renders after the first don't build another state.
  const [team] = useState(() => createTeamState(createServices()));
  return <TeamContext value={team}>{children}</TeamContext>;
}

export function useTeam<Slice = TeamContextValue>(select?: (team: TeamContextValue) => Slice): Slice {
  return useSlice(TeamContext, select, 'useTeam must be used inside a TeamProvider');
}

/** Gives a component the property `teamState`: everything, or what the second argument selects. */
export const withUseTeam = asProperty('teamState', useTeam);
export type WithTeam = { teamState: TeamContextValue };
