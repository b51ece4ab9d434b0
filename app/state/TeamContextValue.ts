import type {
  TeamCompetitionSummary,
  TeamData,
  TeamGoal,
  TeamMember,
  TeamRecord,
  TeamWorkout,
  UserRecord,
} from '../../common/records';

/** Both point targets have other names in the goal editor than in a stored goal. */
export type GoalInput = Partial<TeamGoal> & { generalPoints?: number; generalPointsV2?: number };

export type WithId<Entry> = Entry & { Id: string };

/** The teams of the member, as this device last saw them, and what members do in them. */
export type TeamContextValue = {
  state: { teams: Record<string, TeamRecord> };

  // Reading: a team that isn't known here is an empty one.

  data(teamId: string): Partial<TeamData>;
  members(teamId: string): Record<string, TeamMember>;
  competitions(teamId: string): Record<string, TeamCompetitionSummary>;
  /** The oldest first */
  goals(teamId: string): TeamGoal[];
  /** What was done after that moment and not deleted, the oldest first; excluded ones too. */
  workouts(since: number, teamId: string): WithId<TeamWorkout>[];
  workoutsData(since: number, teamId: string): WithId<TeamWorkout>[];
  /** Ids of own workouts */
  sharedWorkouts(teamId: string): string[];
  teamWorkoutWasDeleted(workoutId: string, teamId: string): boolean;
  teamWorkoutWasExcluded(workoutId: string, teamId: string): boolean;
  /** Deleted or excluded */
  teamWorkoutWasDecreased(workoutId: string, teamId: string): boolean;

  // Refreshing

  /** Takes the teams from the device. Answers with the ids of those that aren't there. */
  loadData(teamIds: string[]): Promise<string[]>;
  /** Fetches what changed in each team, and the missing ones whole. One that fails leaves the others alone. */
  syncTeams(teamIds: string[], missingIds: string[]): Promise<void>;
  getTeamComplete(teamId: string): Promise<TeamRecord | null>;
  getUpdatedData(teamId: string): Promise<TeamData>;
  syncWorkouts(teamId: string): Promise<void>;
  syncMembers(teamId: string): Promise<void>;
  syncTeamCompetitions(teamIds: string[]): Promise<void>;
  syncSharedWorkouts(teamId: string): Promise<void>;
  resetData(): void;

  // Changing

  /** An empty goal deletes the one with that key; without a key it is a new one. */
  setNewGoal(goal: GoalInput, key: string | null, teamId: string): Promise<void>;
  /** "deleted" when its owner has removed it meanwhile. */
  excludeIncludeTeamWorkout(
    workout: WithId<TeamWorkout>,
    exclude: boolean,
    teamId: string,
  ): Promise<'success' | 'deleted' | 'error'>;
  setSharedWorkout(ownWorkoutId: string, teamId: string): Promise<void>;
  deleteSharedWorkout(ownWorkoutId: string, teamId: string): Promise<void>;
  renameTeam(teamId: string, name: string): Promise<void>;
  /** Only on this device; the backend learns it from `UserContextValue.becomeTeamCaptain`. */
  setTeamCaptain(teamId: string, userId: string): Promise<void>;
  /** Forgets the team on this device; the membership ends with `UserContextValue.leaveTeam`. */
  leaveTeam(teamId: string): Promise<void>;
  /** Tells whether it was sent; so does `sendChatComment`. Both fail without a connection. */
  sendChatMessage(text: string, user: UserRecord, team: TeamData): Promise<boolean>;
  sendChatComment(text: string, user: UserRecord, team: TeamData, postKey: string): Promise<boolean>;
};
