/*
 * Checks the rules of both forms without drawing a screen: which problem is told first, how a team
 * size is read, and which mail addresses pass.
 */
import * as request from './cooperationRequest';
import * as own from './ownCompetition';

/**
 * Only just valid: the name has exactly seven characters and the end is 1 ms after the start. Each
 * case below spoils it with its own change.
 */
const form = { name: 'Our run', maxMembers: '5', description: 'Run!', startDate: 1000, endDate: 1001 };

test.each([
  ['a name of six characters', { name: 'Our ru' }, 'NAME'],
  ['no team size', { maxMembers: '' }, 'MAXMEMBERS'],
  ['teams of nobody', { maxMembers: '0' }, 'MAXMEMBERS'],
  ['teams of less than nobody', { maxMembers: '-5' }, 'MAXMEMBERS'],
  ['no description', { description: '' }, 'DESCRIPTION'],
  ['no start', { startDate: undefined }, 'START'],
  ['no end', { endDate: undefined }, 'END'],
  ['an end at the start', { endDate: 1000 }, 'END_B4_START'],
  ['several faults: the first is told', { name: '', endDate: undefined }, 'NAME'],
])('no challenge is made with %s', (_fault, change, problem) => {
  // The title of END_B4_START has no "_ERROR", hence the optional group. The anchors keep END from
  // matching the END_B4_START title.
  expect(own.problemOf({ ...form, ...change })?.[0]).toMatch(
    new RegExp(`^CREATE_OWN_COMPETITION_${problem}(_ERROR)?_TITLE$`),
  );
});

test('a challenge that has all it needs is made, with the number at the beginning as the team size', () => {
  expect(own.problemOf(form)).toBeUndefined();
  // map also passes an index, which teamSize ignores; parseInt itself would take it as the radix.
  expect(['12 people', ' 7', '12.5', 'ten'].map(own.teamSize)).toEqual([12, 7, 12, undefined]);
});

const entries = { userName: 'Ida', emailAddress: 'ida@mail.com', phoneNumber: '1', oranizationName: 'Owls' };

test.each([
  ['ida.may-b@my-mail.co.uk', true],
  ['ida@mail.com ', false],
  ['ida@mail.info', false],
  ['ida+run@mail.com', false],
  ['ida..may@mail.com', false],
  ['ida@mail', false],
  [`${'a'.repeat(50_000)}!`, false],
  [`a@${'a.'.repeat(50_000)}!`, false],
])('whether %.30s can be written to', (emailAddress, isRight) => {
  // The other entries are valid, so a problem can only come from the address.
  const problem = request.problemOf({ ...entries, emailAddress });
  expect(problem?.[0]).toBe(isRight ? undefined : 'FILL_FORM_EMAIL_ERROR_TITLE');
});
