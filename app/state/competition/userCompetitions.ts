import type { TeamCompetitionSummary } from '../../../common/records';
import type { UserCompetition } from '../CompetitionContextValue';

export type UserCompetitions = Record<string, UserCompetition>;

/** The challenges of the member, each team having its own copy of what they are. */
export function mergeCompetitions(
  teamIds: string[],
  competitionsOf: (teamId: string) => Record<string, TeamCompetitionSummary>,
): UserCompetitions {
  const merged: UserCompetitions = {};
  for (const teamId of teamIds) {
    for (const [key, copy] of Object.entries(competitionsOf(teamId))) {
      merged[key] = merged[key] ? withTeam(merged[key], teamId, copy) : fromTeam(key, teamId, copy);
    }
  }
  return merged;
}

const fromTeam = (key: string, teamId: string, copy: TeamCompetitionSummary): UserCompetition => ({
  ...copy,
  key,
  additionalInfo: !!copy.additionalInfo,
  teams: new Set([teamId]),
});

function withTeam(known: UserCompetition, teamId: string, copy: TeamCompetitionSummary): UserCompetition {
  const { specialMetricFactor, specialMetricSymbol, specialMetricSymbolShort } = copy;
  const entered = [known.competitionEnteredAt, copy.competitionEnteredAt].filter(Boolean);
  return {
    ...known,
    name: copy.name,
    additionalInfo: known.additionalInfo || !!copy.additionalInfo,
    ...(specialMetricFactor &&
      specialMetricSymbol &&
      specialMetricSymbolShort && { specialMetricFactor, specialMetricSymbol, specialMetricSymbolShort }),
    trainingTabStructure: copy.trainingTabStructure ?? known.trainingTabStructure,
    trainingTabStructureTeam: copy.trainingTabStructureTeam ?? known.trainingTabStructureTeam,
    customAppDesign: copy.customAppDesign ?? known.customAppDesign,
    max24hValues: copy.max24hValues ?? known.max24hValues,
    teams: new Set([...known.teams, teamId]),
    competitionEnteredAt: Math.min(...entered),
  };
}

/** The stored choice while it runs, else the challenge that ends last; "" for none. */
export function chooseActive(competitions: UserCompetitions, storedId: string | null, now: number) {
  if (storedId && competitions[storedId]?.endTime > now) return storedId;
  let last: UserCompetition | undefined;
  for (const competition of Object.values(competitions)) {
    if (competition.endTime > (last?.endTime ?? 0)) last = competition;
  }
  return last?.key ?? '';
}
