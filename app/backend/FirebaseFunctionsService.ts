import { SAME_HASH_MESSAGE } from '../../common/callables';
import type { TeamRecord, UnsyncedWorkoutEntry, WorkoutRecord, WorkoutSource } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { Logger } from '../core/Logger';
import { sortBySyncType } from '../core/utilities';
import { AsyncStorageService } from './AsyncStorageService';
import { SERVER_TIME } from './FirebaseConnector';
import { FirebaseFunctionsConnector } from './FirebaseFunctionsConnector';
import { messageOf } from './firebaseErrors';
import { isWaiting } from './UnsyncedStorage';

type Teams = Record<string, TeamRecord>;

const RECORDED_HERE: (WorkoutSource | undefined)[] = ['PULSARO', 'PULSARO_MANUELL'];

/** The backend takes the one for the other. */
const isTwin = ({ hash, type, createdAt }: WorkoutRecord, other: WorkoutRecord) =>
  (!!hash && hash === other.hash) ||
  (type === WorkoutTypes.STEPS && type === other.type && createdAt === other.createdAt);

const sumPoints = (workouts: WorkoutRecord[]) => workouts.reduce((sum, { points }) => sum + points, 0);

/** Our functions in the cloud, and the upload of workouts that goes through them. */
export class FirebaseFunctionsService extends FirebaseFunctionsConnector {
  /** The team doesn't count the workout any more, as far as this device knows. */
  teamWorkoutWasDecreased(workoutId: string, team?: TeamRecord) {
    if (!team?.workouts) return false;
    const workout = team.workouts[workoutId];
    return !workout || !!workout.exclude;
  }

  getTeamWorkoutWasDecreasedAllTeams(teamsById: Teams, { teamIds, workout, key }: UnsyncedWorkoutEntry) {
    return (teamIds ?? []).map((id) => this.teamWorkoutWasDecreased(workout.Id ?? key, teamsById[id]));
  }

  /**
   * Sends all changes that wait, and tells the teams of new workouts. What was sent stays in the queue until the
   * synchronisation has seen it come back; what failed goes up with the next one. Tells whether nothing did.
   */
  async uploadUnsyncedWorkouts(teamsById: Teams, userId: string) {
    const queue = new AsyncStorageService(this.device);
    const added: WorkoutRecord[] = [];
    const failed: UnsyncedWorkoutEntry[] = [];
    // The others would undo what another phone has changed since.
    const waiting = (await queue.loadUnsyncedWorkouts(userId)).filter(isWaiting);
    for (const entry of waiting.sort(sortBySyncType)) {
      // What was entered anew waits until the old one is gone.
      if (failed.some(({ syncType, workout }) => syncType === 'DELETE' && isTwin(workout, entry.workout))) continue;
      try {
        await this.saveUnsyncedWorkout({
          unsyncedWorkout: entry,
          userId: entry.userId || userId,
          teamWorkoutWasDecreasedAllTeams: this.getTeamWorkoutWasDecreasedAllTeams(teamsById, entry),
          timestamp: SERVER_TIME,
        });
      } catch (error) {
        Logger.logEvent('error_saving_workout_with_function', { userId });
        if (messageOf(error) === SAME_HASH_MESSAGE) await this.forget(queue, userId, entry.key);
        else failed.push(entry);
        continue;
      }
      if (entry.syncType === 'ADD') added.push(entry.workout);
      await queue.confirmUnsyncedWorkout(userId, entry);
    }
    this.tellTeams(added);
    return !failed.length;
  }

  /** The member has this workout already, under another id. */
  private async forget(queue: AsyncStorageService, userId: string, key: string) {
    Logger.logEvent('removed_workout_with_same_hash', { userId });
    await queue.deleteUnsyncedWorkout(userId, key);
    await queue.deleteUnsyncedDetails(userId, key);
  }

  private tellTeams(added: WorkoutRecord[]) {
    const own = added.filter(({ workoutSource }) => RECORDED_HERE.includes(workoutSource));
    const imported = added.filter((workout) => !own.includes(workout));
    const source = imported.at(-1)?.workoutSource;
    if (source) this.notifyTeamsMembersThirdParty(imported.length, sumPoints(imported), source);
    if (own.length > 1) this.notifyTeamsMembersWorkouts(own.length, sumPoints(own));
    else if (own.length) this.notifyTeamsMembersWorkout(own[0]);
  }
}
