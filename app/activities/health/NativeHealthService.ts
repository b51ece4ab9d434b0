import { Platform } from 'react-native';
import { Logger } from '../../core/Logger';
import type { WorkoutCandidate } from '../../state/model/workoutCandidates';
import { candidatesOf } from '../trackers/candidates';
import { HEALTH_STORE, withoutKnown } from '../trackers/unknownCandidates';
import { AppleHealthAdapter } from './AppleHealthAdapter';
import { GoogleFitAdapter } from './GoogleFitAdapter';
import {
  mapToBikingWorkout,
  mapToHikingWorkout,
  mapToOtherWorkout,
  mapToRunningWorkout,
  mapToStepsWorkout,
  mapToStepsWorkoutAndroid,
  mapToSwimmingWorkout,
  mapToWorkoutAndroid,
} from './healthWorkouts';

type Candidates = Promise<WorkoutCandidate[] | undefined>;

const appleMappers: Partial<Record<string, typeof mapToOtherWorkout>> = {
  Hiking: mapToHikingWorkout,
  Cycling: mapToBikingWorkout,
  Running: mapToRunningWorkout,
  Swimming: mapToSwimmingWorkout,
};

/** Workouts and steps from the health store of the phone. There is no list when the store can't be read. */
export class NativeHealthService {
  readonly AppleHealth = new AppleHealthAdapter();
  readonly GoogleFit = new GoogleFitAdapter();

  /** Asks the member for access. */
  async init() {
    await this.adapter()?.init();
  }

  async isAvailable() {
    return (await this.adapter()?.isAvailable()) ?? false;
  }

  async getWorkouts(): Candidates {
    const adapter = this.adapter();
    if (!adapter) return undefined;
    return adapter === this.AppleHealth ? this.getWorkoutsIOS() : this.getWorkoutsAndroid();
  }

  async getSteps(): Candidates {
    const adapter = this.adapter();
    const days = await adapter?.getSteps();
    return days?.map(adapter === this.AppleHealth ? mapToStepsWorkout : mapToStepsWorkoutAndroid);
  }

  async getWorkoutsIOS(): Candidates {
    // The adapter has told of a failure.
    const samples = await this.AppleHealth.getWorkouts().catch(() => undefined);
    return (
      samples && candidatesOf(samples, (sample) => (appleMappers[sample.activityName] ?? mapToOtherWorkout)(sample))
    );
  }

  async getWorkoutsAndroid(): Candidates {
    const samples = await this.GoogleFit.getWorkouts().catch(Logger.logError);
    return samples ? candidatesOf(samples, mapToWorkoutAndroid) : undefined;
  }

  async getUnsyncedNativeWorkouts(userId: string, kind: string): Candidates {
    if (!(await this.isAvailable())) await this.init();
    const candidates = await (kind === 'steps' ? this.getSteps() : this.getWorkouts());
    return candidates && withoutKnown(userId, candidates, HEALTH_STORE);
  }

  private adapter() {
    if (Platform.OS === 'ios') return this.AppleHealth;
    if (Platform.OS === 'android') return this.GoogleFit;
    Logger.logError(`OS not Supported: ${Platform.OS}`);
  }
}
