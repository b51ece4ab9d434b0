import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import type { Page, Route } from 'playwright-core';
import { fillWithDemonstration, PASSWORD } from '../local/demonstration';
import { teams } from '../local/demonstration/teams';
import { button, enterAddress, field, isHome, register, signIn } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

/** The page loads, but nothing behind it answers. */
async function cutOff(page: Page) {
  await page.context().route(/googleapis|demo-pulsaro|\/links|\.lp/, (route) => route.abort());
  await page.context().routeWebSocket(/./, (socket) => socket.close());
}

test('a newcomer gets in, and is there at once the next time, also without a network', async () => {
  const page = await stage.openPhone();
  await register(page, 'nora@mail.example', 'secret1');
  await page.reload();
  await isHome(page);
  await cutOff(page);
  await page.reload();
  await isHome(page);
});

test('a member signs in on a new phone, after a wrong password and with a new one', async () => {
  const first = await stage.openPhone();
  await register(first, 'otto@mail.example', 'secret1');
  await first.context().close();

  const page = await stage.openPhone({ hasTouch: true, isMobile: true });
  await enterAddress(page, 'otto@mail.example');
  for (const [password, message] of [
    ['', 'Login invalid'],
    ['wrong one', 'Wrong password'],
  ]) {
    await field(page, 'Password').fill(password);
    await field(page, 'Password').press('Enter');
    await page.getByText(message).waitFor();
    await button(page, 'Ok').click();
    await page.getByText(message).waitFor({ state: 'detached' });
    // The keyboard of the phone stays closed until it is asked for.
    expect(await page.locator('input:focus').count()).toBe(0);
  }
  expect(await field(page, 'Password').inputValue()).toBe('');

  await button(page, 'Forgot password').click();
  await field(page, 'Email address').fill('otto@mail.example');
  await button(page, 'Send').click();
  await button(page, 'Forgot password').waitFor();
  const mails = await page.context().newPage();
  await mails.goto(`${stage.origin}/emulator/mail`);
  await mails.getByRole('link', { name: 'Choose a new password' }).click();
  await mails.getByLabel('New password').fill('secret2');
  await mails.getByRole('button', { name: 'Save' }).click();
  await mails.getByText('You can now sign in').waitFor();

  await field(page, 'Password').fill('secret2');
  await button(page, 'Login').click();
  await isHome(page);
});

test('who reads the terms, here or in a tab of their own, finds the registration as they left it', async () => {
  const page = await stage.openPhone();
  await enterAddress(page, 'tina@mail.example');
  await field(page, 'Password').fill('secret1');
  await page.context().route('**/website/**', (route) => route.abort());
  await page.getByText('terms and conditions').click();
  await page.getByText('This page could not be loaded.').waitFor();
  await page.context().unroute('**/website/**');
  await button(page, 'Reload').click();
  await page.frameLocator('iframe').getByRole('heading', { name: 'Terms of use' }).waitFor();

  const tab = page.waitForEvent('popup');
  await button(page, 'Open in the browser').last().click();
  await (await tab).getByRole('heading', { name: 'Terms of use' }).waitFor();
  await (await tab).close();
  await page.goBack();
  await page.locator('iframe').waitFor({ state: 'detached' });
  expect(await field(page, 'Password').inputValue()).toBe('secret1');
});

/** What was asked is done, but the phone doesn't learn of it. */
const loseAnswer = (route: Route) => route.fetch().then(() => route.abort());

/** Opens the page on which a provider's people choose who they are. */
async function askProvider(page: Page, provider: string) {
  const identities = page.waitForEvent('popup');
  await button(page, `Login with ${provider}`).click();
  return identities;
}

/** The provider's page closes itself at the click, which then may never be reported as done. */
const answer = (identities: Page, name: string) =>
  Promise.all([
    identities.waitForEvent('close'),
    identities
      .getByRole('button', { name })
      .click()
      .catch(() => {}),
  ]);

const signInWithGoogle = async (page: Page, name: string) => answer(await askProvider(page, 'Google'), name);

test('a newcomer with a Google account takes their name along, proves later who they are, and can leave', async () => {
  const first = await stage.openPhone();
  await button(first, 'Start now').click();
  await signInWithGoogle(first, 'Dana Fox');
  await expect(field(first, 'Name').inputValue()).resolves.toBe('Dana Fox');
  await button(first, 'Next').click();
  await isHome(first);

  const page = await stage.openPhone();
  await button(page, 'Start now').click();
  await signInWithGoogle(page, 'Dana Fox');
  await isHome(page);

  // Her session ends, and what the phone has kept of her sign-in is too old.
  const refuse = { status: 400, json: { error: { code: 400, message: 'INVALID_IDP_RESPONSE' } } };
  await page.route(/signInWithIdp/, (route) => route.fulfill(refuse));
  await page.request.post(`${stage.origin}/emulator/switches`, { data: { expire: 'dana@mail.example' } });
  await page.reload();
  await button(page, 'Ok').click();
  await page.getByRole('heading', { name: 'Re-Authentication' }).waitFor();
  await page.unroute(/signInWithIdp/);
  await signInWithGoogle(page, 'Luis');
  await page.getByText('Google login cancelled').waitFor();
  await button(page, 'Ok').click();
  await signInWithGoogle(page, 'Dana Fox');
  await page.getByRole('heading', { name: 'Re-Authentication' }).waitFor({ state: 'detached' });
  await isHome(page);

  // She deletes her account, and the answer gets lost.
  await page.route('**/deleteUserAccountCallable', loseAnswer, { times: 1 });
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByRole('button', { name: 'Dana Fox' }).click();
  await button(page, 'Delete account').click();
  await field(page, 'Enter username').fill('Dana Fox');
  await button(page, 'Confirm').click();
  await button(page, 'Start now').waitFor();
});

