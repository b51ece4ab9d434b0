import { getDatabase } from 'firebase-admin/database';
import { getStorage } from 'firebase-admin/storage';
import type { Page } from 'playwright-core';
import { recordTrack } from '../local/demonstration/tracks';
import { gatherCrew } from './crew';
import { button, swipe } from './people';
import { type Stage, setStage } from './stage';
import { takeForAWalk } from './walk';

let stage: Stage;
let anna: Page;
let ben: Page;
let annaId: string;
beforeAll(async () => {
  stage = await setStage();
  const crew = await gatherCrew(stage);
  ({ anna, ben } = crew);
  annaId = crew.uids.anna;
});
afterAll(() => stage?.clear());

const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();

async function runUphill(page: Page) {
  const walk = await takeForAWalk(page);
  await openTab(page, 'Activity');
  await button(page, 'Running').click();
  const way = recordTrack('hillRun')
    .filter((_fix, i) => i % 8 === 0)
    .map((fix) => ({ ...fix, after: 40 }));
  await walk.play(way.slice(0, 1));
  await button(page, 'Start').click();
  await walk.play(way.slice(1));
  await button(page, 'Hold to unlock').hover();
  await page.mouse.down();
  await button(page, 'Finish').waitFor();
  await page.mouse.up();
  await button(page, 'Finish').click();
  await button(page, 'Statistics').click();
}

/** Width and height of a JPEG picture */
function sizeOf(picture: Buffer) {
  const frame = picture.findIndex((byte, i) => byte === 0xff && [0xc0, 0xc2].includes(picture[i + 1]));
  return [picture.readUInt16BE(frame + 7), picture.readUInt16BE(frame + 5)];
}

const files = async () => (await getStorage().bucket().getFiles({ prefix: 'workout' }))[0].length;
const points = async () => {
  const read = async (path: string) => (await getDatabase().ref(path).get()).val();
  return [await read('teams/crew/data/points'), await read(`users/${annaId}/data/points`)];
};

test('a run gets a picture, which can be shared and which the team sees', async () => {
  // A low screen shows the picture smaller than it is.
  await anna.setViewportSize({ width: 390, height: 568 });
  await anna.reload();
  await runUphill(anna);
  await button(anna, 'Add image').click();
  const choice = anna.waitForEvent('filechooser');
  await button(anna, 'Choose from gallery').click();
  await (await choice).setFiles('app/assets/img/training/running.jpg');
  const saving = anna.waitForEvent('download');
  await button(anna, 'Share').click();
  const shared: Buffer[] = [];
  for await (const part of await (await saving).createReadStream()) shared.push(part);
  expect(sizeOf(Buffer.concat(shared))).toEqual([740, 740]);
  await button(anna, 'Done').click();
  await anna.getByText(/^anna has finished a/).waitFor();

  // Waits for the picture, and for the file with the way.
  while ((await files()) < 2) await ben.waitForTimeout(200);
  await button(ben, 'Reload').click();
  await ben.getByRole('button', { name: /anna has finished a/ }).click();
  await ben.getByRole('heading', { name: 'Workout details' }).waitFor();
  expect(await ben.getByText('No image was uploaded').count()).toBe(0);
  // It isn't his.
  expect(await button(ben, 'share').count()).toBe(0);
  await button(ben, 'Back').click();
});

test('in a narrower window, the chart still reaches today', async () => {
  await openTab(anna, 'Statistics');
  await anna.setViewportSize({ width: 320, height: 568 });
  const edge = async () => {
    const today = await anna.getByText('today', { exact: true }).first().boundingBox();
    return (today?.x ?? 0) + (today?.width ?? Infinity);
  };
  // It is drawn anew a moment after the window has changed.
  while ((await edge()) >= 320) await anna.waitForTimeout(100);
  await anna.setViewportSize({ width: 390, height: 568 });
});

test('a workout deleted without a network is gone from everything as soon as there is one', async () => {
  const run = anna.getByRole('button', { name: /Free run/ });
  await run.click();
  await anna.getByText('Your elevation profile').waitFor();
  await button(anna, 'Back').click();
  expect(Math.min(...(await points()))).toBeGreaterThan(0);

  await anna.context().setOffline(true);
  await swipe(anna, run, 'left');
  await button(anna, 'delete').click();
  await anna.getByText("You haven't finished a workout yet").waitFor();
  expect(await files()).toBe(2);

  await anna.context().setOffline(false);
  await openTab(anna, 'Team');
  await button(anna, 'Reload').click();
  while ((await files()) > 0) await anna.waitForTimeout(200);
  expect(await points()).toEqual([0, 0]);
  await button(ben, 'Reload').click();
  await ben
    .getByText(/anna has finished a/)
    .first()
    .waitFor({ state: 'detached' });
  await openTab(anna, 'Statistics');
  await anna.getByText("You haven't finished a workout yet").waitFor();
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
