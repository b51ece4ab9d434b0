import type { TeamRecord } from '../../../common/records';
import type { AsyncStorageService } from '../../backend/AsyncStorageService';
import { Logger } from '../../core/Logger';
import { haveSameMembers } from '../Published';

/** The teams as this device last saw them. Records are replaced, never changed, so that whoever shows one can compare. */
export class TeamCache {
  teams: Record<string, TeamRecord> = {};
  /** Another one after each logout */
  session = {};

  constructor(private readonly stored: AsyncStorageService) {}

  /** Nothing happens to a team that has been left meanwhile. */
  change(teamId: string, change: Partial<TeamRecord>) {
    const team = this.teams[teamId];
    if (team && !haveSameMembers({ ...team, ...change }, team)) this.put(teamId, { ...team, ...change });
  }

  put(teamId: string, team: TeamRecord) {
    this.teams = { ...this.teams, [teamId]: withId(teamId, team) };
  }

  /** For the next start of the app. A device without room has what it had, or fetches the team again. */
  async store(teamId: string, team = this.teams[teamId]) {
    if (team) await this.stored.saveTeam(teamId, team).catch(Logger.logError);
  }

  async remove(teamId: string) {
    const { [teamId]: _, ...others } = this.teams;
    this.teams = others;
    await this.stored.deleteTeam(teamId);
  }

  clear() {
    this.teams = {};
    this.session = {};
  }
}

const withId = (teamId: string, team: TeamRecord): TeamRecord =>
  team.data && team.data.Id !== teamId ? { ...team, data: { ...team.data, Id: teamId } } : team;
