import type { RecipeRecord } from '../../common/records';
import { localized, translate } from '../core/translation';

export type RecipeSection =
  | { type: 'TITLE'; title: string }
  | { type: 'AUTHOR'; name: string; url: string }
  | { type: 'TIP'; text: string }
  | { type: 'LINE'; text: string; isHeading: boolean; step?: number };

const HEADING = '@bold@';

/** Marked lines are headings among the others; what stands before the mark isn't meant to be read. */
function line(text: string, step?: number): RecipeSection {
  const parts = text.split(HEADING);
  return { type: 'LINE', text: parts.length === 2 ? parts[1] : text, isHeading: parts.length === 2, step };
}

function servingsOf({ servings }: RecipeRecord) {
  if (!servings) return '';
  return ` - ${servings === 1 ? translate('SERVING') : translate('SERVINGS', { servings })}`;
}

/** A recipe from top to bottom, as one reads it while cooking */
export function recipeSections(recipe: RecipeRecord): RecipeSection[] {
  const { author, ingredients, preparation, tip } = recipe;
  return [
    ...(author
      ? [
          { type: 'TITLE' as const, title: translate('POWERED_BY') },
          { type: 'AUTHOR' as const, name: author.name, url: localized(author.url) },
        ]
      : []),
    { type: 'TITLE', title: translate('INGREDIENTS') + servingsOf(recipe) },
    ...ingredients.map((text) => line(localized(text))),
    { type: 'TITLE', title: translate('RECIPE_PREPARATION') },
    ...preparation.map((text, i) => line(localized(text), i + 1)),
    ...(tip ? [{ type: 'TIP' as const, text: localized(tip) }] : []),
  ];
}
