import type { TeamRecord } from '../../common/records';
import { currentLanguage } from './translation';

type Reader = {
  userId: string;
  /** The challenge that brought the address; empty for none */
  competitionId: string;
  /** Those of the reader's teams that take part in it */
  teamIds: string[];
};

/** Tells a page who comes: "{userId}", "{locale}", "{competitionId}", "{teamId}" and "{teamIds}", each once. */
export function fillAddress(address: string, { userId, competitionId, teamIds }: Reader): string {
  const teamId = teamIds[0] ?? '';
  const values = { userId, locale: currentLanguage(), competitionId, teamId, teamIds: teamIds.join() };
  return Object.entries(values).reduce((text, [name, value]) => text.replace(`{${name}}`, () => value), address);
}

export const teamsIn = (competitionId: string, teams: Record<string, Pick<TeamRecord, 'competitions'>>) =>
  Object.keys(teams).filter((id) => teams[id].competitions?.[competitionId]);
