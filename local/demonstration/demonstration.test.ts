/*
 * Fills a freshly started local backend twice, with the marker removed in between, and compares
 * the stored totals with the workouts stored beside them. Since the second run repeats the whole
 * fill over data that is already there, anything counted twice would show as a difference. The
 * apps are deleted and the backend stopped only after the checks.
 */
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { deleteApp, getApps } from 'firebase-admin/app';
import { getDatabase } from 'firebase-admin/database';
import type {
  CompetitionData,
  TeamCompetitionEntry,
  TeamRecord,
  UserRecord,
  WorkoutRecord,
} from '../../common/records';
import { start } from '../server';
import { fillWithDemonstration } from '.';

test('a start that was interrupted is made up for, and every sum is that of its workouts', async () => {
  const { settled, stop } = await start({ port: 0, dataFolder: mkdtempSync(join(tmpdir(), 'pulsaro-')) });
  const database = getDatabase();
  const read = async <Value>(path: string): Promise<Value> => (await database.ref(path).get()).val();
  await fillWithDemonstration();
  // Without its marker the next call runs the whole fill again, just as after an interruption
  // before the marker was written.
  await database.ref('versions/demonstration').remove();
  await fillWithDemonstration();

  const sum = (workouts: Record<string, WorkoutRecord>) =>
    Object.values(workouts).reduce((total, { points }) => total + points, 0);
  const { points } = await read<UserRecord>('users/anna/data');
  const own = await read<Record<string, WorkoutRecord>>('users/anna/workouts');
  expect(points).toBe(sum(own));
  expect(
    Object.values(own).every(({ timestamp, createdAt }) => createdAt <= timestamp && timestamp <= Date.now()),
  ).toBe(true);
  // The database keeps no empty objects, so a branch without children comes back as undefined.
  const { data, workouts = {}, competitions = {} } = await read<TeamRecord>('teams/early-birds');
  expect(data?.points).toBe(sum(workouts));
  expect(Object.keys(competitions)).toHaveLength(4);

  const competition = await read<{ data: CompetitionData; teams: Record<string, TeamCompetitionEntry> }>(
    'competitions/winter-miles',
  );
  const { startTime, endTime, totalKm } = competition.data;
  // Both ends of the period count, and what matters is when a workout began, not when it was
  // uploaded.
  const during = Object.values(workouts).filter(({ createdAt }) => createdAt >= startTime && createdAt <= endTime);
  expect(competition.teams['early-birds'].totalKm).toBeCloseTo(during.reduce((total, { km }) => total + km, 0));
  expect(totalKm).toBeCloseTo(Object.values(competition.teams).reduce((total, team) => total + team.totalKm, 0));

  await settled();
  await Promise.all(getApps().map(deleteApp));
  await stop();
});
