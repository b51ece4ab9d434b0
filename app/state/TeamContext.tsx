import { createContext } from 'react';
import type { Published } from './Published';
import { asProperty, useSlice } from './slices';
import type { TeamContextValue } from './TeamContextValue';

export type { TeamContextValue };

export const TeamContext = createContext<Published<TeamContextValue> | null>(null);

export function useTeam<Slice = TeamContextValue>(select?: (team: TeamContextValue) => Slice): Slice {
  return useSlice(TeamContext, select, 'useTeam must be used inside a TeamProvider');
}

/** Gives a component the property `useTeam`: everything, or what the second argument selects. */
export const withUseTeam = asProperty('useTeam', useTeam);
export type WithTeam = { useTeam: TeamContextValue };
