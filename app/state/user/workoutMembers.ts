import { DAY_MS } from '../../../common/DAY_MS';
import type { TeamWorkoutTombstone, UnsyncedDetailEntry, UnsyncedWorkoutEntry } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { events } from '../../core/events';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { calcScoresSince } from '../model/scores';
import { buildDoneOwnWorkout } from '../model/workoutCandidates';
import {
  buildBodyWeightWorkout,
  buildEnduranceWorkout,
  buildYogaWorkout,
  get24hValues,
  type WorkoutDetails,
  type WorkoutIdentity,
} from '../model/workouts';
import type { Services } from '../services';
import type { TeamContextValue } from '../TeamContextValue';
import type { Scores, UserRecordMembers, WorkoutMembers } from '../UserContextValue';
import type { MemberRecord } from './MemberRecord';
import type { MemberWorkouts } from './MemberWorkouts';

const TOMBSTONE: TeamWorkoutTombstone = { deleted: true, exclude: true, km: 0, points: 0, reps: 0 };

const hasFiles = (details: WorkoutDetails) =>
  Object.keys(details).length > 0 &&
  !('individualWorkout' in details && details.individualWorkout && !details.proofPhotoPath);

/** Whatever the member does counts at once, and waits on the device until the backend has it. */
export function workoutMembers(
  member: MemberRecord,
  workouts: MemberWorkouts,
  { database, queue, now, isOnline }: Services,
  getTeam: () => TeamContextValue,
  record: UserRecordMembers,
): WorkoutMembers {
  const newWorkoutId = () => database.generateKey(`users/${member.uid}/workouts`);
  const moment = (scoreAdaption: number, { workoutId = newWorkoutId(), createdAt }: WorkoutIdentity = {}) => ({
    now: now(),
    createdAt,
    workoutId,
    scoreAdaption,
  });

  /** Nobody who has finished or deleted a workout waits for the backend; the next synchronisation would bring them as well. */
  async function storeScores({ fitnessScore, activityScore, now: lastScoreAdaption }: Scores) {
    const scores = { fitnessScore, activityScore, lastScoreAdaption };
    await member.change(scores);
    if (await isOnline()) member.changeForSure(scores).catch(Logger.logError);
  }

  async function enqueue(change: UnsyncedWorkoutEntry, files: UnsyncedDetailEntry | null) {
    await queue.addUnsyncedWorkout(member.uid, change, files);
    events.emit('WORKOUTS_UPDATED');
  }

  const members: WorkoutMembers = {
    buildEnduranceWorkout: (recording, scoreAdaption, known) =>
      buildEnduranceWorkout(recording, moment(scoreAdaption, known)),
    buildYogaWorkout: (input, scoreAdaption, known) => buildYogaWorkout(input, moment(scoreAdaption, known)),
    buildBodyWeightWorkout: (input, scoreAdaption, known) =>
      buildBodyWeightWorkout(input, moment(scoreAdaption, known)),
    buildDoneOwnWorkout: (candidate, scoreAdaption, known) =>
      buildDoneOwnWorkout(candidate, moment(scoreAdaption, known)),
    newWorkoutId,
    get24hValues: (time) => get24hValues(workouts.between(time - DAY_MS, time + DAY_MS), time),

    async saveBuiltWorkout({ details, newWorkout, workoutId }, isUpdate = false, existing) {
      await storeScores(
        isUpdate && existing
          ? await members.updateWorkout(details, newWorkout, existing)
          : await members.addWorkout(details, newWorkout, workoutId),
      );
    },
    async addWorkout(details, workout, key) {
      // First what can fail on a full device: another try may not count twice.
      await members.queueWorkoutForSync(details, workout, key);
      await record.increaseStatistics(workout.points, workout.reps, workout.km);
      await workouts.load();
      return members.calcScoresSince(member.current.lastScoreAdaption);
    },
    async updateWorkout(details, workout, existing) {
      const more = (sum: 'points' | 'reps' | 'km') => (workout[sum] || 0) - (existing[sum] || 0);
      // A tracker that counts more steps than the member had entered knows nothing of their picture.
      const changed = existing.hasPicture ? { ...workout, hasPicture: true } : workout;
      await members.queueWorkoutForSync(details, changed, existing.Id ?? '', 'UPDATE');
      await record.increaseStatistics(more('points'), more('reps'), more('km'));
      await workouts.load();
      return members.calcScoresSince(member.current.lastScoreAdaption);
    },
    async deleteWorkout(workout) {
      await members.addWorkoutDeleteToUnsynchedWorkouts(workout, now());
      await record.decreaseStatistics(workout.points, workout.reps, workout.km);
      await workouts.load();
      await storeScores(members.calcScoresSince(member.current.registrationDate));
      events.emit('NEW_WORKOUT_TO_SYNC');
    },
    calcScoresSince: (time) => calcScoresSince(member.current, time, (since) => workouts.between(since), now()),

    workoutData: (from, to) => workouts.between(from, to),
    getHashedWorkouts: (from) => workouts.between(from).filter(({ hash, type }) => hash || type === WorkoutTypes.STEPS),
    loadWorkoutData: () => workouts.load(),
    queueWorkoutForSync(details, workout, key, syncType = 'ADD') {
      const { uid: userId, teamIds } = member;
      return enqueue(
        { syncType, key, teamIds, workout: { ...workout, Id: key }, userId },
        hasFiles(details) ? { syncType: 'ADD', workoutId: key, details, userId } : null,
      );
    },
    addWorkoutDeleteToUnsynchedWorkouts(workout, timestamp) {
      const { uid: userId } = member;
      const key = workout.Id ?? '';
      const teamIds = member.teamIds.filter((teamId) => members.workoutIsTeamsWorkout(teamId, key));
      const teamsWorkouts = Object.fromEntries(teamIds.map((id) => [`teams/${id}/workouts/${key}`, TOMBSTONE]));
      const files: UnsyncedDetailEntry = {
        syncType: 'DELETE',
        workoutId: key,
        deleteProofPhoto: workout.hasPicture,
        deleteExerciseZip: !SharedConstants.WORKOUT_NAMES_INDIVIDUAL.some((name) => name === workout.name),
        userId,
      };
      return enqueue({ syncType: 'DELETE', key, teamIds, workout, timestamp, teamsWorkouts, userId }, files);
    },
    workoutIsTeamsWorkout: (teamId, workoutId) =>
      getTeam()
        .workoutsData(0, teamId)
        .some(({ Id }) => Id === workoutId),
  };
  return members;
}
