/*
 * Checks how a team goal's progress and a team's totals are calculated, using small hand-made
 * workouts. The helpers fill in a goal that runs from 1000 to 9000 and workouts done at 2000, so
 * each case states only what differs. Goals are judged by the ratio of `activeAll` to `goalTotal`,
 * which is exactly 1 once every target is met.
 */
import { specialMetricValue } from '../../../common/competitionRules';
import type { SpecialMetricFactor, TeamGoal, TeamWorkout } from '../../../common/records';
import { goalProgress, goalTotal } from './goalProgress';
import { teamTotals } from './teamTotals';

const start = 1000;
/**
 * `pointsV2: 0` means no points target. The spread comes last, so an explicit `pointsV2:
 * undefined` replaces the 0 and lets `pointsTarget` fall back to `points`.
 */
const goalOf = (targets: Partial<TeamGoal>): TeamGoal => ({ startTime: start, endTime: 9000, pointsV2: 0, ...targets });
const did = (name: string, points: number, more: Partial<TeamWorkout> = {}): TeamWorkout => ({
  name,
  points,
  reps: 0,
  km: 0,
  time: 0,
  createdAt: 2000,
  timestamp: 2000,
  userId: 'anna',
  ...more,
});
/**
 * A run of 6 km is worth 6 * 167 = 1002 points.
 */
const run = (km: number) => did('FREE_RUN', Math.round(km * 167), { km });

function metricOf(specialMetricFactor: SpecialMetricFactor | null) {
  const specialMetricDetails = { specialMetricFactor, specialMetricSymbol: '', specialMetricSymbolShort: '' } as const;
  return {
    specialMetricDetails,
    getSpecialMetricValue: (workout: TeamWorkout) => specialMetricValue(specialMetricFactor, workout),
  };
}
const points = metricOf(null);
const half = metricOf({ default: { base: 'points', factor: 0.5 } });

/**
 * The goal needs at least one target above 0, or this divides 0 by 0.
 */
const share = (goal: TeamGoal, workouts: TeamWorkout[], metric = points) =>
  goalProgress(goal, workouts, metric).activeAll / goalTotal(goal, metric);

// `toBe(1)` is strict on purpose: a met target counts with the target's own number, not the sum of
// the runs. A run of 6.437 km is 0.0002 short of 6.4372, which is under 0.005, so it counts as
// 6.4372.
test.each([
  ['in runs that make 9.999999999999998 km', goalOf({ runningKm: 10 }), [1.2, 7.1, 1.7].map(run)],
  ['of 4 miles, by a run of 4 miles', goalOf({ runningKm: 6.4372 }), [run(6.437)]],
  ['of 107 miles, by a run of 107 miles', goalOf({ runningKm: 172.1951 }), [run(172.195)]],
  [
    'of several sports, with far more than was asked for',
    goalOf({ runningKm: 1.1, rowingKm: 0.1, reps: 3 }),
    [run(20), did('INDIVIDUAL_ROWING', 50, { km: 8 }), did('EASY_WORKOUT', 90, { reps: 90 })],
  ],
  ['that was set before goals had their points', goalOf({ pointsV2: undefined, points: 100 }), [did('YOGA', 100)]],
])('a goal is reached %s', (_how, goal, workouts) => {
  expect(share(goal, workouts)).toBe(1);
});

// 9.99 km is 0.01 short and its two decimals differ from 10.00, so it stays 9.99. The 50 km run is
// cut to 5 km; half is right because 10 km of biking weigh as much as 5 km of running.
test.each([
  ['999 of 1000 points', goalOf({ pointsV2: 1000 }), [did('TENNIS', 999)], 0.999],
  ['9.99 of 10 km', goalOf({ runningKm: 10 }), [run(9.99)], 0.999],
  ['much of one sport, nothing of the other', goalOf({ runningKm: 5, bikingKm: 10 }), [run(50)], 0.5],
  ['a sport that does not count', goalOf({ runningKm: 5, unacceptableEnduranceSports: [0] }), [run(5)], 0],
  ['what was done after its end', goalOf({ pointsV2: 10 }), [did('TENNIS', 10, { createdAt: 9001 })], 0],
  ['what the captain took out', goalOf({ pointsV2: 10 }), [did('TENNIS', 10, { exclude: true })], 0],
])('%s is not enough', (_what, goal, workouts, expected) => {
  expect(share(goal, workouts)).toBeCloseTo(expected, 10);
});

// The factor 0.5 turns the target into 500 and the 900 points into 450, and 450 / 500 is 0.9.
test('the metric of a challenge applies to the target and to what is done', () => {
  const goal = goalOf({ pointsV2: 1000 });
  expect(goalTotal(goal, half)).toBe(500);
  expect(share(goal, [did('TENNIS', 900)], half)).toBe(0.9);
});

// The total is 1002 + 30 + 40 + 5 = 1077. Strength gets 30 + 40: the unknown name with reps meets
// both conditions for strength but is added once.
test('points count as endurance, as strength, or only as points', () => {
  const { activePoints, activeEndurancePoints, activeStrengtheningPoints } = goalProgress(
    goalOf({}),
    [run(6), did('INDIVIDUAL_YOGA_EASY', 30), did('Lunch break core', 40, { reps: 10 }), did('TENNIS', 5)],
    points,
  );
  expect({ activePoints, activeEndurancePoints, activeStrengtheningPoints }).toEqual({
    activePoints: 1077,
    activeEndurancePoints: 1002,
    activeStrengtheningPoints: 70,
  });
});

// Tennis gives 10 to each side, so 50 + 10 stands against 30 + 10. The excluded 900 points count
// nowhere.
test('a team’s points are split between endurance and strength', () => {
  const workouts = [
    did('FREE_RUN', 50),
    did('TENNIS', 20),
    did('EASY_WORKOUT', 30),
    did('FREE_RUN', 900, { exclude: true }),
  ];
  expect(teamTotals(workouts, points)).toEqual({ focusEndurance: 60, focusStrength: 40, specialMetricValue: 0 });
  expect(teamTotals(workouts, half).specialMetricValue).toBe(50);
  expect(teamTotals([did('FREE_RUN', 0)], points)).toMatchObject({ focusEndurance: 50, focusStrength: 50 });
});
