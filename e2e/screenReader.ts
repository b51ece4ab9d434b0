import type { Phone } from '../local/phone/Phone';

/** What people do who hear the screen instead of seeing it, on either system */
export function describeScreenReader(phone: () => Phone) {
  const offered = async (text: RegExp) => (await phone().offers(text)).labels;
  const choose = async (text: RegExp, action: string) => (await phone().offers(text)).choose(action);

  test('posts are liked and deleted without a swipe, and an open one is alone', async () => {
    const [first, second] = [/^Legs are soup now/, /^First run below zero/];
    const refreshFunction = undefined;
    await phone().open('TeamsChat', { teamData: { Id: 'early-birds', name: 'Early Birds' }, refreshFunction });
    expect(await offered(first)).toEqual(['♥ 2', 'delete']);
    await choose(first, '♥ 2');
    expect(await offered(first)).toEqual(['♥ 3', 'delete']);
    await choose(first, 'delete');
    expect(phone().find(first)).toEqual([]);

    const isHeard = (text: RegExp) => phone().heard.some((heard) => text.test(heard));
    await phone().activate(/^Did the express workout/);
    expect([isHeard(/^That counts/), isHeard(second)]).toEqual([true, false]);
    await phone().waitFor(() => phone().said.includes('Emi T.'), 'Emi');
    await phone().activate('Back');
    expect([isHeard(/^That counts/), isHeard(second)]).toEqual([false, true]);
  });

  test('what is wrong with a code is said', async () => {
    await phone().open('JoinCompetition');
    await phone().type(phone().say('COMPETITION_CODE'), 'CCNOBODY');
    const wrong = phone().say('INVALID_COMPETITION_SHORTIDENTIFIER');
    await phone().waitFor(() => phone().said.includes(wrong), wrong);
  });

  test('a double tap unlocks a run', async () => {
    await phone().open('Running', { sport: 'FREE_RUN' });
    for (const step of [0, 1, 2]) await phone().walkTo(52.5 + step * 0.0002, 13.4);
    await phone().activate('Start');
    await phone().activate('Hold to unlock');
    for (const step of ['Finish', 'Statistics', 'End']) await phone().activate(step);
    expect(phone().route).toBe('Teams');
  });
}
