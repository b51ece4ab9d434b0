/** A text in several languages: two-letter codes beside `default`. */
export type I18nText = { default: string; [languageCode: string]: string };

/** Main colour, and its darker companion for pressed buttons and accents. */
export type ColorPair = { colorCode: string; colorCode2: string };

/** Set to true at the ids of those it holds for. */
export type Marks = Record<string, boolean>;
