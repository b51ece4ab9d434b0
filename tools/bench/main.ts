/*
 * Takes one measurement after another on a single stage, prints a line for each and ends the
 * process with 1 if one has missed its aim, otherwise with 0. Screens come first, then the crowds,
 * the chat and the day's traffic. Phones are filled with data between the reports, outside the
 * measured times, and several reports share the same phone, so each must leave it as the next turn
 * expects it.
 */
import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import express from 'express';
import type { BrowserContext, Page } from 'playwright-core';
import { type Stage, setStage } from '../../e2e/stage';
import { bundleEmptyApp } from '../bundle';
import { median, ratioOf } from './compare';
import { opensAmong, savesAmong } from './crowds';
import { bytesOfDay } from './day';
import { enterAtOnce } from './kickOff';
import {
  openStatistics,
  openUntil,
  phoneWith,
  pressUntil,
  readAll,
  SEVENTH,
  settled,
  silence,
  writtenForNews,
} from './phones';
import { writesAmong } from './write';

// How fast Pulsaro is, as ratios within one run: against the same with little data, the plainest code, or an empty app.

let hasMissed = false;

/** One line for each measurement. One that fails has missed its aim. */
async function report(what: string, aim: number, measure: () => Promise<number>) {
  // A failure becomes an infinite ratio, which is above every finite aim, so the remaining
  // measurements still run.
  const ratio = await measure().catch((error) => {
    console.error(error);
    return Number.POSITIVE_INFINITY;
  });
  const isMet = ratio <= aim;
  // Once true it stays true, whatever later measurements bring.
  hasMissed ||= !isMet;
  console.log(`${isMet ? 'ok    ' : 'MISSED'} ${ratio.toFixed(2).padStart(5)}, aim ${aim.toFixed(1)}: ${what}`);
}

async function serveEmptyApp() {
  const server = express()
    .use(express.static(await bundleEmptyApp()))
    .listen(0, '127.0.0.1');
  // Port 0 lets the system choose a free one, which `address()` can tell only once the server
  // listens.
  await once(server, 'listening');
  return `http://localhost:${(server.address() as AddressInfo).port}/`;
}

