import { getLocales } from 'expo-localization';

/** The two-letter codes of the languages that the person prefers, the first one most. */
export const preferredLanguages = (): string[] => getLocales().flatMap(({ languageCode }) => languageCode ?? []);

/** Only browsers ask for it. */
export const declareLanguage = (_language: string) => {};
