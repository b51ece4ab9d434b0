import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import { DAY_MS } from '../common/DAY_MS';
import type { CompetitionData } from '../common/records';
import { gatherCrew } from './crew';
import { button, field, register, swipe } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

const name = { default: 'Ten a day' };
const data: CompetitionData = {
  name,
  startTime: Date.now() - 3 * DAY_MS,
  endTime: Date.now() + DAY_MS,
  activities: ['ALL'],
  teamCount: 2,
  viewOptions: { metric: 'km', goalValue: 10, showTopRankings: true },
};

const openChallenge = (page: Page) => page.getByRole('tab', { name: 'Challenges' }).click();

test('three people of two teams follow a challenge while one of them runs, and the captain takes the run back', async () => {
  const cleo = await stage.openPhone();
  await register(cleo, 'cleo@mail.example', 'secret1');
  const { uid } = await getAuth().getUserByEmail('cleo@mail.example');
  const copy = { name, endTime: data.endTime, competitionEnteredAt: data.startTime };
  const { anna, ben } = await gatherCrew(stage, () => ({
    'competitions/ten': { data, teams: { crew: { teamName: 'Crew' }, solo: { teamName: 'Solo' } } },
    'teams/crew/competitions/ten': copy,
    'teams/solo': {
      data: { name: 'Solo', creator: uid, shortIdentifier: 'SOLO00', points: 0, km: 0, reps: 0 },
      members: { [uid]: { name: 'cleo', lastModified: Date.now() } },
      competitions: { ten: copy },
    },
    [`users/${uid}/data/teams/solo`]: { name: 'Solo', isCreator: true },
  }));
  await cleo.clock.install();
  await cleo.reload();
  await Promise.all([anna, cleo].map(openChallenge));
  await Promise.all([anna, cleo].map((page) => page.getByText('2. Solo').waitFor()));

  await ben.getByRole('tab', { name: 'Activity' }).click();
  await button(ben, 'Add workout manually').click();
  await field(ben, 'kilometers').fill('5');
  await field(ben, 'Duration in minutes').fill('30');
  await button(ben, 'Save').click();

  // Total, goal and ranking move where they are looked at.
  const isAt = async (page: Page, km: number) => {
    await page
      .getByText(`${10 * km}%`, { exact: true })
      .first()
      .waitFor();
    await page.getByText(`${km} km`, { exact: true }).first().waitFor();
  };
  await Promise.all([anna, cleo].map((page) => isAt(page, 5)));

  await anna.getByRole('tab', { name: 'Team' }).click();
  await button(anna, 'Reload').click();
  const run = anna.getByText('ben has finished').filter({ visible: true }).last();
  await run.waitFor();
  await anna.getByRole('button', { name: 'Your team activities' }).click();
  await anna.getByRole('heading', { name: 'Activities - Crew' }).waitFor();
  await swipe(anna, run, 'left');
  await button(anna, 'exclude').click();
  await isAt(cleo, 0);

  // Cleo comes back to a tab that she has had behind others.
  const turn = (visibilityState: string) =>
    cleo.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, visibilityState);
  await turn('hidden');
  // From here on, the page doesn't look by itself.
  await cleo.clock.pauseAt(Date.now() + 60_000);
  await getDatabase().ref('competitions/ten/data/totalKm').set(7);
  await turn('visible');
  await cleo.getByText('70%', { exact: true }).first().waitFor();
  expect(stage.errors).toEqual([]);
});
