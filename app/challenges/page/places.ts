import { kmFields } from '../../../common/kmFields';
import { metricOf } from '../../../common/metrics';
import type { CompetitionMetric, DistanceFormat, TeamCompetitionEntry } from '../../../common/records';
import { storedScore } from './totals';

/** One of the member's teams */
export type OwnTeam = TeamCompetitionEntry & { id: string };

export type TopTeamEntry = OwnTeam & {
  /** Only of teams that are not among the top ones: estimated, 0 where nobody can tell */
  position?: number;
};

const topTeamEntry = (id: string, team: TeamCompetitionEntry): TopTeamEntry => ({
  ...team,
  id,
  points: Math.trunc(team.points || 0),
});

/** The best first; those without a score come last. */
export function orderTopTeams(teams: Record<string, TeamCompetitionEntry>, metric: CompetitionMetric) {
  const field = metricOf(metric).ranking;
  return Object.entries(teams)
    .map(([id, team]) => topTeamEntry(id, team))
    .sort((one, other) => (other[field] || 0) - (one[field] || 0));
}

/** The member's teams, the best first */
export function orderOwnTeams(teams: OwnTeam[], metric: CompetitionMetric) {
  const field = metricOf(metric).ranking;
  const value = (team: OwnTeam) => {
    if (field === 'totalKm') return Object.values(kmFields).reduce((km, sport) => km + (team[sport] || 0), 0);
    if (field === 'totalSeconds') return (team.bodyWorkoutTime || 0) + (team.trackedTime || 0);
    return team[field] || 0;
  };
  return [...teams].sort((one, other) => value(other) - value(one));
}

/** From 0 up to 1, for the team with that id: where it stands among those without a score */
type Luck = (id: string) => number;

/** Where the best of the member's teams stands if it isn't a top one */
export function estimateBestPlace(
  best: OwnTeam,
  topTeams: TopTeamEntry[],
  metric: CompetitionMetric,
  teamCount: number,
  rankingCount: number,
  luckOf: Luck,
) {
  if (!topTeams.length) return 0;
  const field = metricOf(metric).ranking;
  const own = field === 'custom' || field === 'averageCustom' ? (best[field] ?? 0) : best[field];
  return calculateRanking(topTeams[0][field], teamCount, own, rankingCount, luckOf(best.id));
}

/**
 * Estimates a place on a logarithmic scale, from what the leading team has: only the top teams are known. A team without
 * a score stands anywhere in the second half. 0 where nobody can tell.
 */
export function calculateRanking(
  top: number,
  teamCount: number,
  own: number | undefined,
  rankingCount: number,
  luck: number,
) {
  if (!teamCount) return 0;
  if (!top) return teamCount;
  if (top < 1) return 0;
  const share = Math.max(rankingCount / teamCount, 0.5);
  const lowest = Math.max(share * teamCount, rankingCount + 2);
  if (own === undefined || !(own >= 0)) return teamCount;
  if (own < 1) return Math.ceil(teamCount - luck * (1 - share) * teamCount);
  return Math.round(((rankingCount + 1 - lowest) / Math.log(2 * top)) * Math.log(2 * own) + lowest);
}

/** The score of a team as its row shows it */
export const scoreForRanking = (team: OwnTeam, metric: CompetitionMetric, distanceFormat: DistanceFormat) =>
  storedScore(team[metricOf(metric).ranking], metric, distanceFormat);

/** The score of a row has blanks between the thousands. */
const asNumber = (score: string) => Number(score.replace(/\D/g, ''));

/** The member's teams that are not among the top ones, with the places that they may have */
export function placeOtherTeams(
  ownTeams: OwnTeam[],
  topTeams: TopTeamEntry[],
  metric: CompetitionMetric,
  distanceFormat: DistanceFormat,
  teamCount: number,
  rankingCount: number,
  luckOf: Luck,
): TopTeamEntry[] {
  if (!topTeams.length) return [];
  const score = (team: OwnTeam) => asNumber(scoreForRanking(team, metric, distanceFormat));
  return ownTeams
    .filter(({ id }) => !topTeams.some((top) => top.id === id))
    .map((team) => ({
      ...topTeamEntry(team.id, team),
      position: calculateRanking(score(topTeams[0]), teamCount, score(team), rankingCount, luckOf(team.id)),
    }));
}
