export type TrackerType = 'FITBIT' | 'GARMIN' | 'POLAR' | 'APPLE_HEALTH' | 'GOOGLE_FIT';
export type WorkoutSource = 'PULSARO' | 'PULSARO_MANUELL' | TrackerType;

/** users/<uid>/workouts/<workoutId>; the phone holds the same record. */
export type WorkoutRecord = {
  /** Known wherever the record isn't found under its key. */
  Id?: string;
  name: string;
  points: number;
  reps: number;
  km: number;
  /** Metres of climb */
  gainedAltitude?: number;
  /** When it was done. */
  createdAt: number;
  /** When the phone built it; once stored, when it last changed by the server's clock. */
  timestamp: number;
  time: WorkoutDuration;
  /** Added to the member's fitness score. */
  scoreAdaption?: number;
  /** One of `WorkoutTypes`; without it, `identifyWorkout` tells. */
  type?: number;
  workoutSource?: WorkoutSource;
  hasPicture?: boolean;
  /** Two workouts of a member with the same one are the same workout. */
  hash?: string;
  /** Steps of a day */
  count?: number;
  course?: string;
  private?: { mindfulness?: { name: string } };
  correctAnswers?: number;
  gainedAltitudeOptimized?: number;
  optimized?: boolean;
  /** A challenge's factor that time and points contain. */
  bonus?: number;
  exclude?: boolean;
  deleted?: boolean;
};

/** The moment this long after 1970 began; stored as its ISO 8601 text, or as plain milliseconds. */
export type WorkoutDuration = Date | string | number;

/** teams/<teamId>/workouts/<workoutId>: what a member did, while `exclude` marks what the captain took out. */
export type TeamWorkout = WorkoutRecord & { userId: string };

/** What remains of a team's copy once its owner deleted the workout, so that other phones learn of it. */
export type TeamWorkoutTombstone = { deleted: true; exclude: true; km: 0; points: 0; reps: 0 };

export type SyncType = 'ADD' | 'UPDATE' | 'DELETE';

/** A change of a workout that waits on the phone for its upload. */
export type UnsyncedWorkoutEntry = {
  syncType: SyncType;
  /** The workout's id */
  key: string;
  teamIds?: string[];
  workout: WorkoutRecord;
  userId: string;
  /** Only for DELETE: when it was deleted. */
  timestamp?: number;
  /** Only for DELETE: by the path of each team's copy. */
  teamsWorkouts?: Record<string, TeamWorkoutTombstone>;
  /** The backend has it. */
  upload?: 'stored';
};

/** What belongs to a workout but lies in file storage; the rest depends on how it was done. */
export type QueuedDetails = {
  /** Where the device keeps the picture that proves it */
  proofPhotoPath?: string;
  /** Has nothing beside the picture */
  individualWorkout?: boolean;
  /** The challenge in whose gallery the picture appears */
  galleryCompetitionId?: string;
  galleryId?: string;
  createdAt?: number;
  [member: string]: unknown;
};

/** A change of a workout's files that waits on the phone for its upload. */
export type UnsyncedDetailEntry = { workoutId: string; userId: string } & (
  | { syncType: 'ADD'; details: QueuedDetails }
  | { syncType: 'DELETE'; deleteProofPhoto?: boolean; deleteExerciseZip?: boolean }
);
