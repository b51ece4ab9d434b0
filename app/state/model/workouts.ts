import { DAY_MS } from '../../../common/DAY_MS';
import type { QueuedDetails, WorkoutPlan, WorkoutRecord, WorkoutSource } from '../../../common/records';
import { ExerciseKind, type WorkoutType, WorkoutTypes } from '../../../common/workoutTypes';
import { SharedConstants } from '../../core/SharedConstants';
import { isIndividualWorkout } from '../../core/utilities';

const { ALTITUDE_POINTS, FALLBACK_POINTS_PER_MINUTE, METER_PER_MILE, POINTS_DISTANCE_NEW, POINTS_KMLESS_REPLESS } =
  SharedConstants;

/** Where a recording went: a new segment begins after each pause. */
export type RunTracks = TrackPoint[][];
/** As the location service gave it */
export type TrackPoint = {
  latitude: number;
  longitude: number;
  altitude?: number | null;
  /** Metres */
  accuracy?: number | null;
  altitude_accuracy?: number | null;
  /** Metres a second */
  speed?: number | null;
  heading?: number | null;
  /** Missing where a segment begins, since that was before anything counted. */
  timestamp?: number;
  /** Metres, by the elevation service */
  altitudeOptimized?: number;
};

/** Seconds of active time; the last one gets its `end` when the recording ends. */
export type TimeSplit = { start: number; end: number | null };

/** What the GPS screen has measured. */
export type TrackingData = {
  type: number;
  name: string;
  /** Seconds of active time */
  time: { total: number; paused?: number[]; timePerDistance_km: TimeSplit[]; timePerDistance_mile: TimeSplit[] };
  /** Metres */
  distance: { format: 'meter'; total: number };
  /** Metres */
  gainedAltitude: number;
};

/** What a tracker, a health store or a member says that was done. */
export type WorkoutCandidate = {
  name: string;
  type: number;
  /** Milliseconds */
  time: number;
  createdAt: number;
  proofPhotoPath?: string;
  workoutSource?: WorkoutSource | '';
  /** Kilometres, whatever the label says; quizzes, surveys and meals have no number. */
  distance?: { format: 'meter'; total: number };
  /** Metres */
  gainedAltitude?: number;
  /** Steps */
  count?: number;
  /** How the tracker calls the sport */
  trackerName?: string;
  galleryCompetitionId?: string;
  galleryId?: string;
  hash?: string;
};

/** What tells a workout from others of its member when it comes again */
export type WorkoutIdentity = Pick<WorkoutRecord, 'hash' | 'type' | 'createdAt'>;

/** The same day of steps, or the very same activity */
export const isSameWorkout = (candidate: WorkoutCandidate, { hash, type, createdAt }: WorkoutIdentity) =>
  hash === candidate.hash ||
  (type === WorkoutTypes.STEPS && candidate.type === type && createdAt === candidate.createdAt);

export type YogaInput = {
  type: number;
  name?: string;
  /** The length of the class in seconds; what was listened to counts for mindfulness instead. */
  workout: { duration?: number; points: number };
  /** Seconds */
  completeTime: number;
};

export type BodyWeightInput = {
  type: number;
  workout: WorkoutPlan;
  /** Seconds spent on each step, by its place in the workout */
  times: number[];
  /** Milliseconds */
  completeTime: number;
};

export type WorkoutSplit = {
  /** The climb of the whole workout */
  gainedAltitude: number;
  type: number;
  /** Seconds */
  time: number;
  /** Share of the kilometre or mile that this split covers */
  km: number;
};

export type EnduranceDetails = {
  km: WorkoutSplit[];
  miles: WorkoutSplit[];
  gainedAltitude: number;
  tracks: RunTracks;
  optimized?: boolean;
};

export type DoneExercise = {
  type: number;
  exerciseId: string | number;
  /** Seconds */
  time?: number;
  reps?: number;
  repsPerSecond?: number;
};

export type DoneWorkoutDetails = QueuedDetails & { exerciseId?: number; km: number; time: number; hash?: string };

