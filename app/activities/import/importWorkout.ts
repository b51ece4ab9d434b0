import { isSameWorkout, type WorkoutCandidate } from '../../state/model/workoutCandidates';
import { saveWorkout, type WorkoutOwner } from '../../state/saveWorkout';
import type { UserContextValue } from '../../state/UserContext';

type Member = WorkoutOwner & Pick<UserContextValue, 'buildDoneOwnWorkout' | 'getHashedWorkouts'>;

/** Makes it one of the member's workouts; a day of steps that they have already gets its new count. */
export const importWorkout = (member: Member, candidate: WorkoutCandidate): Promise<void> =>
  saveWorkout(member, member.buildDoneOwnWorkout({ ...candidate }, 0), () =>
    // A try that failed late, or a synchronisation, may have brought it meanwhile: it must not count twice.
    member.getHashedWorkouts(0).find((known) => isSameWorkout(candidate, known)),
  );
