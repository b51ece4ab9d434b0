import { DAY_MS } from '../../common/DAY_MS';
import type {
  AdditionalInfoDefinition,
  CompetitionData,
  CompetitionPost,
  I18nText,
  RegistrationOption,
} from '../../common/records';

export const RUNNING_CHALLENGE = 'winter-miles';
export const ENDED_CHALLENGE = 'autumn-cup';

const text = (english: string, german: string): I18nText => ({ default: english, de: german });

/** The period counts in days from now. */
export type Challenge = {
  id: string;
  code: string;
  from: number;
  until: number;
  data: Omit<CompetitionData, 'startTime' | 'endTime'>;
};

export const challenges: readonly Challenge[] = [
  {
    id: RUNNING_CHALLENGE,
    code: 'WINTER',
    from: -19,
    until: 23,
    data: {
      name: text('Winter Miles', 'Winterkilometer'),
      description:
        'Six weeks, four towns, one goal: 6,000 km together before the days are long again. Everything that moves you forward counts, on foot, on wheels or in the water.',
      activities: ['ALL'],
      maxMembers: 12,
      viewOptions: {
        metric: 'km',
        light: true,
        primaryColor: '#0b7285',
        primaryTextColor: '#0b7285',
        titleColor: '#ffffff',
        goalValue: 6_000,
        rankingCount: 5,
        divisionNameI18n: text('Towns', 'Orte'),
        showDescription: true,
        showDetails: true,
        showLinks: true,
        showPosts: true,
        showTopRankings: true,
        showDivisions: true,
        showGallery: true,
        hasDivisionRegistration: true,
        shareArea: true,
        shareCode: true,
        filterQuiz: true,
      },
      i18nLinks: {
        title: text('Good to know', 'Gut zu wissen'),
        links: [
          {
            text: text('Questions and answers', 'Fragen und Antworten'),
            target: text('https://www.pulsaro.example/en/faq', 'https://www.pulsaro.example/de/faq'),
          },
        ],
      },
    },
  },
  {
    id: ENDED_CHALLENGE,
    code: 'AUTUMN',
    from: -75,
    until: -33,
    data: {
      name: text('Autumn Cup', 'Herbstpokal'),
      description: 'Six golden weeks in which every point counted. Thank you all for taking part!',
      activities: ['ALL'],
      viewOptions: {
        metric: 'points',
        light: true,
        primaryColor: '#b45309',
        primaryTextColor: '#b45309',
        titleColor: '#ffffff',
        showDescription: true,
        showDetails: true,
        showTopRankings: true,
        showPosts: true,
      },
    },
  },
];

export const divisions = {
  harbour: text('Harbour', 'Hafen'),
  hills: text('The Hills', 'Auf den Höhen'),
  oldtown: text('Old Town', 'Altstadt'),
  riverside: text('Riverside', 'Flussufer'),
};
export type DivisionKey = keyof typeof divisions;

export const registration: RegistrationOption[] = [
  {
    parameter: 'shirt',
    type: 'select',
    question: text('Which shirt size does your team captain wear?', 'Welche T-Shirt-Größe trägt euer Captain?'),
    infoText: text('The winning team gets shirts.', 'Das Siegerteam bekommt T-Shirts.'),
    optional: true,
    itemList: ['S', 'M', 'L', 'XL'].map((size) => ({ name: { default: size }, value: size })),
  },
];

export const questionnaire: AdditionalInfoDefinition = {
  title: text('Two quick questions', 'Zwei kurze Fragen'),
  description: text('They help us to plan the final day.', 'Sie helfen uns, den Abschlusstag zu planen.'),
  bonus: {
    title: text('100 points for you!', '100 Punkte für dich!'),
    description: text('Thank you, your team has them already.', 'Danke, dein Team hat sie schon.'),
    points: 100,
  },
  questions: {
    final: {
      type: 'Select',
      ordering: 1,
      question: text('Will you be there on the final day?', 'Bist du am Abschlusstag dabei?'),
      answers: {
        yes: { answerId: 'yes', ordering: 1, answer: text('Yes, of course', 'Ja, klar') },
        no: { answerId: 'no', ordering: 2, answer: text('No, unfortunately not', 'Nein, leider nicht') },
      },
    },
    lunch: {
      type: 'Select',
      ordering: 2,
      relatedTo: { questionId: 'final', answerId: 'yes' },
      question: text('What would you like for lunch?', 'Was möchtest du zu Mittag essen?'),
      answers: {
        soup: { answerId: 'soup', ordering: 1, answer: text('Lentil soup', 'Linsensuppe') },
        pasta: { answerId: 'pasta', ordering: 2, answer: text('Pasta', 'Nudeln') },
      },
    },
    wish: { type: 'Text', ordering: 3, optional: true, question: text('Anything else?', 'Noch etwas?') },
  },
};

