/*
 * Renders a workout row and compares its text, then runs a list through the cycle of sort orders.
 * The row cases pin the limits for durations and named body areas; the sort case checks how ties
 * are settled.
 */
import { render } from '@testing-library/react';
import type { OwnWorkoutLink } from '../../common/records';
import { setLocale } from '../core/translation';
import { OwnWorkoutSummary } from './OwnWorkoutSummary';
import { nextSort, type Sort, sorted } from './templates/sorts';

// The expected texts are English, so the locale has to be set before a row renders.
beforeAll(() => setLocale('en-US'));

const averages = { difficulty: 1, upperBody: 0, core: 0, legs: 0, endurance: 0 };
const morning: OwnWorkoutLink = { id: 'morning', name: 'Morning', isCreator: true, averages };

test.each<[string, Partial<OwnWorkoutLink>, number, string]>([
  ['a minute and a half', { duration: 90 }, 3, 'Duration: 90 seconds'],
  ['more than that', { duration: 150 }, 3, 'Duration: 2 minutes'],
  ['an unknown time', {}, 3, ''],
  ['two areas', { averages: { ...averages, upperBody: 3, core: 2.9, endurance: 4 } }, 3, 'Upper Body, Endurance'],
  ['the areas of a ready-made one', { averages: { ...averages, upperBody: 1.99, legs: 2 } }, 2, 'Legs'],
])('a row tells of %s', (_what, workout, leastRating, expected) => {
  const { container } = render(
    <OwnWorkoutSummary workout={{ ...morning, ...workout }} color="#000000" leastRating={leastRating} />,
  );
  // Private-use characters are where icon fonts keep their glyphs; they and the intensity label
  // go, leaving the name and the part under test.
  expect(container.textContent?.replace(/Intensity: |\p{Co}/gu, '')).toBe(`Morning${expected}`);
});

test('ready-made workouts stand in the order of their names, then of their length, then of their intensity', () => {
  const workouts = [
    { ...morning, name: 'b', duration: 60 },
    { ...morning, name: 'a', duration: 60, averages: { ...averages, difficulty: 0.5 } },
    { ...morning, name: 'B', duration: 90 },
  ];
  const orders: string[] = [];
  let sort: Sort = 'NAME';
  let list: OwnWorkoutLink[] = workouts;
  // Each pass sorts the result of the one before, so ties keep the earlier order: by length, a and
  // b both last 60 and stay in name order. A plain while loop would end at once, as the sort
  // starts at NAME.
  do {
    list = sorted(list, sort);
    orders.push(list.map(({ name }) => name).join(''));
    sort = nextSort(sort);
  } while (sort !== 'NAME');
  // By name, the capital B comes before both small letters.
  expect(orders).toEqual(['Bab', 'abB', 'abB']);
});
