import type { TrackerType, UserRecord } from '../../../common/records';
import type { ImportKind } from '../../backend/TrackerStorage';
import type { TranslationKey } from '../../core/translation';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { NativeHealthService } from '../health/NativeHealthService';
import {
  fitbitLogin,
  fitbitLogout,
  getFitbitData,
  getFitbitSteps,
  getUnsyncedFitbitData,
} from '../trackers/FitbitClient';
import { garminLogout, getUnsyncedGarminData } from '../trackers/GarminClient';
import { unlessLost } from '../trackers/lostConnection';
import {
  getPolarData,
  getPolarSteps,
  getUnsyncedPolarData,
  polarDeleteMembership,
  polarLogin,
} from '../trackers/PolarClient';

type User = Pick<UserRecord, 'Id'>;

type ImportSource = {
  /** Garmin has none: it tells by itself, see `setGarminWorkoutsHandler`. */
  read?(user: User): Promise<Record<ImportKind, WorkoutCandidate[]>>;
  /** For the synchronisation: what the member doesn't have yet */
  getUnsynced(user: User, kind: ImportKind): Promise<WorkoutCandidate[] | undefined>;
  /** For those that the member signs in to */
  account?: {
    /** Ends with a list; Garmin's gives the token to listen with, see `garminLogin`. */
    login?(user: User): Promise<void>;
    logout(user: User): Promise<void>;
    /** Leads back to the sign-in from a list that stays empty. */
    toLogin?: TranslationKey;
  };
};

const healthStore: ImportSource = {
  async read() {
    const store = new NativeHealthService();
    await store.init();
    return { workouts: (await store.getWorkouts()) ?? [], steps: (await store.getSteps()) ?? [] };
  },
  getUnsynced: ({ Id }, kind) => new NativeHealthService().getUnsyncedNativeWorkouts(Id, kind),
};

/** What can be imported from, and how */
export const importSources: Record<TrackerType, ImportSource> = {
  APPLE_HEALTH: healthStore,
  GOOGLE_FIT: healthStore,
  FITBIT: {
    read: async ({ Id }) => ({ workouts: await getFitbitData(Id), steps: await getFitbitSteps(Id) }),
    getUnsynced: ({ Id }, kind) => unlessLost('FITBIT', () => getUnsyncedFitbitData(Id, kind)),
    account: { login: ({ Id }) => fitbitLogin(Id), logout: ({ Id }) => fitbitLogout(Id), toLogin: 'TO_FITBIT_LOGIN' },
  },
  GARMIN: {
    getUnsynced: getUnsyncedGarminData,
    account: { logout: garminLogout, toLogin: 'TO_GARMIN_LOGIN' },
  },
  POLAR: {
    read: async ({ Id }) => ({ workouts: await getPolarData(Id), steps: await getPolarSteps(Id) }),
    getUnsynced: ({ Id }, kind) => unlessLost('POLAR', () => getUnsyncedPolarData(Id, kind)),
    account: { login: polarLogin, logout: ({ Id }) => polarDeleteMembership(Id) },
  },
};
