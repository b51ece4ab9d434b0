import { button, field, register } from './people';
import { type Stage, setStage } from './stage';
import { uploadedWorkouts } from './uploaded';

let stage: Stage;
beforeAll(async () => {
  stage = await setStage();
});
afterAll(() => stage?.clear());

test('what is done without a network shows at once, and goes up by itself', async () => {
  const page = await stage.openPhone();
  const openTab = (name: string) => page.getByRole('tab', { name }).click();
  const icons = page.waitForResponse(/running_light/);
  await register(page, 'paula@mail.example', 'secret1');
  await icons;
  await openTab('Statistics');
  const isEmpty = page.getByText("You haven't finished a workout yet");
  await isEmpty.waitFor();
  await openTab('Activity');
  await button(page, 'Add workout manually').click();
  await field(page, 'kilometers').fill('5.2');
  await field(page, 'Duration in minutes').fill('30');

  await page.context().setOffline(true);
  await button(page, 'Save').click();
  const note = page.getByRole('status').filter({ hasText: /paula has finished a 5.20 km run.*Saved on this device/ });
  await note.locator('img').waitFor({ state: 'attached' });
  await openTab('Statistics');
  await isEmpty.waitFor({ state: 'detached' });
  await page.getByText('867', { exact: true }).first().waitFor();
  await openTab('Team');
  await note.waitFor();

  await page.context().setOffline(false);
  await note.waitFor({ state: 'detached' });
  expect(await uploadedWorkouts()).toMatchObject([{ km: 5.2 }]);
  expect(stage.errors).toEqual([]);
  expect(stage.strangers).toEqual([]);
});

test('on a connection that has died without a word people learn so, and what one has built is still there', async () => {
  const page = await stage.openPhone();
  let isDead = false;
  await page.context().routeWebSocket(/./, (phone) => {
    const backend = phone.connectToServer();
    phone.onMessage((message) => isDead || backend.send(message));
    backend.onMessage((message) => isDead || phone.send(message));
  });
  await page.context().clock.install();
  await page.reload();
  await register(page, 'quinn@mail.example', 'secret1');
  const openList = async () => {
    await page.getByRole('tab', { name: 'More' }).click();
    await page.getByRole('button', { name: 'Create your own workouts' }).click();
  };
  await openList();
  await button(page, 'Create workout').click();
  await field(page, 'My workout').fill('Morning');
  await button(page, 'Next').click();
  await button(page, 'Add exercise').click();
  await page.getByRole('button', { name: 'Jumping Jacks' }).first().click();
  await page.getByPlaceholder('Repetitions').fill('30');
  await button(page, 'Save').click();
  await page.getByText('Jumping Jacks').waitFor();

  const learnsSo = async () => {
    while (!(await page.getByText('Please check your internet connection.').count())) await page.clock.runFor(2000);
    await button(page, 'Ok').click();
  };
  isDead = true;
  await button(page, 'Save').click();
  await learnsSo();
  isDead = false;
  await page.getByText('Jumping Jacks').waitFor();
  await button(page, 'Save').click();
  const workout = page.getByRole('button', { name: /Morning.*Creator: quinn/ });
  await workout.waitFor();

  await page.reload();
  await openList();
  await workout.waitFor();
  isDead = true;
  await workout.click();
  await learnsSo();
  await button(page, 'Back').click();
  await openList();
  await learnsSo();
  expect(stage.errors).toEqual([]);
});
