import { subDays } from 'date-fns/subDays';
import { getDatabase } from 'firebase-admin/database';
import { getStorage } from 'firebase-admin/storage';
import { DAY_MS } from '../common/DAY_MS';
import type { TeamCompetitionSummary } from '../common/records';
import { button, foundTeam, register } from './people';
import { type Stage, setStage } from './stage';
import { uploadedWorkouts } from './uploaded';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

/** As if the only team had joined a challenge that wants to see what its members cook */
async function joinCookingChallenge() {
  const [teamId] = Object.keys((await getDatabase().ref('teams').get()).val());
  const summary: TeamCompetitionSummary = {
    name: { default: 'Cook together' },
    endTime: Date.now() + 30 * DAY_MS,
    competitionEnteredAt: Date.now(),
    trainingTabStructure: [
      {
        title: { default: 'Your kitchen' },
        content: [{ key: 'RECIPES', galleryCompetitionId: 'cooking', galleryId: 'plates' }],
      },
    ],
  };
  await getDatabase().ref(`teams/${teamId}/competitions/cooking`).set(summary);
}

test('a vegan meal of yesterday evening counts once, however often it is saved, and its photo goes to the gallery', async () => {
  const page = await stage.openPhone();
  await register(page, 'paula@mail.example', 'secret1');
  await foundTeam(page);
  await joinCookingChallenge();
  await page.reload();

  await page.getByRole('tab', { name: 'Activity' }).click();
  await button(page, 'Recipes').click();
  await page.getByText('Lachs').first().waitFor();
  await button(page, 'Filter by All').click();
  await page.getByText('Lachs').first().waitFor({ state: 'detached' });
  await page.getByRole('button', { name: /^Regenbogen-Bowl/ }).click();
  await page.getByText('Ingredients - for 2 servings').waitFor();
  await page.getByRole('button', { name: /^Record meal/ }).click();

  await button(page, 'Save').click();
  await page.getByText('You must select an image').waitFor();
  await button(page, 'Ok').click();
  await page.getByRole('button', { name: /^Enter the date/ }).click();
  const yesterday = subDays(new Date(), 1).toLocaleDateString('sv');
  const dialog = page.getByRole('dialog');
  await dialog.locator('input[type=date]').fill(yesterday);
  await dialog.locator('input[type=time]').fill('19:30');
  await button(dialog, 'Save').click();
  await button(page, 'Add picture').click();
  await button(page, 'Camera').click();
  await button(page, 'Take the picture').click();
  await button(page, 'Add picture').locator('img').waitFor();
  await button(page, 'Save').dblclick();

  await page.getByText(/Regenbogen-Bowl.*200 points/).waitFor();
  const createdAt = new Date(`${yesterday}T19:30`).getTime();
  expect(await uploadedWorkouts()).toMatchObject([{ points: 200, createdAt }]);
  const photos = async () => (await getStorage().bucket().getFiles({ prefix: 'workoutPictures/' }))[0];
  while ((await photos()).length === 0) await page.waitForTimeout(200);
  expect(await photos()).toMatchObject([{ metadata: { metadata: { competitionId: 'cooking', galleryId: 'plates' } } }]);
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