/** What is stored beside a workout, as its picture and in a file of its own. */
export type WorkoutDetails =
  EnduranceDetails | { exercises: DoneExercise[] } | DoneWorkoutDetails | Record<string, never>;

/** A finished activity that nobody has stored yet. */
export type BuiltWorkout<Details extends WorkoutDetails = WorkoutDetails> = {
  details: Details;
  newWorkout: WorkoutRecord;
  workoutId: string;
};

type Moment = { now: number; workoutId: string; scoreAdaption: number };

const duration = (ms: number) => new Date(ms);
const toThreeDecimals = (value: number) => Math.round(value * 1000) / 1000;

const metresPerPoint: Record<number, number | undefined> = {
  [WorkoutTypes.RUNNING]: SharedConstants.RUNNING_POINTS,
  [WorkoutTypes.HIKING]: SharedConstants.HIKING_POINTS,
  [WorkoutTypes.BIKING]: SharedConstants.BIKING_POINTS,
  [WorkoutTypes.ROWING]: SharedConstants.ROWING_POINTS,
  [WorkoutTypes.INLINE_SKATING]: SharedConstants.INLINE_SKATING_POINTS,
  [WorkoutTypes.SWIMMING]: SharedConstants.SWIMMING_POINTS,
};
for (const sport of [
  'BIKING_MOUNTAIN_BIKE',
  'BIKING_RACING_BIKE',
  'BIKING_E_BIKE',
  'BIKING_HAND_CYCLING',
  'WHEELCHAIR_RIDING',
  'NORDIC_WALKING',
  'ROLLER_SKIING',
  'SKIING_CROSS_COUNTRY',
  'WALKING',
  'SNOWSHOEING',
] as const) {
  metresPerPoint[WorkoutTypes[sport]] = POINTS_DISTANCE_NEW[sport];
}

/** Points that a GPS recording has earned, while it runs and at its end */
export const endurancePoints = (type: number, metres: number, climb: number) =>
  Math.round(metres / (metresPerPoint[type] ?? SharedConstants.HIKING_POINTS)) + Math.round(climb * ALTITUDE_POINTS);

/** For what the GPS screen recorded. */
export function buildEnduranceWorkout(
  { type, name, time, distance, gainedAltitude: climb = 0, tracks }: TrackingData & { tracks: RunTracks },
  { now, workoutId, scoreAdaption }: Moment,
): BuiltWorkout<EnduranceDetails> {
  const metres = distance.total;
  const splits = (times: TimeSplit[], unit: number): WorkoutSplit[] =>
    times.map(({ start, end }, index) => ({
      gainedAltitude: climb,
      type,
      time: end === null ? 0 : end - start,
      km: index === times.length - 1 ? (metres % unit) / unit : 1,
    }));
  return {
    details: {
      km: splits(time.timePerDistance_km, 1000),
      miles: splits(time.timePerDistance_mile, METER_PER_MILE),
      gainedAltitude: climb,
      tracks,
    },
    newWorkout: {
      name,
      points: endurancePoints(type, metres, climb),
      reps: 0,
      km: toThreeDecimals(metres / 1000),
      gainedAltitude: climb,
      timestamp: now,
      createdAt: now,
      time: duration(time.total * 1000),
      scoreAdaption,
      type,
      workoutSource: 'PULSARO',
    },
    workoutId,
  };
}

/** For a yoga class, which counts whole, and a mindfulness exercise, which counts for as long as it was listened to. */
export function buildYogaWorkout(
  { type, name, workout, completeTime }: YogaInput,
  { now, workoutId, scoreAdaption }: Moment,
): BuiltWorkout {
  const seconds = { [WorkoutTypes.YOGA_CLASS]: workout.duration ?? 0, [WorkoutTypes.MINDFULNESS]: completeTime }[type];
  return {
    details: {},
    newWorkout: {
      name: typeof name === 'string' ? name : '',
      points: seconds === undefined ? 0 : workout.points,
      reps: 0,
      km: 0,
      gainedAltitude: 0,
      timestamp: now,
      createdAt: now,
      time: duration((seconds ?? 0) * 1000),
      scoreAdaption,
      type,
      workoutSource: 'PULSARO',
    },
    workoutId,
  };
}

