import { createContext } from 'react';
import type { Published } from './Published';
import { SYNC_STATUS_STATES, type SyncStatusContextValue } from './SyncStatusContextValue';
import { asProperty, useSlice } from './slices';

export { SYNC_STATUS_STATES, type SyncStatusContextValue };

export const SyncStatusContext = createContext<Published<SyncStatusContextValue> | null>(null);

export function useSyncStatus<Slice = SyncStatusContextValue>(
  select?: (status: SyncStatusContextValue) => Slice,
): Slice {
  return useSlice(SyncStatusContext, select, 'useSyncStatus must be used inside a SyncStatusProvider');
}

/** Gives a component the property `useSyncStatus`: everything, or what the second argument selects. */
export const withUseSyncStatus = asProperty('useSyncStatus', useSyncStatus);
export type WithSyncStatus = { useSyncStatus: SyncStatusContextValue };
