/*
 * Keeps the catalogues of all languages in step with English, with the code that shows their texts
 * and with the push messages of the cloud. Some tests read the JSON files themselves, to see what
 * a language says in its own words; others load them as the app does, with English filling the
 * gaps. Failures are mostly lists of keys, so that a broken test names the texts to mend.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { type PushText, pushText } from '../../common/pushTexts';
import { type Language, SharedConstants } from '../core/SharedConstants';
import general from './catalogues/en.json';
import exercises from './catalogues/exercises/en.json';
import { type Catalogue, loadCatalogue, loadSubject, type TranslationKey } from './index';
import inEnglish from './inEnglish.json';

const languages = Object.keys(SharedConstants.I18N_FILES) as (keyof typeof SharedConstants.I18N_FILES)[];
/**
 * Exercises are included because own() also reads the folders below; without them, every
 * translated step would count as unknown to English.
 */
const english = { ...general, ...exercises };
const folder = join(__dirname, 'catalogues');
/** What a language says in its own words, in general and about each subject */
const own = (language: string): Partial<Catalogue> =>
  Object.assign(
    {},
    ...readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => basename(file) === `${language}.json`)
      .map((file) => JSON.parse(readFileSync(join(folder, file), 'utf8'))),
  );
/**
 * What a member would see: gaps are filled from English and the addresses are already in place.
 * Compare own, which holds the raw texts with their placeholders.
 */
const whole = async (language: Language) => ({
  ...(await loadCatalogue(language)),
  ...(await loadSubject('exercises', language)),
});
const keys = (texts: object) => Object.keys(texts) as TranslationKey[];
/**
 * Sorted and without duplicates, so neither word order nor a repeated value makes two languages
 * differ. A text without placeholders gives an empty list, since a Set made from null is empty.
 */
const placeholders = (text: string) => [...new Set(text.match(/\{\{\w+\}\}|%\{\w+\}/g))].sort();

test.each(languages)('%s says nothing that English lacks', (language) => {
  expect(keys(own(language)).filter((key) => !(key in english))).toEqual([]);
});

// Some texts stay English in Spanish and French: say a new one in all languages, or put it on the list.
test.each([
  ['de', []],
  ['es', [...inEnglish.both, ...inEnglish.es]],
  ['fr', [...inEnglish.both, ...inEnglish.fr]],
])('%s has every text but those that stay English', (language, stay: string[]) => {
  // Keys that English has dropped must leave the list as well.
  expect(stay.filter((key) => !(key in english))).toEqual([]);
  // The order counts too: a new text has to stand at the same place as in the English catalogue.
  expect(keys(own(language))).toEqual(keys(english).filter((key) => !stay.includes(key)));
});

describe('a text shows the same values in every language', () => {
  /** Always in kilometres outside English and German */
  const distances = /^(RUNNING|BIKING|RIDING|ROWING|SWIMMING|INLINE_SKATING|HIKING)_KM$/;
  // These placeholders are ignored on both sides, so a language may name them or not. Any other
  // placeholder of the same text must still match.
  const different: Partial<Record<TranslationKey, string[]>> = {
    YOU_WILL_EARN_X_POINTS_AND_DO_Y_REPS_IN_THIS_WORKOUT: ['{{duration}}'],
    COMPETITION_JOIN_ERROR_DESC: ['{{competitionName}}'],
    CREATE_OWN_COMPETITION_POLICIES: ['{{supportMail}}'],
    RUN_IN_PROGRESS: ['{{appName}}'],
    TEAM_DESCRIPTION_NO_TEAM_1: ['{{appName}}'],
    SET_NUMBER_OF_TEAM_MEMBERS: ['{{appName}}'],
    COACH_WELCOME_MESSAGE: ['{{appName}}'],
  };
  test.each(languages)('%s', (language) => {
    const texts = own(language);
    const wrong = keys(texts).filter((key) => {
      // An entry in the list above wins; otherwise the distance texts may leave out their format,
      // and the rest may leave out nothing.
      const mayDiffer = different[key] ?? (distances.test(key) ? ['{{distanceFormat}}'] : []);
      const shown = (text = '') => placeholders(text).filter((name) => !mayDiffer.includes(name));
      return shown(texts[key]).join() !== shown(english[key]).join();
    });
    expect(wrong).toEqual([]);
  });
});

