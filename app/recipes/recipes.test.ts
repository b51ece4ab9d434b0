/*
 * Runs the loading, filtering and laying out of recipes on small made-up records, with nothing
 * mocked. The texts expected are English, so the locale is set before the first test, and the one
 * test that turns to German sets it back.
 */
import type { RecipeRecord } from '../../common/records';
import { setLocale } from '../core/translation';
import { loadRecipes } from './loadRecipes';
import { filterRecipes, nextFilter, type RecipeFilter } from './recipeFilters';
import { recipeSections } from './recipeSections';

beforeAll(() => setLocale('en-US'));

/**
 * Holds just the fields these tests need, hence the cast. Tests spread it into new objects and
 * leave it unchanged.
 */
const soup = {
  name: { default: 'Soup' },
  image: '',
  points: 50,
  ingredients: [],
  preparation: [],
} as unknown as RecipeRecord;
const names = (recipes: RecipeRecord[]) => recipes.map(({ name }) => name.default);

test('one press after the other narrows the recipes, each time from all of them', () => {
  const labels = {
    Salad: ['VEGAN'],
    Pasta: ['VEGETARIAN', 'GLUTEN'],
    Salmon: ['PESCETARIAN', 'LACTOSE'],
    Ham: ['PIG'],
  };
  const recipes = Object.entries(labels).map(([name, label]) => ({ ...soup, name: { default: name }, label }));
  let filter: RecipeFilter = 'ALL';
  // Each round notes what the present filter leaves and then moves on, so the first list belongs
  // to `ALL`. Going from "Salad" to "Salad Pasta" works only if filtering starts from the whole
  // list again.
  const shown = Array.from({ length: 7 }, () => {
    const left = names(filterRecipes(recipes, filter)).join(' ');
    filter = nextFilter(filter);
    return left;
  });
  expect(shown).toEqual([
    'Salad Pasta Salmon Ham',
    'Salad',
    'Salad Pasta',
    'Salad Pasta Salmon',
    'Salad Pasta Salmon',
    'Salad Salmon Ham',
    'Salad Pasta Ham',
  ]);
  // The seventh press leads back to the beginning.
  expect(filter).toBe('ALL');
});

// `constructor` is a name that plain objects inherit, so a careless lookup by source would find
// something. The last row isn't even an array, only an object with the key 2.
test.each([
  ['all but the own ones', 'GREENPOT', true, [soup], ['Soup']],
  ['nothing of an unknown source', 'constructor', false, [soup], ['Soup']],
  ['no recipe that is none', 'NONE', false, [null, { points: 3 }, 'x', soup], ['Soup']],
  ['a list with holes', 'NONE', false, { 2: soup }, ['Soup']],
])('a challenge shows %s', (_what, source, hidesOthers, extra, expected) => {
  expect(names(loadRecipes(source, hidesOthers, extra as RecipeRecord[]))).toEqual(expected);
});

test('recipes of a challenge stand among the others by name, in the language of the member', async () => {
  await setLocale('de-DE');
  const own = { ...soup, name: { default: 'Zzz', de: 'Aal' } };
  const german = loadRecipes('VITALWERK', false, [own]).map(({ name }) => name.de ?? name.default);
  // Set back before the expectations, so that a failing one doesn't leave German to later tests.
  await setLocale('en-US');
  expect(german[0]).toBe('Aal');
  expect(german).toEqual([...german].sort((one, other) => one.localeCompare(other)));
  expect(names(loadRecipes('VITALWERK', false, [own])).at(-1)).toBe('Zzz');
});

test('steps are numbered from 1, ingredients not, and marked lines are headings', () => {
  const recipe = {
    ...soup,
    servings: 1,
    ingredients: [{ default: 'Salt' }, { default: 'for the @bold@Dip' }, { default: '@bold@a@bold@b' }],
    preparation: [{ default: 'Cook' }, { default: 'Eat' }],
  };
  expect(recipeSections(recipe)).toEqual([
    { type: 'TITLE', title: 'Ingredients - for 1 serving' },
    { type: 'LINE', text: 'Salt', isHeading: false, step: undefined },
    { type: 'LINE', text: 'Dip', isHeading: true, step: undefined },
    { type: 'LINE', text: '@bold@a@bold@b', isHeading: false, step: undefined },
    { type: 'TITLE', title: 'Preparation' },
    { type: 'LINE', text: 'Cook', isHeading: false, step: 1 },
    { type: 'LINE', text: 'Eat', isHeading: false, step: 2 },
  ]);
});
