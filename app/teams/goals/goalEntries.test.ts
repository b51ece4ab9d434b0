/*
 * Checks how typed entries are judged, turned into a stored goal and read back. Most cases start
 * from `typed`, which fills the form as the editor does, and `save`, which passes it to
 * `targetsOf`. The round trips matter most: they tie `targetsOf` and `entriesOf` together, so a
 * change to one of them has to be matched in the other.
 */
import { GOAL_CATEGORY_ID, type GoalCategoryId } from './GOAL_CATEGORY_ID';
import {
  allFamilies,
  entriesOf,
  findMistake,
  type GoalEntries,
  getInt,
  noEntries,
  startEntries,
  targetsOf,
} from './goalEntries';

const { GENERAL_GOAL, GENERAL_GOAL_SPECIAL, ENDURANCE_GOAL, STRENGTH_GOAL, SELECTED_SPORT_GOAL } = GOAL_CATEGORY_ID;
const km = { isMiles: false, metricFactor: 1 };
const miles = { isMiles: true, metricFactor: 1 };

/**
 * Later spreads win: all entries are blank, then the fields of this kind become '0', then the case
 * sets its own. An empty object thus stands for a form that nobody has touched.
 */
const typed = (category: GoalCategoryId, entries: Partial<GoalEntries>): GoalEntries => ({
  ...noEntries,
  ...startEntries(category),
  ...entries,
});

const NO_TARGET = 'ERROR_INVALID_INPUT_VALUE_NOT_0';
const NO_NUMBER = 'ERROR_INVALID_INPUT_IS_EMPTY_STRING';
// Entries are judged by their leading whole number, so '0.5' counts as 0 and ' 12.7' as 12. With
// two wrong points fields the last one decides: '0' followed by '' reports the missing number.
// Among sports, zeros are fine as long as one target is above zero, while a negative or unreadable
// one spoils the goal.
test.each<[GoalCategoryId, Partial<GoalEntries>, string | undefined]>([
  [GENERAL_GOAL, {}, NO_TARGET],
  [GENERAL_GOAL, { generalPointsV2: '00' }, NO_TARGET],
  [GENERAL_GOAL, { generalPointsV2: '0.5' }, NO_TARGET],
  [GENERAL_GOAL, { generalPointsV2: '-5' }, NO_TARGET],
  [GENERAL_GOAL, { generalPointsV2: '' }, NO_NUMBER],
  [GENERAL_GOAL, { generalPointsV2: ' 12.7' }, undefined],
  [GENERAL_GOAL_SPECIAL, { endurancePoints: '0', strengtheningPoints: '' }, NO_NUMBER],
  [GENERAL_GOAL_SPECIAL, { endurancePoints: '', strengtheningPoints: '5' }, NO_NUMBER],
  [SELECTED_SPORT_GOAL, {}, NO_TARGET],
  [SELECTED_SPORT_GOAL, { kmToRun: '-1' }, NO_NUMBER],
  [SELECTED_SPORT_GOAL, { kmToRun: '5', kmToRow: 'abc' }, NO_NUMBER],
  [SELECTED_SPORT_GOAL, { kmToRun: '5' }, undefined],
])('a goal of kind %i with %j', (category, entries, mistake) => {
  expect(findMistake(category, typed(category, entries))).toBe(mistake);
});

/**
 * Expects entries without a mistake, because `targetsOf` doesn't check them again.
 */
const save = (category: GoalCategoryId, entries: Partial<GoalEntries>, units = km, families = allFamilies) =>
  targetsOf(category, typed(category, entries), families, units);

test('distances are stored in kilometres, with the points they are worth', () => {
  // 5000 m at 6 metres a point are 833.3 points, rounded up to 834.
  expect(save(SELECTED_SPORT_GOAL, { kmToRun: '5' })).toMatchObject({ runningKm: 5, reps: 0, generalPoints: 834 });
  // 10 km give 1666.7 points and 100 repetitions add 300; the sum is rounded up once, at the end.
  expect(save(SELECTED_SPORT_GOAL, { kmToRun: '10', numOfReps: '100' }).generalPoints).toBe(1967);
  // 10 miles × 1.6093; the comparison is approximate because of floating-point multiplication.
  expect(save(SELECTED_SPORT_GOAL, { kmToRun: '10' }, miles).runningKm).toBeCloseTo(16.093, 9);
});

