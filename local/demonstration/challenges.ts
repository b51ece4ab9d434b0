/*
 * Holds the challenges of the demonstration as data: what they say in two languages, how they
 * look, and which made-up teams take part. Nothing here has a fixed date. Periods count in days
 * from now, and posts, which need real times, are built by `more` when it is given the present.
 * Links need the website's address and come separately from `challengeLinks`, as database paths
 * that reach into the same challenges. The training tab of one challenge also depends on
 * `EDITION`, which is read once, when the module loads.
 */
import { TILE_GROUPS } from '../../app/state/model/tileGroups';
import { DAY_MS } from '../../common/DAY_MS';
import type {
  AdditionalInfoDefinition,
  CompetitionData,
  CompetitionPost,
  I18nText,
  RegistrationOption,
  TrainingTabStructure,
} from '../../common/records';

/**
 * Used for the challenge below and in the paths of `challengeLinks`, so that the links can't end
 * up beside it.
 */
export const RUNNING_CHALLENGE = 'winter-miles';
/** Names of that challenge's galleries, by their ids */
export const GALLERIES = { people: 'All of us', way: 'On our way' };

/**
 * English is the `default`, for whoever has no text of their own. It can also serve as a key: the
 * settings in `galleryDetails` are filed under the English names of the galleries, so both have to
 * come from `GALLERIES`.
 */
const text = (english: string, german: string): I18nText => ({ default: english, de: german });

/**
 * `strength` has no unit and means something only beside the others: 1.35 is one and a half times
 * as far as 0.9. `division` is left out where a challenge has no towns.
 */
type Rival = { name: string; division?: DivisionKey; strength: number };

/** The period counts in days from now. */
export type Challenge = {
  /**
   * Also its key below `competitions` in the database, so it must be unique and free of characters
   * that a path can't hold, such as dots and slashes.
   */
  id: string;
  /**
   * Six characters in each challenge below, and none twice
   */
  code: string;
  /**
   * Negative days have passed: -19 began nineteen days ago.
   */
  from: number;
  /**
   * Has to be greater than `from`. If both are negative, the challenge is over; if both are
   * positive, it hasn't begun.
   */
  until: number;
  /**
   * Start and end are missing on purpose of the type: they follow from `from` and `until`, and
   * whoever stores the challenge has to add them.
   */
  data: Omit<CompetitionData, 'startTime' | 'endTime'>;
  /** Offered to everybody, with this description for Germans: that of the challenge itself has one language. */
  featuredInGerman?: string;
  /** Where the teams come from */
  towns?: Record<string, DivisionKey | undefined>;
  /** Teams that nobody here is in, and how far they are compared with each other */
  rivals?: readonly Rival[];
  /** What lies beside its data */
  more?: (now: number) => object;
};

/**
 * The towns by the keys under which teams name them. Both `towns` and `rivals` refer to these
 * keys, and `more` writes the same ones to the database, so a town is renamed in its text and not
 * in its key.
 */
const divisions = {
  harbour: text('Harbour', 'Hafen'),
  hills: text('The Hills', 'Auf den Höhen'),
  oldtown: text('Old Town', 'Altstadt'),
  riverside: text('Riverside', 'Flussufer'),
};
/**
 * Taken from the object itself, so a team from a town that isn't listed fails to compile.
 */
type DivisionKey = keyof typeof divisions;

/** The usual training tab, and recipes that warm */
const withWinterKitchen: TrainingTabStructure = [
  {
    title: { I18nKey: 'BODYWEIGHT_TRAINING' },
    description: { I18nKey: 'BODYWEIGHT_TRAINING_EXPLANATION' },
    content: TILE_GROUPS.bodyweight,
  },
  {
    title: text('Winter kitchen', 'Winterküche'),
    description: text('Something warm for afterwards earns points too.', 'Auch etwas Warmes danach bringt Punkte.'),
    content: ['RECIPES_VITALWERK'],
  },
  {
    title: { I18nKey: 'TRAINING_MEDITATION' },
    description: { I18nKey: 'TRAINING_MEDITATION_DESC' },
    content: [...TILE_GROUPS.meditation, 'MEDITATION_BGNOISES'],
  },
  { title: { default: 'Yoga' }, description: { I18nKey: 'YOGA_EXPLANATION' }, content: TILE_GROUPS.yoga },
  {
    title: { I18nKey: 'ENDURANCE' },
    description: { I18nKey: 'ENDURANCE_EXPLANATION' },
    content: [...TILE_GROUPS.endurance, 'MORE'],
  },
  {
    title: { I18nKey: 'THIRD_PARTY_TITLE' },
    description: { I18nKey: 'THIRD_PARTY_DESC' },
    content: TILE_GROUPS.trackers,
  },
  {
    title: { I18nKey: 'TABS_MENUE_MEHR' },
    description: { I18nKey: 'MORE_EXPLANATION' },
    content: ['OWN_WORKOUT_WITH_STEPS'],
  },
];

