import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import { DAY_MS } from '../common/DAY_MS';
import { WorkoutTypes } from '../common/workoutTypes';
import { button, field, register, swipe } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

/** Workouts as the members' phones would send them to their only team */
async function work(...workouts: [name: string, sport: 'RUNNING' | 'BIKING', points: number, daysAgo: number][]) {
  const [[teamId, team]] = Object.entries<{ members: object }>((await getDatabase().ref('teams').get()).val());
  const uids = new Map(Object.entries(team.members).map(([uid, { name }]) => [name, uid]));
  const timestamp = Date.now();
  for (const [name, sport, points, daysAgo] of workouts) {
    await getDatabase()
      .ref(`teams/${teamId}/workouts`)
      .push({
        userId: uids.get(name),
        name: `INDIVIDUAL_${sport}`,
        type: WorkoutTypes[sport],
        points,
        km: 5,
        reps: 0,
        time: 1_800_000,
        createdAt: timestamp - daysAgo * DAY_MS,
        timestamp,
      });
  }
}

/** Waits until the ranking shows this member with these points in the first place. */
const leads = (page: Page, name: string, points: number) =>
  page
    .getByRole('listitem')
    .filter({ hasText: new RegExp(`^1..${name}.*Points: ${points}$`) })
    .last()
    .waitFor();

test('two people found a team, reach a goal together, compare themselves, and part', async () => {
  const [nora, oskar] = await Promise.all([stage.openPhone(), stage.openPhone()]);
  await Promise.all([register(nora, 'nora@mail.example', 'secret1'), register(oskar, 'oskar@mail.example', 'secret1')]);

  await button(nora, 'Create a new team').click();
  await field(nora, 'My team').fill('balls');
  await button(nora, 'Save').click();
  await nora.getByText('Forbidden team name').waitFor();
  await button(nora, 'Ok').click();
  await field(nora, 'My team').fill('Night owls');
  await button(nora, 'Save').click();
  const code = await nora.getByText(/^[A-Z0-9]{6}$/).innerText();
  await button(nora, 'Back').last().click();
  await button(oskar, 'Enter team or challenge code').click();
  await field(oskar, '6 or 8 digit code').fill(code);
  await button(oskar, 'Check code').click();
  await button(oskar, 'Ok').click();

  await button(nora, 'Set new goals for your team').click();
  await nora.getByText('Simply set a goal total score').click();
  await button(nora, 'Save').click();
  await nora.getByText('Your input must not be 0').waitFor();
  await button(nora, 'Ok').click();
  const points = nora.getByRole('textbox', { name: 'Points' });
  await points.focus();
  expect(await points.inputValue()).toBe('0');
  await points.fill('300');
  await button(nora, 'Save').click();
  await nora.getByText('0%').first().waitFor();

  await work(['nora', 'RUNNING', 100, 0], ['oskar', 'BIKING', 200, 0], ['nora', 'RUNNING', 400, 10]);
  for (const phone of [nora, oskar]) {
    await phone.reload();
    await phone.getByText('You and your team have reached your goals').waitFor();
  }

  await button(nora, 'Show full rankings >').click();
  await leads(nora, 'oskar', 200);
  await button(nora, 'Time').click();
  await button(nora, 'all time').click();
  await button(nora, 'Filter').last().click();
  await leads(nora, 'nora', 500);
  await button(nora, 'Sport').click();
  await button(nora, 'Open list').click();
  await button(nora, 'Biking').click();
  await button(nora, 'Confirm').click();
  await button(nora, 'Filter').last().click();
  await leads(nora, 'oskar', 200);
  await button(nora, 'Back').last().click();

  await nora.getByText('Team members: 2').click();
  await swipe(nora, nora.getByRole('listitem').filter({ hasText: 'oskar' }).last(), 'left');
  await button(nora, 'delete').click();
  await button(nora, 'Yes').click();
  await nora.getByText('Team members: 1').waitFor({ state: 'attached' });
  await oskar.reload();
  await button(oskar, 'Create a new team').waitFor();
  expect(stage.errors).toEqual([]);
});
