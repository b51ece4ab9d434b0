/*
 * Checks the sentences about workouts and how marked words turn bold. The first tests go through
 * `workoutNews` with real translations, so they depend on the locale set beforehand; the last one
 * feeds `setBoldPart` directly. Most cases compare only a fragment, which leaves the rest of the
 * sentence free to change.
 */
import type { WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { setLocale } from '../../core/translation';
import { ReplaceTextHelper } from './ReplaceTextHelper';
import { workoutNews } from './workoutNews';

const MINUTE = 60_000;
/**
 * A duration stored as a date at the epoch, thus zero length: the good deed must be told without a
 * time.
 */
const zero = '1970-01-01T00:00:00.000Z';
const workout: WorkoutRecord = { name: 'FREE_RUN', points: 10, reps: 0, km: 0, createdAt: 1, timestamp: 1, time: 0 };
const context = {
  userName: 'Anna',
  points: '10 points',
  distanceFormat: 'kilometer',
  customWorkoutNames: [{ default: 'Tap water', de: 'Leitungswasser' }],
};

/**
 * Lays a change over a free run of no distance and takes out the bold markers, so expectations can
 * be written as plain text.
 */
const tell = (change: Partial<WorkoutRecord>, distanceFormat = 'kilometer') =>
  workoutNews({ ...workout, ...change }, { ...context, distanceFormat }).replaceAll('@bold@', '');

beforeAll(() => setLocale('en-US'));

// The runs sit on both sides of the hour: one second less than 60 minutes gives "59:59" in
// Minutes, 65 minutes give Hours. The climb of 0.2 rounds to nothing and must not be mentioned.
test.each<[string, Partial<WorkoutRecord>, string]>([
  [
    'bodyweight',
    { name: 'EASY_WORKOUT', reps: 120, time: 25 * MINUTE },
    'a Easy workout with 120 repetitions in 25:00 Minutes',
  ],
  ['a run below an hour', { km: 8, time: 60 * MINUTE - 1000 }, 'a 8.00 km run in 59:59 Minutes'],
  ['a run above an hour', { km: 12, time: 65 * MINUTE }, 'a 12.00 km run in 01:05:00 Hours'],
  [
    'a hike with a climb',
    { name: 'FREE_HIKE', km: 9, time: MINUTE, gainedAltitude: 1200 },
    '9.00 km with 1\u00a0200 altitude meters',
  ],
  ['a run by the sea', { km: 5, time: MINUTE, gainedAltitudeOptimized: 0.2 }, 'a 5.00 km run in'],
  ['steps that nobody counted', { name: 'STEPS', type: WorkoutTypes.STEPS }, 'walked 0 steps'],
  ['a sport of the catalogue', { name: 'TABLE_TENNIS', time: 45 * MINUTE }, 'a Table tennis workout in 45:00 Minutes'],
  ['a drink', { name: 'Tap water', type: WorkoutTypes.DRINK }, 'has drunk Tap water and gained 10 points'],
  ['a good deed', { name: 'No car', type: WorkoutTypes.SUSTAINABILITY, time: zero }, 'has completed No car and gained'],
  ['a long good deed', { name: 'No car', type: WorkoutTypes.SUSTAINABILITY, time: 20 * MINUTE }, 'No car in 20:00'],
])('tells of %s', (_what, change, expected) => {
  expect(tell(change)).toContain(expected);
});

test('distances are told in the reader’s unit, and sports in their language', async () => {
  expect(tell({ km: 5 }, 'miles')).toContain('3.11');
  // The locale stays German afterwards. The test below doesn't translate, but one added after it
  // would have to set its own.
  await setLocale('de-DE');
  expect(tell({ name: 'Tap water', type: WorkoutTypes.DRINK })).toContain('Leitungswasser');
});

// Covers the empty pieces that splitting leaves behind: between two spaces, and after a marker at
// the very end. Neither may become a word.
test.each([
  ['two  words', ['two ', 'words ']],
  ['ein @bold@Easy@bold@Workout', ['ein ', '*Easy ', 'Workout ']],
  ['it ends @bold@bold@bold@', ['it ', 'ends ', '*bold ']],
])('%s becomes %j', (text, words) => {
  const runs = ReplaceTextHelper.setBoldPart(text);
  expect(runs.map(({ type, props }) => (type.name === 'BoldText' ? '*' : '') + props.text)).toEqual(words);
});