/**
 * Asked when a team registers. A size reads the same in both languages, so it has only a
 * `default`, and the answer stored is the size itself.
 */
const registration: RegistrationOption[] = [
  {
    parameter: 'shirt',
    type: 'select',
    question: text('Which shirt size does your team captain wear?', 'Welche T-Shirt-Größe trägt euer Captain?'),
    infoText: text('The winning team gets shirts.', 'Das Siegerteam bekommt T-Shirts.'),
    optional: true,
    itemList: ['S', 'M', 'L', 'XL'].map((size) => ({ name: { default: size }, value: size })),
  },
];

/**
 * Questions and answers are objects, whose order in the database goes by key, so `ordering` says
 * which comes first. An answer's key and its `answerId` have to agree. The question about lunch
 * hangs on the answer `yes` to `final` through those two ids; if one of them changes, `relatedTo`
 * must follow. The 100 points stand in the title as well as in `points`.
 */
const questionnaire: AdditionalInfoDefinition = {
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

/**
 * `createdAt` is the time with a minus, so that ascending order, the one the database offers, puts
 * the newest first. Counted in days with today as 1000, this post has -997 and the survey -992, so
 * the quiz comes before it. The description promises 60 points, the sum of three questions at 20,
 * and each question has exactly one answer marked as correct.
 */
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
    resultText: text(
      'Cold muscles need ten easy minutes. Thin layers come off one by one, and in dry winter air you lose as much water as in summer.',
      'Kalte Muskeln brauchen zehn leichte Minuten. Dünne Schichten ziehst du nach und nach aus, und in trockener Winterluft verlierst du so viel Wasser wie im Sommer.',
    ),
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

/**
 * Built like the quiz, but no answer is marked as correct, since there is none. The 20 points are
 * promised in the description too. Its `key` differs from that of the quiz, so the answers to the
 * two can be told apart.
 */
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

/**
 * The ages fit the challenge, which runs from day -19 to day 23, 42 days in all. The welcome was
 * posted on the first day. Yesterday was day 18, shortly before the middle at 21, hence "almost
 * halfway". Whoever moves the period has to move these along.
 */
function posts(now: number): Record<string, CompetitionPost> {
  // The keys are part of each post's path. `welcome` has a text for its button here but no target;
  // `challengeLinks` finds the post by that key and adds it, so renaming the key means renaming it
  // there.
  return {
    halftime: {
      createdAt: -(now - 1 * DAY_MS),
      headlineV2: text('Almost halfway!', 'Fast Halbzeit!'),
      descriptionV2: text(
        'What a start: together you have been once across the Alps and back. The first three towns lie a snowball’s throw apart.',
        'Was für ein Start: Zusammen wart ihr schon einmal über die Alpen und zurück. Die ersten drei Orte liegen nur einen Schneeballwurf auseinander.',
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
    },
  };
}

/** Where a challenge leads to the website, by its place in the database */
export function challengeLinks(website: string) {
  // `text` holds addresses here: the English page for everybody, the German one for Germans.
  const faq = text(`${website}/en/faq`, `${website}/de/faq`);
  // Each key is a full path, so a write touches that one spot and leaves the rest of the challenge
  // alone. The challenge has to be stored before these, because setting it as a whole afterwards
  // would remove them. `buttonTarget` takes a single address, and `buttonTargetV2` one for each
  // language.
  return {
    [`competitions/${RUNNING_CHALLENGE}/posts/welcome/buttonTarget`]: faq.default,
    [`competitions/${RUNNING_CHALLENGE}/posts/welcome/buttonTargetV2`]: faq,
    [`competitions/${RUNNING_CHALLENGE}/data/i18nLinks`]: {
      title: text('Good to know', 'Gut zu wissen'),
      links: [{ text: text('Questions and answers', 'Fragen und Antworten'), target: faq }],
    },
  };
}

/**
 * Two are running, one is over and one is still to come, so each state can be seen. Some texts
 * name the length, which has to match the days: -19 to 23 and -75 to -33 are six weeks, 6 to 13 is
 * seven days. Only those with `featuredInGerman` are offered to everybody, which leaves out the
 * finished one. Where the edition has its own training tab, `false` is spread, which adds no key
 * at all; an `undefined` value would be refused by the database.
 */
export const challenges: readonly Challenge[] = [
  {
    id: RUNNING_CHALLENGE,
    code: 'WINTER',
    from: -19,
    until: 23,
    featuredInGerman:
      'Sechs Wochen, vier Orte, ein Ziel: zusammen 6\u00a0000\u00a0km, bevor die Tage wieder lang sind. Alles zählt, was dich voranbringt, zu Fuß, auf Rädern oder im Wasser.',
    data: {
      name: text('Winter Miles', 'Winterkilometer'),
      description:
        'Six weeks, four towns, one goal: 6\u00a0000\u00a0km together before the days are long again. Everything that moves you forward counts, on foot, on wheels or in the water.',
      activities: ['ALL'],
      maxMembers: 12,
      // In the edition for one company, the training tab shows its portal.
      ...(process.env.EDITION !== 'halvero' && { trainingTabStructure: withWinterKitchen }),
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
        galleriesI18n: [text(GALLERIES.people, 'Wir'), text(GALLERIES.way, 'Unterwegs')],
        editAdditionalInfos: true,
        hasDivisionRegistration: true,
        shareArea: true,
        shareCode: true,
        filterQuiz: true,
        galleryDetails: {
          [GALLERIES.people]: { showDate: true, showUsername: true },
          [GALLERIES.way]: { showDate: true, showUsername: true },
        },
      },
    },
    towns: { 'early-birds': 'riverside', 'lunch-runners': 'harbour' },
    rivals: [
      { name: 'Snow Leopards', division: 'hills', strength: 1.35 },
      { name: 'Tram 7', division: 'oldtown', strength: 1.2 },
      { name: 'Harbour Lights', division: 'harbour', strength: 1.08 },
      { name: 'The Slow Foxes', division: 'riverside', strength: 0.97 },
      { name: 'Six Pack of Tea', division: 'hills', strength: 0.9 },
      { name: 'Bridge Walkers', division: 'riverside', strength: 0.82 },
      { name: 'Night Shift', division: 'harbour', strength: 0.66 },
      { name: 'Cobblestones', division: 'oldtown', strength: 0.52 },
      { name: 'Stairs Only', division: 'hills', strength: 0.4 },
    ],
    // Everything that isn't part of `data` but lies next to it. Only the posts depend on `now`.
    // The divisions are turned from `harbour: name` into `harbour: { name }`, with their keys
    // unchanged, so that the teams' towns still point to them.
    more: (now) => ({
      registration,
      additionalInfo: questionnaire,
      posts: posts(now),
      divisions: { list: Object.fromEntries(Object.entries(divisions).map(([key, name]) => [key, { name }])) },
    }),
  },
  {
    id: 'run-for-trees',
    code: 'TREES1',
    from: -12,
    until: 16,
    featuredInGerman:
      'Für jeden Kilometer zu Fuß geben die Bäckereien der Stadt 50 Cent. Je 20\u00a0€ sind ein Baum mehr im neuen Park. Laufe, gehe, wandere, schiebe einen Kinderwagen: Den Bäumen ist es gleich.',
    data: {
      name: text('Run for Trees', 'Laufen für Bäume'),
      description:
        'For every kilometre on foot, the town’s bakeries give 50 cents. Each 20 € are one more tree in the new park. Run, walk, hike, push a pram: the trees don’t mind.',
      activities: ['FREE_RUN', 'INTERVAL_RUN', 'FREE_HIKE', 'WALKING', 'NORDIC_WALKING', 'WHEELCHAIR_RIDING'],
      viewOptions: {
        metric: 'km',
        light: true,
        primaryColor: '#2b8a3e',
        primaryTextColor: '#2b8a3e',
        titleColor: '#ffffff',
        goalValue: 800,
        conversionFactor: 0.5,
        showOnlyDonation: true,
        donationConfiguration: {
          showOwnContribution: true,
          texts: {
            yourContribution: text('You have run for', 'Du hast erlaufen'),
            totalContribution: text('Already there for new trees', 'Schon da für neue Bäume'),
            goalText: text('A whole park costs', 'Ein ganzer Park kostet'),
          },
        },
        showDescription: true,
        showDetails: true,
        showPosts: true,
        showTopRankings: true,
        shareArea: true,
        shareCode: true,
      },
    },
    rivals: [
      { name: 'Oak & Sons', strength: 1.4 },
      { name: 'The Acorns', strength: 1.1 },
      { name: 'Pram Parade', strength: 0.7 },
      { name: 'Dog Owners’ Lap', strength: 0.6 },
    ],
    // The numbers in the texts hang together. A kilometre gives 0.5 €, by `conversionFactor`, and
    // a tree costs 20 €, so it takes 40 km. The goal of 800 km is 400 €, or twenty trees. The
    // thirteen trees of this post stand for 520 km, so the teams should have come about that far
    // for it to be believed.
    more: (now) => ({
      posts: {
        planted: {
          createdAt: -(now - 2 * DAY_MS),
          headlineV2: text('The first trees stand', 'Die ersten Bäume stehen'),
          descriptionV2: text(
            'Twelve limes and a stubborn pear tree moved into the park on Sunday. Thank you for every kilometre!',
            'Zwölf Linden und ein eigensinniger Birnbaum sind am Sonntag in den Park gezogen. Danke für jeden Kilometer!',
          ),
        },
      },
    }),
  },
  {
    id: 'autumn-cup',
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
    rivals: [
      { name: 'Golden Leaves', strength: 1.15 },
      { name: 'Pumpkin Patrol', strength: 0.93 },
      { name: 'Rubber Boots', strength: 0.88 },
      { name: 'The Last Swallows', strength: 0.6 },
    ],
    // Posted 32 days ago, one day after the end at -33. It names the Golden Leaves as winners, so
    // their `strength` of 1.15 has to stay the greatest among the rivals.
    more: (now) => ({
      posts: {
        finish: {
          createdAt: -(now - 32 * DAY_MS),
          headlineV2: text('What a finish!', 'Was für ein Finale!'),
          descriptionV2: text(
            'The cup goes to the Golden Leaves, by a rainy Sunday’s run. See you in winter.',
            'Der Pokal geht an die Golden Leaves, um den Lauf eines verregneten Sonntags. Wir sehen uns im Winter.',
          ),
        },
      },
    }),
  },
  {
    id: 'stairs-week',
    code: 'STAIRS',
    from: 6,
    until: 13,
    featuredInGerman: 'Sieben Tage ohne Aufzug. Jede Minute auf den Beinen zählt, und niemand fragt nach deinem Atem.',
    data: {
      name: text('A Week of Stairs', 'Eine Woche Treppen'),
      description: 'Seven days without the lift. Every minute on your feet counts, and nobody asks about your breath.',
      activities: ['ALL'],
      maxMembers: 10,
      viewOptions: {
        metric: 'averageSeconds',
        light: true,
        primaryColor: '#1971c2',
        primaryTextColor: '#1971c2',
        titleColor: '#ffffff',
        showDescription: true,
        showDetails: true,
        showTopRankings: true,
        shareArea: true,
        shareCode: true,
      },
    },
  },
];

/** Made by a member in the app */
export const ownChallenge = {
  uid: 'anna',
  from: -5,
  until: 9,
  name: 'First one up makes the coffee',
  description: 'Two weeks, our two teams, all points count. Whoever loses brings breakfast.',
  metric: 'points',
  maxMembers: 10,
  light: true,
  primaryColor: '#2252da',
  shareArea: true,
  showDescription: true,
  showDetails: true,
  showLinks: false,
  showDivisions: false,
  showPosts: false,
  showTopRankings: true,
  shareCode: true,
} as const;
