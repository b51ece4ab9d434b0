import { phoneOf } from '../../../common/phoneOf';
import { SERVER_TIME } from '../../backend/FirebaseConnector';
import { isConnectionFailure, noConnection } from '../../backend/noConnection';
import { unlessArrived } from '../../backend/unlessArrived';
import { Logger } from '../../core/Logger';
import { SharedConstants } from '../../core/SharedConstants';
import { ADD_TEAM_STATUS } from '../ADD_TEAM_STATUS';
import type { Services } from '../services';
import type { TeamContextValue } from '../TeamContextValue';
import type { MembershipMembers, OwnWorkoutMembers } from '../UserContextValue';
import type { MemberRecord } from './MemberRecord';

type Changes = Record<string, unknown>;

/** Under which the member's record has the token of this phone, if it is reached by push messages */
const THIS_PHONE = 'HYDRATE::THIS_PHONE';

/**
 * A membership has two halves, in the team and in the member's record, which change together. The server's time at the
 * member tells the others' phones to fetch them.
 */
export function membershipMembers(
  member: MemberRecord,
  { database, functions, hydrated, isOnline }: Services,
  getTeam: () => TeamContextValue,
  ownWorkouts: OwnWorkoutMembers,
): MembershipMembers {
  /** By founder and name: what seemed to fail. It may exist all the same, or soon, and another try may not found a second one. */
  const unconfirmed = new Map<string, ReturnType<typeof found>>();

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

  /** A workout that fails costs people nothing else. Without a connection they join once more, and get it then. */
  const unlessLost = (error: unknown) => {
    if (isConnectionFailure(error)) throw error;
    Logger.logError(error);
    return undefined;
  };

  /** What is shared with a team is shared with whoever joins it. */
  const takeSharedWorkouts = (ids: string[] = []) =>
    Promise.all(ids.map((id) => takeSharedWorkout(id).catch(unlessLost)));

  async function takeSharedWorkout(id: string) {
    const template = await database.getOwnWorkout(id);
    // Who made it has it already, with more than others are given.
    if (!template || template.creator === member.uid) return;
    await ownWorkouts.setSharedWorkout(template, member.uid);
    await ownWorkouts.setUsersAtOwnWorkout(template, [member.uid]);
  }

  const members: MembershipMembers = {
    retrieveTeamByShortIdentifier: (code) => database.retrieveTeamByShortIdentifier(code),
    retrieveTeam: (teamId) => database.getTeamData(teamId),

    async addTeam(existingId, name) {
      const isCreator = !existingId;
      const { uid, current } = member;
      const draft = `${uid} ${name}`;
      const earlier = unconfirmed.get(draft);
      const founding = isCreator ? (earlier ?? found(name)) : undefined;
      if (founding) unconfirmed.set(draft, founding);
      const newTeam = await founding?.catch((error) => {
        unconfirmed.delete(draft);
        throw error;
      });
      const teamId = newTeam?.teamId ?? existingId;
      const isFounded = !isCreator || (earlier && (await database.doesTeamExist(teamId)));
      const path = `teams/${teamId}/members/${uid}`;
      const joining = database.multiPathUpdate({
        ...(!isFounded && newTeam?.changes),
        [`${path}/name`]: current.name,
        ...(current.picture !== undefined && { [`${path}/picture`]: current.picture }),
        [`${path}/lastModified`]: SERVER_TIME,
        [`${path}/left`]: null,
        [`users/${uid}/data/teams/${teamId}/name`]: name,
        [`users/${uid}/data/teams/${teamId}/isCreator`]: isCreator,
      });
      await joining.catch(unlessArrived(async () => isCreator && (await database.doesTeamExist(teamId))));
      // A new team exists even when it can't be read now: the next synchronisation fetches it.
      const team = await getTeam()
        .getTeamComplete(teamId)
        .catch((error) => {
          if (!isCreator) throw error;
          Logger.logError(error);
          return null;
        });
      await takeSharedWorkouts(team?.sharedWorkouts);
      await member.change({ teams: { ...member.current.teams, [teamId]: { name, isCreator } } });
      unconfirmed.delete(draft);
      return teamId;
    },
    async checkAndAddTeam(teamId, name) {
      if (!(await isOnline())) throw noConnection();
      if (!(await database.doesTeamExist(teamId))) return ADD_TEAM_STATUS.NON_EXISTENT;
      // This phone may not know yet that they were removed, or that they founded or joined it on another one, or it has lost
      // the answer to a first try.
      const isKnown = member.teamIds.includes(teamId);
      const { teams = {} } = (await database.getUserData(member.uid)) ?? {};
      if (teams[teamId]) {
        await takeSharedWorkouts(await database.getTeamSharedWorkouts(teamId).catch(unlessLost));
        await member.change({ teams });
        if (!isKnown) return ADD_TEAM_STATUS.ADDED;
        Logger.logEvent('user_is_already_in_this_team', { teamId });
        return ADD_TEAM_STATUS.ALREADY_IN_TEAM;
      }
      if (!(await functions.validateJoinTeam(teamId))) return ADD_TEAM_STATUS.MAX_MEMBERS;
      await members.addTeam(teamId, name);
      return ADD_TEAM_STATUS.ADDED;
    },
    async leaveTeam(teamId, userId) {
      const leaver = userId || member.uid;
      await database.multiPathUpdate({
        [`teams/${teamId}/members/${leaver}`]: { left: true, lastModified: SERVER_TIME },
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
      if (!ended.length) return false;
      await database.multiPathUpdate(Object.fromEntries(ended.map((id) => [`users/${uid}/data/teams/${id}`, null])));
      for (const id of ended) await members.removeTeam(id);
      return true;
    },
    becomeTeamCaptain: (teamId) => functions.becomeTeamCaptain(teamId),
    async setTeamCaptain(teamId) {
      const { teams } = member.current;
      if (teams?.[teamId])
        await member.change({ teams: { ...teams, [teamId]: { ...teams[teamId], isCreator: true } } });
    },
    deleteTeam: (teamId) => functions.deleteTeam(teamId),
    isCoachOfATeam: () => Object.values(member.current.teams ?? {}).some(({ isCreator }) => isCreator),

    async setCloudMessagingToken(token) {
      const { uid, current } = member;
      const [phone, earlier] = [phoneOf(token), await hydrated.get(THIS_PHONE)];
      await hydrated.set(THIS_PHONE, phone);
      if (phone === earlier && current.phones?.[phone] === token) return;
      const path = `users/${uid}/data`;
      await member.changeInBackend(
        {},
        {
          ...(earlier && { [`${path}/phones/${earlier}`]: null }),
          [`${path}/phones/${phone}`]: token,
        },
      );
      await member.change({ phones: { ...member.current.phones, [phone]: token } });
    },
    setPushPreferences(chosen) {
      const pushPreferences = { ...member.current.pushPreferences, ...chosen };
      const places = Object.entries(chosen).map(([kind, isWanted]) => [`pushPreferences/${kind}`, isWanted]);
      return member.changeForSure({ pushPreferences }, Object.fromEntries(places));
    },
    async activatePush() {
      if (!member.current.pushPreferences) await members.setPushPreferences(SharedConstants.PUSH_DEFAULTS);
    },
    async deactivatePush() {
      const phone = await hydrated.get(THIS_PHONE);
      if (!phone) return;
      await database.setSingleField(`users/${member.uid}/data/phones/${phone}`, null);
      await hydrated.remove(THIS_PHONE);
    },
  };
  return members;
}
