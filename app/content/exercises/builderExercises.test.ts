/*
 * Checks that the list for built workouts and the catalogue fit together: ids lead to the right
 * keys, finished exercises are all reached, and movements have the fields and pictures they need.
 */
import { ExerciseKind } from '../../../common/workoutTypes';
import { builderExercises, isComingSoon } from './builderExercises';
import { ExercisePicMap } from './ExercisePicMap';
import { exerciseRecords } from './exerciseRecords';
import { mapExerciseIds } from './mapExerciseIds';

// At 110 both numbers still agree; then they drift apart: 111 is 121, 10 further, and 121 is 138,
// 17 further. A fraction or NaN falls back to 0.
test.each([
  [-1, -1],
  [0, 0],
  [110, 110],
  [111, 121],
  [121, 138],
  [122, 139],
  [150, 167],
  [115.5, 0],
  [Number.NaN, 0],
])('the exercise %d of a built workout is number %d of the catalogue', (id, key) => {
  expect(mapExerciseIds(id)).toBe(key);
});

test('people can build with every exercise, and each leads back to the catalogue', () => {
  const names = new Map([...exerciseRecords].map(([key, { name }]) => [key, name]));
  // With the pause taken off, an exercise's index is its id.
  const [pause, ...exercises] = builderExercises;
  expect(pause).toMatchObject({ name: 'Pause', type: ExerciseKind.PAUSE });
  const found = exercises.flatMap((exercise, id) =>
    isComingSoon(exercise) ? [] : [[mapExerciseIds(id), exercise.name]],
  );
  expect(new Map(found as [number, string][])).toEqual(names);
});

test('what is counted in repetitions has a pace, and every movement says what it trains', () => {
  // Each `!==` catches a mismatch in both directions: repetitions without a pace, and a pace
  // without repetitions.
  const incomplete = builderExercises.filter(
    ({ type, repsPerSecond, muscleGroups }) =>
      (type === ExerciseKind.REPS) !== !!repsPerSecond ||
      (type === ExerciseKind.REPS || type === ExerciseKind.TIME) !== !!muscleGroups?.length,
  );
  expect(incomplete).toEqual([]);
});

test('every exercise has a picture under its exact name', () => {
  const shown = builderExercises.filter((exercise) => !isComingSoon(exercise)).map(({ name }) => name);
  expect(shown.filter((name) => !ExercisePicMap[name])).toEqual([]);
  // Near misses, such as a different case or the suffix, and `constructor`, which a plain object
  // would inherit.
  const others = [
    'pause',
    'leg twists_comingsoon',
    'Unterarmstütz - Liegestütz',
    'standing knee lift',
    '',
    'constructor',
  ];
  expect(others.filter((name) => ExercisePicMap[name])).toEqual([]);
});
