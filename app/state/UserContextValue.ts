import type {
  AcceptedRules,
  ColorPair,
  CreatedCompetition,
  DistanceFormat,
  LoginProvider,
  OwnWorkoutLink,
  OwnWorkoutTemplate,
  PushPreferences,
  SyncType,
  TeamData,
  UserRecord,
  UserSettings,
  WorkoutRecord,
} from '../../common/records';
import type { ADD_TEAM_STATUS } from './ADD_TEAM_STATUS';
import type { WorkoutCandidate } from './model/workoutCandidates';
import type {
  BodyWeightInput,
  BuiltWorkout,
  RunTracks,
  TrackingData,
  WorkoutDetails,
  WorkoutIdentity,
  YogaInput,
} from './model/workouts';

export type Scores = {
  fitnessScore: number;
  activityScore: number;
  /** Up to when they are computed */
  now: number;
};

export type WorkoutTemplatesByType = Record<'predefined' | 'challenge' | 'child', OwnWorkoutLink[]>;

/** The signed-in member. What changes the record changes it on the device at once, and in the backend after that. */
export type UserRecordMembers = {
  /** Takes the member from the device, if there is one. */
  loadData(): Promise<UserRecord | null>;
  /** The same, but only once until `resetDataAwaitable`. */
  loadDataAwaitable(): Promise<UserRecord | null>;
  resetDataAwaitable(): void;
  /** Takes the member from the backend. */
  getAndSaveFirebaseUser(): Promise<void>;
  resetData(): void;

  getDefaultUser(): UserRecord;
  /** Ahead of `state.user`, which follows with the next drawing. */
  getCurrentUser(): UserRecord;
  getTeamIds(): string[];
  /** White letters can be read on it. */
  getColor(): ColorPair;
  getLoginProvider(): LoginProvider | '';
  getDistanceFormat(): DistanceFormat;

  /** For a new account. Fails without a network; then the device has the record, and the next synchronisation sends it. */
  setUser(uid: string, user: UserRecord): Promise<void>;
  /** For an account that exists: its record follows with `getAndSaveFirebaseUser`. */
  setLocalUser(uid: string, loginProvider: LoginProvider): Promise<void>;
  increaseStatistics(points: number, reps: number, km: number): Promise<void>;
  decreaseStatistics(points: number, reps: number, km: number): Promise<void>;
  setFitnessScore(value: number, remote?: boolean): Promise<void>;
  setActivityScore(value: number, remote?: boolean): Promise<void>;
  setLastScoreAdaption(time: number, remote?: boolean): Promise<void>;
  setSettings(settings: UserSettings): Promise<void>;
  setRules(rules: AcceptedRules): Promise<void>;
  setPushNotification(wanted: boolean): Promise<void>;
  setUserLoginProvider(loginProvider: LoginProvider): Promise<void>;
  setUserFeedbackStatus(answered: boolean): Promise<void>;
  /** Their team mates get a new name, too. Fails, and changes nothing, when the backend can't be reached. */
  updateUserToDatabase(changes: Partial<UserRecord>): Promise<void>;
  setAndStoreEmailVerified(emailVerified?: boolean): void;
  /** Whether the member has changed their address since they were in the app, and hasn't confirmed the new one yet */
  hasChangedMail(): boolean;

  /** The challenges that the member created */
  getCreatedCompetitions(): Promise<Record<string, CreatedCompetition> | null>;
  deleteUser(): Promise<void>;
};

export type MembershipMembers = {
  /** The team with that code, exactly as entered */
  retrieveTeamByShortIdentifier(code: string): Promise<(TeamData & { Id: string }) | null>;
  retrieveTeam(teamId: string): Promise<(TeamData & { Id: string }) | null>;
  /** Joins a team, or founds one when the id is empty. Answers with its id. */
  addTeam(teamId: string, name: string): Promise<string>;
  /** Fails when nobody can say whether there is room, for want of a connection. */
  checkAndAddTeam(teamId: string, name: string): Promise<ADD_TEAM_STATUS>;
  /** Ends the membership of that member, or one's own. */
  leaveTeam(teamId: string, userId?: string): Promise<void>;
  /** Forgets a team on this device, with all that is known of it. */
  removeTeam(teamId: string): Promise<void>;
  /** The member's list may still name a team that is gone. Tells whether it did. */
  forgetEndedTeams(): Promise<boolean>;
  /** False when the backend refused. */
  becomeTeamCaptain(teamId: string): Promise<boolean>;
  /** Only on this device */
  setTeamCaptain(teamId: string): Promise<void>;
  /** False when the backend refused. */
  deleteTeam(teamId: string): Promise<boolean>;
  isCoachOfATeam(): boolean;

  /** The member is reached on this phone, as on their others. */
  setCloudMessagingToken(token: string): Promise<void>;
  /** Those that are left out stay as they are, also where another phone has changed them. */
  setPushPreferences(chosen: Partial<PushPreferences>): Promise<void>;
  /** For who has never chosen what to hear of */
  activatePush(): Promise<void>;
  /** The member is no longer reached on this phone. */
  deactivatePush(): Promise<void>;
};

