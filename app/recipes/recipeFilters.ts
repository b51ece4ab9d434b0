import type { RecipeRecord } from '../../common/records';
import type { TranslationKey } from '../core/translation';

type Filter = { text: TranslationKey; keeps(has: (...labels: string[]) => boolean): boolean };

/** In the order in which a press goes through them */
export const recipeFilters = {
  ALL: { text: 'FILTER_RECIPES_ALL', keeps: () => true },
  VEGAN: { text: 'VEGAN', keeps: (has) => has('VEGAN') },
  VEGETARIAN: { text: 'VEGETARIAN', keeps: (has) => has('VEGAN', 'VEGETARIAN') },
  PESCETARIAN: { text: 'PESCETARIAN', keeps: (has) => has('VEGAN', 'VEGETARIAN', 'PESCETARIAN') },
  NO_PIG: { text: 'FILTER_RECIPES_NO_PIG', keeps: (has) => !has('PIG') },
  GLUTEN_FREE: { text: 'FILTER_RECIPES_GLUTEN_FREE', keeps: (has) => !has('GLUTEN') },
  LACTOSE_FREE: { text: 'FILTER_RECIPES_LACTOSE_FREE', keeps: (has) => !has('LACTOSE') },
} satisfies Record<string, Filter>;

export type RecipeFilter = keyof typeof recipeFilters;
const order = Object.keys(recipeFilters) as RecipeFilter[];

export const nextFilter = (present: RecipeFilter) => order[(order.indexOf(present) + 1) % order.length];

export const filterRecipes = (recipes: RecipeRecord[], filter: RecipeFilter) =>
  recipes.filter(({ label = [] }) =>
    recipeFilters[filter].keeps((...wanted) => wanted.some((one) => label.includes(one))),
  );
