import { isMember } from '../../common/isMember';
import type { TeamMember } from '../../common/records';
import { read } from './firebase';

export async function activeMembers(teamId: string): Promise<string[]> {
  const members = (await read<Record<string, TeamMember>>(`teams/${teamId}/members`)) ?? {};
  return Object.keys(members).filter((uid) => isMember(members[uid]));
}
