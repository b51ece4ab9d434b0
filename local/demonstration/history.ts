/*
 * Makes up workouts from people's habits and saves them by way of the cloud function's own
 * planning. The list stays in memory between the two steps, so photos can still be assigned before
 * anything is written. doneBy and sum later evaluate that same list without reading the database.
 */
import { getDatabase } from 'firebase-admin/database';
import { DAY_MS } from '../../common/DAY_MS';
import { HOUR_MS } from '../../common/HOUR_MS';
import type { WorkoutRecord } from '../../common/records';
import { type Person, people } from './people';
import type { Random } from './random';
import { type Team, teamsOf } from './teams';

export type Done = WorkoutRecord & { id: string; uid: string };

export function historyOf({ uid, weeks, habits }: Person, random: Random, now: number): Done[] {
  const done: Done[] = [];
  for (let daysAgo = weeks * 7 - 1; daysAgo >= 0; daysAgo--) {
    for (const { days, chance, hour, make } of habits) {
      const date = new Date(now - daysAgo * DAY_MS);
      date.setHours(hour, hour ? random.whole(0, 59) : 0, random.whole(0, 59), 0);
      const isDone = random.happens(chance) && days.includes(date.getDay());
      // The second argument is the progress through the history, from just above 0 on the first
      // day to 1 today.
      const activity = make(random, 1 - daysAgo / (weeks * 7));
      const createdAt = date.getTime();
      const end = createdAt + new Date(activity.time).getTime();
      // Half an hour of distance leaves room for the upload delay of up to 15 minutes below, so no
      // timestamp lies in the future.
      if (!isDone || end > now - HOUR_MS / 2) continue;
      done.push({
        ...activity,
        id: `${uid}-${done.length}`,
        uid,
        createdAt,
        timestamp: end + random.whole(60, 900) * 1000,
      });
    }
  }
  return done;
}

/** Saves workouts as if they came from a phone, but at other times of the server's clock. */
export async function saveHistory(history: Done[]) {
  const { planSaving } = await import('../../cloud/functions/saveWorkout');
  const ofEach = people.map(async (person) => {
    const teamIds = teamsOf(person.uid).map(({ id }) => id);
    // One person's workouts are saved strictly in turn, so each plan is made after the previous
    // changes have been written. Different people are saved side by side.
    for (const { id, uid, ...workout } of history.filter((one) => one.uid === person.uid)) {
      const changes = await planSaving(uid, { syncType: 'ADD', key: id, workout, teamIds }, workout.timestamp);
      for (const record of Object.values(changes)) {
        // Records that carry createdAt get the workout's own timestamp, whatever the planning put
        // there.
        if (typeof record === 'object' && record && 'createdAt' in record)
          Object.assign(record, { timestamp: workout.timestamp });
      }
      await getDatabase().ref().update(changes);
    }
  });
  await Promise.all(ofEach);
}

/** What a team's members did in a period */
export const doneBy = ({ members }: Team, history: Done[], since: number, until: number) =>
  history.filter(({ uid, createdAt }) => members.includes(uid) && createdAt >= since && createdAt <= until);

export const sum = (workouts: Done[], value: (workout: Done) => number) =>
  workouts.reduce((total, workout) => total + value(workout), 0);
