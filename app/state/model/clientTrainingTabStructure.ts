import type { I18nText, TrainingTabItem, TrainingTabLink, TrainingTabStructure } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { besideApp, outsideService } from '../../core/outsideService';
import { TILE_GROUPS } from './tileGroups';

/** The company's intranet */
const portal = outsideService(process.env.EXPO_PUBLIC_PORTAL, 'portal');
const mailDomain = process.env.EXPO_PUBLIC_PORTAL_MAIL_DOMAIN || 'halvero.example';

const text = (english: string, german = english): I18nText => ({ default: english, de: german });
const only = (german: string): I18nText => ({ default: german });
const picture = (name: string) => besideApp(`portal/tiles/${name}.png`);

const mail = (name: string, recipient: string): TrainingTabLink => ({
  i18nName: only(name),
  i18nUrl: only(`mailto:${recipient}@${mailDomain}`),
  externalLink: true,
});
const page = (name: string, path: string): TrainingTabLink => ({
  i18nName: only(name),
  i18nUrl: only(`${portal}/${path}`),
});
const outside = (link: TrainingTabLink): TrainingTabLink => ({ ...link, externalLink: true });

const links = (name: I18nText, image: string, description: string, ...urls: TrainingTabLink[]): TrainingTabItem => ({
  key: 'URLS',
  containerName: name,
  image: picture(image),
  description: only(description),
  urls,
});
const more = (name: I18nText, image: string, content: (string | TrainingTabItem)[]): TrainingTabItem => ({
  key: 'MORE',
  containerName: name,
  image: picture(image),
  trainingTabStructure: [{ content }],
});
const intranet = (name: I18nText, image: string, path: string): TrainingTabItem => ({
  key: 'URL',
  containerName: name,
  image: picture(image),
  url: `${portal}/${path}`,
  externalLink: true,
});

const drink = (label: I18nText, image: string, amount: I18nText, points: number): TrainingTabItem => ({
  key: 'OWN_WORKOUT',
  containerName: label,
  image: picture(image),
  addPicture: 'no',
  sportsList: [{ type: WorkoutTypes.DRINK, nameI18n: amount, points }],
  customTexts: {
    title: label,
    categoryDescription: text(
      'What did you drink? Water, low-sugar spritzers and unsweetened tea count.',
      'Was hast du getrunken? Es zählen Wasser, zuckerarme Schorlen und ungesüßter Tee.',
    ),
    dateDescription: text('When did you drink it?', 'An welchem Tag und um wie viel Uhr hast du getrunken?'),
  },
});

