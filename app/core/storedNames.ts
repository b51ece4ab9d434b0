// Texts that are stored on phones and in the database, or compared with what is stored there: they never change.

import type { LoginProvider, PushPreference, TrackerType, TrainingFocus } from '../../common/records';

// Parts of the keys under which the device stores things, joined with ids and without a separator

export const USER_STORAGE_NAME = 'User';
export const ENCRYPTED_USER_STORAGE_NAME = 'Encrypted_User';
export const TEAM_STORAGE_NAME = 'Team';
export const TEAM_WORKOUTS_STORAGE_NAME = 'TeamWorkoutsPart';
export const WORKOUTS_STORAGE_NAME = 'Workouts';
export const WORKOUT_TEMPLATES_STORAGE_NAME = 'WorkoutTemplates';
/** For queues that are stored as a single list */
export const UNSYNCED_WORKOUTS_STORAGE_NAME = 'Unsynced_Workouts';
export const UNSYNCED_DETAILS_STORAGE_NAME = 'Unsynced_Details';
export const UNSYNCED_WORKOUTS_STORAGE_NAME_SINGLE_SAVE = 'Unsynced_Workouts_Single';
export const UNSYNCED_DETAILS_STORAGE_NAME_SINGLE_SAVE = 'Unsynced_Details_Single';
export const TEAM_COMS_LAST_OPENED = 'Team_Coms_Last_Opened';

/** Among the device's files: copies of what members did in their workouts, such as the ways of their runs */
export const DETAILS_FOLDER = 'caches/workoutDetails';

/** In the order in which a synchronisation takes over what they have */
export const TRACKER_TYPE = {
  FITBIT: 'FITBIT',
  GARMIN: 'GARMIN',
  APPLE_HEALTH: 'APPLE_HEALTH',
  GOOGLE_FIT: 'GOOGLE_FIT',
  POLAR: 'POLAR',
} as const satisfies { [Tracker in TrackerType]: Tracker };

/** Those that people have an account with; the others are the phones' own health stores. */
export type AccountTracker = Exclude<TrackerType, 'APPLE_HEALTH' | 'GOOGLE_FIT'>;
export const accountTrackers = Object.values(TRACKER_TYPE).filter(
  (tracker): tracker is AccountTracker => tracker !== 'APPLE_HEALTH' && tracker !== 'GOOGLE_FIT',
);

export const LOGIN_PROVIDERS = {
  MAIL: 'Mail',
  APPLE: 'Apple',
  GOOGLE: 'Google',
  FACEBOOK: 'Facebook',
} as const satisfies Record<string, LoginProvider>;

/** How Firebase calls the ways to sign in */
export const FIREBASE_SIGN_IN_METHODS = {
  PASSWORD: 'password',
  APPLE: 'apple.com',
  GOOGLE: 'google.com',
  FACEBOOK: 'facebook.com',
} as const;

export const PUSH_PREFS = {
  /** Whoever switches this one off gets no push messages at all. */
  GLOBAL: 'GLOBAL',
  WORKOUTS: 'WORKOUTS',
  NEWSTEAM: 'NEWSTEAM',
  NEWSCOACH: 'NEWSCOACH',
  TEAMINFOS: 'TEAMINFOS',
  COMMENTCOACH: 'COMMENTCOACH',
  COMMENTTEAM: 'COMMENTTEAM',
} as const satisfies { [Kind in PushPreference]: Kind };

export { PUSH_DEFAULTS } from '../../common/PUSH_DEFAULTS';

/** How fit people say that they are */
export const FITNESS = { FIT: 0, MITTEL: 1, UNFIT: 2 } as const;

export const FOCUS = {
  UPPER_BODY: 'upperBody',
  CORE: 'core',
  LEGS: 'legs',
  FULL_BODY: 'fullBody',
} as const satisfies Record<string, TrainingFocus>;
