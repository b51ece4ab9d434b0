import type { TrainingTabStructure, WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { getMindfulnessPath } from '../content/mindfulness/getMindfulnessPath';
import { fillAddress, teamsIn } from '../core/fillAddress';
import { getTranslatedWorkoutName } from '../core/getTranslatedWorkoutName';
import { setLocale } from '../core/translation';
import { clientTrainingTabStructure } from '../state/model/clientTrainingTabStructure';
import { defaultTrainingTabStructure } from '../state/model/defaultTrainingTabStructure';
import { isUsedUp } from './periodLimit';
import { tileKind } from './tileKinds';
import { defaultMoreStructure, getTrainingTabStructureContents } from './trainingTabStructure';

beforeEach(() => setLocale('en-US'));
afterEach(() => jest.useRealTimers());

test('every tile of both editions opens something', () => {
  const built = [...defaultTrainingTabStructure(), ...clientTrainingTabStructure(), ...defaultMoreStructure()];
  const keys = getTrainingTabStructureContents(built).map((item) => (typeof item === 'string' ? item : item.key));
  expect(new Set(keys.filter((key) => !tileKind(key)))).toEqual(new Set(['WATCH']));
  expect(tileKind('INLINE_SKATING')).toBeUndefined();
  expect(tileKind('constructor')).toBeUndefined();
});

test('a tile opens its screen with what it shows itself', () => {
  const opened: unknown[][] = [];
  const navigate = (...target: unknown[]) => void opened.push(target);
  const around = {
    navigation: { navigate, push: navigate },
    userState: { getHashedWorkouts: () => [] },
    hocProcessUrl: fill,
  };
  const press = (item: Parameters<typeof show>[0]) => {
    const kind = tileKind(item.key);
    kind?.open(around, show(item), item);
    return opened.pop();
  };
  const show = (item: TrainingTabStructureItem) => ({
    image: tileKind(item.key)?.image(item),
    title: tileKind(item.key)?.title(item) ?? '',
  });
  const name = { default: 'At the desk' };
  expect(
    press({ key: 'MOVEMENT_SNACKS', containerName: name, image: 'https://a.example/b.png', userId: 'coach' }),
  ).toEqual([
    'TemplateWorkouts',
    {
      type: 'movementSnacks',
      title: 'At the desk',
      image: { uri: 'https://a.example/b.png' },
      templateSourceUserId: 'coach',
    },
  ]);
  expect(press({ key: 'MORE', containerName: name })).toEqual([
    'MoreActivities',
    expect.objectContaining({ title: 'At the desk', trainingTabStructure: defaultMoreStructure() }),
  ]);
  expect(press({ key: 'URL', i18nUrl: { default: 'https://a.example/{userId}' }, url: 'https://b.example' })).toEqual([
    'WebView',
    { href: 'https://a.example/anna' },
  ]);
  expect(press({ key: 'OWN_WORKOUT', addPicture: 'no' })).toEqual([
    'AddNotTrackedTraining',
    expect.objectContaining({ addPicture: 'no', steps: 0, galleryCompetitionId: '', galleryId: '' }),
  ]);
});
type TrainingTabStructureItem = Exclude<TrainingTabStructure[number]['content'][number], string>;
const fill = (address?: string) => address?.replace('{userId}', 'anna');

test.each([
  ['d', new Date(2024, 2, 5), new Date(2024, 2, 5, 23), new Date(2024, 2, 6)],
  ['w', new Date(2024, 2, 4), new Date(2024, 2, 10, 23), new Date(2024, 2, 11)],
  ['m', new Date(2024, 2, 1), new Date(2024, 2, 31, 23), new Date(2024, 3, 1)],
  ['once', new Date(2024, 2, 1), new Date(2030, 2, 31), undefined],
])('one entry for each period: %s', (type, entered, stillLocked, openAgain) => {
  const limit = { key: 'water', type };
  const hash = { d: 'water20240205', w: 'water10', m: 'water202402', once: 'water' }[type];
  const workouts = (from: number) => (entered.getTime() >= from ? [{ hash }] : []);
  jest.useFakeTimers({ now: stillLocked });
  expect(isUsedUp(limit, workouts)).toBe(true);
  expect(isUsedUp({ ...limit, key: 'tea' }, workouts)).toBe(false);
  if (openAgain) jest.setSystemTime(openAgain);
  expect(isUsedUp(limit, workouts)).toBe(!openAgain);
  // Weeks have the same numbers every year.
  jest.setSystemTime(new Date(2025, 2, 5));
  expect(isUsedUp(limit, workouts)).toBe(!openAgain);
});

test.each([
  ['{userId}/{userId}', 'anna/{userId}'],
  ['{locale}/{competitionId}', 'en/steps'],
  ['?team={teamId}&all={teamIds}', '?team=b&all=b,c'],
])('a page learns who comes: %s', (address, filled) => {
  const inIt = { competitions: { steps: {} as never } };
  const teams = { a: { competitions: {} }, b: inIt, c: inIt };
  const readerIn = (competitionId: string) => {
    return { userId: 'anna', competitionId, teamIds: teamsIn(competitionId, teams) };
  };
  expect(fillAddress(address, readerIn('steps'))).toBe(filled);
  expect(fillAddress('{teamIds}', readerIn(''))).toBe('');
});

test('a group gives what lies in it, at every depth', () => {
  const inner: TrainingTabStructure = [{ content: ['YOGA_BALANCE', { key: 'MORE' }] }];
  const structure: TrainingTabStructure = [
    { content: ['OWN_WORKOUTS'] },
    { content: ['RUNNING', { key: 'MORE', trainingTabStructure: inner }] },
  ];
  const sports = defaultMoreStructure()[0].content;
  expect(getTrainingTabStructureContents(structure, 1)).toEqual(['RUNNING', 'YOGA_BALANCE', ...sports]);
  expect(getTrainingTabStructureContents(structure, 5)).toEqual([]);
});

const { YOGA_CLASS, MINDFULNESS, BODYWEIGHT, RUNNING, OTHER, STEPS } = WorkoutTypes;
test.each<[string, Pick<WorkoutRecord, 'type' | 'name' | 'private'>]>([
  ['Yoga: Basics', { type: YOGA_CLASS, name: 'Basics' }],
  ['Runterkommen', { type: MINDFULNESS, name: 'X', private: { mindfulness: { name: 'Runterkommen' } } }],
  ['Mindfulness practice', { type: MINDFULNESS, name: 'MINDFULNESS_PRACTICE' }],
  ['Express workout', { type: BODYWEIGHT, name: 'EXPRESS_WORKOUT' }],
  ['Leg day Workout', { type: BODYWEIGHT, name: 'Leg day' }],
  ['Free run', { type: RUNNING, name: 'FREE_RUN' }],
  ['Steps', { type: STEPS, name: 'STEPS' }],
  ['Fahrt zur Arbeit', { type: OTHER, name: 'Bike to work' }],
  ['Something else', { type: OTHER, name: 'Something else' }],
])('a workout is called "%s"', (title, workout) => {
  expect(getTranslatedWorkoutName(workout, [{ default: 'Bike to work', de: 'Fahrt zur Arbeit' }], 'de')).toBe(title);
});

test('a session of a course says where it belongs', () => {
  expect(getMindfulnessPath('Relaxation music')).toBe('Mindfulness / Mini sound holiday');
  expect(getMindfulnessPath()).toBe('Mindfulness');
});
