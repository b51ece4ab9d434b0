import { createStateContext } from './createStateContext';
import type { TeamContextValue } from './TeamContextValue';

export type { TeamContextValue };

export const {
  Context: TeamContext,
  use: useTeam,
  withUse: withUseTeam,
} = createStateContext<TeamContextValue, 'useTeam'>('useTeam', 'TeamProvider');

/** What `withUseTeam` gives a component */
export type WithTeam = { useTeam: TeamContextValue };
