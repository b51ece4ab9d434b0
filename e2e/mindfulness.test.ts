import { getAuth } from 'firebase-admin/auth';
import type { BrowserContext, Page } from 'playwright-core';
import { button, foundTeam, register } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

declare global {
  interface Window {
    playing: HTMLMediaElement;
    aheadMs: number;
  }
}

/** The page's clock is ours, and we know what plays. */
async function hurry(context: BrowserContext) {
  await context.clock.install();
  await context.addInitScript(() => {
    const { now } = Date;
    window.aheadMs = 0;
    Date.now = () => now() + window.aheadMs;
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      window.playing = this;
      return play.call(this);
    };
  });
}

/** Plays so many seconds within a moment, up to the last. An endless sound has one each time that it begins anew. */
async function playOn(page: Page, seconds = Number.POSITIVE_INFINITY) {
  await page.waitForFunction(() => window.playing?.currentTime > 0, undefined, { polling: 100 });
  await page.evaluate(async (seconds) => {
    const { playing } = window;
    const told = () => new Promise((resolve) => playing.addEventListener('timeupdate', resolve, { once: true }));
    for (let left = seconds; left > 0; ) {
      const step = Math.min(left, playing.duration - playing.currentTime - 1);
      window.aheadMs += 1000 * step;
      playing.currentTime += step;
      const end = playing.currentTime;
      await told();
      if (!playing.loop) return;
      left -= step + 1;
      while (left > 0 && playing.currentTime >= end) await told();
    }
  }, seconds);
}

async function openPhone(name: string) {
  const page = await stage.openPhone();
  await register(page, `${name}@mail.example`, 'secret1');
  await foundTeam(page);
  await hurry(page.context());
  await page.reload();
  return page;
}

async function openCourse(page: Page, course: string, session: RegExp) {
  await page.getByRole('tab').nth(2).click();
  await button(page, course).first().click();
  await page.getByRole('button', { name: session }).first().click();
}

const isPlaying = (page: Page) =>
  page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0, undefined, { polling: 100 });

test('a yoga class that was broken off counts after a second sitting', async () => {
  const page = await openPhone('paula');
  await openCourse(page, 'Yoga Beginners', /Basics/);
  const practise = async (seconds: number) => {
    await button(page, 'Start practice').click();
    await playOn(page, seconds);
    await button(page, 'Close').click();
  };
  await practise(500);
  await button(page, 'Start practice').waitFor();
  expect(await page.getByText('You completed your Yoga practice').count()).toBe(0);
  // As when a phone ends the app
  await page.reload();
  await openCourse(page, 'Yoga Beginners', /Basics/);
  await practise(300);
  await page.getByText('You completed your Yoga practice').waitFor();
  await button(page, 'Ok').click();
  await page
    .getByRole('status')
    .getByText(/Basics.*350 points/)
    .waitFor();
});

test('a class begins once weak reception is over, upright in a wide window and across all of it', async () => {
  const page = await openPhone('olga');
  await page.setViewportSize({ width: 1280, height: 800 });
  let refused = 0;
  await page.route('**/media/yoga/**', (route) => {
    refused++;
    return route.abort();
  });
  await openCourse(page, 'Yoga Beginners', /Basics/);
  await button(page, 'Start practice').click();
  // The player's library gives up after some refusals.
  while (refused < 9) await page.clock.runFor(5000);
  const isWaiting = page.locator('dialog').getByRole('progressbar');
  await isWaiting.waitFor();
  await page.unroute('**/media/yoga/**');
  await isPlaying(page);
  await isWaiting.waitFor({ state: 'detached' });
  expect(await page.locator('video').evaluate((video) => video.clientWidth)).toBe(1280);
});

test('an endless sound is paid by the minute, and its pauses are not', async () => {
  const page = await openPhone('quentin');
  await openCourse(page, 'Background sounds', /^Camp fire/);
  await page.route('**/*.mp3', (route) => route.abort(), { times: 1 });
  const sound = page.waitForResponse('**/*.mp3');
  await button(page, 'Start practice').click();
  await playOn(page, 150);
  // As the media key of a keyboard does
  await page.evaluate(() => window.playing.pause());
  await page.clock.fastForward(600_000);
  await button(page, 'Continue').click();
  await playOn(page, 150);
  expect(await (await sound).headerValue('content-type')).toBe('audio/mpeg');
  await button(page, 'Close').click();
  await page.getByText('You completed your mindfulness sequence').waitFor();
  await button(page, 'Ok').click();
  await page
    .getByRole('status')
    .getByText(/\b30 points/)
    .waitFor();
});

test('a meditation in which the app is ended counts up to there', async () => {
  const page = await openPhone('tom');
  await openCourse(page, 'Background sounds', /^Camp fire/);
  await button(page, 'Start practice').click();
  await playOn(page, 150);
  await page.reload();
  await page
    .getByRole('status')
    .getByText(/\b1[45] points/)
    .waitFor();
});

test('what the app asks during a class waits below the player, and the key that closes it is no answer', async () => {
  const page = await openPhone('sam');
  await page.route('**/saveWorkout', (route) => route.abort());
  await openCourse(page, 'Background sounds', /^Camp fire/);
  await button(page, 'Start practice').click();
  await playOn(page, 120);
  await button(page, 'Close').click();
  await button(page, 'Ok').click();
  await page.getByText('Saved on this device').waitFor();

  await openCourse(page, 'Yoga Beginners', /Basics/);
  await button(page, 'Start practice').click();
  // The next try to send the first one finds that the password was changed elsewhere.
  const { uid } = await getAuth().getUserByEmail('sam@mail.example');
  await getAuth().updateUser(uid, { password: 'secret2' });
  await page.request.post(`${stage.origin}/emulator/switches`, { data: { expire: 'sam@mail.example' } });
  const question = page.locator('[role=dialog]', { hasText: 'Please reauthenticate' });
  while (!(await question.count())) await page.clock.runFor(1000);
  await page.keyboard.press('Escape', { delay: 200 });
  await button(page, 'Ok').click();
  await page.getByRole('heading', { name: 'Re-Authentication' }).waitFor();
});

test('a meditation is as long in German as its German speaker takes, and closes by itself', async () => {
  const page = await openPhone('rosa');
  const listen = async (course: string, session: RegExp, start: string) => {
    await openCourse(page, course, session);
    await button(page, start).click();
    await playOn(page);
  };
  await listen('Timeouts', /^Time for me.*8 minutes/, 'Start practice');
  await page.getByText('You completed your mindfulness sequence').waitFor();
  await button(page, 'Ok').click();
  await page
    .getByRole('status')
    .getByText(/\b150 points/)
    .waitFor();

  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('Settings').first().click();
  await button(page, 'Deutsch').click();
  await button(page, 'Zurück').last().click();
  await listen('Auszeiten', /^Zeit für mich.*9 Minuten/, 'Übung starten');
  await page.getByText('Du hast die Achtsamkeitsübung').waitFor();
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
