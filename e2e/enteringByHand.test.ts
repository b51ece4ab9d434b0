import { getDatabase } from 'firebase-admin/database';
import type { FileChooser, Page } from 'playwright-core';
import { DAY_MS } from '../common/DAY_MS';
import type { TeamCompetitionSummary } from '../common/records';
import { button, field, foundTeam, register } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

const openActivities = (page: Page) => page.getByRole('tab', { name: 'Activity' }).click();

/** As if the only team had joined a challenge whose own tile takes the steps of one day, once a day */
async function joinStepsChallenge() {
  const [teamId] = Object.keys((await getDatabase().ref('teams').get()).val());
  const summary: TeamCompetitionSummary = {
    name: { default: 'Step by step' },
    endTime: Date.now() + 30 * DAY_MS,
    competitionEnteredAt: Date.now(),
    trainingTabStructure: [
      {
        title: { default: 'Your day' },
        content: [
          {
            key: 'MANUAL_STEPS',
            containerName: { default: 'Steps of a day' },
            limit: { key: 'steps', type: 'd' },
            addPicture: 'no',
          },
          'NOT_KNOWN_YET',
          'MORE',
        ],
      },
    ],
  };
  await getDatabase().ref(`teams/${teamId}/competitions/stepByStep`).set(summary);
}

test('a run and the steps of a day, entered by hand, count for the team; a tile for once a day is locked after that', async () => {
  const page = await stage.openPhone();
  await register(page, 'paula@mail.example', 'secret1');
  await foundTeam(page);

  await openActivities(page);
  await button(page, 'Add workout manually').click();
  await field(page, 'kilometers').fill('5,2');
  await button(page, 'Save').click();
  await page.getByText('You must specify the duration').waitFor();
  await button(page, 'Ok').click();
  await field(page, 'Duration in minutes').fill('30');
  const choose = async (file: Parameters<FileChooser['setFiles']>[0]) => {
    await button(page, 'Add picture').click();
    const choice = page.waitForEvent('filechooser');
    await button(page, 'Gallery').click();
    await page.getByRole('heading', { name: 'Gallery' }).waitFor();
    await (await choice).setFiles(file);
  };
  await choose({ name: 'broken.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('Not a picture any more') });
  await page.getByText("This picture can't be read").waitFor();
  await button(page, 'Ok').click();
  await choose('docs/pulsaro.webp');
  await button(page, 'Add picture').locator('img').waitFor();
  await button(page, 'Save').click();
  await page.getByText('paula has finished a 5.20 km run in 30:00 Minutes and gained 867 points').waitFor();

  await joinStepsChallenge();
  await page.reload();
  await openActivities(page);
  await button(page, 'Steps of a day').click();
  await field(page, 'Steps').fill('8000');
  await button(page, 'Save').click();
  await page.getByText(/paula has walked 8\D?000 steps/).waitFor();

  await openActivities(page);
  await button(page, 'Steps of a day').click();
  await page.getByText('You can only track this activity once a day').waitFor();
  await button(page, 'Back').click();
  await button(page, 'More GPS Activities').click();
  await button(page, 'Inline skating').waitFor();
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
