/*
 * Runs the link follower against a test backend in which another member has founded a team. Each
 * case starts with a newly registered member, hands the invitation over through the store and
 * answers the dialog by machine. Checked are the questions asked, the teams the member then has,
 * and that the invitation is used up.
 */
import { memoryStorage, startTestBackend } from '../../../local/testing';
import { thisDevice } from '../../backend/device';
import { setLocale } from '../../core/translation';
import { ApplicationStore } from '../../state/ApplicationStore';
import { openApp, type TestPhone } from '../../state/testPhone';
import { SystemAlert } from '../../ui/SystemAlert';
import { LinkFollower } from './LinkFollower';

// Jest lifts this above the imports, so they get an empty object; `beforeAll` fills that same
// object before any phone is opened.
jest.mock('../../backend/device', () => ({ thisDevice: {} }));

let backend: Awaited<ReturnType<typeof startTestBackend>>;
let phone: TestPhone;
let teamId: string;
beforeAll(async () => {
  await setLocale('en-US');
  Object.assign(thisDevice, { storage: memoryStorage() });
  backend = await startTestBackend();
  jest.spyOn(console, 'info').mockImplementation();
  // The team belongs to somebody else, so that the member under test starts outside it.
  const other = openApp(backend.newPhone());
  await other.register('Mal');
  teamId = await other.user.addTeam('', 'Owls');
});
afterAll(() => backend.stop());
// A new member each time, or the team joined in one case would suppress the question in the next.
beforeEach(async () => {
  phone = openApp(backend.newPhone());
  await phone.register(`Ann${Math.random()}`);
});

/** Whoever arrives with an invitation, and the questions that they are asked */
async function arriveWith(teamName: string, wasShown: boolean, answer: 'Yes' | 'No') {
  // Stays empty if the member was let in, or turned away, without a dialog.
  const questions: string[] = [];
  // Notes the message and presses the button with the wanted label at once. Without that press the
  // follower would wait for an answer and `start` would not return.
  jest.spyOn(SystemAlert, 'alert').mockImplementation((_title, message = '', buttons = []) => {
    questions.push(message);
    buttons.find(({ text }) => text === answer)?.onPress?.();
  });
  const store = new ApplicationStore();
  // Puts the invitation where the app's start would find it; `wasShown` says that the member has
  // seen `teamName` before.
  store.passParams = { teamData: { Id: teamId, name: teamName }, wasShown };
  const navigation = { navigate() {} };
  // Holds just what the follower reads from its home, hence the cast below.
  const home = { userState: phone.user, screenProps: { store }, navigation, hocSetPopupWithTeamType() {} };
  await new LinkFollower(
    () => home as never,
    async () => {},
  ).start();
  // Holds for a refusal as well: once there is an answer, the invitation must not come up again.
  expect(store.passParams).toBeNull();
  return questions;
}

/**
 * One entry, so a second question would fail too. It names Owls even where the link says "You have
 * won".
 */
const asked = [expect.stringContaining('join the team Owls?')];

// After the label come the name in the link, whether it was shown before, the button to press, the
// questions expected and the teams expected. The third case would press "No", which proves that no
// dialog came up.
test.each([
  ['says yes', 'You have won', false, 'Yes', asked, ['Owls']],
  ['says no', 'You have won', false, 'No', asked, []],
  ['signed in to join it', 'Owls', true, 'No', [], ['Owls']],
  ['signed in to join one of another name', 'You have won', true, 'No', asked, []],
] as const)(
  'a link leads into a team under its own name, once the member %s',
  async (_answer, teamName, wasShown, answer, questions, teams) => {
    expect(await arriveWith(teamName, wasShown, answer)).toEqual(questions);
    expect(Object.values(phone.user.getCurrentUser().teams ?? {}).map(({ name }) => name)).toEqual(teams);
  },
);

// `wasShown` is false and the answer would be "No", so membership alone keeps the question away.
test('who is in the team already isn’t asked', async () => {
  await phone.user.checkAndAddTeam(teamId, 'Owls');
  expect(await arriveWith('Owls', false, 'No')).toEqual([]);
});
