/*
 * Puts the members that the other functions make into one published value, which is what the
 * screens read and call. The holders of the record and the workouts get callbacks that write into
 * its `state`, and other members reach it through `shown`. These closures name `published` before
 * it exists, so none may run while this function is still building; the promise callback in
 * recordMembers comes after it has returned. Where two spreads have the same key, the later one
 * wins.
 */
import { Published } from '../Published';
import type { Services } from '../services';
import type { TeamContextValue } from '../TeamContextValue';
import type { UserContextValue } from '../UserContextValue';
import { createDefaultUser } from './defaultUser';
import { MemberRecord } from './MemberRecord';
import { MemberWorkouts } from './MemberWorkouts';
import { membershipMembers } from './membershipMembers';
import { ownWorkoutMembers } from './ownWorkoutMembers';
import { recordMembers, type Shown } from './recordMembers';
import { syncMembers } from './syncMembers';
import { workoutMembers } from './workoutMembers';

/** The state of the signed-in member, of which each part is in a file of its own. */
export function createUserState(services: Services, getTeam: () => TeamContextValue): Published<UserContextValue> {
  const appStartedAt = services.now();
  const startState = { user: createDefaultUser(appStartedAt), workouts: {} };

  // Replaces the given keys of `state` and keeps the others, so new workouts leave the user as it
  // is.
  const show = (change: Partial<UserContextValue['state']>) =>
    published.set({ state: { ...published.get().state, ...change } });
  const member = new MemberRecord(services, createDefaultUser(appStartedAt), (user) => show({ user }));
  const workouts = new MemberWorkouts(member, services, (all) => show({ workouts: all }));

  const shown: Shown = { get: () => published.get(), set: (change) => published.set(change) };
  const record = recordMembers(member, workouts, services, appStartedAt, shown);
  const ownWorkouts = ownWorkoutMembers(member, services, shown);
  const done = workoutMembers(member, workouts, services, getTeam, record);

  const published = new Published<UserContextValue>({
    state: startState,
    emailVerified: false,
    ...record,
    ...membershipMembers(member, services, getTeam, ownWorkouts),
    ...ownWorkouts,
    ...done,
    ...syncMembers(member, workouts, services, getTeam, { ...record, ...done }),
  });
  return published;
}
