import type { CompetitionData, ExerciseStep } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { CaloriesCalculator } from './CaloriesCalculator';
import * as metrics from './competitionMetrics';
import { passesSportFilter } from './sportsFilters';
import { WorkoutCalculator } from './WorkoutCalculator';

const anna = { Id: 'anna', name: 'Anna' };
const ratings = { difficulty: 2, upperBody: 4, core: 3, endurance: 1, legs: 5 };
const step = (changes: Partial<ExerciseStep>): ExerciseStep => ({
  ...ratings,
  id: 1,
  name: 'x',
  type: 1,
  points: 3,
  ...changes,
});
const rest = step({ type: 3, time: 20, points: 0, difficulty: 0, upperBody: 0, core: 0, endurance: 0, legs: 0 });

test.each<[string, ExerciseStep[], object]>([
  ['repetitions', [step({ reps: 10, repsPerSecond: 0.6 })], { points: 30, reps: 10, duration: 10 / 0.6 }],
  ['repetitions for a time', [step({ time: 20, repsPerSecond: 0.6 })], { points: 36, reps: 12, duration: 20 }],
  [
    'a timed exercise and a rest',
    [step({ time: 30, points: 1 }), rest],
    { points: 30, reps: 1, duration: 50, averages: ratings },
  ],
  [
    'only rests',
    [rest, rest],
    { points: 0, reps: 0, duration: 40, averages: { difficulty: 0, upperBody: 0, core: 0, endurance: 0, legs: 0 } },
  ],
])('totals of %s', (_what, exercises, totals) => {
  const template = new WorkoutCalculator().calculateWorkout(anna, exercises, undefined, undefined, { id: 'w' }, 'Mine');
  expect(template).toMatchObject({ ...totals, id: 'w', creator: 'anna', users: ['anna'] });
});

test.each([
  ['an hour and a half of running', WorkoutTypes.RUNNING, 0, new Date(90 * 60_000).toISOString(), 1152],
  ['more than a day', WorkoutTypes.RUNNING, 0, 25 * 3_600_000, 19_200],
  ['a bodyweight workout', WorkoutTypes.BODYWEIGHT, 265, 1, 75],
])('calories of %s', (_what, type, points, time, kilocalories) => {
  expect(CaloriesCalculator.calculateCalories(type, points, time)).toBe(kilocalories);
});

const competition = (viewOptions: CompetitionData['viewOptions'], own = false) => ({
  viewOptions,
  ...(own && { specialMetricFactor: { default: { base: 'points' as const, factor: 2 } } }),
});

test.each([
  ['the premium metric wins', competition({ metric: 'km', premiumMetric: 'points' }), 'points'],
  ['time is the default', undefined, 'seconds'],
  ['an own metric wins over all', competition({ metric: 'km' }, true), 'custom'],
  [
    'its average form',
    competition({ metric: 'averageSumCustom', premiumMetric: 'averageCustom' }, true),
    'averageCustom',
  ],
])('what a challenge ranks by: %s', (_rule, challenge, metric) => {
  expect(metrics.getMetricFromViewOptions(challenge)).toBe(metric);
});

test.each([
  [16.093, 'km', 'miles', '10'],
  [16.093, 'km', 'kilometer', '16'],
  ['abc', 'km', 'kilometer', '0'],
  [90_000, 'averageSeconds', 'kilometer', '01:30'],
] as const)('the score %s in %s and %s', (value, metric, format, shown) => {
  expect(metrics.handleScore(value, metric, format)).toBe(shown);
});

test.each([
  [36, 2],
  [-11, 0],
  [-13, -1],
])('%s hours before the end there are %s days left', (hours, days) => {
  expect(metrics.getRemainingDays(hours * 3_600_000 + 1000, 1000) + 0).toBe(days);
});

test.each([
  ['steps', 'ENDURANCE', WorkoutTypes.STEPS, [], true],
  ['a yoga class', 'STRENGTH', WorkoutTypes.YOGA_CLASS, [], false],
  ['a chosen sport beside the option', 'STRENGTH', WorkoutTypes.GOLF, [WorkoutTypes.GOLF], true],
  ['anything without a filter', '', WorkoutTypes.DRINK, [], true],
  ['a run, whose number is 0', '', WorkoutTypes.RUNNING, [WorkoutTypes.GOLF], false],
] as const)('the filter and %s', (_what, option, type, types, passes) => {
  const workout = { name: 'FREE_RUN', type, points: 1, reps: 0, km: 1, createdAt: 1, timestamp: 1, time: 1 };
  expect(passesSportFilter({ option, types }, workout)).toBe(passes);
});