export type OwnWorkoutMembers = {
  /** Stores a new or edited own workout; a new one gets its id. */
  saveOwnWorkout(template: OwnWorkoutTemplate): Promise<void>;
  /** Puts it on that member's list. */
  setSharedWorkout(template: OwnWorkoutTemplate, userId: string): Promise<void>;
  setUsersAtOwnWorkout(template: OwnWorkoutTemplate, userIds: string[]): Promise<void>;
  setTeamsAtOwnWorkout(template: OwnWorkoutTemplate, teamIds: string[]): Promise<void>;
  /** For everybody who has it */
  deleteOwnWorkoutsNode(template: OwnWorkoutTemplate): Promise<void>;
  removeUserFromOwnWorkout(ownWorkoutId: string, userId: string): Promise<void>;
  /** Fetches the list of the member's own workouts. */
  syncWorkouts(): Promise<void>;
  loadOwnWorkouts(): Promise<OwnWorkoutLink[]>;

  syncAllWorkoutTemplates(): Promise<void>;
  getWorkoutTemplates(type: string): Promise<OwnWorkoutLink[]>;
  fetchAndSyncSignatureWorkouts(ownerId: string): Promise<void>;
  getSignatureWorkoutsTemplate(): OwnWorkoutLink[];
  fetchMovementSnacks(ownerId: string): Promise<OwnWorkoutLink[]>;
};

export type WorkoutMembers = {
  // What a finished activity becomes; nothing is stored until `saveBuiltWorkout`.

  buildEnduranceWorkout(
    recording: TrackingData & { tracks: RunTracks },
    scoreAdaption: number,
    known?: WorkoutIdentity,
  ): BuiltWorkout;
  buildYogaWorkout(input: YogaInput, scoreAdaption: number, known?: WorkoutIdentity): BuiltWorkout;
  buildBodyWeightWorkout(input: BodyWeightInput, scoreAdaption: number, known?: WorkoutIdentity): BuiltWorkout;
  buildDoneOwnWorkout(
    candidate: WorkoutCandidate,
    scoreAdaption: number,
    known?: Pick<WorkoutIdentity, 'workoutId'>,
  ): BuiltWorkout;
  /** Whatever is built with the same one is one workout. */
  newWorkoutId(): string;
  /** The most time (milliseconds) and points within any 24 hours around that moment */
  get24hValues(time: number): { maxTime: number; maxPoints: number };

  /** Saves a finished activity, as a new workout or in place of an existing one. */
  saveBuiltWorkout(built: BuiltWorkout, isUpdate?: boolean, existing?: WorkoutRecord): Promise<void>;
  addWorkout(details: WorkoutDetails, workout: WorkoutRecord, key: string): Promise<Scores>;
  updateWorkout(details: WorkoutDetails, workout: WorkoutRecord, existing: WorkoutRecord): Promise<Scores>;
  /** Takes it out of everything that it counted for: here at once, elsewhere as soon as there is a network. */
  deleteWorkout(workout: WorkoutRecord): Promise<void>;
  calcScoresSince(time: number): Scores;

  /** The member's workouts done between both moments, the oldest first. */
  workoutData(from: number, to?: number): WorkoutRecord[];
  /** Those of them that can be recognised when they come again. */
  getHashedWorkouts(from: number): WorkoutRecord[];
  loadWorkoutData(): Promise<void>;
  queueWorkoutForSync(
    details: WorkoutDetails,
    workout: WorkoutRecord,
    key: string,
    syncType?: Exclude<SyncType, 'DELETE'>,
  ): Promise<void>;
  addWorkoutDeleteToUnsynchedWorkouts(workout: WorkoutRecord, timestamp: number): Promise<void>;
  workoutIsTeamsWorkout(teamId: string, workoutId: string): boolean;
};

export type UserSyncMembers = {
  /**
   * Sends what waits on the device, fetches what changed, imports from trackers; the caller stores the scores. Null when
   * the account has no record, because its registration was never finished; not complete when a tracker or the upload of
   * a file failed, which keeps nothing else from being done.
   */
  syncUser(): Promise<(Scores & { isComplete: boolean }) | null>;
  updateWorkouts(): Promise<Scores>;
  syncUnsyncedWorkouts(): Promise<void>;
  /** What the backend doesn't have yet of the member's workouts: themselves, their pictures, or that they are gone */
  loadUnsentWorkouts(): Promise<WorkoutRecord[]>;
  updateAllTeamsWorkouts(): Promise<void>;
  optimizeAltitudeForUnsyncedWorkouts(): Promise<void>;
  getNewThirdPartyWorkouts(): Promise<WorkoutCandidate[]>;
  importThirdPartyWorkouts(candidates: WorkoutCandidate[]): Promise<void>;
};

/** The signed-in member, what they did, and what they can do with it. */
export type UserContextValue = {
  state: {
    /** Has the id "0000" while nobody is signed in. */
    user: UserRecord;
    workoutTemplatesByType?: WorkoutTemplatesByType;
    /** By id, with what still waits for its upload */
    workouts: Record<string, WorkoutRecord>;
  };
  emailVerified: boolean;
} & UserRecordMembers &
  MembershipMembers &
  OwnWorkoutMembers &
  WorkoutMembers &
  UserSyncMembers;
