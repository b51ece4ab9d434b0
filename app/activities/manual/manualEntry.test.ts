/*
 * Checks the rules for entries by hand without drawing a screen: which problem is reported, what
 * the candidate holds, how many points result, and which sports are offered in which order.
 * Entries are derived from `run` and `steps` by changing the fields in question. The clock stands
 * at `NOW` and the language is fixed, because the rules look at the current day and the messages
 * are compared as text.
 */
import type { SportsListEntry, WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { setLocale, translate } from '../../core/translation';
import { type ManualEntryParams, STEPS } from '../../state/model/manualEntry';
import { buildDoneOwnWorkout } from '../../state/model/workoutCandidates';
import { createDefaultUser } from '../../state/user/defaultUser';
import { askedFields, candidateOf, type ManualEntry, pointsOf, problemOf } from './manualEntry';
import { offeredSports, recentSports, sortedByLabel, typeOfSport } from './sports';

/**
 * Months count from 0, so this is noon on 5 March 2024 in local time, whatever the time zone.
 */
const NOW = new Date(2024, 2, 5, 12);
const user = createDefaultUser(0);
/**
 * Copies both levels, so that `user` keeps its kilometres for the other tests.
 */
const inMiles = { ...user, settings: { ...user.settings, distanceFormat: 'miles' as const } };

/**
 * Type and name have to fit together: the name decides which fields count, the type is what gets
 * stored. The zeros mean that no challenge sets its own points.
 */
const blank: ManualEntry = {
  date: NOW,
  trainingsType: WorkoutTypes.RUNNING,
  workoutName: 'INDIVIDUAL_RUNNING',
  customPoints: 0,
  customPointsPerMinute: 0,
  customPointsPerKm: 0,
  distance: '',
  count: '',
  altitude: '',
  duration: '',
  picturePath: '',
};
/**
 * 10 km in 60 minutes, well inside the limits; the points expected further down are worked out
 * from these two numbers.
 */
const run = { ...blank, distance: '10', duration: '60' };
/**
 * Dated the day before `NOW`, as steps of the current day are refused.
 */
const steps = {
  ...blank,
  trainingsType: WorkoutTypes.STEPS,
  workoutName: 'STEPS',
  date: new Date(2024, 2, 4, 9),
  count: '8000',
};

beforeAll(() => setLocale('en-US'));
beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => jest.useRealTimers());

/** The points that the member gets */
function pointsFor(entry: ManualEntry, reader = user, params: ManualEntryParams = {}) {
  // First the usual points of the built workout, then `pointsOf` puts a challenge's own rule in
  // their place. The fixed `now` and `scoreAdaption` make equal entries earn equal points.
  const built = buildDoneOwnWorkout(candidateOf(entry, reader, params), { now: 0, workoutId: '', scoreAdaption: 0 });
  return pointsOf(entry, reader, built.newWorkout.points);
}

// The third column is a part of the expected message, or undefined if the entry may be saved.
// Limits are tried from both sides: 2880 minutes are exactly 48 hours and pass, 2881 don't. A '0'
// counts as missing, while '.' parses to NaN and counts as invalid.
test.each<[string, ManualEntry, string | undefined, ManualEntryParams?]>([
  ['a run', run, undefined],
  ['no sport', { ...run, trainingsType: -1 }, 'You must select a sport'],
  ['no duration', { ...run, duration: ' ' }, 'You must specify the duration'],
  ['a duration of nothing', { ...run, duration: '0' }, 'You must specify the duration'],
  ['a duration that is no number', { ...run, duration: '.' }, 'The duration of your workout is no valid'],
  ['no distance', { ...run, distance: '0' }, "You must enter the distance you've covered"],
  ['a distance that is no number', { ...run, distance: '.' }, 'The distance of your workout is no valid'],
  ['two days', { ...run, duration: '2880' }, undefined],
  ['more than two days', { ...run, duration: '2881' }, 'The duration is limited to: 48 hours'],
  ['1000 km', { ...run, distance: '1000' }, undefined],
  ['more than 1000 km', { ...run, distance: '1000.5' }, 'limited to: 1000\u00a0kilometers'],
  ['a missing picture', run, 'You must select an image', { addPicture: 'yes' }],
  ['100 steps', { ...steps, count: '100' }, undefined],
  ['99 steps', { ...steps, count: '99' }, 'at least 100'],
  ['no steps', { ...steps, count: '' }, 'at least 100'],
  ['too many steps', { ...steps, count: '100001' }, 'limited to: 100000\u00a0Steps'],
  ['the steps of today', { ...steps, date: NOW }, 'Steps can only be manually added for past days'],
])('%s', (_what, entry, problem, params = {}) => {
  const found = problemOf(entry, user, params, []);
  if (problem) expect(found).toContain(problem);
  else expect(found).toBeUndefined();
});

