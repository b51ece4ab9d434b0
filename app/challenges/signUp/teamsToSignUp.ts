import type { UserRecord } from '../../../common/records';
import type { TeamContextValue } from '../../state/TeamContextValue';

export type OwnTeam = { id: string; name: string; shortId?: string };

/** The teams whose captain the member is, as far as the challenge takes teams of their size. */
export const teamsToSignUp = (
  teams: UserRecord['teams'],
  { data, members }: Pick<TeamContextValue, 'data' | 'members'>,
  maxMembers = Number.POSITIVE_INFINITY,
): OwnTeam[] =>
  Object.entries(teams ?? {})
    .filter(([id, team]) => team.isCreator && Object.keys(members(id)).length <= maxMembers)
    .map(([id, team]) => {
      const { name = team.name, shortIdentifier } = data(id);
      return { id, name, shortId: shortIdentifier };
    });
