/*
 * Checks the small helpers for keys, hashes, sorting, colours and typed numbers against worked
 * examples. Most run as tables, where one row is one case. The keys need a clock that stands still
 * and the sorting needs a chosen locale, so those tests set them up before they call the helper.
 */
import { cleanExerciseNameForAudioPath } from './cleanExerciseNameForAudioPath';
import { setLocale } from './translation';
import {
  ColorHelper,
  createTimeKey,
  hashdata,
  isIndividualWorkout,
  sortBySyncType,
  sortExercisesAlphabetically,
  sortI18nNames,
  validateNumberInput,
} from './utilities';

// createTimeKey reads the clock itself, so one test replaces it; real time has to return before
// the next test.
afterEach(() => jest.useRealTimers());

// Weeks begin on Monday: 7 January 2024 is a Sunday and still belongs to week 01, even at 23:00,
// while Monday 18 March opens week 12.
test.each([
  [new Date(2024, 0, 5), 'd', 'K20240005'],
  [new Date(2024, 11, 31), 'd', 'K20241131'],
  [new Date(2024, 0, 5), 'm', 'K202400'],
  [new Date(2024, 0, 7, 23), 'w', 'K01'],
  [new Date(2024, 2, 18), 'w', 'K12'],
  [new Date(2024, 0, 5), undefined, 'K'],
])('on %s, a training once a "%s" has the key %s', (now, period, key) => {
  jest.useFakeTimers({ now });
  expect(createTimeKey('K', period)).toBe(key);
});

test('a workout is known again by the hash of its text', () => {
  // From: printf '%s' '{"name":"Läufe","km":5.1}' | openssl sha1 -binary | base64
  const workout = { name: 'Läufe', km: 5.1, course: undefined };
  // The member course isn't in the hashed text, since JSON.stringify leaves out what is undefined.
  // The "ä" counts as its two UTF-8 bytes.
  expect(hashdata(workout).hash).toBe('/PAYq70g30NZAgGx5+6sj9CNNqs=');
});

test('what was deleted is uploaded first, then what was added', () => {
  const queue = (['UPDATE', 'DELETE', 'ADD', 'UPDATE'] as const).map((syncType) => ({ syncType }));
  expect(queue.sort(sortBySyncType).map(({ syncType }) => syncType)).toEqual(['DELETE', 'ADD', 'UPDATE', 'UPDATE']);
});

// In German, Zeta reads "Alpha" and goes first, and Plank reads "Unterarmstütz" and goes last.
test('lists are sorted by what the member reads', async () => {
  await setLocale('de-DE');
  const divisions = [{ name: { default: 'Beta', de: '' } }, { name: { default: 'Zeta', de: 'Alpha' } }];
  expect(sortI18nNames(divisions).map(({ name }) => name.default)).toEqual(['Zeta', 'Beta']);
  const exercises = [
    { name: 'squat' },
    { name: 'Plank', nameI18n: { default: 'Plank', de: 'Unterarmstütz' } },
    { name: 'Burpee' },
  ];
  expect(sortExercisesAlphabetically(exercises).map(({ name }) => name)).toEqual(['Burpee', 'squat', 'Plank']);
});

test.each([
  ['Push-Up (Knie)', 'push_up_knie'],
  ['Übung – Seite', 'uebung___seite'],
  ['Liegestütz/Knie', 'liegestuetzknie'],
])('"%s" is said in %s', (name, file) => {
  expect(cleanExerciseNameForAudioPath(name)).toBe(file);
});

test.each([
  ['#1DBA69', 0.6, 'rgba(29,186,105,0.6)'],
  ['#fff', 2, 'rgba(255,255,255,1)'],
  ['#000000', -1, 'rgba(0,0,0,0)'],
])('%s at %d is %s', (color, alpha, rgba) => {
  expect(ColorHelper.getRGBAStringFromHex(color, alpha)).toBe(rgba);
});

// Either the name or the type is enough: QUIZ passes without a type.
test.each([
  ['WALKING', 90, true],
  ['Sun salutation', 15, true],
  ['QUIZ', undefined, true],
  ['FREE_RUN', 0, false],
  ['EXPRESS_WORKOUT', 1, false],
])('whether %s of type %s is a single record', (name, type, isIndividual) => {
  expect(isIndividualWorkout(name, type)).toBe(isIndividual);
});

// The first comma becomes the point and later ones vanish, so "1,5,3" goes through "1.5,3" to
// "1.53". A second point cuts off the rest.
test.each([
  ['12,5', '12.5'],
  ['1.2.3', '1.2'],
  ['1,5,3', '1.53'],
  ['12.', '12.'],
  [',5', '.5'],
  ['-3 km', '3'],
  ['abc', ''],
])('"%s" is typed as the number "%s"', (typed, number) => {
  expect(validateNumberInput(typed)).toBe(number);
});
