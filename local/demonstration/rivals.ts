import { getDatabase, ServerValue } from 'firebase-admin/database';
import type { CountedWorkout } from '../../cloud/functions/countedWorkouts';
import { byUnit } from '../../common/metrics';
import { challenges } from './challenges';

const MODEL = 'early-birds';

/** Teams that nobody here is in did what the Early Birds did, as much more or less as they are stronger. */
export async function addRivals() {
  const { areasOf, sumsOf } = await import('../../cloud/functions/countedWorkouts');
  const { settleAverages } = await import('../../cloud/functions/competitionTotals');
  const counted: Record<string, Record<string, CountedWorkout>> = (
    await getDatabase().ref('countedWorkouts').get()
  ).val() ?? {};
  const workouts = Object.values(counted).flatMap((ofMember) => Object.values(ofMember));

  for (const { id, featuredInGerman, rivals = [] } of challenges) {
    const sums = new Map<string, number>();
    const add = (path: string, amount: number) => sums.set(path, (sums.get(path) ?? 0) + amount);
    const teams = rivals.map(({ name: teamName, division, strength }, i) => {
      const teamId = `rival-${i}`;
      const members = 5 + (i % 4);
      const theirs = (value: number) => Math.round(value * strength * 10) / 10;
      for (const { createdAt, over, shares } of workouts) {
        const share = shares?.[id]?.[MODEL];
        if (!share) continue;
        const scaled = { ...share, division, ...byUnit((unit) => theirs(share[unit] ?? 0)) };
        for (const [path, amount] of sumsOf('', { createdAt, over, shares: { [id]: { [teamId]: scaled } } })) {
          if (path.startsWith('competitions/')) add(path, amount);
        }
      }
      add(`competitions/${id}/data/teamCount`, 1);
      if (featuredInGerman) add(`featuredCompetitions/${id}/teamCount`, 1);
      add(`competitions/${id}/data/memberCount`, members);
      for (const area of areasOf(id, { division })) add(`${area}/members`, members);
      const entry = { teamName, members, ...(division && { division }) };
      return Object.entries(entry).map(([key, value]) => [`competitions/${id}/teams/${teamId}/${key}`, value]);
    });
    const increments = [...sums].map(([path, amount]) => [path, ServerValue.increment(amount)]);
    const changes = Object.fromEntries([...teams.flat(), ...increments]);
    await getDatabase().ref().update(changes);
    await settleAverages(changes);
  }
}
