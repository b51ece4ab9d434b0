import { createContext, type ReactNode, useState } from 'react';
import { CompetitionContext } from './CompetitionContext';
import type { Published } from './Published';
import { SYNC_STATUS_STATES, type SyncStatusContextValue } from './SyncStatusContextValue';
import { createServices } from './services';
import { asProperty, usePublished, useSlice } from './slices';
import { createSyncStatus } from './synchronisation/createSyncStatus';
import { TeamContext } from './TeamContext';
import { UserContext } from './UserContext';

export { SYNC_STATUS_STATES, type SyncStatusContextValue };

export const SyncStatusContext = createContext<Published<SyncStatusContextValue> | null>(null);

export function SyncStatusProvider({ children }: { children: ReactNode }) {
  const user = usePublished(UserContext);
  const team = usePublished(TeamContext);
  const competition = usePublished(CompetitionContext);
  const [syncStatus] = useState(() => createSyncStatus(createServices(), user.get, team.get, competition.get));
  return <SyncStatusContext value={syncStatus}>{children}</SyncStatusContext>;
}

export function useSyncStatus<Slice = SyncStatusContextValue>(
  select?: (status: SyncStatusContextValue) => Slice,
): Slice {
  return useSlice(SyncStatusContext, select, 'useSyncStatus must be used inside a SyncStatusProvider');
}

/** Gives a component the property `useSyncStatus`: everything, or what the second argument selects. */
export const withUseSyncStatus = asProperty('useSyncStatus', useSyncStatus);
export type WithSyncStatus = { useSyncStatus: SyncStatusContextValue };
