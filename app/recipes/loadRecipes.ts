import type { RecipeRecord } from '../../common/records';
import { GREENPOT_RECIPES, VITALWERK_RECIPES } from '../content/recipes/recipes';
import { localized } from '../core/translation';
import { sortI18nNames } from '../core/utilities';

const meals = (...types: string[]) => VITALWERK_RECIPES.filter(({ type = '' }) => types.includes(type));

const sources: Record<string, () => RecipeRecord[]> = {
  GREENPOT: () => GREENPOT_RECIPES,
  VITALWERK: () => VITALWERK_RECIPES,
  VITALWERK_BREAKFAST: () => meals('BREAKFAST'),
  VITALWERK_LUNCH: () => meals('LUNCH'),
  VITALWERK_DINNER: () => meals('DINNER'),
  VITALWERK_LUNCH_DINNER: () => meals('LUNCH', 'DINNER'),
  VITALWERK_SNACK: () => meals('SNACK'),
};

const UNKNOWN = { kcal: '-', fat: '-', carbs: '-', sugar: '-', protein: '-', fiber: '-' } as const;

/** The database gives a list with holes as a record, and none at all for an empty one. */
const listOf = <Item>(stored: unknown) =>
  (stored && typeof stored === 'object' ? Object.values(stored) : []).filter(Boolean) as Item[];

/** Recipes of a challenge come from outside: what one lacks is left out, and without a name it is none. */
const soundRecipe = (recipe: Partial<RecipeRecord>): RecipeRecord[] => {
  const name = recipe?.name;
  if (!name || typeof localized(name) !== 'string' || !localized(name).trim()) return [];
  return [
    {
      ...recipe,
      name,
      image: typeof recipe.image === 'string' ? recipe.image : '',
      points: Number(recipe.points) || 0,
      info: { ...UNKNOWN, ...recipe.info },
      label: listOf(recipe.label),
      ingredients: listOf(recipe.ingredients),
      preparation: listOf(recipe.preparation),
    },
  ];
};

/** The recipes of a tile of the training tab, by the name that the member reads */
export function loadRecipes(
  recipeSource: string,
  hideDefaultRecipes: boolean,
  extraRecipes: RecipeRecord[],
): RecipeRecord[] {
  const own = !hideDefaultRecipes && Object.hasOwn(sources, recipeSource) ? sources[recipeSource]() : [];
  return sortI18nNames([...own, ...listOf<RecipeRecord>(extraRecipes).flatMap(soundRecipe)]);
}
