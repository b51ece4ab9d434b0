import { getAuth } from 'firebase-admin/auth';
import type { BrowserContext, Page } from 'playwright-core';
import { button, foundTeam, register } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

/** The page's clock is ours, and of each recording only the last seconds are played. */
async function hurry(context: BrowserContext) {
  await context.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      const skip = () => {
        if (!this.loop && this instanceof HTMLAudioElement) this.currentTime = this.duration - 2;
      };
      this.addEventListener('loadedmetadata', skip, { once: true });
      return play.call(this);
    };
  });
  await context.clock.install();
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
    await isPlaying(page);
    await page.clock.fastForward(seconds * 1000);
    await button(page, 'Close').click();
  };
  await practise(500);
  await button(page, 'Start practice').waitFor();
  expect(await page.getByText('You completed your Yoga practice').count()).toBe(0);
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
  // Before that, the player's library gives up.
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
  await page.clock.fastForward(300_000);
  await button(page, 'Pause').click();
  await page.clock.fastForward(600_000);
  await button(page, 'Continue').click();
  await page.clock.fastForward(300_000);
  expect(await (await sound).headerValue('content-type')).toBe('audio/mpeg');
  await button(page, 'Close').click();
  await page.getByText('You completed your mindfulness sequence').waitFor();
  await button(page, 'Ok').click();
  await page
    .getByRole('status')
    .getByText(/\b60 points/)
    .waitFor();
});

test('what the app asks during a class waits below the player, and the key that closes it is no answer', async () => {
  const page = await openPhone('sam');
  await page.route('**/saveWorkout', (route) => route.abort());
  await openCourse(page, 'Background sounds', /^Camp fire/);
  await button(page, 'Start practice').click();
  await page.clock.fastForward(120_000);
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
