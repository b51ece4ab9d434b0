import { join, resolve } from 'node:path';
import type { BrowserContextOptions, Page } from 'playwright-core';
import { bundleShowcase } from '../tools/bundle';
import { LONG_TEST_MS } from '../tools/timeLimits';
import { type Stage, setStage } from './stage';

/** For people to look at */
const album = resolve('dist', 'showcase-pictures');

let stage: Stage;
beforeAll(async () => {
  stage = await setStage({ webApp: await bundleShowcase() });
}, LONG_TEST_MS);
afterAll(() => stage?.clear());

const open = (name: string, options?: BrowserContextOptions) => stage.openPhone(options, `#${name}`);
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/** What a component reported last */
const told = (page: Page, what: string) => page.getByRole('status').getByText(what, { exact: true }).waitFor();
/** What has come up hears the keys as soon as it has the focus. */
const hearsKeys = (page: Page) => page.getByRole('dialog').locator(':focus').waitFor();
const pressEscape = async (page: Page) => {
  await hearsKeys(page);
  await page.keyboard.press('Escape');
};
const takePicture = (page: Page, name: string) => page.screenshot({ path: join(album, `${name}.png`) });

test('components answer the mouse and the keyboard', async () => {
  const page = await open('Bars');
  for (const [name, report] of [
    ['Back', 'one step back'],
    ['Filter', 'filter'],
    ['Close', 'close'],
    ['share', 'share'],
    ['Save', 'saved'],
    ['Next', 'right'],
  ]) {
    await button(page, name).first().click();
    await told(page, report);
    await button(page, 'Kurze Version (5 Minuten)').click();
    await button(page, name).first().press('Enter');
    await told(page, report);
  }

  const isBusy = page.waitForFunction(() => document.querySelector('[aria-busy=true][aria-label=Slow]'));
  await button(page, 'Slow').click();
  await isBusy;
  await told(page, 'slowly done');

  await button(page, 'Failing').click();
  await told(page, 'failed');
  await button(page, 'Save').click();
  await button(page, 'Failing').click();
  await told(page, 'failed');
});

test('a sheet tells what was chosen once it has left', async () => {
  const page = await open('Sheets');
  await button(page, 'Select one').click();
  await takePicture(page, 'sheet');
  await button(page, 'Swimming').first().click();
  await told(page, 'selected SWIMMING');

  await button(page, 'Select one').click();
  await pressEscape(page);
  await told(page, 'cancelled');

  await button(page, 'Select several').click();
  await button(page, 'Biking').click();
  await button(page, 'Running').press('Space');
  await button(page, 'Confirm').click();
  await told(page, 'RUNNING and BIKING');
});

test('a text prompt waits for the right text, and escape means to cancel', async () => {
  const page = await open('Dialogs');
  await button(page, 'Text prompt').click();
  await hearsKeys(page);
  await page.keyboard.type('Ann');
  await page.keyboard.press('Enter');
  expect(await button(page, 'Confirm').isDisabled()).toBe(true);
  await page.keyboard.type('a');
  await takePicture(page, 'prompt');
  await page.keyboard.press('Enter');
  await told(page, 'deleted Anna');

  await button(page, 'Alert').click();
  await pressEscape(page);
  await told(page, 'stayed');
});

test('a photo becomes the picture of the member, and the camera gives one of a workout', async () => {
  const page = await open('Pictures', { permissions: ['camera'] });
  await button(page, 'Photos of a phone').click();
  const photos = button(page, 'Photo');
  await photos.first().hover();
  while ((await photos.count()) < 45) {
    await page.mouse.wheel(0, 500);
    await page.waitForTimeout(50);
  }
  expect(await photos.count()).toBe(45);
  await photos.last().click();
  await told(page, 'a picture: data:image/svg+');

  await button(page, 'Picture of a workout').click();
  await button(page, 'Take the picture').click();
  await told(page, 'a picture: data:image/jpeg');

  await button(page, 'Sign up').click();
  await told(page, 'signed up');
  await button(page, 'New profile picture').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'Gallery').click();
  await (await chooser).setFiles(resolve('app/assets/img/app/pulsaro-icon.png'));
  await told(page, 'her picture is here');
  await button(page, 'anna').click();
  await takePicture(page, 'profile-picture');
  await button(page, 'Close').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

test('a long figure stays in its tile on small phones', async () => {
  // As wide as the panel is there
  const page = await open('Panels', { viewport: { width: 288, height: 568 } });
  const figure = page.getByText('1 234 567');
  const parts = [figure.locator('xpath=following-sibling::*'), figure.locator('xpath=../..')];
  const boxes = await Promise.all(parts.map((part) => part.boundingBox()));
  const [unitEnds, tileEnds] = boxes.map((box) => (box ? box.x + box.width : Number.NaN));
  expect(unitEnds).toBeLessThan(tileEnds);
});

test('every page has its picture, in light and dark', async () => {
  for (const colorScheme of ['light', 'dark'] as const) {
    const page = await open('Texts', { colorScheme, locale: 'de-DE' });
    await page.getByRole('navigation').waitFor();
    for (const name of await page.getByRole('navigation').getByRole('link').allTextContents()) {
      await page.getByRole('navigation').getByText(name, { exact: true }).click();
      await page.waitForTimeout(100);
      await takePicture(page, `${name}-${colorScheme}`);
    }
  }
  expect(stage.errors.filter((error) => !String(error).includes('Failed as it should'))).toEqual([]);
});
