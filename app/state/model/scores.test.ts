import { DAY_MS } from '../../../common/DAY_MS';
import { calcScoresSince } from './scores';

const start = 1_700_000_000_000;

type Workout = { day: number; doneOn?: number; feedback?: number };
type User = Partial<Record<'fitnessScore' | 'activityScore' | 'lastScoreAdaption' | 'initialFitnessScore', number>>;

function scores(workouts: Workout[], nowDay: number, user: User = {}, since = user.lastScoreAdaption ?? 0) {
  const record = {
    registrationDate: start,
    initialFitnessScore: 140,
    fitnessScore: 1,
    activityScore: 1,
    lastScoreAdaption: -1,
    ...user,
  };
  const stored = workouts.map(({ day, doneOn = day, feedback = 0 }) => ({
    createdAt: start + doneOn * DAY_MS,
    timestamp: start + day * DAY_MS,
    scoreAdaption: feedback,
  }));
  const from = (moment: number) => stored.filter(({ createdAt }) => createdAt >= moment);
  const { fitnessScore, activityScore } = calcScoresSince(record, since, from, start + nowDay * DAY_MS);
  return [Math.round(fitnessScore * 100) / 100, activityScore];
}
const goingOn = (fitnessScore: number, activityScore: number) => ({
  fitnessScore,
  activityScore,
  lastScoreAdaption: start,
});

test.each<[string, [number, number], ReturnType<typeof scores>]>([
  ['one workout after half a week', [138.88, 73], scores([{ day: 3.5 }], 5.2)],
  [
    'two on one day, with feedback',
    [143.16, 76],
    scores(
      [
        { day: 3.5, feedback: 3 },
        { day: 3.6, feedback: 1 },
      ],
      3.6,
    ),
  ],
  ['someone who began unfit', [79.84, 76], scores([{ day: 1 }], 1.5, { initialFitnessScore: 80 })],
  ['a workout after a long break', [98.02, 3], scores([{ day: 10 }], 10, goingOn(100, 5))],
  ['someone at the top', [100, 100], scores([{ day: 0.1 }], 0.2, goingOn(100, 99))],
  ['a hard workout at the bottom', [50, 54], scores([{ day: 0.1, feedback: -2 }], 0.2, goingOn(50.05, 50))],
  ['a hundred days on the sofa', [40.93, 0], scores([], 100, goingOn(50, 50))],
  ['a workout entered later for an earlier day', [100, 50], scores([{ day: 0.5, doneOn: -1 }], 0.6, goingOn(100, 50))],
  [
    'an account whose scores were never stored',
    [140, 75],
    scores([], 0.5, { fitnessScore: undefined, activityScore: undefined, lastScoreAdaption: start }),
  ],
  ['a millisecond beside the stored moment: all anew', [140, 75], scores([], 0.5, goingOn(100, 50), start + 1)],
])('%s', (_who, expected, actual) => {
  expect(actual).toEqual(expected);
});
