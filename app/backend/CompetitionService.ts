import type { CompetitionMetric } from '../../common/records';
import { CompetitionDatabase } from './CompetitionDatabase';
import { type Device, thisDevice } from './device';
import { FirebaseFunctionsService } from './FirebaseFunctionsService';

type Functions = FirebaseFunctionsService;

/** Challenges, for the screens that show them, make them, and let teams take part. */
export class CompetitionService extends CompetitionDatabase {
  private readonly functions: Functions;

  constructor(device: Device = thisDevice) {
    super(device);
    this.functions = new FirebaseFunctionsService(device);
  }

  getTeamCompetitionData(competitionId: string, teamId: string) {
    return this.fetchTeamCompetitionData(competitionId, teamId);
  }

  getCompetitionTopTeams(competitionId: string, metric?: CompetitionMetric, count?: number) {
    return this.fetchCompetitionTopTeams(competitionId, metric, count);
  }

  addCompetition(...competition: Parameters<Functions['addCompetition']>) {
    return this.functions.addCompetition(...competition);
  }

  addTeamToCompetitionGeneric(...registration: Parameters<Functions['addTeamToCompetitionGeneric']>) {
    return this.functions.addTeamToCompetitionGeneric(...registration);
  }
}
