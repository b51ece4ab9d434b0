/*
 * Plays members in a browser who sign in at trackers, import workouts and log out, then checks in
 * the backend's database what arrived. The helpers take one step each and wait for what that step
 * shows, so the tests can chain them without pauses. All tests share one stage, set before the
 * first of them. The last test reads the errors and strangers which the stage gathered during the
 * others, so it belongs at the end.
 */
import { getAuth } from 'firebase-admin/auth';
import { getDatabase } from 'firebase-admin/database';
import type { Page } from 'playwright-core';
import { DAY_MS } from '../common/DAY_MS';
import type { WorkoutRecord } from '../common/records';
import { dateOf, trackedDays } from '../local/services/days';
import { button, register } from './people';
import { type Stage, setStage } from './stage';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
// If `setStage` fails, `stage` is still unset; the question mark keeps a second error from
// covering the first.
afterAll(() => stage?.clear());

/**
 * The name becomes a pattern, so the button may carry more text around it.
 */
async function openTracker(page: Page, tracker: string) {
  await page.getByRole('tab', { name: 'Activity' }).click();
  await page.getByRole('button', { name: new RegExp(tracker) }).click();
}
async function connect(page: Page, tracker: string, wearer = /Morgan/) {
  // The wait starts before the click, because a popup that opens sooner than somebody listens
  // would be missed. It is awaited after the click, or nothing would ever open it.
  const signInPage = page.waitForEvent('popup');
  await button(page, `${tracker} Login`).click();
  await (await signInPage).getByRole('link', { name: wearer }).click();
}
/**
 * Counts the entries already imported, clicks, and waits for one more. `nth` counts from 0: with
 * two before, `nth(2)` is the third.
 */
async function importFirst(page: Page, action = 'import workout') {
  const isDone = page.getByText('already imported', { exact: true });
  // `count` doesn't wait, so the list has to be there first; counted too early, an older entry
  // would pass for the new one.
  await button(page, action).first().waitFor();
  const before = await isDone.count();
  await button(page, action).first().click();
  await isDone.nth(before).waitFor();
}
async function disconnect(page: Page, tracker: string) {
  await button(page, 'Logout').click();
  await button(page, 'Yes').click();
  // The login button comes back when the tracker is really gone.
  await button(page, `${tracker} Login`).waitFor();
}
const goBack = (page: Page) => button(page, 'Back').last().click();

/** What the backend has of a member, as soon as it is as many */
function arrived(uid: string, count: number) {
  const workouts = getDatabase().ref(`users/${uid}/workouts`);
  return new Promise<WorkoutRecord[]>((resolve) => {
    // Looks again at every change until there are `count` or more. Too few leave the promise open
    // until the test runs out of time.
    const look = workouts.on('value', (snapshot) => {
      const all: WorkoutRecord[] = Object.values(snapshot.val() ?? {});
      if (all.length < count) return;
      workouts.off('value', look);
      resolve(all);
    });
  });
}

test('each tracker is connected, imported without doubles, and disconnected; a day of steps goes on growing', async () => {
  const page = await stage.openPhone();
  await register(page, 'tina@mail.example', 'secret1');
  const { uid } = await getAuth().getUserByEmail('tina@mail.example');

  // One by hand; the others come with the synchronisation that follows.
  await openTracker(page, 'Fitbit');
  await connect(page, 'Fitbit');
  await importFirst(page);
  await button(page, 'activate').click();
  await goBack(page);
  // Days without activities add nothing to the flattened list.
  const listed = trackedDays('morgan', 14).flatMap(({ activities }) => activities).length;
  await arrived(uid, listed);

  await openTracker(page, 'Garmin');
  // Garmin is somebody else's, since the same hours would count twice.
  await connect(page, 'Garmin', /Robin/);
  await importFirst(page);
  await button(page, 'Steps').click();
  await importFirst(page);
  // Raises today's steps behind the app's back, as if the watch had reported more, so that the
  // entry offers an update.
  const today = getDatabase().ref(`garmin/dailiesV2/${uid}/${dateOf(new Date())}`);
  await today.update({ steps: 50_000 });
  await importFirst(page, 'update steps');
  await disconnect(page, 'Garmin');
  await goBack(page);
  // One workout and one day of steps are new; the update must not add a third.
  await arrived(uid, listed + 2);

  await openTracker(page, 'Polar');
  await connect(page, 'Polar', /Robin/);
  await importFirst(page);
  await button(page, 'Steps').click();
  // On the first day of a month, the one before has a date.
  await page
    .getByText(/^(yesterday|\d\d-\d\d-\d{4})$/)
    .first()
    .waitFor();
  await importFirst(page);
  await disconnect(page, 'Polar');
  await goBack(page);
  const all = await arrived(uid, listed + 4);

  // `arrived` is content with more than it asked for, so the different hashes are counted here.
  // With 10 from Fitbit it takes 14: two more each from Garmin and Polar.
  expect(new Set(all.map(({ hash }) => hash)).size).toBe(listed + 4);
  const steps = all.filter(({ name }) => name === 'STEPS');
  expect(steps.find(({ workoutSource }) => workoutSource === 'GARMIN')).toMatchObject({ count: 50_000, points: 1250 });
  const polarDay = steps.find(({ workoutSource }) => workoutSource === 'POLAR')?.createdAt;
  // A day of steps carries its own date, yesterday's, and not the moment of its import.
  expect(polarDay).toBe(Date.parse(dateOf(new Date(Date.now() - DAY_MS))));

  await openTracker(page, 'Fitbit');
  await page.getByText('already imported').first().waitFor();
  // `count` doesn't wait, and would find 0 in a list still loading; hence the line before.
  expect(await button(page, 'import workout').count()).toBe(0);
  await disconnect(page, 'Fitbit');
});

test('who closes the sign-in page or allows nothing can try again', async () => {
  const page = await stage.openPhone();
  await register(page, 'tom@mail.example', 'secret1');
  await openTracker(page, 'Fitbit');
  const denying = page.waitForEvent('popup');
  await button(page, 'Fitbit Login').click();
  const denied = await denying;
  // The click closes the popup, so the wait for that stands first.
  await Promise.all([denied.waitForEvent('close'), denied.getByText('Don’t allow').click()]);
  await connect(page, 'Fitbit');
  await button(page, 'import workout').first().waitFor();

  // Out of reach isn't disconnected, and the list still gives what it has.
  await page.route('**/fitbit/**', (route) => route.abort());
  await importFirst(page);
  await goBack(page);
  await openTracker(page, 'Fitbit');
  await page.getByText(/an error has occurred/).waitFor();
  await page.unroute('**/fitbit/**');
  await button(page, 'Reload').click();
  await button(page, 'import workout').first().waitFor();
  await goBack(page);

  await openTracker(page, 'Polar');
  const closed = page.waitForEvent('popup');
  await button(page, 'Polar Login').click();
  await (await closed).close();
  await button(page, 'Polar Login').waitFor();

  const refused = page.waitForEvent('popup');
  await button(page, 'Polar Login').click();
  // Unlike at Fitbit, a refusal here ends in an error on the app's page, which has to be reloaded
  // before the next try.
  await (await refused).getByText('Don’t allow').click();
  await page.getByText(/an error has occurred/).waitFor();
  await button(page, 'Reload').click();
  await connect(page, 'Polar');
  await button(page, 'import workout').first().waitFor();
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
