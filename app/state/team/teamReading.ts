import type { TeamRecord, TeamWorkout } from '../../../common/records';
import { DateFormat } from '../../core/DateFormat';
import type { TeamContextValue, WithId } from '../TeamContextValue';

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

type Workouts = NonNullable<TeamRecord['workouts']>;

const { getCreatedAt } = DateFormat;

/** Screens ask for them with each drawing, and they change seldom. */
const sorted = new WeakMap<Workouts, WithId<TeamWorkout>[]>();

function oldestFirst(workouts: Workouts) {
  const known = sorted.get(workouts);
  if (known) return known;
  const list = Object.entries(workouts)
    .filter(([, { deleted }]) => !deleted)
    .map(([Id, workout]) => ({ ...workout, Id }))
    .sort((one, other) => getCreatedAt(one) - getCreatedAt(other));
  sorted.set(workouts, list);
  return list;
}

/** What can be said of teams without asking anybody. */
export function teamReading(find: (teamId: string) => TeamRecord | undefined): Reading {
  const workouts: Reading['workouts'] = (since, teamId) =>
    oldestFirst(find(teamId)?.workouts ?? {}).filter((workout) => getCreatedAt(workout) > since);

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
