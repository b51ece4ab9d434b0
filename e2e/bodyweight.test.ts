import type { Locator } from 'playwright-core';
import { uploadExerciseFilms } from '../cloud/hosting/bucket';
import { button, exercise, foundTeam, register } from './people';
import { type Stage, setStage } from './stage';
import { uploadedWorkouts } from './uploaded';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
  await uploadExerciseFilms();
});
afterAll(() => stage?.clear());

test('a workout made for a member leads them through, and counts once although it could not be saved at first', async () => {
  const page = await stage.openPhone();
  await register(page, 'paula@mail.example', 'secret1');
  await foundTeam(page);
  await page.context().clock.install();
  await page.reload();

  await page.getByRole('tab', { name: 'Activity' }).click();
  await button(page, 'Workout Generator').click();
  await page.getByRole('button', { name: /^Express workout/ }).click();
  await button(page, 'Start workout').click();

  // The film of the first exercise comes from the file storage, which cannot be reached at first.
  const film = button(page, 'Start').first();
  const noConnection = page.getByRole('heading', { name: 'No connection' });
  await page.context().setOffline(true);
  await film.click();
  await noConnection.waitFor();
  await button(page, 'Ok').click();
  await page.context().setOffline(false);
  await page.route('**/exerciseVideos*', (route) => route.abort());
  await film.click();
  while (!(await noConnection.count())) await page.clock.runFor(2000);
  await button(page, 'Ok').click();
  await page.unroute('**/exerciseVideos*');

  // The keyboard reaches nothing behind the film, and comes back to where it was.
  await film.press('Enter');
  await page.getByLabel('Position in the video').waitFor();
  await page.keyboard.press('Tab');
  await page.locator('dialog [role=button]:focus').waitFor();
  await page.keyboard.press('Escape');
  await page.getByLabel('Position in the video').waitFor({ state: 'detached' });
  expect(await film.evaluate((element) => element === document.activeElement)).toBe(true);

  await exercise(page);

  // The device is full.
  await page.evaluate(() => {
    const { put } = IDBObjectStore.prototype;
    Object.assign(window, { clearUp: () => Object.assign(IDBObjectStore.prototype, { put }) });
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('Full', 'QuotaExceededError');
    };
  });
  await button(page, 'Just right').click();
  await button(page, 'Ok').click();
  await page.evaluate(() => (window as unknown as { clearUp(): void }).clearUp());
  await button(page, 'Too easy').dblclick();

  await button(page, 'Done').click();
  await page.getByText(/paula has finished.*Express workout/i).waitFor();
  expect(await uploadedWorkouts()).toMatchObject([{ name: 'EXPRESS_WORKOUT', scoreAdaption: 3 }]);
});

test('in the low window of a laptop, the keyboard alone leads through a workout', async () => {
  const page = await stage.openPhone();
  await register(page, 'quentin@mail.example', 'secret1');
  await page.context().clock.install();
  await page.reload();
  await page.getByRole('tab', { name: 'Activity' }).click();
  // The window was a high one until here.
  await page.setViewportSize({ width: 910, height: 430 });
  await button(page, 'Workout Generator').click();
  await page.getByRole('button', { name: /^Express workout/ }).press('Enter');

  const press = async (key: string, then: Locator) => {
    await page.keyboard.press(key);
    await page.locator(':focus').and(then).waitFor();
  };
  const [start, next] = [button(page, 'Start workout'), button(page, 'Next')];
  const firstExercise = page.getByRole('button', { name: /Repetitions|Seconds/ }).first();
  await start.waitFor();
  await press('Tab', button(page, 'Back'));
  await press('Tab', start);
  await press('Tab', firstExercise);
  await page.keyboard.press('Enter');
  await page.getByText('Exercise description').waitFor();
  await press('Tab', button(page, 'Close'));
  await press('Enter', firstExercise);
  await press('Shift+Tab', start);
  await page.keyboard.press('Enter');

  await button(page, 'Abort training').focus();
  await press('Enter', button(page, 'Continue training'));
  await press('Enter', button(page, 'Abort training'));
  // Held for too long, the key doesn't answer the question as well.
  await page.keyboard.down('Enter');
  await page.locator(':focus').and(button(page, 'Continue training')).waitFor();
  await page.keyboard.down('Enter');
  await page.keyboard.up('Enter');
  await press('Enter', button(page, 'Abort training'));

  // Nothing covers the counter.
  await page.waitForFunction(() => {
    const counter = document.querySelector('[role=timer]');
    const { x, width, bottom } = counter?.getBoundingClientRect() ?? new DOMRect();
    return counter?.contains(document.elementFromPoint(x + width / 2, bottom - 1));
  });

  while (!(await next.isEnabled())) await page.clock.runFor(10_000);
  await next.focus();
  while (await next.count()) {
    await page.keyboard.press('Enter');
    await page.clock.runFor(10_000);
  }
  await page.getByText('Workout done').waitFor();
});

test('nothing goes wrong unseen, and nobody but the backend is asked', () => {
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
