import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import { gatherCrew } from './crew';
import { button, exercise, field, swipe } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
let anna: Page;
let ben: Page;
let uids: Record<string, string>;

beforeAll(async () => {
  stage = await setStage();
  ({ anna, ben, uids } = await gatherCrew(stage));
});
afterAll(() => stage?.clear());

async function addExercise(page: Page, part: string, name: string, count: string) {
  await button(page, part).click();
  await field(page, 'Search exercises').fill(name);
  await page.getByRole('button', { name }).first().click();
  await page.getByPlaceholder(/Repetitions|Seconds/).fill(count);
  // The workout has a button to save it in the same place.
  await button(page, 'Save').dblclick();
}

const stored = async (path: string) => (await getDatabase().ref(path).get()).val();

test('what one builds and shares, the other does as it is now; and nothing remains of what was deleted', async () => {
  // From the menu
  await anna.getByRole('tab', { name: 'More' }).click();
  await anna.getByRole('button', { name: 'Create your own workouts' }).click();
  await button(anna, 'Create workout').click();
  await field(anna, 'My workout').fill('Mornin');
  await button(anna, 'Next').dblclick();
  await button(anna, 'Save').click();
  await anna.getByText("You haven't yet selected any exercises for your workout.").waitFor();
  await button(anna, 'Ok').click();
  await addExercise(anna, 'Add warm-up', 'Pause', '15');
  await addExercise(anna, 'Add exercise', 'Jumping Jacks', '30');
  await addExercise(anna, 'Add exercise', 'Planking high', '20');
  await button(anna, 'Move up').click();
  await button(anna, 'Save').click();

  await swipe(anna, anna.getByText('Mornin'), 'right');
  await button(anna, 'share').click();
  await anna.getByRole('button', { name: 'Crew' }).click();
  await button(anna, 'Share workout').click();

  await swipe(anna, anna.getByText('Mornin'), 'left');
  await button(anna, 'edit').click();
  await field(anna, 'My workout').fill('Morning');
  await button(anna, 'Next').click();
  await button(anna, 'Save').click();
  await anna.getByText('Morning', { exact: true }).waitFor();

  // From the training tab
  await ben.context().clock.install();
  await ben.reload();
  await ben.getByRole('tab', { name: 'Activity' }).click();
  await button(ben, 'Own workouts').click();
  const shared = ben.getByRole('button', { name: /Morning.*Creator: anna/ });
  await shared.waitFor();
  const [id] = Object.keys(await stored('ownWorkouts'));
  const { users, exercises } = await stored(`ownWorkouts/${id}`);
  expect(users).toEqual([uids.anna, uids.ben]);
  expect(exercises).toMatchObject([
    { name: 'planking high', time: 20 },
    { name: 'jumping jacks', reps: 30 },
  ]);

  await swipe(ben, shared, 'left');
  await button(ben, 'edit').click();
  await ben.getByText("You're not authorized to edit this workout.").waitFor();
  await button(ben, 'Ok').click();
  // Closed again, as soon as it stands still
  await shared.hover();
  expect((await shared.boundingBox())?.x).toBe(0);

  await shared.click();
  await ben.getByText('Warmup', { exact: true }).waitFor();
  await button(ben, 'Start workout').click();
  await exercise(ben);
  await button(ben, 'Just right').click();
  await button(ben, 'Done').click();
  await ben.getByText(/ben has finished.*Morning/).waitFor();

  await ben.getByRole('tab', { name: 'Activity' }).click();
  await button(ben, 'Own workouts').click();
  await swipe(ben, shared, 'left');
  await button(ben, 'delete').click();
  await ben.getByText("You haven't created any workouts yet.").waitFor();
  expect(await stored(`ownWorkouts/${id}/users`)).toEqual([uids.anna]);

  await swipe(anna, anna.getByText('Morning', { exact: true }), 'left');
  await button(anna, 'delete').click();
  await anna.getByText("You haven't created any workouts yet.").waitFor();
  const places = [
    'ownWorkouts',
    'teams/crew/sharedWorkouts',
    ...Object.values(uids).map((uid) => `users/${uid}/data/ownWorkouts`),
  ];
  expect(await Promise.all(places.map(stored))).toEqual(places.map(() => null));
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
