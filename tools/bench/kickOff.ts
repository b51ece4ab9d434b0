/*
 * Signs up a crowd, slows down WebSocket messages, then lets `few` people and afterwards `many`
 * enter a new challenge each. The result is the longer time divided by the shorter. Signing up
 * comes before the slowdown and stays out of both times.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { type Functions, httpsCallable } from 'firebase/functions';
import { getDatabase } from 'firebase-admin/database';
import { WebSocket } from 'ws';
import { DAY_MS } from '../../common/DAY_MS';
import type { CompetitionData } from '../../common/records';
import type { Stage } from '../../e2e/stage';
import { signUp } from './client';
import { timeOf } from './compare';

const DISTANCE_MS = 10;
const TEAM_SIZE = 5;

/** People who sign up for a challenge within the same second, while the database is as far from the functions as in the cloud */
export async function enterAtOnce(many: number, few: number, stage: Stage) {
  const { send } = WebSocket.prototype;
  const crowd: Awaited<ReturnType<typeof signUp>>[] = [];
  // A computer takes only so many new connections at a time.
  while (crowd.length < many) {
    // Fifty at a time, so the crowd can grow past `many`: 120 would give 150. `enter` therefore
    // cuts it to size.
    const some = Array.from({ length: 50 }, (_, i) => signUp(`kickoff${crowd.length + i}`, stage));
    crowd.push(...(await Promise.all(some)));
  }
  const names = crowd.map(({ uid }) => [`users/${uid}/data/name`, uid]);
  await getDatabase().ref().update(Object.fromEntries(names));
  // The patch is on the prototype, so it also reaches sockets that are open already. Equal delays
  // keep the messages in order, and late timers still hold the original `send` after it has been
  // put back.
  WebSocket.prototype.send = function (...message: unknown[]) {
    setTimeout(() => send.apply(this, message as Parameters<typeof send>), DISTANCE_MS);
  };
  const enter = async (count: number) => {
    const competitionId = `kickoff${count}`;
    const period = { name: { default: 'Kick-off' }, startTime: Date.now(), endTime: Date.now() + DAY_MS };
    const data: CompetitionData = { ...period, maxMembers: TEAM_SIZE };
    await getDatabase().ref(`competitions/${competitionId}/data`).set(data);
    const join = async ({ uid, functions }: { uid: string; functions: Functions }) => {
      await pause(Math.random() * 1000);
      await httpsCallable(functions, 'addUserToCompetitionTeam')({ competitionId, userId: uid });
    };
    const time = await timeOf(() => Promise.all(crowd.slice(0, count).map(join)));
    // Awaited once the time is taken, so it doesn't count, but before the next challenge starts.
    await stage.backend.settled();
    return time;
  };
  try {
    const [short, long] = [await enter(few), await enter(many)];
    return long / short;
  } finally {
    WebSocket.prototype.send = send;
  }
}
