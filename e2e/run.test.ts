import type { Page } from 'playwright-core';
import { metresBetween } from '../app/platform/metresBetween';
import { recordTrack } from '../local/demonstration/tracks';
import { button, foundTeam, register } from './people';
import { type Stage, setStage } from './stage';
import { uploadedWorkouts } from './uploaded';
import { takeForAWalk, withoutMap } from './walk';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

async function hold(page: Page, name: string) {
  await button(page, name).hover();
  await page.mouse.down();
  await button(page, name).waitFor({ state: 'detached' });
  await page.mouse.up();
}

/** What stands above the name of a measure */
const measure = (page: Page, name: string) =>
  page.getByText(name, { exact: true }).and(page.locator(':not([inert] *)')).locator('..').innerText();

test('a run through a tunnel, with a pause and a closed page, counts for the team as it was run', async () => {
  const first = await stage.openPhone();
  const spoken: string[] = [];
  first.context().on('request', (request) => {
    const clip = /en_qz_(\w+)\..*mp3/.exec(request.url())?.[1];
    if (clip) spoken.push(clip);
  });
  await register(first, 'ruth@mail.example', 'secret1');
  await foundTeam(first);

  const walk = await takeForAWalk(first);
  await first.getByRole('tab', { name: 'Activity' }).click();
  await button(first, 'Running').click();
  const advice = first.getByText('Please keep this page open');
  await advice.waitFor();

  const way = recordTrack('hillRun')
    .filter((_fix, i) => i % 4 === 0)
    .map((fix) => ({ ...fix, after: 20 }));
  await walk.play(way.slice(0, 1));
  await button(first, 'Start').click();
  // Until then they only walk to the start.
  await advice.waitFor({ state: 'detached' });
  await walk.play(way.slice(1, 25));
  // In the tunnel the phone only guesses where it is, and then gives up.
  await walk.play(way.slice(25, 31).map((fix) => ({ ...fix, latitude: fix.latitude + 0.002, accuracy: 200 })));
  await first.getByText("The GPS signal isn't very strong").waitFor();
  await walk.play(way.slice(34, 40).map((fix, i) => (i ? fix : { ...fix, after: 80 })));

  await first.close();
  const page = await first.context().newPage();
  await page.goto(stage.origin);
  await hold(page, 'Hold to unlock');
  // Still between two kilometres: the coach says one thing at a time.
  await walk.play(way.slice(40, 50), page);
  await button(page, 'Pause').click();
  await walk.play(way.slice(50, 75), page);
  await button(page, 'Continue').click();
  await walk.play(way.slice(75), page);
  await hold(page, 'Hold to unlock');
  await button(page, 'Finish').click();
  await button(page, 'Statistics').click();

  const counted = [way.slice(0, 25), way.slice(34, 50), way.slice(74)];
  const metres = [[...counted[0], ...counted[1]], counted[2]]
    .map((part) => part.slice(1).reduce((sum, fix, i) => sum + metresBetween(part[i], fix), 0))
    .reduce((sum, length) => sum + length);
  expect(await measure(page, 'Distance')).toContain((metres / 1000).toFixed(3));
  await page.getByText('Your elevation profile').waitFor();
  await page.getByText(`${Math.ceil(metres / 1000)} (${Math.round(metres % 1000)} m)`).waitFor();
  const points = Number((await measure(page, 'points')).split('\n')[0].replace(' ', ''));

  await button(page, 'Add image').click();
  await button(page, 'Take picture').waitFor();
  await page.goBack();
  await button(page, 'End').click();
  await page.getByText(`Points: ${points}`, { exact: true }).first().waitFor();
  expect(spoken).toEqual(
    expect.arrayContaining(['workout_started', 'distance', 'workout_paused', 'workout_continued']),
  );
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});

/** A computer whose owner first says "not now", and which then knows only where it was a while ago */
function standStill() {
  let isRefused = false;
  const geolocation = {
    clearWatch() {},
    watchPosition(tell: (position: object) => void, fail: (error: object) => void) {
      const coords = { latitude: 48.2, longitude: 11.6, accuracy: 30 };
      if (isRefused) setTimeout(() => tell({ timestamp: Date.now() - 600_000, coords }));
      else setTimeout(() => fail({ code: 1, PERMISSION_DENIED: 1 }));
      isRefused = true;
    },
  };
  Object.defineProperty(navigator, 'geolocation', { value: geolocation });
  const status = Object.assign(new EventTarget(), { state: 'prompt' }) as PermissionStatus;
  navigator.permissions.query = () => Promise.resolve(status);
}

test('at a desk a run can start too, as soon as the location is allowed', async () => {
  const page = await stage.openPhone();
  await register(page, 'dean@mail.example', 'secret1');
  await page.context().addInitScript(standStill);
  await withoutMap(page);
  await page.reload();
  await page.getByRole('tab', { name: 'Activity' }).click();
  await button(page, 'Running').click();
  await page.getByText('Allow location access').waitFor();
  expect(await button(page, 'Start').isDisabled()).toBe(true);
  await button(page, 'Retry').click();
  await button(page, 'Start').click();
  await hold(page, 'Hold to unlock');
  expect(await page.getByText('Allow location access').count()).toBe(0);

  // Whoever leaves by the back button has finished as well.
  const before = (await uploadedWorkouts()).length;
  await button(page, 'Finish').click();
  await button(page, 'Statistics').waitFor();
  await page.goBack();
  while ((await uploadedWorkouts()).length === before) await page.waitForTimeout(100);
});

test('a run that nobody can read any more keeps nobody from the rest of the app', async () => {
  const page = await stage.openPhone();
  await register(page, 'vera@mail.example', 'secret1');
  await page.evaluate(
    () =>
      new Promise((done) => {
        const opening = indexedDB.open('pulsaro');
        opening.onsuccess = () => {
          const change = opening.result.transaction('storage', 'readwrite');
          change.objectStore('storage').put('"RUNNING"', 'RUNNING_IS_ACTIVE');
          change.objectStore('storage').put('{"lifecycle":1,"da', 'RUNNING_STATE');
          change.oncomplete = done;
        };
      }),
  );
  await page.reload();
  await button(page, 'Create a new team').waitFor();
});
