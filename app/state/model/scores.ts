import { DAY_MS } from '../../../common/DAY_MS';
import type { UserRecord, WorkoutRecord } from '../../../common/records';

const START_ACTIVITY = 75;
const START_FITNESS = 140;

const wholeDays = (from: number, to: number) => Math.max(Math.floor((to - from) / DAY_MS), 0);
const fitnessAfter = (fitness: number, days: number) => (days ? fitness * 0.998 ** days : fitness);

const gainAt = (activity: number) => {
  if (activity < 30) return 8;
  return activity < 60 ? 4 : 2;
};

type ScoredUser = Pick<
  UserRecord,
  'fitnessScore' | 'activityScore' | 'lastScoreAdaption' | 'initialFitnessScore' | 'registrationDate'
>;

/**
 * How fit and how active a member is: each day without a workout lowers both, each workout raises them. It goes on from
 * the stored scores when there are any and `since` is exactly their moment, else it begins anew with the registration.
 * `workoutsFrom` gives what was done from a moment on, the oldest first.
 */
export function calcScoresSince(
  user: ScoredUser,
  since: number,
  workoutsFrom: (moment: number) => Pick<WorkoutRecord, 'timestamp' | 'scoreAdaption'>[],
  now: number,
) {
  const hasScores = Number.isFinite(user.fitnessScore) && Number.isFinite(user.activityScore);
  const goesOn = hasScores && since === user.lastScoreAdaption;
  let fitness = goesOn ? user.fitnessScore : user.initialFitnessScore || START_FITNESS;
  let activity = goesOn ? user.activityScore : START_ACTIVITY;
  let reference = goesOn ? since : user.registrationDate;

  for (const { timestamp, scoreAdaption } of workoutsFrom(reference)) {
    if (!(timestamp > reference)) continue;
    const days = wholeDays(reference, timestamp);
    activity -= days;
    activity = Math.min(Math.max(activity + gainAt(activity), 0), 100);
    fitness = Math.max(fitnessAfter(fitness, days) + (scoreAdaption || 0), 50);
    reference = timestamp;
  }
  const days = wholeDays(reference, now);
  return { fitnessScore: fitnessAfter(fitness, days), activityScore: Math.max(activity - days, 0), now };
}
