/*
 * Measures how much longer an action takes when a challenge has many teams instead of few.
 * `gather` writes such a challenge straight into the database, past the app. `savesAmong` and
 * `opensAmong` prepare one for each size and hand `ratioOf` two timed actions, so a result near 1
 * means that the size hardly matters. The default admin app has to be initialized before, as
 * `getDatabase()` relies on it.
 */
import { httpsCallable } from 'firebase/functions';
import { getDatabase } from 'firebase-admin/database';
import { DAY_MS } from '../../common/DAY_MS';
import type { CompetitionData, TeamCompetitionEntry, TeamCompetitionSummary } from '../../common/records';
import type { Stage } from '../../e2e/stage';
import { signUp } from './client';
import { ratioOf, timeOf } from './compare';
import { openUntil, phoneWith } from './phones';

const MEMBERS = 20;
/**
 * Teams per update. Each team adds 22 paths, two of its own and one for each member, so a full
 * update has 11,000.
 */
const AT_ONCE = 500;
export const RANKING = 'The best of the crowd';
const now = Date.now();
/**
 * Began 1000 days ago and ends tomorrow, so the challenge is running during the measurement and
 * the workouts below fall into it.
 */
const period = { name: { default: 'Crowd' }, startTime: now - 1000 * DAY_MS, endTime: now + DAY_MS };

/** A challenge of so many teams, with twenty members in each. The teams are `<id>-0`, `<id>-1` … */
export async function gather(id: string, teamCount: number) {
  const data: CompetitionData = {
    ...period,
    activities: ['ALL'],
    teamCount,
    memberCount: teamCount * MEMBERS,
    viewOptions: { metric: 'km', showDetails: true, showTopRankings: true, rankingName: { default: RANKING } },
  };
  const summary: TeamCompetitionSummary = { ...period, competitionEnteredAt: period.startTime };
  await getDatabase().ref(`competitions/${id}/data`).set(data);
  for (let start = 0; start < teamCount; start += AT_ONCE) {
    const changes: Record<string, unknown> = {};
    for (let i = start; i < Math.min(start + AT_ONCE, teamCount); i++) {
      const teamId = `${id}-${i}`;
      const uids = Array.from({ length: MEMBERS }, (_, member) => `${teamId}-${member}`);
      // Team i has i kilometres, so the last teams have the most: with 5000 teams, number 4999 has
      // 4999 km, which is 249.95 for each member. `bytesOfDay` relies on this order.
      const entry: Partial<TeamCompetitionEntry> = {
        teamName: teamId,
        members: MEMBERS,
        totalKm: i,
        averageKm: i / 20,
      };
      changes[`competitions/${id}/teams/${teamId}`] = entry;
      changes[`teams/${teamId}`] = {
        data: { name: teamId, shortIdentifier: teamId, points: 0, reps: 0, km: 0 },
        // Without names, which would call a function for each of them
        members: Object.fromEntries(uids.map((uid) => [uid, { lastModified: now }])),
        competitions: { [id]: summary },
      };
      for (const uid of uids) changes[`competitionUsers/${id}/${uid}`] = { km: i / 20 };
    }
    await getDatabase().ref().update(changes);
  }
}

/** Workouts that a member saves, who is in a challenge of so many teams */
export async function savesAmong(many: number, few: number, stage: Stage) {
  const saverIn = async (teamCount: number) => {
    const id = `crowd${teamCount}`;
    await gather(id, teamCount);
    const { uid, functions } = await signUp(id, stage);
    const teamId = `${id}-0`;
    const member = { [`users/${uid}/data/name`]: id, [`teams/${teamId}/members/${uid}`]: { name: id } };
    await getDatabase().ref().update(member);
    // The timed saves start only after the backend has dealt with these writes, which would
    // otherwise slow the first ones.
    await stage.backend.settled();
    const call = httpsCallable(functions, 'saveWorkout');
    let saved = 0;
    const save = () => {
      const key = `${id}-${saved++}`;
      const done = { name: 'FREE_RUN', type: 0, points: 100, reps: 0, km: 5, time: 1_800_000 };
      // `saved` has already been counted up here, so the first workout lies eight hours back and
      // each further one eight hours more. The 301st, after one warm-up and 300 turns, lies a good
      // 100 days back.
      const workout = { ...done, Id: key, createdAt: now - saved * (DAY_MS / 3) };
      return call({ unsyncedWorkout: { syncType: 'ADD', key, teamIds: [teamId], workout } });
    };
    return () => timeOf(save);
  };
  // Both crowds are complete before the first turn, so their preparation isn't timed.
  return ratioOf(await saverIn(many), await saverIn(few), 300);
}

/** From the start of the app until the page of the member's challenge is there */
export async function opensAmong(many: number, few: number, stage: Stage) {
  const phoneIn = async (teamCount: number) => {
    const id = `fans${teamCount}`;
    await gather(id, teamCount);
    const home = await phoneWith(stage, id, { teams: 1, members: 20, teamWorkouts: 20, ownWorkouts: 20 });
    // The team that `phoneWith` has made
    await getDatabase()
      .ref(`teams/${id}0/competitions/${id}`)
      .set({ ...period, competitionEnteredAt: period.startTime });
    return () => openUntil(home.context(), stage.origin, RANKING);
  };
  return ratioOf(await phoneIn(many), await phoneIn(few), 15);
}
