import { uploadExerciseFilms } from '../tools/media/uploadExerciseFilms';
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

  // The keyboard reaches nothing behind it, and comes back to where it was.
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
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});
