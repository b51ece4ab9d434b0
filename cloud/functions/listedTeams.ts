import { database } from './firebase';

/** Nobody is in more. Each costs time, and members write the list of their teams themselves. */
export const MOST_TEAMS = 300;

/** Only the teams know whether the member really is in them. */
export async function listedTeams(uid: string): Promise<string[]> {
  const newest = await database.ref(`users/${uid}/data/teams`).limitToLast(MOST_TEAMS).get();
  return Object.keys(newest.val() ?? {});
}
