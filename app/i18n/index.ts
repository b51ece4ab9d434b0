import { env } from '../core/env';
import { type Language, SharedConstants } from '../core/SharedConstants';
import type english from './catalogues/en.json';

/** The English catalogues are whole; every other one holds only what it says in its own words. */
export type TranslationKey = Exclude<keyof typeof english, 'default'>;
export type Catalogue = Record<TranslationKey, string>;

type Catalogues = Partial<Record<Language, () => Promise<{ default: Partial<Record<string, string>> }>>>;

/** What the whole app says */
const general: Catalogues = {
  de: () => import('./catalogues/de.json'),
  en: () => import('./catalogues/en.json'),
  es: () => import('./catalogues/es.json'),
  fr: () => import('./catalogues/fr.json'),
  nl: () => import('./catalogues/nl.json'),
  pl: () => import('./catalogues/pl.json'),
  ms: () => import('./catalogues/ms.json'),
  pt: () => import('./catalogues/pt.json'),
  sv: () => import('./catalogues/sv.json'),
  fi: () => import('./catalogues/fi.json'),
  it: () => import('./catalogues/it.json'),
  ko: () => import('./catalogues/ko.json'),
  no: () => import('./catalogues/no.json'),
  sk: () => import('./catalogues/sk.json'),
  ro: () => import('./catalogues/ro.json'),
  hu: () => import('./catalogues/hu.json'),
  bg: () => import('./catalogues/bg.json'),
  vi: () => import('./catalogues/vi.json'),
  cs: () => import('./catalogues/cs.json'),
};

/** What only a few screens say comes with them: see `later` in app/navigation. */
const subjects = {
  /** The steps of each exercise, by the keys that its record holds */
  exercises: {
    de: () => import('./catalogues/exercises/de.json'),
    en: () => import('./catalogues/exercises/en.json'),
    es: () => import('./catalogues/exercises/es.json'),
    fr: () => import('./catalogues/exercises/fr.json'),
  },
} satisfies Record<string, Catalogues>;
export type Subject = keyof typeof subjects;

/** Addresses that texts name and that whoever runs the app sets. */
const addresses = {
  '{{supportMail}}': SharedConstants.SUPPORT_MAIL_ADDRESS,
  '{{mailDomain}}': env.accepted_mail_domains[0],
};

/** All that a language says in general; what it doesn't say in its own words, it says in English. */
export const loadCatalogue = (language: Language) => load(general, language) as Promise<Catalogue>;
/** The same of what it says about one subject */
export const loadSubject = (subject: Subject, language: Language) => load(subjects[subject], language);

async function load(catalogues: Catalogues, language: Language) {
  const [english, own] = await Promise.all([catalogues.en?.(), catalogues[language]?.()]);
  const texts = { ...english?.default, ...own?.default } as Record<string, string>;
  for (const key of Object.keys(texts)) {
    for (const [name, address] of Object.entries(addresses)) texts[key] = texts[key].replaceAll(name, address);
  }
  return texts;
}
