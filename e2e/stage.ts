import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type Browser, type BrowserContextOptions, chromium, type Page } from 'playwright-core';
import { start } from '../local/server';
import { bundle } from '../tools/bundle';
import { findBrowser } from '../tools/programs';
import { STEP_MS } from '../tools/timeLimits';

type Options = { edition?: 'pulsaro' | 'halvero'; webApp?: string };

/** Shows a test picture, and may be used without a question. */
const fakeCamera = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'];

/** A backend of its own with the browser app, and a browser in which each person gets a phone. */
export async function setStage({ edition, webApp }: Options = {}) {
  const dataFolder = mkdtempSync(join(tmpdir(), 'pulsaro-'));
  // Functions and access rules ask for it.
  if (edition) process.env.EDITION = edition;
  // WEB_APP names a folder with a bundle that is to be tried as it is.
  const app = webApp ?? process.env.WEB_APP ?? (await bundle('web', edition ?? 'pulsaro'));
  const backend = await start({ port: 0, dataFolder, webApp: app });
  const browser: Browser = await chromium.launch({ executablePath: findBrowser(), args: fakeCamera });
  const origin = `http://localhost:${backend.port}`;
  const errors: unknown[] = [];
  const strangers: string[] = [];

  return {
    backend,
    origin,
    /** What went wrong on any phone's page without being caught */
    errors,
    /** The hosts that the app has asked beside its backend */
    strangers,

    /** Opens the app on a new phone. The context keeps what the phone stores: `page.context().newPage()` opens it again. */
    async openPhone(options: BrowserContextOptions = {}, path = ''): Promise<Page> {
      const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'en-US', ...options });
      context.setDefaultTimeout(STEP_MS);
      context.on('weberror', (error) => errors.push(error.error()));
      context.on('request', (request) => {
        if (/^https?:/.test(request.url()) && new URL(request.url()).origin !== origin) strangers.push(request.url());
      });
      const page = await context.newPage();
      await page.goto(`${origin}/${path}`);
      return page;
    },

    async clear() {
      await browser.close();
      await backend.stop();
    },
  };
}

export type Stage = Awaited<ReturnType<typeof setStage>>;
