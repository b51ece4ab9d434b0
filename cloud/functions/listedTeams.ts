import { readSome } from './firebase';

/** Nobody is in more. Each costs time, and members write the list of their teams themselves. */
export const MOST_TEAMS = 300;

/** Only the teams know whether the member really is in them. */
export const listedTeams = async (uid: string) => Object.keys(await readSome(`users/${uid}/data/teams`, MOST_TEAMS));
