/**
 * The codes of the languages that the person prefers, the first one most. Expo's module answers the same, but works out
 * how each of them writes numbers, and the first screen waits for that.
 */
export const preferredLanguages = () => navigator.languages.map((tag) => tag.split('-')[0]);

/** Screen readers pronounce the page by it, and the browser offers no translation of what can be read already. */
export function declareLanguage(language: string) {
  document.documentElement.lang = language;
}
