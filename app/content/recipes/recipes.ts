import type { RecipeRecord } from '../../../common/records';
import greenpot from './greenpot.json';
import { pictures } from './pictures';
import vitalwerk from './vitalwerk.json';

const withPictures = (publisher: string, recipes: object[]) =>
  (recipes as (RecipeRecord & { image: string })[]).map(
    (recipe): RecipeRecord => ({ ...recipe, image: pictures[`${publisher}/${recipe.image}`] }),
  );

export const GREENPOT_RECIPES = withPictures('greenpot', greenpot);
/** Breakfasts, lunches, dinners and snacks */
export const VITALWERK_RECIPES = withPictures('vitalwerk', vitalwerk);