const quiz = (now: number): CompetitionPost => ({
  createdAt: -(now - 3 * DAY_MS),
  headlineV2: text('Quiz: moving in the cold', 'Quiz: Bewegung bei Kälte'),
  descriptionV2: text(
    'Three questions, 60 points. Your scarf may stay on.',
    'Drei Fragen, 60 Punkte. Der Schal darf anbleiben.',
  ),
  buttonTextV2: text('Start the quiz', 'Quiz starten'),
  quiz: {
    key: 'winter-miles-quiz-1',
    title: text('Moving in the cold', 'Bewegung bei Kälte'),
    description: text('Choose one answer each.', 'Wähle jeweils eine Antwort.'),
    showAnswers: true,
    resultText: text('Warm up, and off you go!', 'Aufwärmen, und los gehts!'),
    questions: [
      {
        question: text('How do you best begin a run in the frost?', 'Wie beginnst du einen Lauf bei Frost am besten?'),
        points: 20,
        answers: [
          { answer: text('Fast, to get warm', 'Schnell, damit dir warm wird') },
          { answer: text('Slowly, for some ten minutes', 'Langsam, etwa zehn Minuten lang'), correct: true },
          { answer: text('With long stretches', 'Mit langem Dehnen') },
        ],
      },
      {
        question: text('What do you wear?', 'Was ziehst du an?'),
        points: 20,
        answers: [
          { answer: text('One very thick layer', 'Eine sehr dicke Schicht') },
          { answer: text('Several thin layers', 'Mehrere dünne Schichten'), correct: true },
        ],
      },
      {
        question: text('Do you need to drink less in winter?', 'Musst du im Winter weniger trinken?'),
        points: 20,
        answers: [
          { answer: text('Yes', 'Ja') },
          { answer: text('No, it only feels that way', 'Nein, das fühlt sich nur so an'), correct: true },
        ],
      },
    ],
  },
});

const survey = (now: number): CompetitionPost => ({
  createdAt: -(now - 8 * DAY_MS),
  headlineV2: text('When do you move?', 'Wann bewegst du dich?'),
  descriptionV2: text('Tell us, and earn 20 points.', 'Sag es uns und sammle 20 Punkte.'),
  buttonTextV2: text('To the survey', 'Zur Umfrage'),
  survey: {
    key: 'winter-miles-survey-1',
    title: text('Your time of day', 'Deine Tageszeit'),
    questions: [
      {
        question: text('When do you like to work out?', 'Wann trainierst du am liebsten?'),
        points: 20,
        answers: [
          { answer: text('Before breakfast', 'Vor dem Frühstück') },
          { answer: text('At noon', 'Mittags') },
          { answer: text('In the evening', 'Abends') },
        ],
      },
    ],
  },
});

export function posts(now: number): Record<string, CompetitionPost> {
  return {
    halftime: {
      createdAt: -(now - 1 * DAY_MS),
      headlineV2: text('Almost halfway!', 'Fast Halbzeit!'),
      descriptionV2: text(
        'What a start: together you have been once across the Alps and back. The Hills lead by a snowball’s throw, and Riverside is catching up.',
        'Was für ein Start: Zusammen wart ihr schon einmal über die Alpen und zurück. Auf den Höhen liegt man einen Schneeballwurf vorn, und das Flussufer holt auf.',
      ),
    },
    quiz: quiz(now),
    survey: survey(now),
    welcome: {
      createdAt: -(now - 19 * DAY_MS),
      headlineV2: text('Off we go', 'Los gehts'),
      descriptionV2: text(
        'Welcome to Winter Miles! Find your people, put on something bright, and collect your first kilometres today.',
        'Willkommen bei den Winterkilometern! Sucht euch Mitstreiter, zieht etwas Helles an und sammelt heute eure ersten Kilometer.',
      ),
      buttonTextV2: text('Tips for the dark season', 'Tipps für die dunkle Zeit'),
      buttonTarget: 'https://www.pulsaro.example/en/faq',
      buttonTargetV2: text('https://www.pulsaro.example/en/faq', 'https://www.pulsaro.example/de/faq'),
    },
  };
}

/** Teams that nobody here is in: name, town, and how far they are compared with each other */
export const rivals: readonly [name: string, division: DivisionKey, strength: number][] = [
  ['Snow Leopards', 'hills', 1.35],
  ['Tram 7', 'oldtown', 1.2],
  ['Harbour Lights', 'harbour', 1.08],
  ['The Slow Foxes', 'riverside', 0.97],
  ['Six Pack of Tea', 'hills', 0.9],
  ['Bridge Walkers', 'riverside', 0.82],
  ['Night Shift', 'harbour', 0.66],
  ['Cobblestones', 'oldtown', 0.52],
  ['Stairs Only', 'hills', 0.4],
];
