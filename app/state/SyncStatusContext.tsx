import { createStateContext } from './createStateContext';
import { SYNC_STATUS_STATES, type SyncStatusContextValue } from './SyncStatusContextValue';

export { SYNC_STATUS_STATES, type SyncStatusContextValue };

export const {
  Context: SyncStatusContext,
  use: useSyncStatus,
  withUse: withUseSyncStatus,
} = createStateContext<SyncStatusContextValue, 'useSyncStatus'>('useSyncStatus', 'SyncStatusProvider');

/** What `withUseSyncStatus` gives a component */
export type WithSyncStatus = { useSyncStatus: SyncStatusContextValue };