describe('what the app does with texts works in every language', () => {
  const goalFields = [
    ...(['POINTS', 'ENDURANCE_POINTS', 'STRENGTHENING_POINTS', 'NUMBER_OF_REPS'] as const),
    ...(['DISTANCE_TO_RUN', 'DISTANCE_TO_RIDE', 'DISTANCE_TO_SKATE'] as const),
    ...(['DISTANCE_TO_HIKE', 'DISTANCE_TO_SWIM', 'DISTANCE_TO_ROW'] as const),
  ];
  // The code puts a value right behind these texts, so a blank trimmed from the end would glue the
  // two together.
  const beforeAValue = ['CREATOR', 'TEAM_MEMBERS_LIST', 'SHORTIDENTIFIER', 'CHALLENGE_OVERVIEW_MY_PLACEMENTS'] as const;
  const teams = ['CHALLENGE_OVERVIEW_ACTIVE_TEAM', 'CHALLENGE_OVERVIEW_ACTIVE_TEAMS'] as const;
  const afterAValue = ['TO_START', 'CHALLENGE_OVERVIEW_MINUTES', ...teams] as const;

  test.each(languages)('%s', async (language) => {
    const texts = await whole(language);
    // Gives the keys of the texts that break a rule, so that a failure shows which ones they are.
    const named = (wrong: (key: TranslationKey) => boolean) => keys(texts).filter(wrong);

    // The goal editor and the pop-ups tell their fields and errors apart by what they show.
    expect(new Set(goalFields.map((key) => texts[key])).size).toBe(goalFields.length);
    // A title that reads just like the general error would be taken for one.
    expect(named((key) => /_TITLE$|^ERROR_INVALID_INPUT/.test(key) && texts[key] === texts.ERROR)).toEqual([]);
    // Bold runs begin and end.
    expect(named((key) => texts[key].split('@bold@').length % 2 === 0)).toEqual([]);
    // Values follow or precede these without a blank of their own.
    expect(beforeAValue.filter((key) => !texts[key].endsWith(' '))).toEqual([]);
    expect(afterAValue.filter((key) => !texts[key].startsWith(' '))).toEqual([]);
  });
});

test('an empty text is a text, and whoever runs the app is named with their own address', async () => {
  const [en, de] = [await loadCatalogue('en'), await loadCatalogue('de')];
  expect([en.ACCEPT4, en.AGREE4, de.ACCEPT4]).toEqual(['', '', ' zu']);
  // Loading has already put the address in place of {{supportMail}}, so the text holds the address
  // itself.
  expect(de.COMPETITION_JOIN_ERROR_DESC).toContain(SharedConstants.SUPPORT_MAIL_ADDRESS);
});

// The cloud writes push messages and can't read the catalogues: both must say the same, but for a full stop or a blank.
test.each(languages)('push messages in %s read as in the catalogue', (language) => {
  const texts = own(language);
  // Chooses the keys that the cloud also writes. Those that begin with FCM_TEAM_WORKOUT_TITLE_RUN
  // or FCM_TEAM_WORKOUT_TITLE_WORKOUT are left out.
  const inCloud = /^GOALS_UPDATED_|^FCM_(?!TEAM_WORKOUT_TITLE_(RUN|WORKOUT))/;
  // Drops stops and blanks at the end, and lets the German singular and plural of repetitions pass
  // as the same word.
  const plain = (text = '') => text.replace(/[\s.]+$/, '').replace('Wiederholungen', 'Wiederholung');
  const names = ['name', 'km', 'points', 'reps', 'correctAnswers', 'number', 'source'];
  // Each value is its own placeholder: name is filled with {{name}}. The finished message can then
  // be compared with the raw text of the catalogue. A message with a further value needs its name
  // in the list above.
  const values = Object.fromEntries(names.map((name) => [name, `{{${name}}}`]));
  for (const key of keys(texts).filter((key) => inCloud.test(key))) {
    expect(plain(pushText(language, key as PushText, values))).toBe(plain(texts[key]));
  }
});
