import type { I18nText } from '../../common/records';
import { loadCatalogue, loadSubject, type Subject, type TranslationKey } from '../i18n';
import { declareLanguage, preferredLanguages } from '../platform/locale';
import { env } from './env';
import { LanguageMap } from './LanguageMap';
import { type Language, SharedConstants } from './SharedConstants';

export type { Subject, TranslationKey };
export { LanguageMap };

type Values = Record<string, string | number | undefined>;

const DEFAULT_LOCALE = 'en-US';

let current = DEFAULT_LOCALE;
let wanted = DEFAULT_LOCALE;
let texts: Record<string, string | undefined> = {};
/** Subjects whose texts are loaded with every language that is chosen from now on */
const subjects = new Set<Subject>();

/** Such as "de-DE" */
export const currentLocale = () => current;

/** Such as "de" */
export const currentLanguage = () => current.slice(0, 2) as Language;

/**
 * Changes the language once its texts are there; until then the present one stays. The app shows nothing before the
 * first one. Screens that are open have to be drawn again.
 */
export async function setLocale(locale: string) {
  const known = mapLanguageToLocale(locale.slice(0, 2));
  wanted = known;
  if (known === current && texts.BACK) return;
  const loaded = await loadAll(known.slice(0, 2) as Language);
  // Someone who chooses twice gets the last choice, however long the first one took to load.
  if (wanted !== known) return;
  texts = loaded;
  current = known;
  declareLanguage(currentLanguage());
}

async function loadAll(language: Language): Promise<typeof texts> {
  const asked = [...subjects];
  const loaded = await Promise.all([
    loadCatalogue(language),
    ...asked.map((subject) => loadSubject(subject, language)),
  ]);
  // Screens of another subject may have been opened meanwhile.
  return asked.length === subjects.size ? Object.assign({}, ...loaded) : loadAll(language);
}

/** Adds the texts that only the screens of a subject show, in this and every later language. */
export async function loadTexts(subject: Subject) {
  subjects.add(subject);
  const locale = current;
  const loaded = await loadSubject(subject, currentLanguage());
  // Another language that was chosen meanwhile has brought them along.
  if (current === locale) texts = { ...texts, ...loaded };
}

/** Takes what a record holds: the key of a text, or a name that someone gave, which stays. */
export function translateStored(keyOrName: string, values?: Values): string {
  const all: Values = { ...values, appName: env.display_name };
  // A workout may be named "constructor", and an empty text is a text.
  const text = (Object.hasOwn(texts, keyOrName) ? texts[keyOrName] : undefined) ?? keyOrName;
  return text.replace(/\{\{(\w+)\}\}|%\{(\w+)\}/g, (placeholder, name, otherName) =>
    String(all[name ?? otherName] ?? placeholder),
  );
}

/** The text of a key in the member's language */
export const translate: (key: TranslationKey, values?: Values) => string = translateStored;

/** For what begins a line or stands on a button, but not in every sentence */
export const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** A text that content brings in several languages */
export function localized(text: I18nText | string | undefined): string {
  if (!text || typeof text === 'string') return text || '';
  return text[currentLanguage()] || text.default || '';
}

/** "1 234,50" in German */
export function formatNumber(value: number, decimals = 0): string {
  const { separator, delimiter } = SharedConstants.I18N_FILES[currentLanguage()].number.format;
  const [whole, fraction] = value.toFixed(decimals).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, delimiter);
  return fraction ? grouped + separator + fraction : grouped;
}

/** From a two-letter code to what members' settings hold */
export function mapLanguageToLocale(language?: string): string {
  // Phones report which of its two written forms a Norwegian prefers.
  const code = language === 'nb' || language === 'nn' ? 'no' : language;
  return LanguageMap.find(({ locale }) => locale.slice(0, 2) === code)?.locale ?? DEFAULT_LOCALE;
}

/** The language of the device, as far as the app speaks it */
export const deviceLocale = () => mapLanguageToLocale(preferredLanguages()[0]);
