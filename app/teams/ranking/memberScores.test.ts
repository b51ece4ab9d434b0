/*
 * Checks which workouts count for a member and what they add. Most cases go through `score`, which
 * changes one ordinary run, scores it for a team of one and returns that member, so a case states
 * just what differs. The last two tests look at the names of the sports.
 */
import { WorkoutTypes } from '../../../common/workoutTypes';
import { setLocale } from '../../core/translation';
import { calculateScores, mapToMemberData, sportName, workoutTypeToName } from './memberScores';
import { defaultFilter, type RankingFilter } from './RankingFilter';

const since = 1000;
const until = 2000;
const points = { getSpecialMetricValue: ({ points }: { points: number }) => points };
/**
 * It has no `type`, so its sport must be recognised by other means. Its time, 1500, lies inside
 * the period.
 */
const run = { Id: 'w', userId: 'ann', name: 'FREE_RUN', points: 10, km: 2.5, reps: 0, createdAt: 1500, time: 60_000 };

/**
 * Builds new members for each call, as `calculateScores` adds to the objects it is given. The
 * timestamp of 9000 lies after the period: a run counts here because `createdAt` goes first.
 */
function score(workout: object, filter: Partial<RankingFilter> = {}, metric = points) {
  const members = { ann: mapToMemberData('ann', { name: 'Ann', lastModified: 1 }) };
  const workouts = [{ ...run, timestamp: 9000, ...workout }];
  return calculateScores(members, workouts, metric, { ...defaultFilter, ...filter }, since, until).ann;
}

test.each([
  ['at the first moment of the period', { createdAt: since }, 1],
  ['at the last moment', { createdAt: until }, 1],
  ['a moment too early', { createdAt: since - 1 }, 0],
  ['a moment too late', { createdAt: until + 1 }, 0],
  ['placed by when it was recorded', { createdAt: 0, timestamp: since }, 1],
  ['that the team excluded', { exclude: true }, 0],
  ['of somebody who has left', { userId: 'ben' }, 0],
])('a run %s', (_when, change, count) => {
  // With a count of 0 the member is still there, with the name and three zeros.
  expect(score(change)).toMatchObject({ allNum: count, points: 10 * count, totalKm: 2.5 * count, name: 'Ann' });
});

const bodyweight = { name: 'HARD_WORKOUT', reps: 90 };
const steps = { name: 'STEPS', type: WorkoutTypes.STEPS };
test.each<[string, object, Partial<RankingFilter>, number]>([
  ['a run without a type is endurance', {}, { sportsOption: 'ENDURANCE' }, 1],
  ['so are steps', steps, { sportsOption: 'ENDURANCE' }, 1],
  ['a bodyweight workout is not', bodyweight, { sportsOption: 'ENDURANCE' }, 0],
  ['but strength', bodyweight, { sportsOption: 'STRENGTH' }, 1],
  ['all sports', bodyweight, { sportsOption: 'ALL_SPORTS' }, 1],
  ['a chosen sport', {}, { selectedSports: [WorkoutTypes.RUNNING] }, 1],
  ['another than the chosen one', steps, { selectedSports: [WorkoutTypes.RUNNING] }, 0],
])('%s', (_what, workout, filter, count) => {
  expect(score(workout, filter).allNum).toBe(count);
});

test('in a challenge its metric counts, not the points', () => {
  // The run is worth 10 points, but the metric's 0.75 is what is added, without rounding.
  expect(score({}, {}, { getSpecialMetricValue: () => 0.75 }).points).toBe(0.75);
});

test('running is type 0, and not every number is a sport', () => {
  expect([0, 91, 2, 3].map(workoutTypeToName)).toEqual(['RUNNING', 'STEPS', '', '']);
});

test('every sport is called something', async () => {
  await setLocale('en-US');
  // Keeps the sports whose text equals the name of their type, the sign of a missing text. HIIT is
  // expected, being written the same in English.
  const nameless = Object.entries(WorkoutTypes).filter(([name, type]) => sportName(type) === name);
  expect(nameless).toEqual([['HIIT', WorkoutTypes.HIIT]]);
});
