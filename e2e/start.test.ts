import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

test('the app opens in the language of the browser, asks nobody but its backend, and is not left by accident', async () => {
  const page = await stage.openPhone({ locale: 'de-DE' });
  await page.getByRole('button').first().waitFor();
  expect(await page.locator('html').getAttribute('lang')).toBe('de');
  await page.goBack();
  await page.getByText('Möchtest Du Pulsaro wirklich verlassen?').waitFor();
  // Back again belongs to the dialog, as soon as it has the focus.
  await page.getByRole('dialog').locator(':focus').waitFor();
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByRole('button').first().waitFor();

  expect(stage.strangers).toEqual([]);
  expect(stage.errors).toEqual([]);
});
