/*
 * Serves a small website in English and German from a router that can be mounted under any path,
 * as its addresses start with `baseUrl`. The language and the name in an address choose an entry
 * of `pages`, and `pageOf` makes the answer from it, with the note from `standIn` in the same
 * language. What fits no entry ends in a 404.
 */
import { Router } from 'express';
import { page } from '../../cloud/hosting/page';
import { generalPages, type Pages, pageOf } from '../../cloud/hosting/website';

/**
 * An entry below replaces one of the same name from `generalPages`, because those are spread
 * first.
 */
const pages: Pages = {
  ...generalPages,
  '': {
    en: {
      title: 'Exercise together',
      text: ['This app runs on your own computer. Here people find the website of whoever offers it to them.'],
    },
    de: {
      title: 'Gemeinsam trainieren',
      text: ['Diese App läuft auf Deinem eigenen Computer. Hier steht sonst die Website des Anbieters.'],
    },
  },
  agb: {
    en: {
      title: 'Terms of use',
      text: [
        'Nobody offers you a service here: the app and what it stores are on your own computer. So there are none.',
      ],
    },
    de: {
      title: 'Nutzungsbedingungen',
      text: [
        'Hier bietet Dir niemand einen Dienst an: Die App und was sie speichert sind auf Deinem eigenen Computer. Also gibt es keine.',
      ],
    },
  },
  datenschutz: {
    en: {
      title: 'Privacy',
      text: [
        'What you enter stays on the computer that this app was started on, in one folder. Nobody else gets it.',
        'Delete the folder, and everything is gone. Its name is “.pulsaro”, unless DATA_DIR names another.',
      ],
    },
    de: {
      title: 'Datenschutz',
      text: [
        'Was Du eingibst, bleibt in einem Ordner des Computers, auf dem diese App gestartet wurde. Niemand sonst bekommt es.',
        'Mit dem Ordner löschst Du alles. Er heißt „.pulsaro“, solange DATA_DIR keinen anderen nennt.',
      ],
    },
  },
  impressum: {
    en: { title: 'Imprint', text: ['Nobody offers this app to the public from here, so there is nobody to name.'] },
    de: {
      title: 'Impressum',
      text: ['Von hier aus bietet niemand diese App öffentlich an, also ist niemand zu nennen.'],
    },
  },
};

const standIn = {
  en: 'This page stands in for yours: name your website in EXPO_PUBLIC_WEBSITE.',
  de: 'Diese Seite vertritt Deine: Nenne Deine Website in EXPO_PUBLIC_WEBSITE.',
};

/** Stands in for the website of whoever offers the app. */
export function website() {
  const router = Router();
  // One address has no language.
  router.get('/privacy-policy', ({ baseUrl }, response) => response.redirect(`${baseUrl}/en/datenschutz`));
  // This pattern fits `/privacy-policy` too and would take it for a language, so the redirect must
  // stay registered before it.
  router.get('/:language{/:name}', ({ params: { language, name = '' }, baseUrl }, response) => {
    // `Object.hasOwn` turns down names like `constructor`, which `in` would find on the prototype.
    // After this check, `language` can be used as a key of `standIn`.
    if ((language !== 'en' && language !== 'de') || !Object.hasOwn(pages, name)) {
      return response.status(404).send(page('There is no such page'));
    }
    return response.send(pageOf(pages, language, name, baseUrl, standIn[language]));
  });
  return router;
}