/** What the corporate edition offers: the company's health portal. Its texts are German unless a tile speaks both languages. */
export const clientTrainingTabStructure = (): TrainingTabStructure => [
  {
    title: text('Brightside - Health'),
    description: text(
      'Occupational medicine and health: who helps you, and how to reach them.',
      'Arbeitsmedizin und Gesundheit: wer dir hilft und wie du sie erreichst.',
    ),
    content: [
      more(text('Ergonomics', 'Ergonomie'), 'ergonomics', [
        'MOVEMENT_SNACKS',
        { key: 'URL', containerName: text('Videos'), image: picture('videos'), url: `${portal}/ergonomie/videos` },
        { key: 'URL', containerName: text('Quizzes'), image: picture('quizzes'), url: `${portal}/ergonomie/quizzes` },
      ]),
      links(
        text('Contact', 'Kontakt'),
        'contact',
        'Unsere Betriebsärztinnen und Betriebsärzte beraten dich zu allen Fragen rund um Gesundheit am Arbeitsplatz, von der Impfung bis zur Rückkehr nach einer längeren Krankheit.\n\nAlles, was du ihnen anvertraust, unterliegt der Schweigepflicht.',
        mail('Betriebsärztlicher Dienst', 'betriebsarzt'),
      ),
      links(
        text('Checkups', 'Untersuchungen'),
        'checkups',
        'Für viele Tätigkeiten gibt es eine arbeitsmedizinische Vorsorge, etwa bei Bildschirmarbeit, Lärm oder Nachtschicht. Sie ist kostenlos und findet während der Arbeitszeit statt.',
        mail('Termin vereinbaren', 'vorsorge'),
      ),
      links(
        text('Addiction', 'Sucht'),
        'addiction',
        'Alkohol, Medikamente, Glücksspiel: Sucht kann jede und jeden treffen, und niemand muss allein damit fertigwerden. Unsere Ansprechpersonen hören zu und wissen, wo es Hilfe gibt. Vertraulich, auch für Angehörige und Kolleginnen und Kollegen.',
        mail('Suchthilfe Nord', 'suchthilfe-nord'),
        mail('Suchthilfe Süd', 'suchthilfe-sued'),
        outside(page('Beratungsstelle unseres Partners', 'partner/suchtberatung')),
      ),
      links(
        text('Conflicts / Mobbing', 'Konflikte / Mobbing'),
        'conflicts',
        'Konflikte gehören zum Arbeitsleben. Wenn sie nicht mehr aufhören oder sich gegen eine Person richten, sprich uns an. Je früher, desto leichter findet sich eine Lösung.',
        mail('Konfliktberatung', 'konfliktberatung'),
        outside(page('Leitfaden für ein faires Miteinander (PDF)', 'dokumente/faires-miteinander.pdf')),
      ),
    ],
  },
  {
    title: text('Brightside - Safety'),
    description: text(
      'Occupational safety: trainings, contacts and guidelines.',
      'Arbeitssicherheit: Schulungen, Ansprechpersonen und Leitfäden.',
    ),
    content: [
      links(
        only('Web Based Trainings'),
        'webtrainings',
        'Einmal im Jahr sind die webbasierten Unterweisungen für alle Pflicht. Plane je Kurs etwa eine halbe Stunde ein; du kannst jederzeit unterbrechen.',
        page('Arbeitsschutz kompakt', 'kurse/arbeitsschutz'),
        page('Verhalten im Notfall', 'kurse/notfall'),
      ),
      more(only('Schulungen (Ersthelfer, Brandschutz, SiBe)'), 'courses', [
        links(
          text('Ersthelfer'),
          'firstaid',
          'Ersthelferinnen und Ersthelfer sind zur Stelle, bis der Rettungsdienst kommt. Die Ausbildung dauert einen Tag und wird alle zwei Jahre aufgefrischt.',
          mail('Anmeldung', 'ersthelfer'),
          page('Auffrischung online', 'kurse/ersthelfer'),
        ),
        links(
          text('Fire Protection', 'Brandschutz'),
          'fire',
          'Brandschutzhelferinnen und Brandschutzhelfer lernen, einen Entstehungsbrand zu löschen und ein Gebäude sicher zu räumen.',
          mail('Anmeldung', 'brandschutz'),
          page('Grundlagen des Brandschutzes', 'kurse/brandschutz'),
        ),
        links(
          only('Sicherheitsbeauftragte (SiBe)'),
          'officers',
          'Sicherheitsbeauftragte haben ein Auge auf Gefahren in ihrem Bereich und sind das Bindeglied zur Arbeitssicherheit.',
          mail('Arbeitssicherheit', 'arbeitssicherheit'),
          page('Aufgaben und Rechte', 'kurse/sibe-aufgaben'),
          page('Gefahren erkennen', 'kurse/sibe-gefahren'),
          page('Gespräche führen', 'kurse/sibe-gespraeche'),
        ),
        links(
          only('Sichern und Retten'),
          'rescue',
          'Wer in der Höhe arbeitet, muss sich sichern und andere retten können. Beide Kurse gehören zusammen.',
          page('Persönliche Schutzausrüstung gegen Absturz', 'kurse/absturz'),
          page('Retten aus der Höhe', 'kurse/hoehenrettung'),
        ),
        links(
          only('Elektrosicherheitsunterweisung'),
          'electricbriefing',
          'Die jährliche Unterweisung für alle, die elektrische Anlagen betreten oder an ihnen arbeiten.',
          page('Unterlagen zur Unterweisung', 'dokumente/elektrounterweisung'),
        ),
      ]),
      links(
        only('Elektrosicherheit'),
        'electricity',
        'So ist die Elektrosicherheit bei uns geregelt: wer verantwortlich ist, wer schalten darf und an wen du dich mit Fragen wendest.',
        mail('Verantwortliche Elektrofachkraft', 'elektrosicherheit'),
        page('Leitfaden Elektrosicherheit (PDF)', 'dokumente/elektrosicherheit.pdf'),
      ),
      links(
        text('High altitude workplaces', 'Hochgelegene Arbeitsplätze'),
        'heights',
        'Für Arbeiten auf Dächern, Masten und Gerüsten brauchst du eine gültige Unterweisung und eine Vorsorgeuntersuchung.',
        page('Arbeiten in der Höhe', 'kurse/hoehe'),
        page('Leitern und Gerüste', 'kurse/leitern'),
        mail('Fragen zur Höhenarbeit', 'hoehenarbeit'),
      ),
    ],
  },
  {
    title: text('Brightside - Balance'),
    description: text(
      'Work, family and time for yourself: support that fits your life.',
      'Beruf, Familie und Zeit für dich: Unterstützung, die zu deinem Leben passt.',
    ),
    content: [
      links(
        text('Parents', 'Elternberatung'),
        'parents',
        'Kinderbetreuung, Elternzeit, Schulstart: Der Familienservice unseres Partners berät dich kostenlos und hilft bei der Suche nach Betreuung.',
        page('Zum Familienservice', 'partner/eltern'),
      ),
      links(
        text('Seniors', 'Pflegeberatung'),
        'seniors',
        'Wenn Angehörige Hilfe brauchen, kommen viele Fragen auf einmal. Der Pflegedienst unseres Partners begleitet dich von der ersten Frage bis zum passenden Angebot.',
        page('Zur Pflegeberatung', 'partner/pflege'),
      ),
      links(
        text('Life Situation Coaching', 'Lebens- und Sozialberatung'),
        'coaching',
        'Trennung, Trauer, Schulden oder einfach zu viel: Hier sprichst du mit erfahrenen Beraterinnen und Beratern, auf Wunsch ohne deinen Namen zu nennen.',
        page('Zur Lebensberatung', 'partner/lebensberatung'),
      ),
      more(text('Meditation'), 'meditation', [...TILE_GROUPS.meditation]),
      intranet(text('Courses HLV', 'Balance Onlinekurse HLV'), 'balancecourses', 'balance/kurse'),
      intranet(text('Webinars HLV', 'Balance Webinare HLV'), 'balancewebinars', 'balance/webinare'),
    ],
  },
  {
    title: text('Brightside - Activity'),
    description: text(
      'Get moving, alone or together: everything here earns points.',
      'Beweg dich, allein oder gemeinsam: Hier bringt alles Punkte.',
    ),
    content: [
      intranet(text('Activity Online-Courses HLV', 'Activity Onlinekurse HLV'), 'activitycourses', 'activity/kurse'),
      links(
        text('Teamsports', 'Teamsport'),
        'teamsport',
        'Vom Lauftreff bis zum Volleyball: In unseren Betriebssportgruppen sind Neue immer willkommen, auch ohne Vorkenntnisse.',
        mail('Betriebssport', 'betriebssport'),
      ),
      more(text('Bodyweight Training'), 'bodyweight', [...TILE_GROUPS.bodyweight]),
      more(text('Yoga'), 'yoga', [...TILE_GROUPS.yoga]),
      more(text('Endurance', 'Ausdauer'), 'endurance', [...TILE_GROUPS.endurance]),
      more(text('Watches & Apps'), 'watches', [...TILE_GROUPS.trackers]),
      more(text('Add activity manually', 'Aktivität manuell anlegen'), 'manual', ['OWN_WORKOUT', 'MANUAL_STEPS']),
    ],
  },
  {
    title: text('Brightside - Nutrition'),
    description: text('Eat and drink well, also on busy days.', 'Gut essen und trinken, auch an vollen Tagen.'),
    content: [
      links(
        text('Nutrition Online-Courses HLV', 'Nutrition Onlinekurse HLV'),
        'nutritioncourses',
        'Coming soon',
        mail('Ernährungsteam', 'ernaehrung'),
      ),
      links(
        text('Nutrition Webinars HLV', 'Nutrition Webinare HLV'),
        'nutritionwebinars',
        'Einmal im Monat spricht eine Ernährungsexpertin über ein Thema aus dem Alltag. Wer nicht dabei sein kann, sieht sich die Aufzeichnung an.',
        outside(page('Nächste Termine', 'nutrition/webinare')),
        outside(page('Aufzeichnungen', 'nutrition/aufzeichnungen')),
      ),
      more(text('Recipes', 'Rezepte'), 'recipes', [
        'RECIPES_VITALWERK_BREAKFAST',
        'RECIPES_VITALWERK_LUNCH',
        'RECIPES_VITALWERK_DINNER',
        'RECIPES_VITALWERK_SNACK',
      ]),
      more(text('Liquid tracker'), 'drinks', [
        drink(
          text('Small glass', 'Kleines Glas'),
          'smallglass',
          text('A small glass (100 ml)', 'Ein kleines Glas (100 ml)'),
          10,
        ),
        drink(
          text('Medium sized glass', 'Mittleres Glas'),
          'mediumglass',
          text('One medium sized glass (250 ml)', 'Ein mittleres Glas (250 ml)'),
          25,
        ),
        drink(
          text('Large glass', 'Großes Glas'),
          'largeglass',
          text('One large glass (500 ml)', 'Ein großes Glas (500 ml)'),
          50,
        ),
        drink(text('Bottle', 'Flasche'), 'bottle', text('One bottle (1000 ml)', 'Eine Flasche (1000 ml)'), 100),
      ]),
    ],
  },
];
