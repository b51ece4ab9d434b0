import type { ColorPair, I18nText, Marks } from './basics';
import type { ExerciseAverages } from './ownWorkouts';

/** users/<uid>/data */
export type UserRecord = {
  /** The account's uid; "0000" while nobody is signed in. */
  Id: string;
  name: string;
  picture?: string;
  gender: 'm' | 'f';
  /** Chose "d", which counts as "f" wherever only two are known. */
  genderD?: boolean;
  focus: TrainingFocus;
  points: number;
  reps: number;
  km: number;
  fitnessScore: number;
  initialFitnessScore: number;
  /** 0 to 100 */
  activityScore: number;
  /** Scores are computed up to here. */
  lastScoreAdaption: number;
  registrationDate: number;
  registered: number;
  settings: UserSettings;
  pushNotification: boolean;
  pushPreferences?: Partial<PushPreferences>;
  /** By phone: the token for its push messages, which nobody else may know. */
  phones?: Record<string, string>;
  loginProvider?: LoginProvider | '';
  rules?: AcceptedRules;
  teams?: Record<string, UserTeamEntry>;
  feedbackStatus?: boolean;
  /** By challenge: whether its questionnaire is answered. */
  additionalInfo?: Marks;
  /** False hides the button that shares a result picture. */
  socialMedia?: boolean;
  /** In the database a map from id to link. */
  ownWorkouts?: OwnWorkoutLink[];
};

export type TrainingFocus = 'upperBody' | 'core' | 'legs' | 'fullBody';
export type LoginProvider = 'Mail' | 'Apple' | 'Google' | 'Facebook';
export type DistanceFormat = 'kilometer' | 'miles';
export type AcceptedRules = { agb: boolean; dsgvo: boolean; timestamp: number };

export type UserSettings = {
  /** Such as "de-DE" */
  language: string;
  distanceFormat: DistanceFormat;
  color: ColorPair;
  voiceCoachGPS: boolean;
  voiceCoachBodyweight: boolean;
};

export type PushPreference =
  'GLOBAL' | 'WORKOUTS' | 'NEWSTEAM' | 'NEWSCOACH' | 'TEAMINFOS' | 'COMMENTCOACH' | 'COMMENTTEAM';
export type PushPreferences = Record<PushPreference, boolean>;

/** users/<uid>/data/teams/<teamId>, with the name that the team had when they came in */
export type UserTeamEntry = { name: string; isCreator: boolean };

/** users/<uid>/data/ownWorkouts/<ownWorkoutId> */
export type OwnWorkoutLink = {
  id: string;
  name: string;
  creatorName?: string;
  isCreator: boolean;
  averages: ExerciseAverages;
  /** Seconds; only the creator's link has it. */
  duration?: number;
};

/** users/<uid>/competitions/<competitionId> */
export type CreatedCompetition = { name: I18nText; shortIdentifier: string };
