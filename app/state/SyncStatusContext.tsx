/*
 * Creates the synchronisation on top of the member, the teams and the challenges, and starts a run
 * whenever a new workout is announced. Its provider has to stand inside the other three. Because
 * the listener lives here and not in a screen, it lasts as long as the provider.
 */
import { createContext, type ReactNode, useEffect, useState } from 'react';
import { events } from '../core/events';
import { CompetitionContext } from './CompetitionContext';
import type { Published } from './Published';
import { SYNC_STATUS_STATES, type SyncStatusContextValue } from './SyncStatusContextValue';
import { createServices } from './services';
import { asProperty, usePublished, useSlice } from './slices';
import { createSyncStatus } from './synchronisation/createSyncStatus';
import { TeamContext } from './TeamContext';
import { UserContext } from './UserContext';
import { NOBODY } from './user/defaultUser';

export { SYNC_STATUS_STATES, type SyncStatusContextValue };

export const SyncStatusContext = createContext<Published<SyncStatusContextValue> | null>(null);

export function SyncStatusProvider({ children }: { children: ReactNode }) {
  const user = usePublished(UserContext);
  const team = usePublished(TeamContext);
  const competition = usePublished(CompetitionContext);
  const [syncStatus] = useState(() => createSyncStatus(createServices(), user.get, team.get, competition.get));
  // Whatever screen is open, and whichever has closed since: what was done is on its way.
  useEffect(() => {
    const upload = () => {
      // The member is looked up at the moment of the event, so a login or logout since the
      // subscription counts. Without a member nothing is sent.
      if (user.get().state.user.Id !== NOBODY) syncStatus.get().synchronize();
    };
    events.on('NEW_WORKOUT_TO_SYNC', upload);
    // `off` needs the very function that `on` got, hence the constant `upload`.
    return () => void events.off('NEW_WORKOUT_TO_SYNC', upload);
  }, [user, syncStatus]);
  // The value stays the same object while status and progress change, so those changes don't renew
  // the listener above.
  return <SyncStatusContext value={syncStatus}>{children}</SyncStatusContext>;
}

export function useSyncStatus<Slice = SyncStatusContextValue>(
  select?: (status: SyncStatusContextValue) => Slice,
): Slice {
  return useSlice(SyncStatusContext, select, 'useSyncStatus must be used inside a SyncStatusProvider');
}

/** Gives a component the property `syncStatus`: everything, or what the second argument selects. */
export const withUseSyncStatus = asProperty('syncStatus', useSyncStatus);
export type WithSyncStatus = { syncStatus: SyncStatusContextValue };