test('sports that are switched off belong to endurance points only', () => {
  const families = allFamilies.map((family) => ({ ...family, enabled: ![91, 95].includes(family.id) }));
  const off = (category: GoalCategoryId, entries: Partial<GoalEntries>) =>
    save(category, entries, km, families).unacceptableEnduranceSports;
  // The ids of the disabled families are stored, not those of the enabled ones.
  expect(off(ENDURANCE_GOAL, { endurancePoints: '100' })).toEqual([91, 95]);
  expect(off(STRENGTH_GOAL, { strengtheningPoints: '100' })).toEqual([]);
});

// The metric case relies on rounding when read back: 12 / 0.7 is stored as a long fraction, and
// multiplying by 0.7 must give '12' again. In miles, 10 is stored as 16.093 km and returns as 10.
test.each<[string, GoalCategoryId, Partial<GoalEntries>, typeof km]>([
  ['points', GENERAL_GOAL, { generalPointsV2: '1500' }, km],
  ['points in a metric', GENERAL_GOAL, { generalPointsV2: '12' }, { isMiles: false, metricFactor: 0.7 }],
  ['both kinds of points', GENERAL_GOAL_SPECIAL, { endurancePoints: '7', strengtheningPoints: '8' }, km],
  ['endurance', ENDURANCE_GOAL, { endurancePoints: '7' }, km],
  ['strength', STRENGTH_GOAL, { strengtheningPoints: '8' }, km],
  ['kilometres', SELECTED_SPORT_GOAL, { kmToSwim: '3', numOfReps: '40' }, km],
  ['miles', SELECTED_SPORT_GOAL, { kmToRun: '10', kmToRow: '1' }, miles],
])('who edits a goal of %s finds what was typed', (_what, category, entries, units) => {
  const { generalPoints, generalPointsV2, ...targets } = save(category, entries, units);
  // A stored goal calls these two values `points` and `pointsV2`, whereas the input for saving has
  // longer names, so they are renamed before reading back.
  const goal = { startTime: 1, endTime: 2, ...targets, points: generalPoints, pointsV2: generalPointsV2 };
  expect(entriesOf(goal, units)).toEqual({ goalCategoryId: category, entries: typed(category, entries) });
});

test('a captain with miles who changes one target leaves the others as they were stored', () => {
  const goal = { startTime: 1, endTime: 2, pointsV2: 0, runningKm: 10, bikingKm: 50, reps: 100 };
  const { goalCategoryId, entries } = entriesOf(goal, miles);
  // The stored 10 km are shown as 6 miles. Converting that 6 again would store 9.6558 km, so an
  // entry that still equals what was shown keeps its stored value. The changed 20 miles become
  // 32.186 km.
  const changed = targetsOf(goalCategoryId, { ...entries, kmToBike: '20' }, allFamilies, miles, goal);
  expect(changed).toMatchObject({ runningKm: 10, bikingKm: 32.186, reps: 100, rowingKm: 0 });
});

test('a goal may have points and nothing else', () => {
  // Without `pointsV2`, separate points, repetitions or distances, `entriesOf` falls back to
  // `points`.
  const { goalCategoryId, entries } = entriesOf({ startTime: 1, endTime: 2, points: 900 }, km);
  expect([goalCategoryId, entries.generalPointsV2]).toEqual([GENERAL_GOAL, '900']);
});

test('what is typed counts as a number only as a whole', () => {
  // Units and exponents make the whole text count as 0, while surrounding spaces and a sign are
  // accepted.
  expect([' 12.5 ', '', '12 km', '1e3', '-4'].map(getInt)).toEqual([12.5, 0, 0, 0, -4]);
});
