import { getDatabase } from 'firebase-admin/database';
import type { Page, WebSocketRoute } from 'playwright-core';
import { fillWithDemonstration, PASSWORD } from '../local/demonstration';
import { button, field, isHome, register, signIn } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
  await fillWithDemonstration();
  // Its questions would open over what is tried here.
  await getDatabase().ref('competitions/winter-miles/additionalInfo').remove();
});
afterAll(() => stage?.clear());

const reads = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();
const openChallenges = (page: Page) => page.getByRole('tab', { name: 'Challenges' }).click();

const idOf = async (code: string) =>
  (
    await getDatabase()
      .ref(`competitionShortIdentifiers/${code.slice(2)}`)
      .get()
  ).val();

/** Shares by a row of the challenge's page. The browser can't share, so the text is in the clipboard. */
async function share(page: Page, row: string) {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.evaluate(() => navigator.clipboard.writeText(''));
  await button(page, row).click();
  const text = await page.waitForFunction(() => navigator.clipboard.readText());
  return (await text.jsonValue()).split('\n').at(-1) ?? '';
}

test('an invitation leads a newcomer into a challenge, and theirs a friend into the team', async () => {
  const invitation = { competitionId: 'winter-miles', competitionName: 'Winter Miles' };
  const mia = await stage.openPhone({}, `?${new URLSearchParams(invitation)}`);
  await reads(mia, /invited to the challenge 'Winter Miles'/);
  await button(mia, 'Ok').click();
  await register(mia, 'mia@mail.example', 'secret1');
  await button(mia, 'Create an own team').click();
  await field(mia, 'Team name').fill('Snow Owls');
  await button(mia, 'Save Selection').click();
  await reads(mia, /part of the team "Snow Owls"/);
  await button(mia, 'Ok').click();
  const link = await share(mia, 'In my team Snow Owls');

  const jon = await stage.openPhone();
  await jon.goto(link);
  await reads(jon, "You were invited to join 'Snow Owls'.");
  await button(jon, 'Ok').click();
  await register(jon, 'jon@mail.example', 'secret1');
  await reads(jon, 'You have successfully joined the team Snow Owls');
  await button(jon, 'Ok').click();
  await openChallenges(jon);
  await button(jon, 'In my team Snow Owls').waitFor();
});

test('a member makes a challenge, a captain enters it by code, and both choose what their tab shows', async () => {
  const ida = await stage.openPhone();
  await register(ida, 'ida@mail.example', 'secret1');
  await openChallenges(ida);
  await button(ida, 'Create a new challenge').click();
  await button(ida, 'Create challenge').click();
  const make = button(ida, 'create your challenge');
  await make.click();
  await reads(ida, /at least 7 characters/);
  await button(ida, 'Ok').click();
  await ida.getByLabel('Name for your challenge').fill('Stairs not lifts');
  await ida.getByLabel('Maximum team size for competitors').fill('8');
  await ida.getByLabel('Description').fill('Four weeks on foot');
  // It starts now, as suggested.
  await ida.getByRole('button', { name: /^Start date/ }).click();
  await button(ida, 'Save').click();
  await ida.getByRole('button', { name: /^End Date/ }).click();
  const inFourWeeks = new Date(Date.now() + 28 * 86_400_000).toISOString().slice(0, 10);
  await ida.locator('input[type=date]').fill(inFourWeeks);
  await button(ida, 'Save').click();
  await make.click();
  await reads(ida, 'Simple Challenge');
  await button(ida, 'Back').click();
  await button(ida, 'Reload').click();
  const code = await ida.getByText(/^CC[A-Z\d]{6}$/).innerText();

  const anna = await stage.openPhone();
  await signIn(anna, 'anna@pulsaro.example', PASSWORD);
  await isHome(anna);
  await openChallenges(anna);
  await button(anna, 'More challenges').click();
  await button(anna, 'Join existing challenge with code').click();
  await field(anna, 'challenge code').fill('CCNOBODY');
  await reads(anna, 'This identifier is invalid.');
  await field(anna, 'challenge code').fill(code);
  await reads(anna, 'Four weeks on foot');
  await button(anna, 'Go to signup').click();
  const press = button(anna, 'Sign up with your team');
  const signUp = async (answer: string) => {
    await press.click();
    await reads(anna, answer);
  };
  await press.waitFor();
  const stored = getDatabase().ref(`competitions/${await idOf(code)}/data`);
  const { endTime } = (await stored.get()).val();
  await stored.update({ endTime: Date.now() });
  await signUp('This challenge is over. Please choose another one.');
  await button(anna, 'Ok').click();
  await stored.update({ endTime });
  // The network goes while the sign-up is being sent.
  await anna.route('**/addTeamToCompetitionCallable', (route) => route.abort(), { times: 1 });
  await signUp('Please check your internet connection.');
  await button(anna, 'Ok').click();
  await signUp('The team was registered for the challenge successfully.');
  await button(anna, 'Ok').click();
  await reads(anna, 'Stairs not lifts');

  await button(anna, 'More challenges').click();
  await anna.getByRole('button', { name: /^Winter Miles.*23 days left/ }).click();
  await reads(anna, 'Winter Miles');
});

test('where the backend is out of reach, the list of challenges says so, and comes by itself', async () => {
  const ben = await stage.openPhone();
  let isCut = false;
  const lines: WebSocketRoute[] = [];
  await ben.context().routeWebSocket(/./, (line) => {
    if (isCut) return line.close();
    line.connectToServer();
    lines.push(line);
  });
  await ben.reload();
  await signIn(ben, 'ben@pulsaro.example', PASSWORD);
  await isHome(ben);
  await openChallenges(ben);
  await button(ben, 'More challenges').waitFor();
  isCut = true;
  for (const line of lines) line.close();
  await button(ben, 'More challenges').click();
  await reads(ben, 'Please check your internet connection.');
  isCut = false;
  await reads(ben, 'Your past challenges');
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
