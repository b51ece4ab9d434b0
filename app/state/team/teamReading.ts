import type { TeamRecord } from '../../../common/records';
import type { TeamContextValue } from '../TeamContextValue';

type Reading = Pick<
  TeamContextValue,
  | 'data'
  | 'members'
  | 'competitions'
  | 'goals'
  | 'workouts'
  | 'workoutsData'
  | 'sharedWorkouts'
  | 'teamWorkoutWasDeleted'
  | 'teamWorkoutWasExcluded'
  | 'teamWorkoutWasDecreased'
>;

/** What can be said of teams without asking anybody. */
export function teamReading(find: (teamId: string) => TeamRecord | undefined): Reading {
  const workouts: Reading['workouts'] = (since, teamId) =>
    Object.entries(find(teamId)?.workouts ?? {})
      .map(([Id, workout]) => ({ workout: { Id, ...workout }, doneAt: workout.createdAt || workout.timestamp }))
      .filter(({ workout, doneAt }) => !workout.deleted && doneAt > since)
      .sort((one, other) => one.doneAt - other.doneAt)
      .map(({ workout }) => workout);

  const reading: Reading = {
    data: (teamId) => find(teamId)?.data ?? {},
    members: (teamId) => find(teamId)?.members ?? {},
    competitions: (teamId) => find(teamId)?.competitions ?? {},
    goals: (teamId) => Object.values(find(teamId)?.goals ?? {}).sort((one, other) => one.startTime - other.startTime),
    workouts,
    workoutsData: workouts,
    sharedWorkouts: (teamId) => find(teamId)?.sharedWorkouts ?? [],
    teamWorkoutWasDeleted(workoutId, teamId) {
      const known = find(teamId)?.workouts;
      return !!known && !(workoutId in known);
    },
    teamWorkoutWasExcluded: (workoutId, teamId) => !!find(teamId)?.workouts?.[workoutId]?.exclude,
    teamWorkoutWasDecreased: (workoutId, teamId) =>
      reading.teamWorkoutWasDeleted(workoutId, teamId) || reading.teamWorkoutWasExcluded(workoutId, teamId),
  };
  return reading;
}
