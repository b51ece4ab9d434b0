import type { UserRecord } from '../../common/records';
import type { WorkoutCandidate } from './model/workoutCandidates';
import type { RunTracks } from './model/workouts';

type Kind = 'workouts' | 'steps';

/** What the synchronisation asks for workouts that were recorded elsewhere, and for the true climb of those from here. */
export type Trackers = {
  getUnsyncedFitbitData(userId: string, kind: Kind): Promise<WorkoutCandidate[]>;
  getUnsyncedGarminData(user: UserRecord, kind: Kind): Promise<WorkoutCandidate[]>;
  getUnsyncedPolarData(userId: string, kind: Kind): Promise<WorkoutCandidate[]>;
  /** The phone's own health store */
  getUnsyncedNativeWorkouts(userId: string, kind: Kind): Promise<WorkoutCandidate[] | undefined>;
  /** Metres of climb; -1 and no tracks when they could not be found out. */
  optimizeAltitude(tracks: RunTracks): Promise<{ tracks: RunTracks; altitudeOptimized: number }>;
};

const none = async () => [];

/** Until a tracker is registered, it finds nothing. */
export const trackers: Trackers = {
  getUnsyncedFitbitData: none,
  getUnsyncedGarminData: none,
  getUnsyncedPolarData: none,
  getUnsyncedNativeWorkouts: none,
  optimizeAltitude: async () => ({ tracks: [], altitudeOptimized: -1 }),
};

/** To be called when the app starts, since the synchronisation doesn't wait for any screen. */
export const registerTrackers = (found: Partial<Trackers>) => void Object.assign(trackers, found);
