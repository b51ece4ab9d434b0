import type { RecipeRecord } from '../../../common/records';
import greenpot from './greenpot.json';
import { pictures } from './pictures';
import { GREENPOT_RECIPES, VITALWERK_RECIPES } from './recipes';
import vitalwerk from './vitalwerk.json';

// Labels must be true for every ingredient, because people with allergies choose by them. A food that is new to the
// recipes has to be added here. Where only some products are free of something, the ingredient line asks for those.
const GLUTEN =
  /mehl|weizen|hafer|spaghetti|tagliatelle|udon|ramen|gnocchi|bulgur|couscous|brot|brötchen|toast|ciabatta|tortilla|brösel|sojasauce|miso|brühe|schokolade|senf|curry|fischsauce|speisestärke/i;
const MILK =
  /(?<!kokos)milch|(?<!soja)joghurt|quark|sahne|butter|crème|käse|feta|cheddar|ricotta|mozzarella|parmesan|halloumi|brühe|schokolade|toast|ciabatta|brösel|aufschnitt/i;
const MEAT = /fleisch|hack|steak|hähnchen|pute|schinken|speck|gelatine/i;
const FISH = /lachs|kabeljau|forelle|thunfisch|fisch|garnele/i;
const RENNET = /käse|feta|halloumi|parmesan/i;

function labelsOf(recipe: RecipeRecord) {
  const lines = recipe.ingredients.map((line) => line.de ?? line.default);
  const has = (food: RegExp, free: RegExp) => lines.some((line) => food.test(line) && !free.test(line));
  const milk = has(MILK, /vegan|milch- und|ohne milch|laktosefrei/i);
  const fromAnimals = milk || has(/\beier\b|\bei\b|honig/i, /vegan/i);
  const diet = () => {
    if (has(MEAT, /^$/)) return [];
    if (has(FISH, /^$/)) return ['PESCETARIAN'];
    if (!fromAnimals) return ['VEGAN'];
    return [has(RENNET, /ohne tierisches lab/i) ? 'with animal rennet' : 'VEGETARIAN'];
  };
  return [...diet(), ...(has(GLUTEN, /glutenfrei/i) ? ['GLUTEN'] : []), ...(milk ? ['LACTOSE'] : [])];
}

const recipes = [...GREENPOT_RECIPES, ...VITALWERK_RECIPES].map((recipe) => [recipe.name.default, recipe] as const);

test.each(recipes)('%s says truly what it contains', (_name, recipe) => {
  expect(recipe.label).toEqual(labelsOf(recipe));
  const { kcal, fat, carbs, protein, fiber } = recipe.info;
  const energy = 9 * Number(fat) + 4 * (Number(carbs) + Number(protein)) + 2 * (Number(fiber) || 0);
  expect(Math.abs(energy / Number(kcal) - 1)).toBeLessThan(0.04);
});

test.each([
  ['Green Pot', GREENPOT_RECIPES, greenpot, 'greenpot', ['default']],
  ['Vitalwerk', VITALWERK_RECIPES, vitalwerk, 'vitalwerk', ['default', 'de']],
])('each recipe of %s has its picture, and all texts in its languages', (author, list, records, folder, languages) => {
  for (const [id, recipe] of list.entries()) {
    expect(recipe).toMatchObject({ id, points: 200, author: { name: author } });
    expect(records[id].image).toMatch(new RegExp(`^${String(id).padStart(3, '0')}[a-z]+(-[a-z]+)*\\.jpg$`));
    expect(pictures[`${folder}/${records[id].image}`]).toBeDefined();
    for (const text of [
      recipe.name,
      ...recipe.ingredients,
      ...recipe.preparation,
      ...(recipe.tip ? [recipe.tip] : []),
    ]) {
      expect(Object.keys(text)).toEqual(languages);
    }
  }
});
