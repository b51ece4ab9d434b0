/*
 * Reads and writes own workouts and the links to them, and supplies the ready-made templates by
 * type. The full workout lies under `ownWorkouts`, with short links in the users' data, so a new
 * name or new averages have to reach both places. Saving and deleting do this in one update over
 * several paths. Templates are shown from the device first, then fetched if the backend has
 * another version, and published through `shown`.
 */
import type { OwnWorkoutLink, OwnWorkoutTemplate } from '../../../common/records';
import { TEMPLATE_OWNERS } from '../../../common/templateOwners';
import { Logger } from '../../core/Logger';
import type { Services } from '../services';
import type { OwnWorkoutMembers, WorkoutTemplatesByType } from '../UserContextValue';
import type { MemberRecord } from './MemberRecord';
import type { Shown } from './recordMembers';

const linkPath = (userId: string, ownWorkoutId: string) => `users/${userId}/data/ownWorkouts/${ownWorkoutId}`;

/** What its creator gives to others */
const sharedLink = ({ name, averages, creatorName }: OwnWorkoutTemplate) => ({
  name,
  isCreator: false,
  averages,
  creatorName,
});

/** An own workout is stored once; whoever may do it has a link to it. */
export function ownWorkoutMembers(
  member: MemberRecord,
  { database, stored }: Services,
  shown: Shown,
): OwnWorkoutMembers {
  // If one of the three fails, the whole call does, so a partial set is never stored or shown.
  async function fetchTemplates(): Promise<WorkoutTemplatesByType> {
    return {
      predefined: await database.getUserWorkouts(TEMPLATE_OWNERS.predefined),
      challenge: await database.getUserWorkouts(TEMPLATE_OWNERS.challenge),
      child: await database.getUserWorkouts(TEMPLATE_OWNERS.child),
    };
  }

  const members: OwnWorkoutMembers = {
    async saveOwnWorkout(template) {
      const before = template.id ? await database.getOwnWorkout(template.id) : null;
      // The key is written into the caller's object too, so saving the same object once more finds
      // the stored workout and updates it instead of making another.
      template.id ||= database.generateKey('ownWorkouts');
      const { id, name, creatorName, isCreator, averages, duration, users, teams, ...rest } = template;
      // The nulls come first so that a template without warmup or cooldown clears those stored
      // earlier; where it has them, `rest` overrides the nulls.
      const content = { warmup: null, cooldown: null, ...rest, id, name, creatorName, isCreator, averages, duration };
      // Taken from the stored workout, since the template's own list may be older. The member is
      // left out because the shared link would otherwise overwrite their own, which keeps
      // `isCreator` and `duration`.
      const others = (before?.users ?? []).filter((userId) => userId !== member.uid);
      const link: OwnWorkoutLink = { id, name, creatorName, isCreator, averages, duration };
      await database.multiPathUpdate({
        ...(before
          ? // Who has it, and which teams, stays as it is.
            Object.fromEntries(
              Object.entries(content).map(([field, value]) => [`ownWorkouts/${id}/${field}`, value ?? null]),
            )
          : { [`ownWorkouts/${id}`]: template }),
        [linkPath(member.uid, id)]: link,
        ...Object.fromEntries(others.map((userId) => [linkPath(userId, id), sharedLink(template)])),
      });
    },
    async setSharedWorkout(template, userId) {
      // Without a name or averages nothing is written, and a link that is there already stays
      // untouched.
      if (!template.name || !template.averages) return;
      await database.setSingleField(linkPath(userId, template.id), sharedLink(template));
    },
    setUsersAtOwnWorkout: async ({ id, creator }, userIds) => {
      if (!id) return;
      // The creator can enter a whole list of users. Others enter just themselves, whoever else is
      // in `userIds`, and a list without them does nothing.
      if (creator === member.uid) await database.addToOwnWorkout(id, 'users', userIds);
      else if (userIds.includes(member.uid)) await database.takeOwnWorkout(id, member.uid);
    },
    setTeamsAtOwnWorkout: async ({ id }, teamIds) => {
      if (id) await database.addToOwnWorkout(id, 'teams', teamIds);
    },
    async deleteOwnWorkoutsNode({ id, users }) {
      // Others may have got it since the list was loaded.
      const current: Partial<OwnWorkoutTemplate> = (await database.getOwnWorkout(id)) ?? {};
      // With A and B in the loaded list and B and C in the stored one, the links of A, B and C all
      // go. A link left behind would point to a workout that no longer exists.
      const holders = new Set([...(users ?? []), ...(current.users ?? [])]);
      await database.multiPathUpdate({
        [`ownWorkouts/${id}`]: null,
        ...Object.fromEntries([...holders].map((userId) => [linkPath(userId, id), null])),
      });
    },
    async removeUserFromOwnWorkout(ownWorkoutId, userId) {
      // Awaited first: if this fails, the user's link stays.
      await database.updateUsersInOwnWorkout(ownWorkoutId, userId);
      await database.deleteUserOwnWorkoutNode(ownWorkoutId, userId);
    },
    async syncWorkouts() {
      await member.change({ ownWorkouts: await database.getUserWorkouts(member.uid) });
    },
    // Waits for the fresh list, so a failed fetch rejects instead of passing off the older list as
    // current.
    async loadOwnWorkouts() {
      await members.syncWorkouts();
      return member.current.ownWorkouts ?? [];
    },

    async syncAllWorkoutTemplates() {
      const show = (workoutTemplatesByType: WorkoutTemplatesByType) =>
        shown.set({ state: { ...shown.get().state, workoutTemplatesByType } });
      const known = (await stored.getWorkoutTemplatesByType()) as WorkoutTemplatesByType | null;
      // Shown at once: without a network there are no newer ones.
      if (known) show(known);
      const version = await database.getWorkoutsByPulsaroVersion();
      const storedVersion = await stored.getWorkoutsByPulsaroVersion();
      // A stored -1 never counts as up to date, even if the backend says -1 too. A matching
      // version isn't enough either when the templates themselves are missing on the device.
      if (known && version === storedVersion && storedVersion !== -1) return;
      // Fetched before anything is stored: with version 4 on the device and 5 in the backend, a
      // failure here leaves the 4, so the next call sees the difference and fetches again.
      const templates = await fetchTemplates();
      await stored.setWorkoutsByPulsaroVersion(version);
      await stored.setWorkoutTemplatesByType(templates);
      show(templates);
    },
    async getWorkoutTemplates(type) {
      // The app may have started without a network for the first time.
      if (!shown.get().state.workoutTemplatesByType) await members.syncAllWorkoutTemplates();
      const templates: Partial<Record<string, OwnWorkoutLink[]>> = shown.get().state.workoutTemplatesByType ?? {};
      // A type that the templates don't have gives an empty list and a logged event, not an error.
      const links = templates[type];
      if (!links) Logger.logEvent(`failed_to_load_${type}_workouts`);
      return links ?? [];
    },
    async fetchAndSyncSignatureWorkouts(ownerId) {
      if (!ownerId) return;
      const links = await database.getUserWorkouts(ownerId);
      // Swaps the published function for one that returns these links. Callers have to read it
      // anew from the published value, as one they took earlier goes on returning the older list.
      shown.set({ getSignatureWorkoutsTemplate: () => links });
    },
    getSignatureWorkoutsTemplate: () => [],
    fetchMovementSnacks: (ownerId) => database.getUserWorkouts(ownerId),
  };
  return members;
}
