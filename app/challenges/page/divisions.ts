import type { CompetitionDivisions, Division, DivisionValues } from '../../../common/records';
import { challengeWeek } from '../../../common/weeks';
import { localized } from '../../core/translation';
import type { OwnTeam } from './places';

export type DivisionFilter = 'ALL_TIME' | 'THIS_WEEK';
type DivisionRow = { key: string; name: string; score: number; isUserDivision: boolean };

/** The divisions of a challenge, or the parts of the member's one. Nothing where there are none to compare. */
export function divisionsToRank(
  divisions: CompetitionDivisions | null,
  teamData: OwnTeam[],
  subdivisionSection: boolean,
) {
  const division = teamData[0]?.division;
  if (!divisions || !division) return undefined;
  return subdivisionSection ? divisions.subdivisions?.list?.[division] : (divisions.list ?? {});
}

/** The best first */
export function rankDivisions(
  divisions: Record<string, Division>,
  teamData: Pick<OwnTeam, 'division' | 'subdivision'>[],
  unit: string,
  filter: DivisionFilter,
  subdivisionSection: boolean,
  now = Date.now(),
): DivisionRow[] {
  const valuesOf = (division: Division) =>
    (filter === 'THIS_WEEK' ? division.weekly?.[challengeWeek(now)] : division) as DivisionValues;
  return Object.entries(divisions)
    .filter(([, division]) => division?.name)
    .map(([key, division]) => ({
      key,
      name: localized(division.name),
      score: Number(valuesOf(division)?.[unit]) || 0,
      isUserDivision: teamData.some(
        (team) => team.division === key || (subdivisionSection && team.subdivision === key),
      ),
    }))
    .sort((one, other) => other.score - one.score);
}
