import { WorkoutTypes } from '../../../common/workoutTypes';
import { buildDoneOwnWorkout, type WorkoutCandidate } from './workoutCandidates';
import { buildBodyWeightWorkout, buildEnduranceWorkout, buildYogaWorkout, get24hValues } from './workouts';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const moment = { now: 1_700_000_000_000, workoutId: 'w1', scoreAdaption: 0 };

const candidate = (changes: Partial<WorkoutCandidate>): WorkoutCandidate => ({
  name: 'INDIVIDUAL_RUNNING',
  type: WorkoutTypes.RUNNING,
  time: 30 * MINUTE,
  createdAt: 1_699_000_000_000,
  ...changes,
});
const km = (total: number) => ({ distance: { format: 'meter' as const, total } });
const technique = { name: 'INDIVIDUAL_TECHNIQUE_EASY', type: WorkoutTypes.TECHNIQUE_EASY };
const walking = { name: 'WALKING', type: WorkoutTypes.WALKING };

test.each<[string, Partial<WorkoutCandidate>, number]>([
  ['10 km with 100 m of climb', { ...km(10), gainedAltitude: 100 }, 1817],
  ['45 minutes without a distance, with climb', { time: 45 * MINUTE, gainedAltitude: 100 }, 1410],
  ['a distance of 0, which is one', { ...km(0), gainedAltitude: 100 }, 150],
  ['a descent, which costs nothing', { ...km(10), gainedAltitude: -20 }, 1667],
  ['rowing, where climb earns nothing', { type: WorkoutTypes.ROWING, ...km(2), gainedAltitude: 50 }, 444],
  ['12,345 steps', { name: 'STEPS', type: WorkoutTypes.STEPS, time: 0, count: 12_345 }, 309],
  ['steps that nobody counted', { name: 'STEPS', type: WorkoutTypes.STEPS, time: 0 }, 0],
  ['half a minute of easy technique more', { ...technique, time: 30.5 * MINUTE }, 427],
  ['5 km of walking', { ...walking, ...km(5) }, 746],
  ['half an hour of walking', walking, 510],
  ['an ergometer without a distance', { name: 'ERGOMETER', type: WorkoutTypes.ERGOMETER, gainedAltitude: 10 }, 15],
  ['half an hour of boxing', { name: 'BOXING', type: WorkoutTypes.BOXING }, 750],
  ['a quiz, whose points come later', { name: 'QUIZ', type: WorkoutTypes.QUIZ, ...km(Number.NaN) }, 0],
  ["a challenge's own sport", { name: 'Stairs', type: WorkoutTypes.OTHER }, 0],
])('%s', (_what, changes, points) => {
  expect(buildDoneOwnWorkout(candidate(changes), moment).newWorkout.points).toBe(points);
});

test('an entry without a readable distance leaves the totals a number', () => {
  const { newWorkout, details } = buildDoneOwnWorkout(
    candidate({ name: 'Soup', type: 500, ...km(Number.NaN) }),
    moment,
  );
  expect([newWorkout.km, details.km]).toEqual([0, 0]);
});

test('a picture for a gallery travels with its place there', () => {
  const picture = { proofPhotoPath: '/photo.jpg', galleryCompetitionId: 'c1', galleryId: '' };
  const { newWorkout, details } = buildDoneOwnWorkout(candidate(picture), moment);
  expect(newWorkout.hasPicture).toBe(true);
  expect(details).toMatchObject({
    proofPhotoPath: '/photo.jpg',
    galleryCompetitionId: 'c1',
    createdAt: 1_699_000_000_000,
  });
  expect(details).not.toHaveProperty('galleryId');
});

test.each([
  ['run', WorkoutTypes.RUNNING, 5000, 12, 851],
  ['bike ride', WorkoutTypes.BIKING, 7250, 35, 536],
  ['sport without a rate, as a hike', WorkoutTypes.GOLF, 1000, 0, 100],
])('a recorded %s', (_what, type, metres, gainedAltitude, points) => {
  const times = (count: number) => Array.from({ length: count }, (_, i) => ({ start: i * 100, end: i * 100 + 100 }));
  const { newWorkout, details } = buildEnduranceWorkout(
    {
      type,
      name: 'FREE_RIDE',
      time: {
        total: 800,
        timePerDistance_km: times(Math.floor(metres / 1000) + 1),
        timePerDistance_mile: times(Math.floor(metres / 1609.3) + 1),
      },
      distance: { format: 'meter', total: metres },
      gainedAltitude,
      tracks: [],
    },
    moment,
  );
  expect(newWorkout.points).toBe(points);
  const covered = (splits: { km: number }[], unit: number) => splits.reduce((sum, split) => sum + split.km * unit, 0);
  expect(covered(details.km, 1000)).toBeCloseTo(metres);
  expect(covered(details.miles, 1609.3)).toBeCloseTo(metres);
});

test.each([
  ['class counts whole', WorkoutTypes.YOGA_CLASS, 900],
  ['mindfulness exercise counts for as long as it lasted', WorkoutTypes.MINDFULNESS, 780],
])('a %s', (_what, type, seconds) => {
  const input = { type, name: 'Evening', workout: { duration: 900, points: 300 }, completeTime: 780 };
  const { newWorkout } = buildYogaWorkout(input, moment);
  expect(newWorkout).toMatchObject({ points: 300, time: new Date(seconds * 1000) });
});

test('a guided workout keeps what was done, without the rests', () => {
  const ratings = { difficulty: 1, upperBody: 1, core: 1, endurance: 1, legs: 1 };
  const exercises = [
    { ...ratings, id: 4, name: 'push ups', type: 1, reps: 20, points: 3, repsPerSecond: 0.5 },
    { ...ratings, id: 0, name: 'pause', type: 3, time: 30, points: 0 },
    { ...ratings, id: 7, name: 'plank', type: 2, time: 30, points: 1 },
  ];
  const { newWorkout, details } = buildBodyWeightWorkout(
    {
      type: WorkoutTypes.BODYWEIGHT,
      workout: { name: 'Mine', points: 149.6, reps: 20, exercises },
      times: [41, 30, 30],
      completeTime: 101_000,
    },
    moment,
  );
  expect(newWorkout.points).toBe(150);
  expect(details.exercises).toEqual([
    { type: 1, exerciseId: 4, time: 41, reps: 20 },
    { type: 2, exerciseId: 7, time: 30 },
  ]);
});

test('the most of any 24 hours, without the factors of challenges', () => {
  const now = moment.now;
  const done = (hours: number, minutes: number, points: number, bonus?: number) => ({
    ...buildDoneOwnWorkout(candidate({ createdAt: now + hours * HOUR, time: minutes * MINUTE }), moment).newWorkout,
    points,
    bonus,
  });
  const early = [done(-20, 30, 100), done(-2, 60, 200, 2)];
  expect(get24hValues(early, now)).toEqual({ maxTime: HOUR, maxPoints: 200 });
  expect(get24hValues([...early, done(3, 60, 50)], now).maxPoints).toBe(250);
  expect(get24hValues([done(3, 60, 50)], now)).toEqual({ maxTime: 0, maxPoints: 0 });
});
