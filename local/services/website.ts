import { Router } from 'express';
import { html, page, pageIn } from '../page';

type Language = 'en' | 'de';
/** A text may have a question above it. */
type Page = { title: string; text: (string | [question: string, answer: string])[] };

/** By the last part of their address. Only who offers the app to others could say more. */
const pages: Record<string, Record<Language, Page>> = {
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
  faq: {
    en: {
      title: 'Questions and answers',
      text: [
        [
          'How do I earn points?',
          'With every workout: the longer, the farther or the more repetitions, the more points.',
        ],
        ['How do others join my team?', 'Invite them from the team’s page, with a link or with its code.'],
        ['Do I need a network?', 'Not for a workout. It waits on your device and goes to your team later.'],
        [
          'How do I delete my account?',
          'Under “More”, open your name and choose “Delete account”. Your data goes with it.',
        ],
      ],
    },
    de: {
      title: 'Fragen und Antworten',
      text: [
        ['Wie bekomme ich Punkte?', 'Mit jedem Workout: je länger, je weiter oder je mehr Wiederholungen, desto mehr.'],
        [
          'Wie kommen andere in mein Team?',
          'Lade sie auf der Seite des Teams ein, mit einem Link oder mit seinem Code.',
        ],
        ['Brauche ich ein Netz?', 'Nicht für ein Workout. Es wartet auf Deinem Gerät und geht später an Dein Team.'],
        [
          'Wie lösche ich mein Konto?',
          'Öffne unter „Mehr“ Deinen Namen und wähle „Account löschen“. Deine Daten gehen mit.',
        ],
      ],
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
  'point-calculation': {
    en: {
      title: 'How averages are calculated',
      text: [
        'Small and large teams can compete when only the average counts: each workout is divided by the number of members that the team has.',
        'Ten kilometres are one kilometre for a team of ten, and two for a team of five.',
      ],
    },
    de: {
      title: 'So wird der Durchschnitt berechnet',
      text: [
        'Kleine und große Teams können sich messen, wenn der Durchschnitt zählt: Jedes Workout wird durch die Zahl der Mitglieder des Teams geteilt.',
        'Zehn Kilometer sind für ein Team von zehn ein Kilometer und für ein Team von fünf zwei.',
      ],
    },
  },
  'altitude-tracking': {
    en: {
      title: 'How climbs are measured',
      text: [
        'Satellites tell well where you are, but not how high. So after a run we look up how high the ground is along your way, and add up where it rises.',
      ],
    },
    de: {
      title: 'So werden Höhenmeter gemessen',
      text: [
        'Satelliten verraten gut, wo Du bist, aber schlecht, wie hoch. Darum schlagen wir nach dem Lauf nach, wie hoch der Boden entlang Deines Weges liegt, und zählen zusammen, wo er steigt.',
      ],
    },
  },
  'release-notes': {
    en: { title: 'What is new', text: ['Nothing yet: this is the first version.'] },
    de: { title: 'Neuigkeiten', text: ['Noch keine: Das ist die erste Version.'] },
  },
  facebook: {
    en: { title: 'Facebook', text: ['There is no page there yet.'] },
    de: { title: 'Facebook', text: ['Dort gibt es noch keine Seite.'] },
  },
};

const shared = {
  en: {
    other: 'de',
    inOther: 'Auf Deutsch',
    standIn: 'This page stands in for yours: name your website in EXPO_PUBLIC_WEBSITE.',
  },
  de: {
    other: 'en',
    inOther: 'In English',
    standIn: 'Diese Seite vertritt Deine: Nenne Deine Website in EXPO_PUBLIC_WEBSITE.',
  },
} as const;

/** Stands in for the website of whoever offers the app. */
export function website() {
  const router = Router();
  // One address has no language.
  router.get('/privacy-policy', ({ baseUrl }, response) => response.redirect(`${baseUrl}/en/datenschutz`));
  router.get('/:language{/:name}', ({ params: { language, name = '' }, baseUrl }, response) => {
    if ((language !== 'en' && language !== 'de') || !Object.hasOwn(pages, name)) {
      return response.status(404).send(page('There is no such page'));
    }
    const { title, text } = pages[name][language];
    const { other, inOther, standIn } = shared[language];
    const links = ['', 'faq', 'agb', 'datenschutz', 'impressum'].filter((link) => link !== name);
    return response.send(
      pageIn(
        language,
        title,
        text.map((part) =>
          typeof part === 'string'
            ? html`<p>${part}</p>`
            : html`<article><h2>${part[0]}</h2><p>${part[1]}</p></article>`,
        ),
        html`<p>${links.map((link) => html`<a href="${baseUrl}/${language}/${link}">${pages[link][language].title}</a><br>`)}</p>`,
        html`<p><a href="${baseUrl}/${other}/${name}" hreflang="${other}" lang="${other}">${inOther}</a></p>`,
        html`<p><small>${standIn}</small></p>`,
      ),
    );
  });
  return router;
}
