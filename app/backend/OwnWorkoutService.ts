import { type Device, thisDevice } from './device';
import { FirebaseDatabaseService } from './FirebaseDatabaseService';

export class OwnWorkoutService {
  private readonly database: FirebaseDatabaseService;

  constructor(device: Device = thisDevice) {
    this.database = new FirebaseDatabaseService(device);
  }

  /** Null when nobody has it any more */
  loadOwnWorkout(ownWorkoutId: string) {
    return this.database.getOwnWorkout(ownWorkoutId);
  }
}
