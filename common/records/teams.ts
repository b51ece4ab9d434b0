import type { Marks } from './basics';
import type { TeamCompetitionSummary } from './competitions';
import type { TeamWorkout } from './workouts';

/** teams/<teamId> */
export type TeamRecord = {
  data?: TeamData;
  members?: Record<string, TeamMember>;
  workouts?: Record<string, TeamWorkout>;
  goals?: Record<string, TeamGoal>;
  competitions?: Record<string, TeamCompetitionSummary>;
  /** Ids of own workouts */
  sharedWorkouts?: string[];
};

/** teams/<teamId>/data */
export type TeamData = {
  name: string;
  /** Its address, for teams that got one in the backend */
  picture?: string;
  /** The captain's uid */
  creator?: string;
  /** Six characters by which others join. */
  shortIdentifier: string;
  points: number;
  reps: number;
  km: number;
  activeGoal?: TeamGoal & { key: string };
  /** Has no captain, and a member may become it. */
  overtakable?: boolean;
  /** The workout whose exclusion, or return, last changed the totals */
  correctedBy?: string;
  /** Only on the phone */
  Id?: string;
};

/** teams/<teamId>/members/<uid>; who left keeps `left` and `lastModified`. */
export type TeamMember = {
  name?: string;
  picture?: string;
  lastModified: number;
  left?: boolean;
};

/** teams/<teamId>/goals/<key>: targets, where missing or 0 means none. */
export type TeamGoal = {
  startTime: number;
  endTime: number;
  points?: number;
  pointsV2?: number;
  endurancePoints?: number;
  strengtheningPoints?: number;
  reps?: number;
  runningKm?: number;
  bikingKm?: number;
  skatingKm?: number;
  hikingKm?: number;
  swimmingKm?: number;
  rowingKm?: number;
  /** Of all endurance sports together */
  km?: number;
  /** Endurance sports that don't count */
  unacceptableEnduranceSports?: number[];
};

/** messages/<teamId>/<Id> */
export type TeamMessage = {
  Id: string;
  message: string;
  senderName: string;
  userId: string;
  timestamp: number;
  name: 'MESSAGE';
  comments?: TeamMessageComment[];
  /** By the uids of those who like it. */
  love?: Marks;
  deleted?: boolean;
};

/** Has no key: its time and sender's name tell it from others. */
export type TeamMessageComment = { message: string; senderName: string; userId: string; timestamp: number };
