/*
 * Checks the form logic without a backend: how divisions are sorted, what a fresh form has already
 * chosen, and which answers end up in the sent parameters. The fixtures at the top are shared by
 * the tests, and stubs stand in for the two database calls.
 */
import type { CompetitionDivisions, Division, RegistrationOption } from '../../../common/records';
import { setLocale } from '../../core/translation';
import { addRegistrationToParams, getMappedDivisions, loadRegistrationForm } from './registrationForm';

/**
 * Without a German name the English one serves for both languages.
 */
const named = (english: string, german = english): Division => ({ name: { default: english, de: german } });
/**
 * Division b has no subdivisions, so the sorting also runs over a missing list.
 */
const divisions: CompetitionDivisions = {
  list: { a: named('Youth', 'Jugend'), b: named('Adults', 'Über 18') },
  infoText: { default: 'Your age' },
  subdivisions: { list: { a: { x: named('Under 14'), y: named('Over 14') } } },
};
const ask = (parameter: string, option: Partial<RegistrationOption> = {}): RegistrationOption => ({
  parameter,
  type: 'text',
  question: { default: parameter },
  ...option,
});

// One test switches to German; this keeps its locale from reaching the next.
beforeEach(() => setLocale('en-US'));

// In English, Adults (b) comes before Youth (a); in German, Jugend (a) comes before Über 18 (b).
// Over 14 (y) precedes Under 14 (x) in both, as these names are not translated.
test.each([
  ['en-US', ['b', 'a']],
  ['de-DE', ['a', 'b']],
])('divisions stand in the order of their names (%s)', async (locale, order) => {
  await setLocale(locale);
  const { mappedDivisions } = getMappedDivisions(divisions);
  expect(mappedDivisions.map(({ value }) => value)).toEqual(order);
  const youth = mappedDivisions.find(({ value }) => value === 'a');
  expect(youth?.subdivisions.map(({ value }) => value)).toEqual(['y', 'x']);
});

const sources = (registration: RegistrationOption[]) => ({
  // The stub has divisions for every challenge. Where the form has none, it is therefore because
  // the view options did not ask for them.
  fetchCompetitionDivisionDataById: async () => divisions,
  fetchCompetitionRegistrationDataById: async () => registration,
});
const items = ['S', 'M'].map((value) => ({ name: { default: value }, value }));

// The expected 'b' is the first division by its English name, Adults.
test.each([
  ['that shows divisions', { showDivisions: true }, 'b'],
  ['that only asks for them', { hasDivisionRegistration: true }, 'b'],
  ['without divisions', {}, undefined],
])('a challenge %s begins with the first choices', async (_which, viewOptions, division) => {
  const data = { name: { default: '' }, startTime: 0, endTime: 0, viewOptions };
  const form = await loadRegistrationForm(
    sources([ask('size', { type: 'select', itemList: items }), ask('city')]),
    'c',
    data,
  );
  expect(form.division?.value).toBe(division);
  // The select question starts with its first item, while the text question has no entry at all.
  expect(form.answers).toEqual({ size: 'S' });
});

/**
 * Stands in the table for an expected error, and is also the text that the error must contain.
 */
const MISSING = 'required field not filled';

// An empty string counts differently by type: for a text it means unanswered, for a select it is a
// valid value and is sent. The last two rows are required but hidden, so their missing answers
// raise no error.
test.each([
  ['typed texts as they are', [ask('city')], { city: ' Ulm ' }, { city: ' Ulm ' }],
  ['no text that was emptied again', [ask('city')], { city: '' }, {}],
  ['nothing when a required text is missing', [ask('city', { required: true })], { city: '' }, MISSING],
  ['nothing when it is also called optional', [ask('city', { required: true, optional: true })], {}, MISSING],
  ['an item without a value', [ask('size', { type: 'select', required: true })], { size: '' }, { size: '' }],
  ['the team instead of a hidden question', [ask('teamName', { required: true })], {}, {}],
  ['no code for a team that is only made with it', [ask('teamShortIdentifier', { required: true })], {}, {}],
])('a registration sends %s', (_what, registration, answers, sent) => {
  const params = { teamName: 'Owls' };
  // The parameters are changed in place, so the last check also proves that the team name given
  // beforehand survives.
  const add = () => addRegistrationToParams(params, { registration, answers });
  if (sent === MISSING) return expect(add).toThrow(MISSING);
  add();
  expect(params).toEqual({ teamName: 'Owls', ...(sent as object) });
});
