import type { WorkoutRecord } from '../../common/records';
import type { Scores } from './UserContextValue';

export const SYNC_STATUS_STATES = {
  LOADING: 0,
  SUCCESS: 1,
  ERROR: 2,
  INVISIBLE: 3,
  /** The member has to sign in again. */
  ERROR_SYNC: 4,
} as const;
export type SyncStatus = (typeof SYNC_STATUS_STATES)[keyof typeof SYNC_STATUS_STATES];

export type SyncStatusContextValue = {
  SYNC_STATUS_STATES: typeof SYNC_STATUS_STATES;
  status: SyncStatus;
  /** 0 to 1 */
  progress: number;
  /** Until the member's teams are there */
  loading: boolean;
  /** What the member did and the last run could not send */
  unsent: WorkoutRecord[];
  /** In the member's language; empty when every team is there. */
  errorMessage: string;
  /** `ERROR_SYNC` stays until something else is forced. */
  setStatus(status: SyncStatus, force?: boolean): void;
  setProgress(progress: number): void;
  setLoading(loading: boolean): void;
  /**
   * Sends and fetches everything, one run at a time: a request during a run is dropped. An initial run shows the teams
   * that the device holds before it asks the backend.
   */
  synchronize(initial?: boolean): Promise<void>;
  /**
   * The first run for who signs in; the home that opens then needs none of its own. Null when the account has no record
   * yet. Fails when the member's own record and workouts can't be had.
   */
  synchronizeSignIn(): Promise<Scores | null>;
  /** Only what waits on the device. Whoever logs out meanwhile leaves nothing there. */
  sendWaiting(): Promise<void>;
  /** Stops the run in progress, which then clears the device. */
  setLogout(): void;
};
