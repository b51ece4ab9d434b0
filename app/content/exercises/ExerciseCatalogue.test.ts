/*
 * Checks the data of the exercise catalogue: the order of its keys, the spread of its ratings, and
 * for each record its picture, film, texts and target groups. The checks on ratings and on
 * exercises for everybody look only at keys up to 198.
 */
import { existsSync } from 'node:fs';
import { ExerciseKind } from '../../../common/workoutTypes';
import english from '../../i18n/catalogues/exercises/en.json';
import { TargetGroups } from '../../state/model/exerciseGroups';
import { ExerciseCatalogue } from './ExerciseCatalogue';

const all = [...ExerciseCatalogue];
/** The later ones are stretches and mobilisations. */
const first = all.filter(([key]) => key <= 198).map(([, exercise]) => exercise);
const AREAS = ['upperBody', 'core', 'legs', 'endurance'] as const;

test('the catalogue holds its exercises in the order of their keys, and nothing between', () => {
  expect(all.map(([key]) => key)).toEqual(all.map(([key]) => key).sort((one, other) => one - other));
  expect([ExerciseCatalogue.get(17), ExerciseCatalogue.get(24)?.name]).toEqual([undefined, 'side plank dips']);
});

test.each(['difficulty', 'points', ...AREAS] as const)('all ratings for %s go from 1 to 5', (field) => {
  // As a set, so each of the five values has to occur at least once and no other may.
  const ratings = new Set(first.map((one) => one[field]));
  expect([...ratings].sort()).toEqual([1, 2, 3, 4, 5]);
});

test('for each area there are exercises that everybody may get', () => {
  const certain = first.filter(({ probability }) => probability?.m === 1 && probability.f === 1);
  expect(AREAS.filter((area) => !certain.some((one) => one[area] >= 4))).toEqual([]);
});

test.each(all)('exercise %d can be looked up, seen and done', (key, exercise) => {
  const { type, video = '', videoText = [], sides, asym, targetGroups = [], picture } = exercise;
  // Any other kind, such as a pause, must have neither film nor texts.
  const isMovement = type === ExerciseKind.REPS || type === ExerciseKind.TIME;
  // An empty `video` would name the folder itself, which can exist, hence the second condition.
  expect({ picture: picture !== undefined, film: existsSync(`media/exerciseVideos/${video}`) && video !== '' }).toEqual(
    {
      picture: true,
      film: isMovement,
    },
  );
  expect(videoText.length > 0).toBe(isMovement);
  expect(videoText.map(({ text }) => text).filter((text) => !(text in english))).toEqual([]);
  expect(sides && (asym || type === ExerciseKind.TIME)).toBeFalsy();
  // Key 0 lists as many groups as there are, every other exercise exactly one.
  expect(targetGroups.length).toBe(key === 0 ? Object.keys(TargetGroups).length : 1);
});
