import type { QueuedDetails, UnsyncedDetailEntry, UnsyncedWorkoutEntry, WorkoutRecord } from '../../common/records';
import { Logger } from '../core/Logger';
import {
  UNSYNCED_DETAILS_STORAGE_NAME,
  UNSYNCED_DETAILS_STORAGE_NAME_SINGLE_SAVE,
  UNSYNCED_WORKOUTS_STORAGE_NAME,
  UNSYNCED_WORKOUTS_STORAGE_NAME_SINGLE_SAVE,
} from '../core/storedNames';
import { TrackerStorage } from './TrackerStorage';

const workoutKey = (userId: string, key: string) => UNSYNCED_WORKOUTS_STORAGE_NAME_SINGLE_SAVE + userId + key;
const detailKey = (userId: string, workoutId: string) => UNSYNCED_DETAILS_STORAGE_NAME_SINGLE_SAVE + userId + workoutId;

/** The backend doesn't have it yet. */
export const isWaiting = ({ upload }: UnsyncedWorkoutEntry) => upload !== 'stored';

/** What members did, and the backend has to hear of. For each workout, a later change takes the place of an earlier one. */
export class UnsyncedStorage extends TrackerStorage {
  addUnsyncedWorkout(userId: string, workout: UnsyncedWorkoutEntry, detail?: UnsyncedDetailEntry | null) {
    return this.inTurn(async () => {
      await this.write(workoutKey(userId, workout.key), workout);
      if (detail) await this.write(detailKey(userId, detail.workoutId), detail);
    });
  }

  saveUnsyncedWorkout(userId: string, entry: UnsyncedWorkoutEntry) {
    return this.addUnsyncedWorkout(userId, entry);
  }

  saveUnsyncedDetail(userId: string, entry: UnsyncedDetailEntry) {
    return this.inTurn(() => this.write(detailKey(userId, entry.workoutId), entry));
  }

  /** The backend has it now. It stays until the synchronisation has seen it come back. */
  confirmUnsyncedWorkout(userId: string, entry: UnsyncedWorkoutEntry) {
    return this.replace(workoutKey(userId, entry.key), entry, { ...entry, upload: 'stored' });
  }

  deleteUnsyncedWorkout(userId: string, key: string, finished?: UnsyncedWorkoutEntry) {
    return this.replace(workoutKey(userId, key), finished, null);
  }

  deleteUnsyncedDetails(userId: string, workoutId: string, finished?: UnsyncedDetailEntry) {
    return this.replace(detailKey(userId, workoutId), finished, null);
  }

  /** What the upload did with an entry says nothing about what the member has put in its place meanwhile. */
  private replace(name: string, entry: object | undefined, by: object | null) {
    return this.inTurn(async () => {
      if (!entry || JSON.stringify(await this.read(name)) === JSON.stringify(entry)) await this.cache(name, by);
    });
  }

  /** Changes both in one step, as they are by then: the member may have deleted the workout, or given it a picture. */
  changeUnsynced(
    userId: string,
    workoutId: string,
    change: (workout: WorkoutRecord, details: QueuedDetails) => { workout: WorkoutRecord; details: QueuedDetails },
  ) {
    return this.inTurn(async () => {
      const entry = await this.read<UnsyncedWorkoutEntry>(workoutKey(userId, workoutId));
      const detail = await this.read<UnsyncedDetailEntry>(detailKey(userId, workoutId));
      if (!entry || detail?.syncType !== 'ADD') return;
      const { workout, details } = change(entry.workout, detail.details);
      await this.write(workoutKey(userId, workoutId), { ...entry, workout, upload: undefined });
      await this.write(detailKey(userId, workoutId), { ...detail, details });
    });
  }

  async loadUnsyncedWorkouts(userId: string) {
    await this.moveOldQueue<UnsyncedWorkoutEntry>(
      UNSYNCED_WORKOUTS_STORAGE_NAME + userId,
      'old_workouts_found',
      (entry) => this.saveUnsyncedWorkout(userId, entry),
    );
    return (await this.readAll<UnsyncedWorkoutEntry>(workoutKey(userId, ''))).filter((entry) => entry.key);
  }

  async loadUnsyncedDetails(userId: string) {
    await this.moveOldQueue<UnsyncedDetailEntry>(UNSYNCED_DETAILS_STORAGE_NAME + userId, 'old_details_found', (entry) =>
      this.saveUnsyncedDetail(userId, entry),
    );
    return (await this.readAll<UnsyncedDetailEntry>(detailKey(userId, ''))).filter((entry) => entry.workoutId);
  }

  /** Earlier versions kept all in one list. */
  private async moveOldQueue<Entry>(key: string, event: string, save: (entry: Entry) => Promise<void>) {
    const entries = await this.read<Entry[]>(key);
    if (!entries?.length) return;
    Logger.logEvent(event);
    for (const entry of entries) await save(entry);
    await this.remove(key);
  }

  private async readAll<Value>(prefix: string) {
    const values = await Promise.all((await this.names(prefix)).map((key) => this.read<Value>(key)));
    return values.filter((value) => value !== null);
  }
}
