/*
 * Checks languages, placeholders and number formats against the real module. The chosen language
 * and its texts live in that module and carry over from test to test, so order matters: the test
 * on the app's name sets no locale and uses what is loaded already.
 */
import { formatNumber, localized, mapLanguageToLocale, setLocale, translate, translateStored } from './translation';

test.each([
  ['de-DE', 'Zurück'],
  ['en-US', 'Back'],
  ['xx-XX', 'Back'],
])('in %s, the way back is called "%s"', async (locale, text) => {
  await setLocale(locale);
  expect(translate('BACK')).toBe(text);
});

test('whoever chooses twice gets the last choice', async () => {
  // English is current here, so its calls return early; they still win because `wanted` is set
  // before that return, and the German loads then drop their texts.
  await Promise.all([setLocale('de-DE'), setLocale('en-US'), setLocale('de-DE'), setLocale('en-US')]);
  expect(translate('BACK')).toBe('Back');
});

test('a text names the app and what it is given, in both ways of writing', () => {
  // The app's own name overrides an `appName` that is passed in.
  expect(translate('EXITING_THE_APP', { appName: 'Another' })).toContain('Pulsaro');
  expect(translateStored('{{done}} of %{all} km', { done: 0, all: 5 })).toBe('0 of 5 km');
});

test.each(['Morning stretch', 'constructor'])('a workout that someone named "%s" keeps its name', (name) => {
  expect(translateStored(name)).toBe(name);
});

test.each([
  ['de-DE', '1 234 567,50', '999'],
  ['en-US', '1 234 567.50', '999'],
])('numbers in %s', async (locale, long, short) => {
  await setLocale(locale);
  expect([formatNumber(1234567.5, 2), formatNumber(999)]).toEqual([long, short]);
});

test.each([
  ['ms', 'ms-ML'],
  ['nb', 'no-NO'],
  ['nn', 'no-NO'],
  ['ja', 'en-US'],
  [undefined, 'en-US'],
])('a phone in "%s" starts in %s', (language, locale) => {
  expect(mapLanguageToLocale(language)).toBe(locale);
});

test('content without a text in the language shows its default', async () => {
  await setLocale('de-DE');
  expect(localized({ default: 'Run', de: 'Lauf' })).toBe('Lauf');
  // An empty German text counts as absent, and French isn't tried.
  expect(localized({ default: 'Run', de: '', fr: 'Course' })).toBe('Run');
});
