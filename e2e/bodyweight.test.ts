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

  // The film of the first exercise comes from the file storage.
  await button(page, 'Start').first().click();
  await page.getByLabel('Position in the video').waitFor();
  await button(page, 'Close').click();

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
