/*
 * Checks what the team reads and sees of a workout or post, with the weight on names that the
 * tables don't list and on reactions that are absent.
 */
import {
  formattedNumber,
  getResourceName,
  getWorkoutName,
  gotLoveFromUser,
  numComments,
  numLove,
  requiredIcon,
} from './teamNews';

// WALKING has an icon but no sentence of its own, so it gets the general one; INTERVAL_RUN isn't
// listed at all and shares the fallback icon with TENNIS.
test.each([
  ['FREE_RUN', 5, 'TEAM_NEWS_RUNNING_TEXT', 'INDIVIDUAL_RUNNING'],
  ['WALKING', 5, 'TEAM_NEWS_NEW_DISTANCE_WORKOUT_TEXT', 'FREE_HIKE'],
  ['INTERVAL_RUN', 5, 'TEAM_NEWS_NEW_DISTANCE_WORKOUT_TEXT', 'TENNIS'],
  ['TENNIS', 0, 'TEAM_NEWS_WORKOUT_BASIS_TEXT', 'EXPRESS_WORKOUT'],
])('the team reads of %s over %d km in %s, with the icon of %s', (name, km, sentence, sameIcon) => {
  expect(getResourceName(name, km)).toBe(sentence);
  expect(requiredIcon(name)).toBe(requiredIcon(sameIcon));
});

test('yoga classes have the icon of yoga, whatever their name', () => {
  expect(requiredIcon('Sun salutation', 15)).toBe(requiredIcon('INDIVIDUAL_YOGA_EASY'));
  expect(requiredIcon('Sun salutation')).not.toBe(requiredIcon('INDIVIDUAL_YOGA_EASY'));
});

test('a post nobody reacted to', () => {
  expect([numComments({}), numLove({}), gotLoveFromUser({}, 'me')]).toEqual([0, 0, false]);
});

// 999.6 is rounded before it is grouped, hence "1 000".
test('numbers stay on one line', () => {
  expect([1234567, 999.6, 12].map(formattedNumber)).toEqual(['1\u00a0234\u00a0567', '1\u00a0000', '12']);
});

// "constructor" would find an inherited function in a plain object.
test.each([
  ['HARD_WORKOUT', 'Hard'],
  ['BODYWEIGHT_TRAINING', 'BODYWEIGHT_TRAINING'],
  ['constructor', 'constructor'],
])('%s is called %s', (name, shown) => {
  expect(getWorkoutName(name)).toBe(shown);
});
