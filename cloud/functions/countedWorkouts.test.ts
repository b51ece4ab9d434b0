import { HOUR_MS } from '../../common/HOUR_MS';
import type { CompetitionData } from '../../common/records';
import { type CountedWorkout, markOver } from './countedWorkouts';

const twoHoursADay = { max24hValues: { time: 2 * HOUR_MS, points: 1000 } } as CompetitionData;

type Done = { at: number; hours: number; points?: number; bonus?: number; isOut?: true };
function noteOf({ at, hours, points = 10, bonus, isOut }: Done): CountedWorkout {
  const share = { seconds: hours * 3600, km: 0, points, custom: 0, type: 0, week: 1, isOut };
  return { createdAt: at * HOUR_MS, bonus, shares: { spring: { owls: share } } };
}

test.each<[string, Done[], number[]]>([
  [
    'up to the limit',
    [
      { at: 0, hours: 1 },
      { at: 5, hours: 1 },
    ],
    [],
  ],
  [
    'but no workout beyond it',
    [
      { at: 0, hours: 1 },
      { at: 5, hours: 1.5 },
    ],
    [1],
  ],
  [
    'the earlier one, whichever came first',
    [
      { at: 5, hours: 1.5 },
      { at: 0, hours: 1 },
    ],
    [0],
  ],
  [
    'a shorter one that still fits',
    [
      { at: 0, hours: 1 },
      { at: 5, hours: 1.5 },
      { at: 9, hours: 1 },
    ],
    [1],
  ],
  [
    'as much again a day later',
    [
      { at: 0, hours: 2 },
      { at: 24, hours: 2 },
    ],
    [],
  ],
  [
    'none that is too long by itself',
    [
      { at: 0, hours: 3 },
      { at: 1, hours: 2 },
    ],
    [0],
  ],
  ['none with too many points', [{ at: 0, hours: 1, points: 1001 }], [0]],
  ['what a bonus made longer', [{ at: 0, hours: 3, points: 1500, bonus: 1.5 }], []],
  [
    'more, once the captain took one out',
    [
      { at: 0, hours: 2, isOut: true },
      { at: 1, hours: 2 },
    ],
    [],
  ],
])('within 24 hours counts %s', (_what, done, over) => {
  const workouts = new Map(done.map((workout, i) => [`${i}`, noteOf(workout)]));
  expect(markOver('spring', twoHoursADay, workouts, 0).map(Number)).toEqual(over);
});
