import { isMember } from '../../../common/isMember';
import type { TeamMember, TeamRecord } from '../../../common/records';
import { isSame } from '../../core/isSame';
import { Logger } from '../../core/Logger';
import { merge, newest } from '../merge';
import type { Services } from '../services';
import type { TeamCache } from './TeamCache';

/** Fetches what changed in teams since this device last asked. */
export class TeamRefresh {
  constructor(
    private readonly cache: TeamCache,
    private readonly database: Services['database'],
    private readonly files: Services['files'],
  ) {}

  async complete(teamId: string): Promise<TeamRecord | null> {
    const team = await this.database.getTeamComplete(teamId);
    return team?.members ? { ...team, members: this.membersOf(teamId, team.members) } : team;
  }

  async data(teamId: string) {
    const data = await this.database.getTeamData(teamId);
    if (!data) throw new Error(`Team ${teamId} no longer exists`);
    const known = this.cache.teams[teamId]?.data;
    return known && isSame(known, data) ? known : data;
  }

  async workouts(teamId: string) {
    const team = this.cache.teams[teamId];
    if (!team) return {};
    // The newest comes again each time: two members may upload in the same millisecond, and we look in between.
    const since = newest(team.workouts, ({ timestamp }) => timestamp);
    const fetched = await this.database.getTeamWorkoutsSince(teamId, since);
    return merge(this.cache.teams[teamId]?.workouts, fetched, (workout) => !!workout.deleted);
  }

  async members(teamId: string) {
    const since = newest(this.known(teamId).members, (member) => member.lastModified) + 1;
    const fetched = await this.database.getTeamMembersSince(teamId, since);
    for (const userId of Object.keys(fetched ?? {})) await this.files.expectNewFace(userId);
    return this.membersOf(teamId, fetched);
  }

  async goals(teamId: string) {
    // The newest comes again each time, for an edited goal keeps its start. If it doesn't, it was deleted.
    const { goals = {} } = this.known(teamId);
    const since = newest(goals, (goal) => goal.startTime);
    const expected = Object.keys(goals).filter((key) => goals[key].startTime >= since);
    const fetched = (await this.database.getTeamGoalsSince(teamId, since)) ?? {};
    const isDeleted = (_: unknown, key: string) => !(key in fetched);
    const current = Object.fromEntries(expected.map((key) => [key, goals[key]]));
    return merge(this.cache.teams[teamId]?.goals, { ...current, ...fetched }, isDeleted);
  }

  private known(teamId: string) {
    const team = this.cache.teams[teamId];
    if (team) return team;
    Logger.leaveBreadcrumb('error_with_syncing_teams', { teamId, teamIds: Object.keys(this.cache.teams) });
    throw new Error(`Team ${teamId} is not known here`);
  }

  private membersOf(teamId: string, fetched: Record<string, TeamMember> | null) {
    const team = this.cache.teams[teamId];
    const event = { teamId, functionName: 'teamService/getUpdatedMembers' };
    return merge(team?.members, fetched, (member, userId) => {
      if (!member.name && !member.left) Logger.logEvent('member_without_name_found', { ...event, userId });
      return !isMember(member);
    });
  }
}
