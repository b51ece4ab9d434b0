import type { WorkoutRecord } from '../../../common/records';
import { events } from '../../core/events';
import { Logger } from '../../core/Logger';
import type { UserContextValue } from '../../state/UserContextValue';

export type WorkoutDeleter = Pick<
  UserContextValue,
  'deleteWorkout' | 'setFitnessScore' | 'setActivityScore' | 'setLastScoreAdaption'
>;

/** Takes a workout out of everything that it counted for: here at once, everywhere else as soon as there is a network. */
export async function deleteForGood(owner: WorkoutDeleter, workout: WorkoutRecord, isConnected: boolean) {
  const { fitnessScore, activityScore, now } = await owner.deleteWorkout(workout, Date.now());
  const store = (isRemote: boolean) =>
    Promise.all([
      owner.setFitnessScore(fitnessScore, isRemote),
      owner.setActivityScore(activityScore, isRemote),
      owner.setLastScoreAdaption(now, isRemote),
    ]);
  await store(false);
  // Nobody waits for the backend, which may not answer at all.
  if (isConnected) store(true).catch(Logger.logError);
  events.emit('NEW_WORKOUT_TO_SYNC');
  Logger.logEvent('training_deleted');
}
