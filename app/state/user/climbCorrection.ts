import type { WorkoutRecord } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import type { RunTracks } from '../model/workouts';
import type { Services } from '../services';
import { trackers } from '../trackers';
import type { WorkoutMembers } from '../UserContextValue';
import type { MemberRecord } from './MemberRecord';
import type { MemberWorkouts } from './MemberWorkouts';

/**
 * Phones only guess how far a run went up. What waits for its upload gets its true climb; where nobody could tell that, it
 * goes up as guessed, and is corrected as soon as somebody answers.
 */
export function climbCorrection(
  member: MemberRecord,
  workouts: MemberWorkouts,
  { files, queue, stored }: Services,
  user: Pick<WorkoutMembers, 'queueWorkoutForSync'>,
) {
  /** Of a run that has gone up already */
  async function correctClimb(workoutId: string) {
    const isSameMember = member.watchSession();
    const workout = (await workouts.known())[workoutId];
    if (!workout || workout.optimized) return;
    const details = JSON.parse(await files.downloadWorkoutDetails(workoutId));
    const { tracks, altitudeOptimized } = await trackers.optimizeAltitude(details.tracks);
    if (altitudeOptimized === -1 || !tracks.length) return;
    const changed = (await workouts.queue()).map(({ key }) => key);
    const withFiles = (await queue.loadUnsyncedDetails(member.uid)).map((entry) => entry.workoutId);
    if ([...changed, ...withFiles].includes(workoutId)) throw new Error('It is being changed');
    if (!isSameMember()) throw new Error('The member has signed out');
    // Its picture is there already.
    const corrected = { ...details, tracks, optimized: true, proofPhotoPath: '' };
    await user.queueWorkoutForSync(corrected, withClimb(workout, altitudeOptimized), workoutId, 'UPDATE');
  }

  return async () => {
    const { uid } = member;
    const guessed = new Set(await stored.loadGuessedClimbs());
    const earlier = [...guessed];
    let isAnswered = false;
    for (const { workoutId, ...before } of await queue.loadUnsyncedDetails(uid)) {
      if (before.syncType !== 'ADD' || !before.details.tracks || before.details.optimized) continue;
      const { tracks, altitudeOptimized } = await trackers.optimizeAltitude(before.details.tracks as RunTracks);
      if (altitudeOptimized === -1 || !tracks.length) {
        guessed.add(workoutId);
        continue;
      }
      isAnswered = true;
      await queue.changeUnsynced(uid, workoutId, (workout, details) => ({
        workout: withClimb(workout, altitudeOptimized),
        details: { ...details, tracks, optimized: true },
      }));
    }
    if (isAnswered) {
      for (const workoutId of earlier) {
        await correctClimb(workoutId).then(() => guessed.delete(workoutId), Logger.logError);
      }
    }
    await stored.saveGuessedClimbs([...guessed]);
  };
}

export function withClimb(workout: WorkoutRecord, climb: number): WorkoutRecord {
  // Its climb may be right already: with a picture that is added later, the track comes once more as it was recorded.
  if (workout.optimized) return workout;
  const { points, gainedAltitude = 0 } = workout;
  const more = Math.round((climb - gainedAltitude) * SharedConstants.ALTITUDE_POINTS);
  return { ...workout, points: points + more, gainedAltitudeOptimized: climb, optimized: true };
}
