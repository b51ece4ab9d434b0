import { DAY_MS } from '../../../common/DAY_MS';
import type { WorkoutRecord } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { WorkoutQueue } from '../../backend/WorkoutQueue';
import { isSameWorkout, type WorkoutCandidate, type WorkoutIdentity } from '../../state/model/workoutCandidates';

type Known = WorkoutIdentity & Pick<WorkoutRecord, 'timestamp' | 'count'>;

type Rule = {
  /** Which stored workouts are looked at: those recorded, or done, in the last days */
  since: 'timestamp' | 'createdAt';
  days: number;
  /** Whether a day of steps is news when it has more of them than before */
  stepsGrow: boolean;
};

export const FITBIT_AND_GARMIN: Rule = { since: 'timestamp', days: 50, stepsGrow: true };
export const POLAR: Rule = { since: 'timestamp', days: 50, stepsGrow: false };
export const HEALTH_STORE: Rule = { since: 'createdAt', days: 15, stepsGrow: true };

/** What neither the stored workouts nor the queue of this device have yet */
export function unknownCandidates(
  candidates: WorkoutCandidate[],
  { stored, queued }: { stored: Known[]; queued: Known[] },
  { since, days, stepsGrow }: Rule,
) {
  const start = Date.now() - days * DAY_MS;
  const known = [...stored.filter((workout) => workout[since] > start), ...queued];
  const isKnown = (candidate: WorkoutCandidate) =>
    known.some((workout) => {
      if (workout.hash && workout.hash === candidate.hash) return true;
      if (!isSameWorkout(candidate, workout)) return false;
      return !stepsGrow || (!!workout.count && !!candidate.count && candidate.count <= workout.count);
    });
  // What is older would look new with each synchronisation.
  return candidates.filter((candidate) => candidate.createdAt > start && !isKnown(candidate));
}

export async function withoutKnown(userId: string, candidates: WorkoutCandidate[], rule: Rule) {
  const stored = Object.values(await new AsyncStorageService().loadWorkouts());
  const queued = (await new WorkoutQueue().loadUnsyncedWorkouts(userId)).map(({ workout }) => workout);
  return unknownCandidates(candidates, { stored, queued }, rule);
}
