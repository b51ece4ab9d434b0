import { DAY_MS } from './DAY_MS';
import type { WorkoutRecord } from './records';

type Check = (value: unknown) => boolean;

const LONGEST_MS = 31 * DAY_MS;
const LATEST = 8.64e15;

const text =
  (length: number): Check =>
  (value) =>
    typeof value === 'string' && value.length <= length;
const number =
  (least: number, most: number): Check =>
  (value) =>
    typeof value === 'number' && value >= least && value <= most;
const flag: Check = (value) => typeof value === 'boolean';
const duration: Check = (value) =>
  (typeof value === 'number' || text(100)(value)) &&
  number(0, LONGEST_MS)(new Date(value as string | number).getTime());

/** What a workout can have, with room to spare. */
const checks: Record<keyof WorkoutRecord, Check> = {
  Id: text(200),
  name: text(200),
  points: number(0, 1_000_000),
  reps: number(0, 1_000_000),
  km: number(0, 10_000),
  gainedAltitude: number(-100_000, 100_000),
  gainedAltitudeOptimized: number(-100_000, 100_000),
  createdAt: number(0, LATEST),
  timestamp: number(0, LATEST),
  time: duration,
  scoreAdaption: number(-1000, 1000),
  type: number(0, 10_000),
  workoutSource: text(50),
  hasPicture: flag,
  hash: text(500),
  count: number(0, 1_000_000),
  course: text(200),
  private: (value) =>
    text(200)((value as WorkoutRecord['private'])?.mindfulness?.name ?? '') && text(500)(JSON.stringify(value)),
  correctAnswers: number(0, 10_000),
  optimized: flag,
  bonus: number(0, 1000),
  exclude: flag,
  deleted: flag,
};

const known = (member: string): member is keyof WorkoutRecord => Object.hasOwn(checks, member);

/** Without what no workout can have. Phones of others send them, and everybody's screens rely on them. */
export const soundPartOf = (workout: WorkoutRecord): Partial<WorkoutRecord> =>
  Object.fromEntries(Object.entries(workout).filter(([member, value]) => known(member) && checks[member](value)));

export const isSoundWorkout = (workout: WorkoutRecord) =>
  (workout.deleted || typeof workout.name === 'string') &&
  Object.entries(workout).every(([member, value]) => !known(member) || checks[member](value));