test('621 miles are the most, and are stored as kilometres', () => {
  // The limit applies to the number as typed, so 621.5 miles fail before anything is converted.
  expect(problemOf({ ...run, distance: '621.5' }, inMiles, {}, [])).toContain('621\u00a0Miles');
  expect(candidateOf({ ...run, distance: '621' }, inMiles, {}).distance?.total).toBeCloseTo(999.3753);
});

// The entry is for 4 March. Tracker records lie at midnight UTC, which is still 3 March in local
// time west of Greenwich, yet they must count for the 4th.
test.each<[string, Partial<WorkoutRecord>, boolean]>([
  ['entered by hand the same morning', { createdAt: new Date(2024, 2, 4, 7).getTime() }, true],
  ['of the day before', { createdAt: new Date(2024, 2, 3, 23).getTime() }, false],
  ['of a tracker, whose days begin in UTC', { createdAt: Date.UTC(2024, 2, 4), workoutSource: 'FITBIT' }, true],
  ['of a tracker the day after', { createdAt: Date.UTC(2024, 2, 5), workoutSource: 'GARMIN' }, false],
  ['that are a run', { createdAt: new Date(2024, 2, 4, 7).getTime(), type: WorkoutTypes.RUNNING }, false],
])('a day has one count of steps: there are some %s', (_which, known, exists) => {
  // `known` is spread last so that a row can replace the defaults, as the run does with `type`.
  const workout = { type: WorkoutTypes.STEPS, timestamp: 0, createdAt: 0, ...known };
  const problem = problemOf(steps, user, {}, [workout]);
  expect(problem).toBe(exists ? translate('ERROR_STEPS_EXISTS', { date: '04 March 2024' }) : undefined);
});

test('what was typed for another sport does not count', () => {
  const typed = { ...run, count: '8000', altitude: '100', picturePath: 'blob:1' };
  const yoga = { ...typed, trainingsType: WorkoutTypes.YOGA_EASY, workoutName: 'INDIVIDUAL_YOGA_EASY' };
  expect(candidateOf(typed, user, {})).not.toHaveProperty('count');
  // Yoga asks for neither distance nor altitude, so both become 0, while the 60 minutes stay as
  // 3,600,000 ms.
  expect(candidateOf(yoga, user, {})).toMatchObject({ gainedAltitude: 0, distance: { total: 0 }, time: 3_600_000 });
  // `steps` brings an empty `picturePath` along, so the picture has to be set again after it.
  const withPicture = { ...typed, ...steps, picturePath: 'blob:1' };
  expect(candidateOf(withPicture, user, {})).toMatchObject({ count: 8000, time: 0, proofPhotoPath: '' });
  expect(candidateOf(withPicture, user, { addPicture: 'yes' }).proofPhotoPath).toBe('blob:1');
});

test('a climb that is no number counts as none', () => {
  expect(pointsFor({ ...run, altitude: '.' })).toBe(pointsFor(run));
  expect(pointsFor({ ...run, altitude: '100' })).toBeGreaterThan(pointsFor(run));
});

