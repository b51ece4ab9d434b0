import { getDatabase } from 'firebase-admin/database';
import type { BrowserContext, Page } from 'playwright-core';
import { DAY_MS } from '../../common/DAY_MS';
import type { TeamRecord, TeamWorkout, UserRecord } from '../../common/records';
import { register } from '../../e2e/people';
import type { Stage } from '../../e2e/stage';

/** The feed begins with it, and the team home shows fewer. */
export const SEVENTH = '5 has finished';

/** The newest first, fifty a day */
function workoutsOf(userIds: string[], count: number): Record<string, TeamWorkout> {
  const now = Date.now();
  const workout = (i: number) => {
    const createdAt = now - Math.round((i * DAY_MS) / 50);
    const sums = { points: 100, reps: 0, km: 5, time: 1_500_000 };
    return {
      ...sums,
      name: ['FREE_RUN', 'EASY_WORKOUT', 'TENNIS'][i % 3],
      createdAt,
      timestamp: createdAt,
      userId: userIds[i % userIds.length],
    };
  };
  return Object.fromEntries(Array.from({ length: count }, (_, i) => [`workout${i}`, workout(i)]));
}

type Size = { teams: number; members: number; teamWorkouts: number; ownWorkouts: number };

/** The home on the phone of a member, with everything of their teams stored on it */
export async function phoneWith(stage: Stage, name: string, size: Size) {
  const home = await stage.openPhone();
  await register(home, `${name}@mail.example`, 'secret1');
  const people: Record<string, { data?: UserRecord }> = (await getDatabase().ref('users').get()).val();
  const uid = Object.keys(people).find((id) => people[id].data?.name === name) ?? '';

  const ids = [uid, ...Array.from({ length: size.members - 1 }, (_, i) => `${name}${i}`)];
  const members = Object.fromEntries(ids.map((id) => [id, { name: id === uid ? name : id, lastModified: Date.now() }]));
  for (let i = 0; i < size.teams; i++) {
    const team: TeamRecord = {
      data: { name: `Team ${i}`, creator: uid, shortIdentifier: `BENCH${i}`, points: 100, reps: 90, km: 5 },
      members,
      workouts: workoutsOf(ids, size.teamWorkouts),
    };
    await getDatabase().ref(`teams/${name}${i}`).set(team);
    await getDatabase()
      .ref(`users/${uid}/data/teams/${name}${i}`)
      .set({ name: `Team ${i}`, isCreator: true });
  }
  await getDatabase()
    .ref(`users/${uid}/workouts`)
    .set(workoutsOf([uid], size.ownWorkouts));
  await home.reload();
  await home.getByText('Sync success!').first().waitFor({ timeout: 60_000 });
  await settled(home);
  return home;
}

/** Only then does the next synchronisation tell about itself. */
export const settled = (home: Page) => home.getByText('Sync success!').first().waitFor({ state: 'detached' });

declare global {
  /** Characters that the page has stored */
  var written: number | undefined;
  /** Milliseconds until the text that is waited for can be read */
  var seenAfter: Promise<number>;
}

/** In the page: presses the button, if there is one, and waits for the text. */
function watch({ text, button }: { text: string; button?: string }) {
  const started = button ? performance.now() : 0;
  globalThis.seenAfter = new Promise((resolve) => {
    new MutationObserver((_changes, observer) => {
      if (!document.getElementById('root')?.textContent?.includes(text)) return;
      observer.disconnect();
      // Once it is drawn
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - started)));
    }).observe(document, { subtree: true, childList: true, characterData: true });
  });
  if (!button) return;
  const buttons = [...document.querySelectorAll<HTMLElement>('[role=button], [role=tab]')];
  // Before the name of a tab stands its icon.
  buttons.find((one) => one.ariaLabel === button || one.textContent?.endsWith(button))?.click();
}

const seenIn = (page: Page) =>
  Promise.race([
    page.evaluate(() => globalThis.seenAfter),
    new Promise<number>((_, fail) => setTimeout(() => fail(new Error('The page never showed it')), 60_000).unref()),
  ]);

export async function pressUntil(page: Page, button: string, text: string) {
  await page.evaluate(watch, { text, button });
  return seenIn(page);
}

export async function openUntil(
  phone: BrowserContext,
  address: string,
  text: string,
  prepare?: (page: Page) => Promise<unknown>,
) {
  const page = await phone.newPage();
  await prepare?.(page);
  await page.addInitScript(watch, { text });
  await page.goto(address);
  const time = await seenIn(page);
  await page.close();
  return time;
}

/** Milliseconds until the list of workouts is there, when the app has been open for a moment */
export async function openStatistics(phone: BrowserContext, address: string) {
  const page = await phone.newPage();
  await page.goto(address);
  await page.getByText('Our goals').first().waitFor();
  await page.waitForTimeout(3000);
  const time = await pressUntil(page, 'Statistics', 'Swipe to delete');
  await page.close();
  return time;
}

/** The backend can be reached, but never says anything. */
export async function silence(page: Page) {
  await page.routeWebSocket(/./, () => {});
  await page.route(
    (url) => !/\.\w+$|^\/$/.test(url.pathname),
    () => {},
  );
}

/** Milliseconds that it takes to read everything that the app has stored on a phone */
export async function readAll(phone: BrowserContext, origin: string) {
  const page = await phone.newPage();
  await page.goto(`${origin}/favicon.ico`);
  const time = await page.evaluate(async () => {
    const started = performance.now();
    const database = await new Promise<IDBDatabase>((resolve) => {
      const request = indexedDB.open('pulsaro');
      request.onsuccess = () => resolve(request.result);
    });
    const texts = await new Promise<string[]>((resolve) => {
      const request = database.transaction('storage').objectStore('storage').getAll();
      request.onsuccess = () => resolve(request.result);
    });
    for (const text of texts) JSON.parse(text);
    return performance.now() - started;
  });
  await page.close();
  return time;
}

/** Characters that the phone of `phoneWith` stores when a team mate has exercised */
export async function writtenForNews(home: Page, name: string) {
  await home.evaluate(() => {
    if (globalThis.written === undefined) {
      const { put } = IDBObjectStore.prototype;
      IDBObjectStore.prototype.put = function (value, key) {
        globalThis.written = (globalThis.written ?? 0) + String(value).length;
        return put.call(this, value, key);
      };
    }
    globalThis.written = 0;
  });
  const [workout] = Object.values(workoutsOf([`${name}1`], 1));
  await getDatabase().ref(`teams/${name}0/workouts`).push(workout);
  await pressUntil(home, 'Reload', 'Sync success!');
  await settled(home);
  return home.evaluate(() => globalThis.written ?? 0);
}
