import type { UserRecord } from '../../../common/records';
import { SERVER_TIME } from '../../backend/FirebaseConnector';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { ADD_TEAM_STATUS } from '../ADD_TEAM_STATUS';
import type { Services } from '../services';
import type { TeamContextValue } from '../TeamContextValue';
import type { MembershipMembers, OwnWorkoutMembers } from '../UserContextValue';
import type { MemberRecord } from './MemberRecord';

type Changes = Record<string, unknown>;

const allPreferences = (path: string, preferences: UserRecord['pushPreferences']): Changes =>
  Object.fromEntries(
    Object.values(SharedConstants.PUSH_PREFS).flatMap((kind) =>
      preferences ? [[`${path}/pushPreferences/${kind}`, preferences[kind] ?? false]] : [],
    ),
  );

/**
 * A membership has two halves, in the team and in the member's record, which change together. The server's time at the
 * member tells the others' phones to fetch them.
 */
export function membershipMembers(
  member: MemberRecord,
  { database, functions, isOnline }: Services,
  getTeam: () => TeamContextValue,
  ownWorkouts: OwnWorkoutMembers,
): MembershipMembers {
  const update = async (changes: Changes) => {
    if (Object.keys(changes).length) await database.multiPathUpdate(changes);
  };

  /** The same in each of the member's teams */
  const inTeams = (changesAt: (path: string) => Changes): Changes =>
    Object.assign({}, ...member.teamIds.map((id) => changesAt(`teams/${id}/members/${member.uid}`)));

  /** By founder and name: what seemed to fail. It may exist all the same, and another try may not found a second one. */
  const unconfirmed = new Map<string, Awaited<ReturnType<typeof found>>>();

  async function found(name: string) {
    const teamId = database.generateKey('teams');
    const data = `teams/${teamId}/data`;
    const changes: Changes = {
      [`${data}/shortIdentifier`]: await database.createTeamShortIdentifier(teamId),
      [`${data}/name`]: name,
      [`${data}/creator`]: member.uid,
      [`${data}/points`]: 0,
      [`${data}/reps`]: 0,
      [`${data}/km`]: 0,
    };
    return { teamId, changes };
  }

  async function takeSharedWorkout(id: string) {
    const template = await database.getOwnWorkout(id);
    // Who made it has it already, with more than others are given.
    if (!template || template.creator === member.uid) return;
    await ownWorkouts.setSharedWorkout(template, member.uid);
    await ownWorkouts.setUsersAtOwnWorkout(template, [member.uid]);
  }

  const members: MembershipMembers = {
    retrieveTeamByShortIdentifier: (code) => database.retrieveTeamByShortIdentifier(code),

    async addTeam(existingId, name) {
      const isCreator = !existingId;
      const { uid, current } = member;
      const draft = `${uid} ${name}`;
      const earlier = unconfirmed.get(draft);
      const newTeam = isCreator ? (earlier ?? (await found(name))) : undefined;
      if (newTeam) unconfirmed.set(draft, newTeam);
      const teamId = newTeam?.teamId ?? existingId;
      const isFounded = !isCreator || (earlier && (await database.doesTeamExist(teamId)));
      const path = `teams/${teamId}/members/${uid}`;
      // Another phone may have changed them.
      const { pushPreferences = current.pushPreferences } = (await database.getUserData(uid)) ?? {};
      await update({
        ...(!isFounded && newTeam?.changes),
        [`${path}/name`]: current.name,
        ...(current.picture !== undefined && { [`${path}/picture`]: current.picture }),
        ...(current.messagingToken !== undefined && { [`${path}/messagingToken`]: current.messagingToken }),
        [`${path}/lastModified`]: SERVER_TIME,
        [`${path}/left`]: null,
        ...allPreferences(path, pushPreferences),
        [`users/${uid}/data/teams/${teamId}/name`]: name,
        [`users/${uid}/data/teams/${teamId}/isCreator`]: isCreator,
      });
      unconfirmed.delete(draft);
      // A new team exists even when it can't be read now: the next synchronisation fetches it.
      const team = await getTeam()
        .getTeamComplete(teamId)
        .catch((error) => {
          if (!isCreator) throw error;
          Logger.logError(error);
          return null;
        });
      await member.change({ teams: { ...member.current.teams, [teamId]: { name, isCreator } } });
      // What is shared with a team is shared with whoever joins it, and one that fails costs them nothing else.
      await Promise.all((team?.sharedWorkouts ?? []).map((id) => takeSharedWorkout(id).catch(Logger.logError)));
      return teamId;
    },
    async checkAndAddTeam(teamId, name) {
      if (!(await isOnline())) return ADD_TEAM_STATUS.NO_CONNECTION;
      if (!(await database.doesTeamExist(teamId))) return ADD_TEAM_STATUS.NON_EXISTENT;
      // They may have founded or joined it on another phone.
      const { teams = {} } = (await database.getUserData(member.uid)) ?? {};
      if (teams[teamId]) {
        await member.change({ teams });
        return ADD_TEAM_STATUS.ADDED;
      }
      if (!(await functions.validateJoinTeam(teamId))) return ADD_TEAM_STATUS.MAX_MEMBERS;
      await members.addTeam(teamId, name);
      return ADD_TEAM_STATUS.ADDED;
    },
    async leaveTeam(teamId, userId) {
      const leaver = userId || member.uid;
      const path = `teams/${teamId}/members/${leaver}`;
      await update({
        [`${path}/name`]: null,
        [`${path}/picture`]: null,
        [`${path}/messagingToken`]: null,
        [`${path}/pushPreferences`]: null,
        [`${path}/lastModified`]: SERVER_TIME,
        [`${path}/left`]: true,
        [`users/${leaver}/data/teams/${teamId}`]: null,
      });
      if (!userId) await members.removeTeam(teamId);
    },
    async removeTeam(teamId) {
      const { [teamId]: _, ...teams } = member.current.teams ?? {};
      await member.change({ teams });
      await getTeam().leaveTeam(teamId);
    },
    async forgetEndedTeams() {
      const { uid, teamIds } = member;
      const exist = await Promise.all(teamIds.map((id) => database.doesTeamExist(id)));
      const ended = teamIds.filter((_, i) => !exist[i]);
      await update(Object.fromEntries(ended.map((id) => [`users/${uid}/data/teams/${id}`, null])));
      for (const id of ended) await members.removeTeam(id);
      return ended.length > 0;
    },
    becomeTeamCaptain: (teamId) => functions.becomeTeamCaptain(teamId),
    async setTeamCaptain(teamId) {
      const { teams } = member.current;
      if (teams?.[teamId])
        await member.change({ teams: { ...teams, [teamId]: { ...teams[teamId], isCreator: true } } });
    },
    deleteTeam: (teamId) => functions.deleteTeam(teamId),
    isCoachOfATeam: () => Object.values(member.current.teams ?? {}).some(({ isCreator }) => isCreator),

    async setCloudMessagingToken(messagingToken) {
      if (!member.uid) return;
      const isNew = messagingToken !== member.current.messagingToken;
      // Always, for a logout has removed it there.
      const changes = inTeams((path) => ({
        [`${path}/messagingToken`]: messagingToken,
        ...(isNew && { [`${path}/lastModified`]: SERVER_TIME }),
      }));
      await (isNew ? member.changeEverywhere({ messagingToken }, changes) : update(changes));
    },
    setPushPreferences(chosen) {
      const pushPreferences = { ...member.current.pushPreferences, ...chosen };
      const places = Object.entries(chosen).map(([kind, isWanted]) => [`pushPreferences/${kind}`, isWanted]);
      return member.changeForSure({ pushPreferences }, Object.fromEntries(places));
    },
    async activatePush() {
      if (!member.uid) return;
      const { pushPreferences } = member.current;
      if (!pushPreferences) return members.setPushPreferences(SharedConstants.PUSH_DEFAULTS);
      await update(
        inTeams((path) => ({ ...allPreferences(path, pushPreferences), [`${path}/lastModified`]: SERVER_TIME })),
      );
    },
    async deactivatePush() {
      if (!member.uid) return;
      await update(
        inTeams((path) => ({
          [`${path}/pushPreferences/GLOBAL`]: false,
          [`${path}/messagingToken`]: null,
          [`${path}/lastModified`]: SERVER_TIME,
        })),
      );
    },
  };
  return members;
}
