import type { TeamRecord } from '../../common/records';

type Reader = {
  userId: string;
  /** Two letters */
  locale: string;
  /** The challenge that brought the address; empty for none */
  competitionId: string;
  teams: Record<string, Pick<TeamRecord, 'competitions'>>;
};

/** Tells a page who comes: "{userId}", "{locale}", "{competitionId}", "{teamId}" and "{teamIds}", each once. */
export function fillAddress(address: string, { userId, locale, competitionId, teams }: Reader): string {
  const teamIds = Object.keys(teams).filter((id) => competitionId && teams[id].competitions?.[competitionId]);
  const values = { userId, locale, competitionId, teamId: teamIds[0] ?? '', teamIds: teamIds.join(',') };
  return Object.entries(values).reduce((text, [name, value]) => text.replace(`{${name}}`, () => value), address);
}
