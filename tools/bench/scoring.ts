/*
 * Builds 10,000 workouts in memory and times how long a pass over them takes, either through the
 * app's `calcScoresSince` or through the short loop in `plain`. Both work on the same records,
 * loaded once before the clock starts.
 */
import { calcScoresSince } from '../../app/state/model/scores';
import type { Services } from '../../app/state/services';
import type { MemberRecord } from '../../app/state/user/MemberRecord';
import { MemberWorkouts } from '../../app/state/user/MemberWorkouts';
import { DAY_MS } from '../../common/DAY_MS';
import type { WorkoutRecord } from '../../common/records';
import { median } from './compare';

const COUNT = 10_000;
const TURNS = 200;
const start = Date.UTC(2020, 0, 1);

const records = Array.from({ length: COUNT }, (_, i): [string, WorkoutRecord] => {
  // Five a day, so the last one falls 2,000 days after `start`.
  const timestamp = start + (i + 1) * (DAY_MS / 5);
  const sums = { points: 100, reps: 0, km: 5, time: 1_800_000 };
  return [`workout${i}`, { name: 'FREE_RUN', ...sums, createdAt: timestamp, timestamp, scoreAdaption: i % 3 }];
});
const user = {
  fitnessScore: 140,
  activityScore: 75,
  initialFitnessScore: 140,
  registrationDate: start,
  lastScoreAdaption: start + 1,
};

function plain(workouts: WorkoutRecord[]) {
  let fitness = user.initialFitnessScore;
  let last = start;
  for (const { timestamp, scoreAdaption = 0 } of workouts) {
    // Only whole days count: a gap of 2.5 days gives 0.998 squared, one under a day a factor of 1.
    fitness = fitness * 0.998 ** Math.floor((timestamp - last) / DAY_MS) + scoreAdaption;
    last = timestamp;
  }
  return fitness;
}

/** The milliseconds that a pass over all workouts takes: "scores" as the app does it, "plain" with the plainest code */
export async function costOfScores(kind: 'scores' | 'plain') {
  const member = { uid: 'me', watchSession: () => () => true } as Partial<MemberRecord> as MemberRecord;
  // Just the parts needed here are filled in. The casts hide the rest from the type checker, so a
  // new dependency of `MemberWorkouts` shows up only when this runs.
  const services = {
    stored: { loadWorkouts: async () => Object.fromEntries(records) },
    queue: { loadUnsyncedWorkouts: async () => [] },
  } as unknown as Services;
  const workouts = new MemberWorkouts(member, services, () => {});
  await workouts.load();
  const list = workouts.between(0);
  const score = () => calcScoresSince(user, start, (since) => workouts.between(since), start + COUNT * DAY_MS);
  const pass = kind === 'plain' ? () => plain(list) : score;

  const times: number[] = [];
  for (let i = 0; i < 30; i++) {
    // Browsers don't tell shorter times.
    const started = performance.now();
    for (let turn = 0; turn < TURNS; turn++) pass();
    // The time for one pass: 10 ms for 200 turns are 0.05 ms.
    times.push((performance.now() - started) / TURNS);
  }
  return median(times);
}
