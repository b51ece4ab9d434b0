import { env } from '../core/env';
import { type Language, SharedConstants } from '../core/SharedConstants';
import type english from './catalogues/en.json';

/** The English catalogue is whole; every other one holds only what it says in its own words. */
export type TranslationKey = Exclude<keyof typeof english, 'default'>;
export type Catalogue = Record<TranslationKey, string>;

const catalogues: Record<Language, () => Promise<{ default: Partial<Catalogue> }>> = {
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

/** Addresses that texts name and that whoever runs the app sets. */
const addresses = {
  '{{supportMail}}': SharedConstants.SUPPORT_MAIL_ADDRESS,
  '{{mailDomain}}': env.accepted_mail_domains[0],
};

/** Every text of a language; what it doesn't say in its own words, it says in English. */
export async function loadCatalogue(language: Language): Promise<Catalogue> {
  const [english, own] = await Promise.all([catalogues.en(), catalogues[language]()]);
  const texts = { ...english.default, ...own.default } as Catalogue;
  for (const key of Object.keys(texts) as TranslationKey[]) {
    for (const [name, address] of Object.entries(addresses)) texts[key] = texts[key].replaceAll(name, address);
  }
  return texts;
}
