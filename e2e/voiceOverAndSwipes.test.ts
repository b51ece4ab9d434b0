/*
 * Plays the app on an iOS phone and checks where the open keyboard, the screen reader and a swipe
 * from the edge leave the member. The tests share the phone behind `phone()`, so each opens the
 * page it needs first and reads `route` after the swipe.
 */
import { setPhone } from './phones';
import { describeScreenReader } from './screenReader';

const phone = setPhone('ios');

test('what was written can be sent while the keyboard is open', async () => {
  const keyboardTop = 500;
  await phone().open('NewPost', { teamData: { Id: 'early-birds', name: 'Early Birds' } });
  await phone().openKeyboard(keyboardTop);
  // A button that isn't found counts as 0 and fails the next line, which asks for more than 250.
  const { top = 0, height = 0 } = phone().find('Send').at(-1)?.view.family.frame ?? {};
  expect(top).toBeGreaterThan(keyboardTop / 2);
  expect(top + height).toBeLessThan(keyboardTop);
  await phone().tap('Close');
});

describe('with VoiceOver', () => describeScreenReader(phone));

describe('a swipe from the edge', () => {
  const swipe = () => phone().swipe(320, 0);
  const openYoga = () => phone().open('YogaWorkoutsOverview', { yogaCourseKey: 'YOGA_BEGINNERS' });

  test('leads back from a page', async () => {
    await openYoga();
    await swipe();
    expect(phone().route).toBe('StartTraining');
  });

  test('doesn’t end the class whose film covers the page', async () => {
    await openYoga();
    await phone().tap('Basics');
    await phone().tap('Start practice');
    await swipe();
    expect(phone().route).toBe('YogaWorkout');
    // The button is turned, and has no place that could be tapped.
    for (const { view } of phone().find('Close')) phone().touch({ x: 0, y: 0, view });
    await phone().settle();
    // The swipe that did nothing during the class works once it is closed.
    await swipe();
    expect(phone().route).toBe('YogaWorkoutsOverview');
  });

  test('doesn’t leave the entry whose picture is being chosen', async () => {
    await phone().open('AddNotTrackedTraining');
    await phone().tap('Add picture');
    await phone().tap('Gallery');
    await swipe();
    expect(phone().route).toBe('AddNotTrackedTraining');
    await phone().tap('Close');
    await swipe();
    // With the choice of pictures closed, the same swipe leaves the entry, so only the choice held
    // it back.
    expect(phone().route).not.toBe('AddNotTrackedTraining');
  });

  test('leads out of no run that is being recorded', async () => {
    await phone().open('Running', { sport: 'FREE_RUN' });
    // Each step of 0.0002 degrees of latitude is about 22 metres.
    for (const step of [0, 1, 2]) await phone().walkTo(52.5 + step * 0.0002, 13.4);
    await phone().tap('Start');
    await swipe();
    expect(phone().route).toBe('Running');
  });
});