// With 10 km and 60 minutes, 10 points a minute give 600 and 20 a kilometre give 200. Fixed points
// remove both fields, so only the 50 remain. A minute rule removes the distance and a kilometre
// rule the duration, so together neither applies and the usual points, here 0, are left.
test.each([
  ['for the entry', { customPoints: 50 }, [], 50],
  ['for each minute', { customPointsPerMinute: 10 }, ['duration'], 600],
  ['for each kilometre', { customPointsPerKm: 20 }, ['distance'], 200],
  ['for the entry and each minute', { customPoints: 50, customPointsPerMinute: 10 }, [], 50],
  ['for each minute and each kilometre', { customPointsPerMinute: 10, customPointsPerKm: 20 }, [], 0],
])('a challenge gives its own sport points %s', (_what, rule, fields, points) => {
  const entry = { ...run, trainingsType: WorkoutTypes.SUSTAINABILITY, workoutName: 'Bike to work', ...rule };
  // Lists the asked fields by name; 'no' keeps the picture out of the list.
  const asked = Object.entries(askedFields(entry, 'no')).flatMap(([field, isAsked]) => (isAsked ? [field] : []));
  expect(asked).toEqual(fields);
  expect(pointsFor(entry)).toBe(points);
});

test('a tile for once a day marks the day on which the entry is saved', () => {
  const entry = { ...run, date: new Date(2024, 2, 1) };
  // The month in the key counts from 0, so 5 March ends in 0205. The entry's own date, 1 March,
  // plays no part.
  expect(candidateOf(entry, user, { limit: { key: 'water', type: 'd' } }).hash).toBe('water20240205');
});

test('sports stand in the order of the alphabet, levels together, and every one has a type', async () => {
  const offered = offeredSports({ steps: STEPS.ADD, excludedTrainingTypes: ['ARCHERY'] });
  expect(offered).toContain('STEPS');
  expect(offered).not.toContain('ARCHERY');
  const easy = offered.indexOf('INDIVIDUAL_YOGA_EASY');
  expect(offered.slice(easy, easy + 3)).toEqual(
    ['EASY', 'INTERMEDIATE', 'HARD'].map((level) => `INDIVIDUAL_YOGA_${level}`),
  );
  // A name that `WorkoutTypes` doesn't know would come out as undefined.
  expect(offered.map(typeOfSport)).not.toContain(undefined);
  expect(offeredSports({ steps: STEPS.ONLY })).toEqual(['STEPS']);
});

test('every sport that people enter by hand earns points', () => {
  const earned = (name: string) => pointsFor({ ...run, workoutName: name, trainingsType: typeOfSport(name) });
  // `!(… > 0)` also catches NaN, and comparing with an empty list makes a failure name the sports
  // concerned.
  expect(offeredSports({}).filter((name) => !(earned(name) > 0))).toEqual([]);
});

test('the five sports done last come first, the newest on top', () => {
  // Oldest first. Read from the end, the second `GOLF` counts and the earlier one is dropped;
  // `TENNIS` would be the sixth and falls away.
  const done = ['TENNIS', 'FREE_RUN', 'GOLF', 'STEPS', 'TENNIS', 'BOXING', 'ARCHERY', 'GOLF', 'CRICKET', 'FENCING'];
  const recent = recentSports(
    offeredSports({}),
    done.map((name) => ({ name })),
  );
  expect(recent).toEqual(['FENCING', 'CRICKET', 'GOLF', 'ARCHERY', 'BOXING']);
});

test('a challenge’s own sports are sorted by what the member reads', async () => {
  const sports: SportsListEntry[] = [
    { type: 0, nameI18n: { default: 'Apples', de: 'Äpfel' } },
    { type: 0, nameI18n: { default: 'Walk', de: 'Gehen' } },
    { type: 0, nameI18n: { default: 'Any' }, I18nKey: 'BACK' },
  ];
  // 'Any' stands second because its `I18nKey` goes before its name: it is sorted by the
  // translation of `BACK`. By its default name it would come first.
  expect(sortedByLabel(sports).map(({ nameI18n }) => nameI18n.default)).toEqual(['Apples', 'Any', 'Walk']);
});
