import { isMember } from '../../../common/isMember';
import type { TeamData, TeamRecord } from '../../../common/records';
import { isPermissionError } from '../../backend/firebaseErrors';
import { isSame } from '../../core/isSame';
import { Logger } from '../../core/Logger';
import { merge } from '../merge';
import { Published } from '../Published';
import type { Services } from '../services';
import type { GoalInput, TeamContextValue } from '../TeamContextValue';
import { toGoal } from './goals';
import { TeamCache } from './TeamCache';
import { TeamRefresh } from './TeamRefresh';
import { teamReading } from './teamReading';

export function createTeamState({ database, files, functions, messages, stored }: Services) {
  const cache = new TeamCache(stored);
  const refresh = new TeamRefresh(cache, database, files);

  const publish = () => published.set({ state: { teams: cache.teams } });

  /** Writing a large team down takes its time, so that only happens for something new. */
  async function change(teamId: string, part: Partial<TeamRecord>) {
    const before = cache.teams[teamId];
    cache.change(teamId, part);
    if (cache.teams[teamId] === before) return;
    publish();
    await cache.store(teamId);
  }

  /** Takes each part as it arrives, and stores the team when there was anything new. */
  async function syncTeam(teamId: string) {
    const before = cache.teams[teamId];
    const take = async (part: Promise<Partial<TeamRecord>>) => cache.change(teamId, await part);
    await Promise.all([
      take(refresh.workouts(teamId).then((workouts) => ({ workouts }))),
      take(refresh.members(teamId).then((members) => ({ members }))),
      take(refresh.data(teamId).then((data) => ({ data }))),
      take(refresh.goals(teamId).then((goals) => ({ goals }))),
    ]);
    if (cache.teams[teamId] !== before) await cache.store(teamId);
  }

  async function fetchTeam(teamId: string) {
    const { session } = cache;
    const team = await refresh.complete(teamId);
    if (session !== cache.session) return;
    if (!team?.data) throw new Error(`Team ${teamId} does not exist`);
    cache.put(teamId, team);
    await cache.store(teamId);
  }

  /** One team that fails must not keep the others from their news. */
  async function forEach(teamIds: string[], work: (teamId: string) => Promise<void>) {
    const results = await Promise.allSettled(teamIds.map(work));
    publish();
    const failures = results.filter((result) => result.status === 'rejected').map(({ reason }) => reason);
    for (const failure of failures.slice(1)) Logger.logError(failure);
    if (failures.length) throw failures[0];
  }

  /** By team. A goal that seemed to fail may be stored all the same, or soon: another try replaces it. */
  const newGoalKeys: Record<string, string> = {};

  async function storeGoal(input: GoalInput, goalKey: string, teamId: string) {
    const goal = toGoal(input);
    const activeGoal = goal ? { ...goal, key: goalKey } : undefined;
    await database.multiPathUpdate({
      [`teams/${teamId}/data/activeGoal`]: activeGoal ?? null,
      [`teams/${teamId}/goals/${goalKey}`]: goal,
    });
    // Read anew: it tells by the backend's clock when a new goal has begun.
    const data = await refresh.data(teamId);
    // Another phone may have set one since: whoever knows a newer goal never asks for it again.
    const { [goalKey]: _, ...others } = await refresh.goals(teamId);
    await change(teamId, { data, goals: data.activeGoal ? { ...others, [goalKey]: data.activeGoal } : others });
    functions.notifyTeamMembersInfos(teamId);
  }

  const typeOfPost = (team: TeamData, userId: string) => (team.creator === userId ? 'COACH' : 'TEAM');

  const published: Published<TeamContextValue> = new Published<TeamContextValue>({
    state: { teams: cache.teams },

    ...teamReading((teamId) => cache.teams[teamId]),

    async loadData(teamIds) {
      const missing: string[] = [];
      // All at once, for each takes the device several steps; then in the order of the list, in which people see them.
      const read = await Promise.all(teamIds.map((teamId) => cache.teams[teamId] ?? stored.loadTeam(teamId)));
      for (const [i, teamId] of teamIds.entries()) {
        const team = read[i];
        if (!team) missing.push(teamId);
        // Another reader may have been faster, and the team newer since.
        else if (!cache.teams[teamId])
          cache.put(teamId, { ...team, members: merge({}, team.members, (entry) => !isMember(entry)) });
      }
      publish();
      return missing;
    },
    syncTeams: (teamIds, missingIds) =>
      forEach(teamIds, (teamId) => (missingIds.includes(teamId) ? fetchTeam(teamId) : syncTeam(teamId))),
    async getTeamComplete(teamId) {
      const team = await refresh.complete(teamId);
      if (!team) return null;
      if (cache.teams[teamId]) await change(teamId, team);
      else await cache.store(teamId, team);
      return team;
    },
    getUpdatedData: refresh.data.bind(refresh),
    syncWorkouts: async (teamId) => change(teamId, { workouts: await refresh.workouts(teamId) }),
    syncMembers: async (teamId) => change(teamId, { members: await refresh.members(teamId) }),
    syncTeamCompetitions: (teamIds) =>
      forEach(teamIds, async (teamId) => {
        const competitions = (await database.getTeamCompetitions(teamId)) ?? undefined;
        if (isSame(cache.teams[teamId]?.competitions, competitions)) return;
        cache.change(teamId, { competitions });
        await cache.store(teamId);
      }),
    syncSharedWorkouts: async (teamId) =>
      change(teamId, { sharedWorkouts: await database.getTeamSharedWorkouts(teamId) }),
    resetData() {
      cache.clear();
      publish();
    },

    async setNewGoal(input, key, teamId) {
      newGoalKeys[teamId] ??= database.generateKey(`teams/${teamId}/goals`);
      await storeGoal(input, key ?? newGoalKeys[teamId], teamId);
      delete newGoalKeys[teamId];
    },
    async excludeIncludeTeamWorkout(workout, exclude, teamId) {
      await published.get().syncWorkouts(teamId);
      if (!Number.isFinite(workout.points)) return 'error';
      if (published.get().teamWorkoutWasDeleted(workout.Id, teamId)) return 'deleted';
      await database.excludeIncludeTeamWorkout(teamId, workout, exclude);
      // A synchronisation that is under way may have looked before this change.
      await published.get().syncWorkouts(teamId).catch(Logger.logError);
      return 'success';
    },
    async setSharedWorkout(ownWorkoutId, teamId) {
      if (!ownWorkoutId) return;
      await database.saveTeamSharedWorkout(teamId, ownWorkoutId);
      await published.get().syncSharedWorkouts(teamId);
    },
    async deleteSharedWorkout(ownWorkoutId, teamId) {
      if (!ownWorkoutId) return;
      try {
        await database.deleteTeamSharedWorkout(teamId, ownWorkoutId);
      } catch (error) {
        // Whoever has left the team can't change it any more, and still wants to be rid of the workout.
        if (isPermissionError(error)) return;
        throw error;
      }
      await published.get().syncSharedWorkouts(teamId);
    },
    renameTeam: (teamId, name) => functions.renameTeam(teamId, name),
    async setTeamCaptain(teamId, userId) {
      const data = cache.teams[teamId]?.data;
      if (data) await change(teamId, { data: { ...data, creator: userId, overtakable: undefined } });
    },
    async leaveTeam(teamId) {
      const isGone = cache.remove(teamId);
      publish();
      await isGone;
    },

    async sendChatMessage(text, user, team) {
      const teamId = team.Id ?? '';
      const isSent = await messages.saveMessageInFirebase(teamId, user, text);
      if (isSent) functions.notifyTeamMembersPosts(text, `NEWS${typeOfPost(team, user.Id)}`, teamId);
      return isSent;
    },
    async sendChatComment(text, user, team, postKey) {
      const teamId = team.Id ?? '';
      const isSent = await messages.saveCommentInFirebase(teamId, user, postKey, text);
      if (isSent) functions.notifyTeamMembersPosts(text, `COMMENT${typeOfPost(team, user.Id)}`, teamId);
      return isSent;
    },
  });
  return published;
}
