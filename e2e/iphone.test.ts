import type { Phone } from '../local/phone/Phone';
import { startPhone } from '../local/phone/startPhone';

let phone: Phone;
beforeAll(async () => {
  phone = await startPhone('ios');
  await phone.signIn();
});
afterAll(() => phone?.stop());

test('what was written can be sent while the keyboard is open', async () => {
  const keyboardTop = 500;
  await phone.open('NewPost', { teamData: { Id: 'early-birds', name: 'Early Birds' } });
  await phone.openKeyboard(keyboardTop);
  const { top = 0, height = 0 } = phone.find('Send').at(-1)?.view.family.frame ?? {};
  expect(top).toBeGreaterThan(keyboardTop / 2);
  expect(top + height).toBeLessThan(keyboardTop);
  await phone.tap('Close');
});

test('a swipe from the edge leads back from a page, but out of no run that is being recorded', async () => {
  const swipeFromEdge = () => phone.swipe(320, 0);
  await phone.open('MoreActivities');
  await swipeFromEdge();
  expect(phone.route).toBe('StartTraining');
  await phone.open('Running', { sport: 'FREE_RUN' });
  for (const step of [0, 1, 2]) await phone.walkTo(52.5 + step * 0.0002, 13.4);
  await phone.tap('Start');
  await swipeFromEdge();
  expect(phone.route).toBe('Running');
});
