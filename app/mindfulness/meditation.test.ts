/*
 * Checks the points for meditations and the texts that show their length and worth. The fixtures
 * build on one bare session and add just the fields that a rule looks at. Expected values sit
 * right at the limits, so a changed share, minimum or comparison shows up at once. Language
 * matters throughout, since lengths and points may differ between recordings.
 */
import type { MindfulnessSession } from '../content/mindfulness/mindfulnessCourses';
import { setLocale } from '../core/translation';
import { judgeMeditation, longVersion, shortVersion } from './judgeMeditation';
import { prepMindfulnessExerciseForRender } from './prepMindfulnessExerciseForRender';

// Two of the tests switch to German, so each test has to start from English again. The promise is
// returned, which makes the runner wait for it.
beforeEach(() => setLocale('en-US'));

/**
 * The cast allows a session with only the fields that are needed here.
 */
const session = { videoPath: { default: 'a' }, chooseBackground: true } as MindfulnessSession;
const full: MindfulnessSession = { ...session, playingType: 'full', duration: 300, points: 100 };
/**
 * Without `playingType` the length of 538 seconds plays no part; 409 seconds at 10 points a minute
 * give 68.2, rounded to 68.
 */
const music: MindfulnessSession = { ...session, duration: 538, pointsPerMinute: 10 };
/**
 * The cases with this sound differ in played and active time, to prove that only the latter counts
 * for a loop.
 */
const loop: MindfulnessSession = { ...session, audioType: 'loop', pointsPerMinute: 6 };
/**
 * In English 624 seconds are four fifths of 780; in German it takes 720 of 900.
 */
const inTwoLanguages = { ...full, duration: { en: 780, de: 900 }, points: { en: 240, de: 270 } };

test.each([
  ['a full one, a second too short', full, 239, 239, undefined],
  ['a full one at four fifths', full, 240, 240, 100],
  ['a short full one', { ...full, duration: 150 }, 120, 120, 100],
  ['music for less than a minute', music, 59, 400, undefined],
  ['music by the time played', music, 409, 409, 68],
  ['an endless sound with a long pause', loop, 70, 55, undefined],
  ['an endless sound of ten minutes', loop, 3, 600, 60],
  ['an endless sound all night', loop, 20, 7200, 540],
  ['a longer German recording, to others', inTwoLanguages, 624, 624, 240],
])('%s', (_what, one, playedTime, activeTime, points) => {
  expect(judgeMeditation(one, longVersion(one), { playedTime, activeTime })).toBe(points);
});

test('a recording is judged by the version that was played, and by its length in the member’s language', async () => {
  const twoLengths = { ...music, duration_short: 300, pointsPerMinute_short: 8, videoPath_short: { default: 'b' } };
  // The short version brings its own rate: 300 seconds at 8 points a minute make 40.
  expect(judgeMeditation(twoLengths, shortVersion(twoLengths), { playedTime: 300, activeTime: 300 })).toBe(40);
  await setLocale('de-DE');
  const played = (playedTime: number) => ({ playedTime, activeTime: playedTime });
  expect(judgeMeditation(inTwoLanguages, longVersion(inTwoLanguages), played(719))).toBeUndefined();
  expect(judgeMeditation(inTwoLanguages, longVersion(inTwoLanguages), played(720))).toBe(270);
});

test('sessions show their length and points in the member’s language and metric', async () => {
  const text = { default: 'Wind down', de: 'Runterkommen' };
  const session = {
    name: text,
    description: text,
    focus: text,
    videoPath: { default: 'a' },
    image: { en: 13, de: 15 },
    imageLarge: 1,
    course: 'Timeouts',
    chooseBackground: true,
  };
  // This metric returns the points unchanged, so the expected texts contain the raw numbers.
  const points = {
    getSpecialMetricValue: ({ points }: { points: number }) => points,
    getSpecialMetricSymbolShort: () => 'Pts',
  };
  const long = { ...session, duration: { en: 780, de: 900 }, points: { en: 240, de: 270 } };
  const twoLengths = {
    ...session,
    duration: 1200,
    duration_short: 300,
    pointsPerMinute: 10,
    pointsPerMinute_short: 8,
    videoPath_short: { default: 'b' },
  };
  expect(prepMindfulnessExerciseForRender(long, points)).toMatchObject({
    durationToRender: '13',
    pointsToRender: '240 Pts',
  });
  // The short version comes first in both texts: 300 and 1200 seconds become 5 and 20 minutes.
  expect(prepMindfulnessExerciseForRender(twoLengths, points)).toMatchObject({
    durationToRender: '5 / 20',
    pointsPerMinuteToRender: '8 / 10 Pts',
  });
  await setLocale('de-DE');
  expect(prepMindfulnessExerciseForRender(long, points)).toMatchObject({
    nameToRender: 'Runterkommen',
    imageToRender: 15,
    durationToRender: '15',
    pointsToRender: '270 Pts',
    time: new Date(900_000),
  });
});
