import type { WorkoutPlan } from '../../common/records';
import { DeviceStore } from '../backend/DeviceStore';
import type { BuiltWorkout } from './model/workouts';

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
  /** Once the member has said how it was, until it is saved */
  built?: BuiltWorkout;
};

const KEY = 'GUIDED_WORKOUT';

/** Keeps a guided workout that isn't saved yet, for a battery that dies in its last minute. */
export class InterruptedTraining extends DeviceStore {
  private readonly key: string;

  constructor(userId: string) {
    super();
    this.key = KEY + userId;
  }

  find = () => this.read<TrainingProgress>(this.key);
  keep = (progress: TrainingProgress) => this.write(this.key, progress);
  forget = () => this.remove(this.key);
}
