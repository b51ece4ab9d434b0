import { getLocales } from 'expo-localization';

/** The two-letter codes of the languages that the person prefers, the first one most. */
export const preferredLanguages = (): string[] => getLocales().flatMap(({ languageCode }) => languageCode ?? []);
