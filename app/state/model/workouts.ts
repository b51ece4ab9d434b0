import { DAY_MS } from '../../../common/DAY_MS';
import type { QueuedDetails, WorkoutPlan, WorkoutRecord } from '../../../common/records';
import { ExerciseKind, WorkoutTypes } from '../../../common/workoutTypes';
import { DateFormat } from '../../core/DateFormat';
import { distanceSports, gpsSports } from '../../core/distanceSports';
import { SharedConstants } from '../../core/SharedConstants';

const { ALTITUDE_POINTS, METER_PER_MILE } = SharedConstants;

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
export type WorkoutDetails = Pick<QueuedDetails, 'proofPhotoPath'> &
  (EnduranceDetails | { exercises: DoneExercise[] } | DoneWorkoutDetails | object);

/** A finished activity that nobody has stored yet. */
export type BuiltWorkout<Details extends WorkoutDetails = WorkoutDetails> = {
  details: Details;
  newWorkout: WorkoutRecord;
  workoutId: string;
};

/** Which workout it is, and when it was done: to be said by those who may try again, or save it later */
export type WorkoutIdentity = { workoutId?: string; createdAt?: number };

export type Moment = { now: number; createdAt?: number; workoutId: string; scoreAdaption: number };

export const duration = (ms: number) => new Date(ms);
export const toThreeDecimals = (value: number) => Math.round(value * 1000) / 1000;

/** What a GPS recording has earned at its end. While it runs, nothing is rounded. */
function endurancePoints(type: number, metres: number, climb: number) {
  const { metresPerPoint } = gpsSports.find((sport) => sport.type === type) ?? distanceSports.HIKING;
  return Math.round(metres / metresPerPoint) + Math.round(climb * ALTITUDE_POINTS);
}

/** For what the GPS screen recorded. */
export function buildEnduranceWorkout(
  { type, name, time, distance, gainedAltitude: climb = 0, tracks }: TrackingData & { tracks: RunTracks },
  { now, createdAt = now, workoutId, scoreAdaption }: Moment,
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
      createdAt,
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
  { now, createdAt = now, workoutId, scoreAdaption }: Moment,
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
      createdAt,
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
  { now, createdAt = now, workoutId, scoreAdaption }: Moment,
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
      createdAt,
      time: duration(completeTime),
      scoreAdaption,
      type,
      workoutSource: 'PULSARO',
    },
    workoutId,
  };
}

/** The most time (milliseconds) and points of any 24 hours that begin with one of the workouts up to that moment */
export function get24hValues(workouts: WorkoutRecord[], moment: number) {
  const done = DateFormat.getCreatedAt;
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
