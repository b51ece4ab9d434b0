import type { ImageSourcePropType } from 'react-native';
import type { UserRecord } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import type { TrackerType } from '../../core/SharedConstants';
import type { TranslationKey } from '../../core/translation';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { NativeHealthService } from '../health/NativeHealthService';
import { fitbitLogin, fitbitLogout, getFitbitData, getFitbitSteps } from '../trackers/FitbitClient';
import { garminLogout } from '../trackers/GarminClient';
import { getPolarData, getPolarSteps, polarDeleteMembership, polarLogin } from '../trackers/PolarClient';

type User = Pick<UserRecord, 'Id'>;
type Items = { workouts: WorkoutCandidate[]; steps: WorkoutCandidate[] };
type Switch = { get(userId: string): Promise<boolean>; set(userId: string, isActive: boolean): Promise<void> };

type ImportSource = {
  mark: ImageSourcePropType;
  /** Somebody who looks at their watch */
  figure: ImageSourcePropType;
  /** Whether every synchronisation imports from it */
  autoSync: Switch;
  autoSyncSteps: Switch;
  /** Garmin has none: it tells by itself, see `setGarminWorkoutsHandler`. */
  read?(user: User): Promise<Items>;
  /** For those that the member signs in to */
  account?: {
    page: 'LOGIN_FITBIT' | 'LOGIN_GARMIN' | 'LOGIN_POLAR';
    info: TranslationKey;
    login: TranslationKey;
    /** Leads back to the sign-in from a list that stays empty. */
    toLogin?: TranslationKey;
    logout(user: User): Promise<void>;
  };
};

const stored = new AsyncStorageService();

const health = (mark: ImageSourcePropType) => ({
  mark,
  async read() {
    const store = new NativeHealthService();
    await store.init();
    return { workouts: (await store.getWorkouts()) ?? [], steps: (await store.getSteps()) ?? [] };
  },
});

/** What can be imported from, and how */
export const importSources: Record<TrackerType, ImportSource> = {
  APPLE_HEALTH: {
    ...health(require('../../assets/img/training/health-icon.png')),
    figure: require('../../assets/img/training/add-apple-health.jpg'),
    autoSync: { get: stored.getAppleHealthAutoSyncActive, set: stored.setAppleHealthAutoSyncActive },
    autoSyncSteps: { get: stored.getAppleHealthAutoSyncStepsActive, set: stored.setAppleHealthAutoSyncStepsActive },
  },
  GOOGLE_FIT: {
    ...health(require('../../assets/img/training/google-fit.png')),
    figure: require('../../assets/img/training/add-google-fit.jpg'),
    autoSync: { get: stored.getGoogleFitAutoSyncActive, set: stored.setGoogleFitAutoSyncActive },
    autoSyncSteps: { get: stored.getGoogleFitAutoSyncStepsActive, set: stored.setGoogleFitAutoSyncStepsActive },
  },
  FITBIT: {
    mark: require('../../assets/img/training/add-fitbit.png'),
    figure: require('../../assets/img/training/add-workout-fitbit.jpg'),
    autoSync: { get: stored.getFitbitAutoSyncActive, set: stored.setFitbitAutoSyncActive },
    autoSyncSteps: { get: stored.getFitbitAutoSyncStepsActive, set: stored.setFitbitAutoSyncStepsActive },
    read: async ({ Id }) => ({ workouts: await getFitbitData(Id), steps: await getFitbitSteps(Id) }),
    account: {
      page: 'LOGIN_FITBIT',
      info: 'INFO_FITBIT_LOGIN',
      login: 'FITBIT_LOGIN',
      toLogin: 'TO_FITBIT_LOGIN',
      logout: ({ Id }) => fitbitLogout(Id),
    },
  },
  GARMIN: {
    mark: require('../../assets/img/training/add-garmin-connect.png'),
    figure: require('../../assets/img/training/add-workout-garmin.jpg'),
    autoSync: { get: stored.getGarminAutoSyncActive, set: stored.setGarminAutoSyncActive },
    autoSyncSteps: { get: stored.getGarminAutoSyncStepsActive, set: stored.setGarminAutoSyncStepsActive },
    account: {
      page: 'LOGIN_GARMIN',
      info: 'INFO_GARMIN_LOGIN',
      login: 'GARMIN_LOGIN',
      toLogin: 'TO_GARMIN_LOGIN',
      logout: garminLogout,
    },
  },
  POLAR: {
    mark: require('../../assets/img/training/add-polar.png'),
    figure: require('../../assets/img/training/add-polar-bg.jpg'),
    autoSync: { get: stored.getPolarAutoSyncActive, set: stored.setPolarAutoSyncActive },
    autoSyncSteps: { get: stored.getPolarAutoSyncStepsActive, set: stored.setPolarAutoSyncStepsActive },
    read: async ({ Id }) => ({ workouts: await getPolarData(Id), steps: await getPolarSteps(Id) }),
    account: {
      page: 'LOGIN_POLAR',
      info: 'INFO_POLAR_LOGIN',
      login: 'POLAR_LOGIN',
      logout: ({ Id }) => polarDeleteMembership(Id),
    },
  },
};

/** The sign-ins that end with a list; Garmin's gives the token to listen with. */
export const signIns = { FITBIT: ({ Id }: User) => fitbitLogin(Id), POLAR: polarLogin };
