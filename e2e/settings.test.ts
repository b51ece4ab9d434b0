import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import type { UserRecord } from '../common/records';
import { button, changeAddress, enterAddress, field, isHome, register, signIn } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

const PASSWORD = 'secret1';

async function newMember(name: string) {
  const page = await stage.openPhone();
  await register(page, `${name}@mail.example`, PASSWORD);
  return page;
}

const row = (page: Page, subtitle: string) => page.getByRole('button').filter({ hasText: subtitle });
async function openMenu(page: Page) {
  await page.getByRole('tab').last().click();
}
const isChosen = (page: Page, name: string, place = 0) =>
  page.locator(`[aria-pressed=true]`).getByText(name, { exact: true }).nth(place).waitFor();

test('every setting is there after a restart and on another phone', async () => {
  const page = await newMember('paula');
  await openMenu(page);
  await row(page, 'Language, unit of length').click();
  await button(page, 'Teal').click();
  await button(page, 'Miles').click();
  for (const coach of [0, 1]) await button(page, 'deactivate').nth(coach).click();
  await button(page, 'Deutsch').click();
  await page.getByText('Einstellungen', { exact: true }).waitFor();
  // The choice shows before the backend has it.
  const languages = async () => {
    const users: Record<string, { data: UserRecord }> = (await getDatabase().ref('users').get()).val();
    return Object.values(users).map(({ data }) => data.settings.language);
  };
  while (!(await languages()).includes('de-DE')) await page.waitForTimeout(100);

  const findAll = async (phone: Page) => {
    await openMenu(phone);
    await row(phone, 'Sprache, Längeneinheit').click();
    await isChosen(phone, 'Deutsch');
    await isChosen(phone, 'Meilen');
    await isChosen(phone, 'deaktivieren', 1);
    await button(phone, 'Petrol').and(phone.locator('[aria-pressed=true]')).waitFor();
  };
  await page.reload();
  await isHome(page);
  await findAll(page);

  const second = await stage.openPhone();
  await signIn(second, 'paula@mail.example', PASSWORD);
  await isHome(second);
  await findAll(second);
});

test('the colour of every tab goes on behind the clock of a phone', async () => {
  const page = await newMember('petra');
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 40 } });
  const colorAt = (y: number) => page.screenshot({ clip: { x: 195, y, width: 1, height: 1 } });
  for (const tab of await page.getByRole('tab').all()) {
    await tab.click();
    while (!(await colorAt(20)).equals(await colorAt(60))) await page.waitForTimeout(100);
  }
});

test('with a new name, address and password a member logs out and in again, and signs in on their other phone', async () => {
  const page = await newMember('quentin');
  const other = await stage.openPhone();
  await signIn(other, 'quentin@mail.example', PASSWORD);
  await isHome(other);
  await openMenu(page);
  await row(page, 'Change your profile data').click();
  await field(page, 'Username').fill('Quentin B.');
  await changeAddress(page, 'quentin@mail.example', 'quentin@new.example');
  await button(page, 'Save').click();
  await page.getByText('Please also enter your current password').waitFor();
  await button(page, 'Ok').click();
  await field(page, 'Current password').fill('wrong');
  for (const name of ['New password', 'Repeat new password']) await field(page, name).fill('secret2');
  await button(page, 'Save').click();
  await page.getByText("Unfortunately your current password isn't the right one.").waitFor();
  await button(page, 'Ok').click();
  await field(page, 'Current password').fill(PASSWORD);
  await button(page, 'Save').click();

  await row(page, 'Quentin B.').waitFor();
  const otherTab = await page.context().newPage();
  await otherTab.goto(stage.origin);
  await isHome(otherTab);
  await row(page, 'Change account').click();
  await button(page, 'Yes').click();
  await button(otherTab, 'Start now').waitFor();
  await signIn(page, 'quentin@new.example', 'secret2');
  await isHome(page);
  await openMenu(page);
  await row(page, 'Quentin B.').waitFor();

  await other.reload();
  await button(other, 'Ok').click();
  await other.getByRole('heading', { name: 'Re-Authentication' }).waitFor();
  await changeAddress(other, 'quentin@mail.example', 'quentin@new.example');
  await field(other, 'Password').fill('secret2');
  await button(other, 'Login').click();
  await other.getByRole('heading', { name: 'Re-Authentication' }).waitFor({ state: 'detached' });
  await other.getByText('Quentin B.').first().waitFor();
});

test('nothing is left of a deleted account, and the other phone still opens', async () => {
  const page = await newMember('rosa');
  const other = await stage.openPhone();
  await signIn(other, 'rosa@mail.example', PASSWORD);
  await isHome(other);
  await openMenu(page);
  await row(page, 'Change your profile data').click();
  await button(page, 'Delete account').click();
  await field(page, 'Enter username').fill('Rosa');
  expect(await button(page, 'Confirm').isDisabled()).toBe(true);
  await field(page, 'Enter username').fill('rosa ');
  await button(page, 'Confirm').click();

  // The address is free again.
  await enterAddress(page, 'rosa@mail.example');
  await field(page, 'Confirm password').waitFor();

  await other.reload();
  // Without a mouse: whatever the backend refuses asks once more, and may do so over any of them.
  for (const target of [
    button(other.getByLabel('Sync error!'), 'No'),
    other.getByRole('tab').last(),
    row(other, 'Change account'),
    button(other, 'Yes'),
  ])
    await target.dispatchEvent('click');
  await button(other, 'Start now').waitFor();
  expect(stage.errors).toEqual([]);
});
