import { HttpsError } from 'firebase-functions/v2/https';
import type { CompetitionData, TeamData, TeamMember, TeamRecord } from '../../common/records';
import { asKey, asText, callable } from './callable';
import { type Changes, database, read } from './firebase';
import { inTurn } from './inTurn';

const MAX_NAME_LENGTH = 50;

/** Fails when a challenge of the team allows no more members. */
export const validateJoinTeamCallable = callable<'validateJoinTeamCallable'>(async ({ teamId }, uid) => {
  const id = asKey(teamId);
  const [members, competitions] = await Promise.all([
    activeMembers(id),
    read<TeamRecord['competitions']>(`teams/${id}/competitions`),
  ]);
  if (members.includes(uid)) return null;
  const running = Object.entries(competitions ?? {}).filter(([, { endTime }]) => endTime > Date.now());
  const limits = await Promise.all(
    running.map(([competition]) => read<CompetitionData['maxMembers']>(`competitions/${competition}/data/maxMembers`)),
  );
  if (limits.some((limit) => limit && members.length >= limit)) {
    throw new HttpsError('resource-exhausted', 'The team is full');
  }
  return null;
});

/** A team that lost its captain takes the first member who asks. */
export const becomeTeamCaptainCallable = callable<'becomeTeamCaptainCallable'>(async ({ teamId }, uid) => {
  const id = asKey(teamId);
  await inTurn(`teams/${id}`, async () => {
    const [team, members] = await Promise.all([read<TeamData>(`teams/${id}/data`), activeMembers(id)]);
    const isFree = team && !team.creator && team.overtakable;
    if (!members.includes(uid) || !(isFree || team?.creator === uid)) {
      throw new HttpsError('failed-precondition', 'This team is not looking for a captain');
    }
    return {
      [`teams/${id}/data/creator`]: uid,
      [`teams/${id}/data/overtakable`]: null,
      [`users/${uid}/data/teams/${id}/isCreator`]: true,
    };
  });
  return null;
});

export const renameTeamCallable = callable<'renameTeamCallable'>(async ({ teamId, name }, uid) => {
  const id = asKey(teamId);
  const newName = asText(name, MAX_NAME_LENGTH);
  await requireCaptain(id, uid);
  const entries = (await activeMembers(id)).map((member) => [`users/${member}/data/teams/${id}/name`, newName]);
  await database.ref().update({ ...Object.fromEntries(entries), [`teams/${id}/data/name`]: newName });
  return null;
});

export const deleteTeamCallable = callable<'deleteTeamCallable'>(async ({ teamId }, uid) => {
  const id = asKey(teamId);
  const team = await requireCaptain(id, uid);
  if ((await activeMembers(id)).some((member) => member !== uid)) {
    throw new HttpsError('failed-precondition', 'Others are still in this team');
  }
  await database.ref().update({ ...removalOf(id, team), [`users/${uid}/data/teams/${id}`]: null });
  return null;
});

export const removalOf = (teamId: string, { shortIdentifier }: TeamData): Changes => ({
  [`teams/${teamId}`]: null,
  [`messages/${teamId}`]: null,
  ...(shortIdentifier && { [`teamShortIdentifiers/${shortIdentifier}`]: null }),
});

export async function requireCaptain(teamId: string, uid: string): Promise<TeamData> {
  const team = await read<TeamData>(`teams/${teamId}/data`);
  if (team?.creator === uid) return team;
  throw new HttpsError('permission-denied', 'Only the captain may do this');
}

/** Who left keeps an entry, so that other phones learn of it. */
export const isActive = (member: TeamMember) => !member.left;

export async function activeMembers(teamId: string): Promise<string[]> {
  const members = (await read<Record<string, TeamMember>>(`teams/${teamId}/members`)) ?? {};
  return Object.keys(members).filter((uid) => isActive(members[uid]));
}

const CODE_CHARACTERS = '1234567890ABCDEFGHIJKLMNOPQRSTUVWXYZ';

/** Finds six characters that nobody uses yet, and keeps them for the team or challenge. */
export async function claimCode(codes: 'teamShortIdentifiers' | 'competitionShortIdentifiers', id: string) {
  for (let attempt = 0; attempt < 6; attempt++) {
    const code = Array.from({ length: 6 }, () => CODE_CHARACTERS[Math.floor(Math.random() * 36)]).join('');
    const claim = await database.ref(`${codes}/${code}`).transaction((owner) => (owner ? undefined : id));
    if (claim.committed) return code;
  }
  throw new HttpsError('unavailable', 'No code is free, try again');
}
