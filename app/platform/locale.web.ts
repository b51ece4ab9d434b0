/**
 * The codes of the languages that the person prefers, the first one most. Expo's module answers the same, but works out
 * how each of them writes numbers, and the first screen waits for that.
 */
export const preferredLanguages = () => navigator.languages.map((tag) => tag.split('-')[0]);