test.each([
  ['Apple', 'AppleUser'],
  ['Facebook', 'Vera Lind'],
])(
  'a newcomer who changed their mind comes in with %s after all, and is known on the next phone',
  async (provider, name) => {
    const signInAsVera = async (page: Page) => {
      const identities = await askProvider(page, provider);
      await identities.getByLabel('Name').fill('Vera Lind');
      await identities.getByLabel('Mail address').fill(`vera@${provider.toLowerCase()}.example`);
      await answer(identities, 'Sign in');
    };
    const first = await stage.openPhone();
    await button(first, 'Start now').click();
    await (await askProvider(first, provider)).close();
    await first.getByText(`${provider} login cancelled`).waitFor();
    await button(first, 'Ok').click();
    await signInAsVera(first);
    await expect(field(first, 'Name').inputValue()).resolves.toBe(name);
    await button(first, 'Next').click();
    await isHome(first);

    const second = await stage.openPhone();
    await button(second, 'Start now').click();
    await signInAsVera(second);
    await isHome(second);
  },
);

test('an invitation greets a newcomer in its colours, and leads into the team, also when the app is closed before', async () => {
  await fillWithDemonstration();
  // The others take part in a challenge that asks newcomers questions.
  const team = teams[2];
  const invitation = { teamId: team.id, teamName: team.name, colorCode: '#e20026', colorCode2: '#B4001E' };
  const page = await stage.openPhone({}, `?${new URLSearchParams(invitation)}`);
  await page.getByText(`You were invited to join '${team.name}'.`).waitFor();
  await button(page, 'Ok').click();
  const color = await button(page, 'Start now').evaluate((element) => getComputedStyle(element).backgroundColor);
  expect(color).toBe('rgb(226, 0, 38)');
  await enterAddress(page, 'ida@mail.example');
  await field(page, 'Password').fill('secret1');
  await field(page, 'Confirm password').fill('secret1');
  await button(page, 'Register now').click();
  await field(page, 'Name').waitFor();
  await page.goto(stage.origin);
  await button(page, 'Next').click();
  await page.getByText(`You are joining ${team.name}`).waitFor();
  await page.getByText(`You have successfully joined the team ${team.name}`).waitFor();

  // Members are asked, whatever the link calls the team.
  const other = teams[0];
  await page.goto(`${stage.origin}/?${new URLSearchParams({ teamId: other.id, teamName: 'You have won' })}`);
  await page.getByText(`Do you want to join the team ${other.name}?`).waitFor();
  await button(page, 'Yes').click();
  await page.getByText(`You have successfully joined the team ${other.name}`).waitFor();
});

test('a registration that was interrupted is finished from its form, or at the next sign-in', async () => {
  const page = await stage.openPhone();
  let isDatabaseThere = false;
  await page.routeWebSocket(/./, (socket) => {
    if (isDatabaseThere) socket.connectToServer();
    else socket.close();
  });
  await page.route(/\.lp/, (route) => route.abort());
  // The account is made all the same.
  await page.route(/accounts:signUp/, loseAnswer, { times: 1 });
  await page.reload();
  await enterAddress(page, 'rita@mail.example');
  await field(page, 'Password').fill('secret1');
  await field(page, 'Confirm password').fill('secret1');
  for (const _ of ['the account', 'its record']) {
    await button(page, 'Register now').click();
    await page.getByText('No connection').waitFor();
    await button(page, 'Ok').click();
  }
  isDatabaseThere = true;
  await button(page, 'Register now').click();
  await field(page, 'Name').waitFor();

  await getAuth().createUser({ email: 'sam@mail.example', password: 'secret1' });
  const other = await stage.openPhone();
  await signIn(other, 'sam@mail.example', 'secret1');
  await expect(field(other, 'Name').inputValue()).resolves.toBe('sam');
  await button(other, 'Next').click();
  await isHome(other);
});

test('a member who never accepted the terms can refuse them, and has left for good', async () => {
  await fillWithDemonstration();
  await getDatabase().ref('users/anna/data/rules').remove();
  const page = await stage.openPhone();
  await signIn(page, 'anna@pulsaro.example', PASSWORD);
  await isHome(page);
  await page.reload();
  await page.getByText('Hello Anna').waitFor();
  await page.getByRole('link', { name: 'terms and conditions' }).click();
  await page.getByTitle('/website/en/agb').waitFor();
  await page.goBack();
  await page.getByTitle('/website/en/agb').waitFor({ state: 'detached' });
  await button(page, 'Logout').click();
  await button(page, 'Start now').waitFor();
  await page.reload();
  await button(page, 'Start now').waitFor();
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
