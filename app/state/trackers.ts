import type { TrackerType, UserRecord } from '../../common/records';
import type { ImportKind } from '../backend/TrackerStorage';
import type { WorkoutCandidate } from './model/workoutCandidates';
import type { RunTracks } from './model/workouts';

/** What the synchronisation asks for workouts that were recorded elsewhere, and for the true climb of those from here. */
export type Trackers = {
  /** There is no list when the phone's health store can't be read. */
  getUnsynced(tracker: TrackerType, user: UserRecord, kind: ImportKind): Promise<WorkoutCandidate[] | undefined>;
  /** Metres of climb; -1 and no tracks when they could not be found out. */
  optimizeAltitude(tracks: RunTracks): Promise<{ tracks: RunTracks; altitudeOptimized: number }>;
};

/** Until they are registered, they find nothing. */
export const trackers: Trackers = {
  getUnsynced: async () => [],
  optimizeAltitude: async () => ({ tracks: [], altitudeOptimized: -1 }),
};

/** To be called when the app starts, since the synchronisation doesn't wait for any screen. */
export const registerTrackers = (found: Partial<Trackers>) => void Object.assign(trackers, found);
