import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import { WorkoutTypes } from '../common/workoutTypes';
import { button, field, isHome, register } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

const reads = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor();
const menuRow = (page: Page, name: RegExp) => page.getByRole('button', { name });

const linkTo = (teamId: string) => `${stage.origin}/?${new URLSearchParams({ teamId, teamName: 'Trail Friends' })}`;

/** Opens the app once more on the same phone, where nothing of the backend but the app itself can be reached. */
async function reopenOffline(phone: Page) {
  const page = await phone.context().newPage();
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { get: () => false }));
  await page.routeWebSocket(/./, (socket) => socket.close());
  await page.route(
    (url) => !/\.\w+$|^\/$/.test(url.pathname),
    (route) => route.abort(),
  );
  await page.goto(stage.origin);
  return page;
}

test('a friend joins by code, and takes over when the captain has gone', async () => {
  const [mia, jon] = await Promise.all([stage.openPhone(), stage.openPhone()]);
  await Promise.all([register(mia, 'mia@mail.example', 'secret1'), register(jon, 'jon@mail.example', 'secret1')]);

  // Mia's first team shows at once how to invite others.
  await button(mia, 'Create a new team').click();
  await field(mia, 'My team').fill('Trail Crew');
  await button(mia, 'Save').click();
  await reads(mia, 'Invite friends');
  const code = await mia.getByText(/^[A-Z\d]{6}$/).innerText();
  await button(mia, 'Back').click();

  await button(jon, 'Enter team or challenge code').click();
  for (const [typed, answer] of [
    ['AB-123', /characters that are not allowed/],
    ['ABC', /Wrong number of characters/],
    [code.toLowerCase(), /This code is invalid/],
  ] as const) {
    await field(jon, '6 or 8 digit code').fill(typed);
    await button(jon, 'Check code').click();
    await jon.getByRole('alert').getByText(answer).waitFor();
  }
  await field(jon, '6 or 8 digit code').fill(code);
  await button(jon, 'Check code').click();
  await jon.getByText(/successfully joined the team Trail Crew/).waitFor();
  await button(jon, 'Ok').dblclick();
  await reads(jon, 'Team members: 2');
  expect(await jon.evaluate(() => String(getSelection()))).toBe('');

  // He sees what she did. The team has lost its captain meanwhile.
  const [[teamId, { members }]] = Object.entries((await getDatabase().ref('teams').get()).val() as Teams);
  const [miasId] = Object.entries(members).find(([, { name }]) => name === 'mia') ?? [''];
  const workout = { name: 'FREE_RUN', type: WorkoutTypes.RUNNING, points: 833, km: 5, reps: 0, time: 1_500_000 };
  const now = Date.now();
  await getDatabase()
    .ref(`teams/${teamId}/workouts`)
    .push({ ...workout, userId: miasId, createdAt: now, timestamp: now });
  await getDatabase().ref(`teams/${teamId}/data`).update({ creator: null, overtakable: true });
  await button(jon, 'Reload').click();
  await jon.getByText('mia has finished a 5.00 km run in 25:00 Minutes and gained 833 points').waitFor();
  await menuRow(jon, /^Become team captain/).click();
  await button(jon, 'Yes').click();
  await menuRow(jon, /^Rename team/).click();
  await field(jon, 'Enter new team name').fill('Trail Friends ');
  await button(jon, 'Confirm').click();
  await reads(jon, 'Trail Friends');
  expect(await button(jon, 'Ok').count()).toBe(0);

  await button(mia, 'Reload').click();
  await reads(mia, 'Trail Friends');
  await menuRow(mia, /^Leave this team/).click();
  await button(mia, 'Leave').click();
  await button(mia, 'Create a new team').waitFor();

  // She changes her mind, and still has the link. A damaged one changes nothing.
  await mia.goto(linkTo(`${teamId}/data`));
  await mia.getByText(/the team 'Trail Friends' does no longer exists/).waitFor();
  await mia.goto(linkTo(teamId));
  await button(mia, 'Yes').click();
  await mia.getByText(/successfully joined the team Trail Friends/).waitFor();
  await button(mia, 'Ok').click();
  await reads(mia, 'Team members: 2');

  // Left while it still moves, the page comes back as it was: without the greeting over it.
  await menuRow(mia, /^Ranking/).evaluate((row: HTMLElement) => {
    row.scrollIntoView();
    row.click();
  });
  await reads(mia, 'Workouts: 0');
  await mia.goBack();
  await menuRow(mia, /^Ranking/).waitFor();
  const greeting = await mia.getByText('Welcome mia').elementHandle();
  await mia.waitForFunction((text) => text && text.getBoundingClientRect().bottom < 0, greeting);

  const offline = await reopenOffline(jon);
  await isHome(offline);
  await reads(offline, 'Trail Friends');
  await reads(offline, 'Sync error!');

  expect(stage.errors).toEqual([]);
});

type Teams = Record<string, { members: Record<string, { name: string }> }>;
