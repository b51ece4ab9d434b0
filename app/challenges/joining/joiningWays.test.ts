/*
 * Pins down which page a member sees first, how the entries of a level are ordered, which levels a
 * path of keys opens and which answers that path gives. The tests of the tree share one small
 * organisation of countries, where Germany alone has towns below it.
 */
import type { TeamCreationLevel, TeamCreationRules } from '../../../common/records';
import { choose, openLevels, sortedEntries } from '../levels';
import { firstPage, prefilledAnswers, REGISTRATION_STATUS } from './joiningWays';

const { ADD_EXISTING_TEAM, CREATE_TEAM, JOIN_RANDOM_TEAM, DEFAULT } = REGISTRATION_STATUS;
const [captain, member] = [true, false];

test.each<[string, TeamCreationRules | null, boolean, string, number]>([
  ['a captain signs up a team', null, captain, 'LOADING_DATA', ADD_EXISTING_TEAM],
  ['others found one', null, member, 'CREATE_TEAM', CREATE_TEAM],
  ['a captain can choose', { type: 'random' }, captain, 'USE_OR_CREATE_TEAM', DEFAULT],
  ['so can others', { type: 'structured', createTeam: true }, member, 'USE_OR_CREATE_TEAM', DEFAULT],
  ['the challenge chooses', { type: 'random' }, member, 'RANDOM_TEAM', JOIN_RANDOM_TEAM],
  ['the organisation decides', { type: 'structured' }, member, 'CHOOSE_TEAM', DEFAULT],
])('%s', (_way, rules, isCaptain, page, status) => {
  expect(firstPage(rules, isCaptain)).toMatchObject({ page, status });
});

test('a way that this app does not know is told, not waited for', () => {
  // The cast gets an unknown type past the compiler, and the pattern checks that the error names
  // it.
  expect(() => firstPage({ type: 'lottery' } as unknown as TeamCreationRules, member)).toThrow(/lottery/);
});

/**
 * Both towns carry a question of their own that differs from the level's, so a result shows which
 * of the two won. Bonn has no value to answer with.
 */
const towns: TeamCreationLevel = {
  name: { default: 'Town' },
  additionalInfoKey: 'town',
  entries: {
    ulm: { name: 'Ulm', additionalInfoKey: 'mine', additionalInfoValue: 'u' },
    bonn: { name: 'Bonn', additionalInfoKey: 'mine' },
  },
};
/**
 * This level asks no question itself, so the one of the chosen entry counts.
 */
const countries: TeamCreationLevel = {
  name: { default: 'Country' },
  entries: {
    no: { name: 'Norway', ordering: 3, additionalInfoKey: 'country', additionalInfoValue: 'n' },
    fr: { name: 'France', ordering: 0 },
    de: { name: 'Germany', ordering: 1, list: towns, additionalInfoKey: 'country', additionalInfoValue: 'd' },
  },
};

test('entries without a place, or with place 0, come last', () => {
  // France's 0 counts as infinity, so it follows Norway's 3.
  expect(sortedEntries(countries).map(({ key }) => key)).toEqual(['de', 'no', 'fr']);
  // The database gives such a map as a list with holes.
  const entries = [null, { name: 'One' }] as unknown as TeamCreationLevel['entries'];
  expect(sortedEntries({ ...countries, entries }).map(({ key }) => key)).toEqual(['1']);
});

test('a choice opens the level below it, and a new one closes what was below', () => {
  // The inner call gives ['de'], the outer one ['de', 'ulm'].
  const chosen = choose(choose([], 0, 'de'), 1, 'ulm');
  expect(openLevels(countries, chosen).map(({ entry }) => entry?.name)).toEqual(['Germany', 'Ulm']);
  // Choosing 'de' again cuts the path to ['de']: the towns stay open with nothing chosen.
  expect(openLevels(countries, choose(chosen, 0, 'de')).map(({ entry }) => entry?.name)).toEqual([
    'Germany',
    undefined,
  ]);
  expect(openLevels(countries, choose(chosen, 0, 'no'))).toHaveLength(1);
});

test.each([
  ['the question of a level wins over the one of its entry', ['de', 'ulm'], { country: 'd', town: 'u' }],
  ['an entry without an answer answers nothing', ['de', 'bonn'], { country: 'd' }],
])('%s', (_rule, chosen, answers) => {
  expect(Object.fromEntries(prefilledAnswers(countries, chosen))).toEqual(answers);
});