/** For a guided bodyweight workout. */
export function buildBodyWeightWorkout(
  { type, workout, times, completeTime }: BodyWeightInput,
  { now, workoutId, scoreAdaption }: Moment,
): BuiltWorkout<{ exercises: DoneExercise[] }> {
  const exercises = workout.exercises.flatMap((step, index): DoneExercise[] => {
    if (step.type === ExerciseKind.PAUSE) return [];
    const exercise = { type: step.type, exerciseId: step.id };
    if (step.reps) return [{ ...exercise, time: times[index], reps: step.reps }];
    return [
      { ...exercise, time: step.time, ...(step.repsPerSecond !== undefined && { repsPerSecond: step.repsPerSecond }) },
    ];
  });
  return {
    details: { exercises },
    newWorkout: {
      name: workout.name,
      points: Math.round(workout.points),
      reps: workout.reps,
      km: 0,
      gainedAltitude: 0,
      timestamp: now,
      createdAt: now,
      time: duration(completeTime),
      scoreAdaption,
      type,
      workoutSource: 'PULSARO',
    },
    workoutId,
  };
}

type Sport = { exerciseId: number } & (
  | { metresPerPoint: number; perMinute: number | undefined; climbCounts: boolean }
  | { pointsPerMinute: number }
);

const perDistance = (exerciseId: number, name: string, metresPerPoint: number, climbCounts = true): Sport => ({
  exerciseId,
  metresPerPoint,
  perMinute: FALLBACK_POINTS_PER_MINUTE[name],
  climbCounts,
});
const perTime = (exerciseId: number, pointsPerMinute: number): Sport => ({ exerciseId, pointsPerMinute });

const classicSports: Partial<Record<WorkoutType, Sport>> = {
  [WorkoutTypes.RUNNING]: perDistance(0, 'RUNNING', SharedConstants.RUNNING_POINTS),
  [WorkoutTypes.BIKING]: perDistance(91, 'BIKING', SharedConstants.BIKING_POINTS),
  [WorkoutTypes.ROWING]: perDistance(92, 'ROWING', SharedConstants.ROWING_POINTS, false),
  [WorkoutTypes.SWIMMING]: perDistance(93, 'SWIMMING', SharedConstants.SWIMMING_POINTS, false),
  [WorkoutTypes.INLINE_SKATING]: perDistance(94, 'INLINE_SKATING', SharedConstants.INLINE_SKATING_POINTS),
  [WorkoutTypes.HIKING]: perDistance(95, 'HIKING', SharedConstants.HIKING_POINTS),
  [WorkoutTypes.TECHNIQUE_EASY]: perTime(96, SharedConstants.TECHNIQUE_POINTS_EASY),
  [WorkoutTypes.TECHNIQUE_INTERMEDIATE]: perTime(97, SharedConstants.TECHNIQUE_POINTS_INTERMEDIATE),
  [WorkoutTypes.TECHNIQUE_HARD]: perTime(98, SharedConstants.TECHNIQUE_POINTS_HARD),
  [WorkoutTypes.YOGA_EASY]: perTime(99, SharedConstants.YOGA_POINTS_EASY),
  [WorkoutTypes.YOGA_INTERMEDIATE]: perTime(100, SharedConstants.YOGA_POINTS_INTERMEDIATE),
  [WorkoutTypes.YOGA_HARD]: perTime(101, SharedConstants.YOGA_POINTS_HARD),
};

const minutesOf = ({ time }: WorkoutCandidate) => time / 60_000;
const isNewDistanceSport = (name: string) => SharedConstants.WORKOUT_NAMES_DISTANCE_NEW.some((known) => known === name);

