import { isSameWorkout, type WorkoutCandidate } from '../../state/model/workoutCandidates';
import type { UserContextValue } from '../../state/UserContext';

type Member = Pick<UserContextValue, 'buildDoneOwnWorkout' | 'loadWorkoutData' | 'getWorkoutHashes' | 'setScores'>;

/** Each changes the member's totals, so they wait for each other. */
let lastImport: Promise<unknown> = Promise.resolve();

/** Makes it one of the member's workouts; a day of steps that they have already gets its new count. */
export function importWorkout(member: Member, candidate: WorkoutCandidate): Promise<void> {
  const done = lastImport.then(async () => {
    const built = member.buildDoneOwnWorkout({ ...candidate }, 0);
    // A try that failed late, or a synchronisation, may have brought it meanwhile: it must not count twice.
    await member.loadWorkoutData();
    const existing = member.getWorkoutHashes(0).find((known) => isSameWorkout(candidate, known));
    await member.setScores(built, !!existing, existing);
  });
  lastImport = done.catch(() => {});
  return done;
}
