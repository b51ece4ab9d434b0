/*
 * Checks the rules for names and for changes of the sign-in data, without a screen or a backend.
 * The cases for sign-in lay a few fields over an untouched form, so each row shows just what
 * matters. Results are compared as a whole, which also proves that nothing else changes.
 */
import { APP_NAMES } from '../../core/env';
import { nameProblem } from './nameProblem';
import { signInChange } from './signInChange';

// Tries both sides of each limit: 2 letters fail and 3 pass, 32 pass and 33 fail. The last two
// rows show that the word list is compared with regard to case.
test.each([
  ['', 'CHOOSE_USER_NAME_TOO_SHORT_MESSAGE'],
  ['Al', 'CHOOSE_USER_NAME_TOO_SHORT_MESSAGE'],
  ['Ali', undefined],
  ['a'.repeat(32), undefined],
  ['a'.repeat(33), 'CHOOSE_USER_NAME_TOO_LONG_MESSAGE'],
  ['asshole', 'CHOOSE_BAD_USERNAME_MESSAGE'],
  ['Asshole', undefined],
])('the name %j: %s', (name, problem) => {
  expect(nameProblem(name)?.text).toBe(problem);
});

/**
 * Passed as the edition, in place of the default from the environment, to test the rule for
 * company addresses.
 */
const halvero = { name: APP_NAMES.HALVERO, accepted_mail_domains: ['halvero.example'] };
/**
 * The stored password has a blank, while the form can only deliver 'oldsecret'. The cases that
 * succeed therefore also prove that blanks are ignored in the comparison.
 */
const stored = { mail: 'anna@mail.example', password: 'old secret' };
const untouched = { newEMailAddress: stored.mail, oldPassword: '', newPassword: '', newPasswordCheck: '' };
const newPassword = { oldPassword: 'oldsecret', newPassword: 'abc', newPasswordCheck: 'abc' };

// The row with the changed case shows that 'Anna@' and 'anna@' count as different addresses, so
// the change is passed on.
test.each([
  ['nothing', {}, {}],
  ['the password', newPassword, { password: 'abc' }],
  [
    'the case of the address',
    { oldPassword: 'oldsecret', newEMailAddress: 'Anna@mail.example' },
    { mail: 'Anna@mail.example' },
  ],
  ['both', { ...newPassword, newEMailAddress: 'a@b.example' }, { password: 'abc', mail: 'a@b.example' }],
])('whoever changes %s gets just that', (_what, fields, change) => {
  expect(signInChange({ ...untouched, ...fields }, stored)).toEqual(change);
});

test.each([
  ['a wrong current password', { oldPassword: 'wrong' }, stored, 'ERROR_OLD_PASSWORD_CHECK_MESSAGE'],
  ['a device that knows no password', { newPassword: '' }, { mail: '' }, 'ERROR_OLD_PASSWORD_CHECK_MESSAGE'],
  [
    'another address without the password',
    { oldPassword: '', newPassword: '', newPasswordCheck: '' },
    stored,
    'ERROR_PASSWORD_NEEDED_MESSAGE',
  ],
  [
    'another address with a wrong one',
    { oldPassword: 'x', newPassword: '', newPasswordCheck: '' },
    stored,
    'ERROR_OLD_PASSWORD_CHECK_MESSAGE',
  ],
  ['a new password that is typed once', { newPasswordCheck: '' }, stored, 'ERROR_PASSWORD_CHECK_MESSAGE'],
  ['two different new passwords', { newPasswordCheck: 'abd' }, stored, 'ERROR_PASSWORD_CHECK_MESSAGE'],
  ['an address that is none', { newEMailAddress: 'anna@' }, stored, 'ERROR_INVALID_EMAIL_MESSAGE'],
])('%s keeps everything as it was', (_what, fields, known, text) => {
  // Later entries win: an untouched form, then a valid new password, then a new address, and last
  // the flaw of the row. Each row thus starts from a change that would succeed.
  const all = { ...untouched, ...newPassword, newEMailAddress: 'a@b.example', ...fields };
  // A problem must come alone. If a new address or password were returned beside it, `toEqual`
  // would fail.
  expect(signInChange(all, known)).toEqual({ problem: expect.objectContaining({ text }) });
});

// The current password is right in both rows, so only the domain decides.
test.each([
  ['anna@home.example', 'ERROR_INVALID_INPUT_EMAIL_DESC_HLV'],
  ['anna.b@halvero.example', undefined],
])('whoever works for a company may change to %s: %s', (newEMailAddress, text) => {
  const fields = { ...untouched, oldPassword: 'oldsecret', newEMailAddress };
  expect(signInChange(fields, stored, halvero).problem?.text).toBe(text);
});

test('nobody changes to an address that can’t sign in', () => {
  expect(signInChange({ ...untouched, newEMailAddress: 'jürgen@mail.example' }, stored)).toHaveProperty('problem');
});
