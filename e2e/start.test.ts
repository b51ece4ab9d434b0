import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, chromium } from 'playwright-core';
import { start } from '../local/server';
import { findBrowser } from '../tools/browser';
import { bundle } from '../tools/bundle';

let backend: Awaited<ReturnType<typeof start>>;
let browser: Browser;

beforeAll(async () => {
  const dataFolder = mkdtempSync(join(tmpdir(), 'pulsaro-'));
  backend = await start({ port: 0, dataFolder, webApp: await bundle('web', 'pulsaro') });
  browser = await chromium.launch({ executablePath: findBrowser() });
}, 120_000);

afterAll(async () => {
  await browser?.close();
  await backend?.stop();
});

test('the app opens in the language of the browser, asks nobody but its backend, and is not left by accident', async () => {
  const origin = `http://localhost:${backend.port}`;
  const strangers: string[] = [];
  const errors: unknown[] = [];
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'de-DE' });
  page.setDefaultTimeout(10_000);
  page.on('request', (request) => {
    if (!new RegExp(`^(${origin}|data:|blob:)`).test(request.url())) strangers.push(request.url());
  });
  page.on('pageerror', (error) => errors.push(error));

  await page.goto(origin);
  await page.getByRole('button').first().waitFor();
  await page.goBack();
  await page.getByText('Möchtest Du Pulsaro wirklich verlassen?').waitFor();
  // Back again belongs to the dialog.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByRole('button').first().waitFor();

  expect(strangers).toEqual([]);
  expect(errors).toEqual([]);
  await page.close();
}, 60_000);