/** For a distance sport recorded without a distance; the classic ones have rates of their own. */
export const getPointsFromMinutes = (candidate: WorkoutCandidate) =>
  isNewDistanceSport(candidate.name) ? minutesOf(candidate) * (FALLBACK_POINTS_PER_MINUTE[candidate.name] ?? 0) : 0;

function candidatePoints(candidate: WorkoutCandidate, climb: number) {
  const { name, type, distance, count } = candidate;
  const minutes = minutesOf(candidate);
  const forDistance = (metres: number) => Math.round((1000 * (distance?.total || 0)) / metres);

  const sport = classicSports[type as WorkoutType];
  if (sport && 'pointsPerMinute' in sport) return Math.round(minutes * sport.pointsPerMinute);
  if (sport) {
    const points = distance ? forDistance(sport.metresPerPoint) : minutes * (sport.perMinute ?? 0);
    return points + (sport.climbCounts ? climb * ALTITUDE_POINTS : 0);
  }
  if (type === WorkoutTypes.STEPS) return Math.round(((count || 0) / 1000) * SharedConstants.STEPS_POINTS);
  if (isNewDistanceSport(name)) {
    const metres = POINTS_DISTANCE_NEW[name];
    return (distance && metres ? forDistance(metres) : getPointsFromMinutes(candidate)) + climb * ALTITUDE_POINTS;
  }
  const isTimed = SharedConstants.WORKOUT_NAMES_REPLESS_KMLESS.some((known) => known === name);
  return isTimed ? Math.round(minutes * (POINTS_KMLESS_REPLESS[name] ?? 0)) : 0;
}

/** For everything that was not recorded here. The candidate's climb is never below 0 afterwards. */
export function buildDoneOwnWorkout(
  candidate: WorkoutCandidate,
  { now, workoutId, scoreAdaption }: Moment,
): BuiltWorkout<DoneWorkoutDetails> {
  const { name, type, time, createdAt, proofPhotoPath, hash, distance, galleryId } = candidate;
  const climb = Math.max(candidate.gainedAltitude || 0, 0);
  candidate.gainedAltitude = climb;
  const km = toThreeDecimals(distance?.total || 0);
  const exerciseId = classicSports[type as WorkoutType]?.exerciseId;
  return {
    details: {
      ...(exerciseId !== undefined && { exerciseId }),
      proofPhotoPath,
      km,
      time: Math.round(time / 1000),
      ...('galleryCompetitionId' in candidate && {
        galleryCompetitionId: candidate.galleryCompetitionId,
        createdAt,
        ...(galleryId && { galleryId }),
      }),
      ...(isIndividualWorkout(name, type) && { individualWorkout: true }),
      ...(hash && { hash }),
    },
    newWorkout: {
      name,
      points: candidatePoints(candidate, climb),
      reps: 0,
      km,
      gainedAltitude: climb,
      createdAt,
      timestamp: now,
      time: duration(time),
      scoreAdaption,
      type,
      workoutSource: candidate.workoutSource || 'PULSARO',
      ...(proofPhotoPath && { hasPicture: true }),
      ...(hash && { hash }),
      ...(candidate.count && { count: candidate.count }),
    },
    workoutId,
  };
}

/** The most time (milliseconds) and points of any 24 hours that begin with one of the workouts up to that moment */
export function get24hValues(workouts: WorkoutRecord[], moment: number) {
  const done = ({ createdAt, timestamp }: WorkoutRecord) => createdAt || timestamp;
  const near = workouts.filter((workout) => Math.abs(done(workout) - moment) <= DAY_MS);
  const sumFrom = (start: number, value: (workout: WorkoutRecord) => number) =>
    near
      .filter((workout) => done(workout) >= start && done(workout) <= start + DAY_MS)
      .reduce((sum, workout) => sum + value(workout) / (workout.bonus || 1), 0);
  const starts = near.map(done).filter((start) => start <= moment);
  return {
    maxTime: Math.max(0, ...starts.map((start) => sumFrom(start, ({ time }) => new Date(time).getTime()))),
    maxPoints: Math.max(0, ...starts.map((start) => sumFrom(start, ({ points }) => points))),
  };
}