async function measureScreens(stage: Stage) {
  const empty = await serveEmptyApp();
  /** Where nothing runs yet */
  const newPhone = async () => (await stage.openPhone({}, 'favicon.ico')).context();
  // The whole browser context is closed after each turn, so the next one starts without a cache or
  // stored data.
  const onNewPhone = async (address: string, text: string) => {
    const phone = await newPhone();
    const time = await openUntil(phone, address, text);
    await phone.close();
    return time;
  };
  /** On a phone of its own, or what the browser learns from one would slow the other */
  const scoring = async (kind: 'scores' | 'plain') => {
    const phone = await newPhone();
    const page = await phone.newPage();
    await page.goto(empty);
    const time = await page.evaluate((one) => globalThis.costOfScores(one), kind);
    await phone.close();
    return time;
  };
  await report('the scores of 10,000 workouts, against one plain pass over them', 3, () =>
    ratioOf(
      () => scoring('scores'),
      () => scoring('plain'),
      5,
    ),
  );

  // Unlike `onNewPhone`, this phone is kept, so the empty app too is opened on a phone that has
  // seen it before, like the homes it is compared with.
  const emptyPhone = await newPhone();
  const openEmpty = () => openUntil(emptyPhone, empty, 'Nothing');
  const openHome = (phone: BrowserContext) => openUntil(phone, stage.origin, 'Our goals');

  await report('the first screen for a newcomer, against an empty app of the same libraries', 1.5, () =>
    ratioOf(
      () => onNewPhone(stage.origin, 'Start now'),
      () => onNewPhone(empty, 'Nothing'),
      21,
    ),
  );

  const twelve = await phoneWith(stage, 'twelve', { teams: 12, members: 50, teamWorkouts: 200, ownWorkouts: 100 });
  await report('the home of a member of 12 teams, against an empty app of the same libraries', 2.5, () =>
    ratioOf(() => openHome(twelve.context()), openEmpty),
  );
  // `silence` is applied before the page loads, so the goals must come from what the phone has
  // stored.
  await report('the same home while the network says nothing, against one that answers', 1.2, () =>
    ratioOf(
      () => openUntil(twelve.context(), stage.origin, 'Our goals', silence),
      () => openHome(twelve.context()),
    ),
  );

  const usual = { teams: 1, members: 200, teamWorkouts: 200, ownWorkouts: 100 };
  const small = await phoneWith(stage, 'small', usual);
  // At fifty workouts a day, 20,000 reach back 400 days and the usual 200 only four.
  const large = await phoneWith(stage, 'large', { ...usual, teamWorkouts: 20_000 });
  const busy = await phoneWith(stage, 'busy', { ...usual, ownWorkouts: 10_000 });
  // The same steps run on both phones, and the small one is the divisor.
  const againstSmall = (home: Page, measure: (home: Page) => Promise<number>) =>
    ratioOf(
      () => measure(home),
      () => measure(small),
    );
  // Reading time is taken off on both phones: if opening takes 900 ms and reading 600, 300 ms
  // count.
  await report('the home of a team with 20,000 workouts, against 200, but for reading them', 2, () =>
    againstSmall(
      large,
      async (home) => (await openHome(home.context())) - (await readAll(home.context(), stage.origin)),
    ),
  );
  await report('a synchronisation without news with 10,000 own workouts, against 100', 1.5, () =>
    againstSmall(busy, async (home) => {
      const time = await pressUntil(home, 'Reload', 'Sync success!');
      // The message has to vanish before the next press, or the watcher would find the old one and
      // stop too early. The time is taken already.
      await settled(home);
      return time;
    }),
  );
  await report('the feed of a team with 20,000 workouts, against 200', 2, () =>
    againstSmall(large, async (home) => {
      const time = await pressUntil(home, 'Show more recent activities >', SEVENTH);
      // Back on the team home the text must be gone, since the next turn waits for it to appear.
      await home.goBack();
      await home.getByText(SEVENTH).waitFor({ state: 'detached' });
      return time;
    }),
  );

  // The names must be those given to `phoneWith`, because the new workout is pushed to the team
  // `large0` or `small0`. Every turn adds one for good, which hardly changes 200 or 20,000.
  await report('what a phone writes for a new workout in a team of 20,000, against one of 200', 2, () =>
    ratioOf(
      () => writtenForNews(large, 'large'),
      () => writtenForNews(small, 'small'),
    ),
  );

  const few = await phoneWith(stage, 'few', { ...usual, ownWorkouts: 200 });
  const many = await phoneWith(stage, 'many', { ...usual, ownWorkouts: 20_000 });
  // Returns a function, so that nothing is opened before `ratioOf` asks for it.
  const openTab = (home: Page) => () => openStatistics(home.context(), stage.origin);
  await report('the statistics of a member with 20,000 workouts, against 200', 1.5, () =>
    ratioOf(openTab(many), openTab(few)),
  );

  const page = await emptyPhone.newPage();
  await page.goto(empty);
  await report('a position at the end of a recording of five hours, against one at its start', 1.5, async () => {
    const ratios: number[] = [];
    for (let i = 0; i < 15; i++) {
      // 18,000 fixes in five hours make one a second. Both times come from the same call, so a
      // slow moment of the computer tends to touch both, and the median drops the odd turn that it
      // still spoils.
      const { first, last } = await page.evaluate(() => globalThis.costOfFixes(18_000));
      ratios.push(last / first);
    }
    return median(ratios);
  });
}

async function main() {
  const stage = await setStage();
  await measureScreens(stage);
  await report('a chat message among 50,000, against one among 50', 1.5, () => writesAmong(50_000, 50, stage));
  await report('a workout saved in a challenge of 5,000 teams, against one of 5', 1.3, () =>
    savesAmong(5000, 5, stage),
  );
  await report('the page of a challenge of 5,000 teams, against one of 5', 1.3, () => opensAmong(5000, 5, stage));
  await report('a thousand people who sign up for a challenge at once, against a hundred', 5, () =>
    enterAtOnce(1000, 100, stage),
  );
  await report('what the database sends on a member’s ordinary day, against what is new there', 2, () =>
    bytesOfDay(stage),
  );
  // The server of the empty app is still listening and would keep the process alive without the
  // explicit exit.
  await stage.clear();
  process.exit(hasMissed ? 1 : 0);
}
main();
