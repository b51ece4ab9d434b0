import type { WorkoutPlan } from '../../common/records';
import { DeviceStore } from '../backend/DeviceStore';
import type { BuiltWorkout } from './model/workouts';

/** Keeps what a member does, and hasn't saved yet, for a battery that dies in its last minute. */
class Interrupted<Activity> extends DeviceStore {
  constructor(private readonly key: string) {
    super();
  }

  find = () => this.read<Activity>(this.key);
  keep = (activity: Activity) => this.write(this.key, activity);
  forget = () => this.remove(this.key);
}

/** How far a member has come in a guided workout */
export type TrainingProgress = {
  workout: WorkoutPlan;
  movementSnack?: boolean;
  /** The place of the present step */
  active: number;
  /** By step: seconds counted up, or seconds left, which end at -1 */
  counters: number[];
  /** Milliseconds */
  elapsed: number;
  completed: boolean;
  /** When that was */
  completedAt?: number;
  /** The id that the workout will have */
  workoutId?: string;
};

export class InterruptedTraining extends Interrupted<TrainingProgress> {
  constructor(userId: string) {
    super(`GUIDED_WORKOUT${userId}`);
  }
}

/** What a member has heard or seen of a class or a meditation */
export type PracticeProgress = {
  session: string;
  activeMs: number;
  until: number;
  /** The workout that was done so far, if it is enough to count */
  built?: BuiltWorkout;
};

export class InterruptedPractice extends Interrupted<PracticeProgress> {
  constructor(userId: string) {
    super(`PRACTICE${userId}`);
  }
}
