/*
 * Checks the rules by which presses change a filter, and the time range that results from it. The
 * first tests press choices through the toggles and look at `isAnythingChosen` or at what
 * `finished` makes of them; the last table feeds time options to `periodOf` with a fixed present.
 */
import { DAY_MS } from '../../../common/DAY_MS';
import { finished, isAnythingChosen, toggleCombination, togglePeriod, toggleSport } from './filterChoices';
import { defaultFilter, type RankingFilter } from './RankingFilter';
import { periodOf } from './rankingPeriod';

const lastWeek = togglePeriod(defaultFilter, 'LAST_7_DAYS');
/**
 * Sport 0 is a good probe: it is falsy, so code that tested the number itself instead of the
 * list's length would miss it.
 */
const withRunning = toggleSport(defaultFilter, 0);

test('a second press takes a choice back', () => {
  expect(isAnythingChosen(lastWeek)).toBe(true);
  expect(isAnythingChosen(togglePeriod(lastWeek, 'LAST_7_DAYS'))).toBe(false);
  expect(isAnythingChosen(toggleSport(withRunning, 0))).toBe(false);
  const endurance = toggleCombination(defaultFilter, 'ENDURANCE');
  expect(isAnythingChosen(toggleCombination(endurance, 'ENDURANCE'))).toBe(false);
});

test.each<[string, RankingFilter, Partial<RankingFilter>]>([
  ['dates win over a period', { ...lastWeek, startDate: 5 }, { timeOption: 'CUSTOM', startDate: 5 }],
  [
    'a period chosen after dates removes them',
    togglePeriod({ ...lastWeek, startDate: 5, endDate: 9 }, 'LAST_7_DAYS'),
    { timeOption: 'LAST_7_DAYS', startDate: 0, endDate: 0 },
  ],
  [
    'single sports win over a combination chosen before',
    toggleSport(toggleCombination(defaultFilter, 'ENDURANCE'), 4),
    { selectedSports: [4], sportsOption: undefined },
  ],
  [
    'a combination chosen after single sports removes them',
    toggleCombination(withRunning, 'STRENGTH'),
    { selectedSports: [], sportsOption: 'STRENGTH' },
  ],
])('%s', (_rule, filter, result) => {
  // Each row names just the fields its rule decides; `toMatchObject` ignores the others.
  expect(finished(filter)).toMatchObject(result);
});

/** It has ended. Until there is a new one, what members do still moves the ranking. */
const goal = { startTime: 300, endTime: 900 };
test.each<[Partial<RankingFilter>, typeof goal | undefined, object]>([
  [{ timeOption: 'ALL_TIME' }, goal, { since: 0 }],
  [{ timeOption: 'NO_TIME' }, goal, { since: 300 }],
  [{ timeOption: 'ACTIVE_GOAL' }, goal, { since: 300 }],
  [{ timeOption: 'ACTIVE_GOAL' }, undefined, { since: 0 }],
  [{ timeOption: 'LAST_7_DAYS' }, goal, { since: 93 * DAY_MS }],
  [{ timeOption: 'CUSTOM', endDate: 8 }, goal, { since: 0, until: 8 }],
  [{ timeOption: 'CUSTOM', startDate: 5, endDate: 0 }, goal, { since: 5, until: undefined }],
])('%j with the goal %j counts %j', (filter, activeGoal, period) => {
  // The present is day 100, so the last 7 days begin at day 93. `toEqual` treats a missing `until`
  // and an undefined one alike.
  expect(periodOf({ ...defaultFilter, ...filter }, activeGoal, 100 * DAY_MS)).toEqual(period);
});
