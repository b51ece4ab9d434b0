/*
 * Tests how the first screen treats links, newcomers and members, by rendering it with a real
 * ApplicationStore and a user state made by hand. open() stands for one start of the app: it
 * passes in a link, records the screens that are navigated to and returns once there is something
 * to see. Writes to the user state change the member at once but never resolve, so a screen that
 * waited for the backend would not get on and its test would fail. The device's storage lasts
 * through one test, so a second open() finds what the first has kept.
 */
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import type { ComponentProps } from 'react';
import type { UserRecord } from '../../../common/records';
import { memoryStorage } from '../../../local/testing';
import { thisDevice } from '../../backend/device';
import { SharedConstants } from '../../core/SharedConstants';
import { setLocale } from '../../core/translation';
import { ApplicationStore, type DeepLinkParams } from '../../state/ApplicationStore';
import { createDefaultUser } from '../../state/user/defaultUser';
import { OnboardingScreen } from './Onboarding';

// It would ask a backend.
jest.mock('../../backend/RemoteConfigService', () => ({ RemoteConfigService: class {} }));
// Starts empty; beforeEach puts a new storage into it, so no invitation passes from one test to
// the next.
jest.mock('../../backend/device', () => ({ thisDevice: {} }));

beforeAll(() => setLocale('en-US'));
beforeEach(() => Object.assign(thisDevice, { storage: memoryStorage() }));

/** Opens the app for that member, or for nobody. The database never answers. */
async function open(user: Partial<UserRecord> = {}, link?: DeepLinkParams, passParamsUsed = false) {
  const store = new ApplicationStore();
  store.passParamsUsed = passParamsUsed;
  // Called by the screen right after it has set its branchHandler, so the link arrives during the
  // start. Without a link the handler gets an empty object, which names no team and no challenge.
  store.activateBranchLinkHandling = () => store.branchHandler?.(link ?? {});
  let member = { ...createDefaultUser(1), ...user };
  const opened: string[] = [];
  const set = (field: keyof UserRecord) => (value: unknown) => {
    member = { ...member, [field]: value };
    return new Promise(() => {});
  };
  const userState = {
    state: { user: member },
    getCurrentUser: () => member,
    getColor: () => member.settings.color,
    resetDataAwaitable() {},
    loadDataAwaitable: async () => member,
    setSettings: set('settings'),
    setRules: set('rules'),
    setPushNotification: set('pushNotification'),
  };
  const props = {
    navigation: { navigate: (name: string) => opened.push(name), state: {} },
    screenProps: { store },
    connection: { initConnectionHandler: async () => {} },
    userState,
  };
  render(<OnboardingScreen {...(props as unknown as ComponentProps<typeof OnboardingScreen>)} />);
  // Either a member has been sent on, or a button is there for a newcomer or for the terms.
  await waitFor(() => expect(opened.length + screen.queryAllByRole('button').length).toBeGreaterThan(0));
  return { store, opened, member: () => member };
}

const team = { teamId: 't1', teamName: 'Early Birds' };
const challenge = { competitionId: 'c1', competitionName: 'Summer' };
const toTeam = { teamData: { Id: 't1', name: 'Early Birds' } };

// The third link names both, and the team wins: followLink looks for a team first and then leaves
// competitionToJoinId alone.
test.each<[string, DeepLinkParams, Partial<ApplicationStore>, string]>([
  ['a team', team, { passParams: toTeam, competitionToJoinId: '' }, 'Team invite'],
  ['a challenge', challenge, { passParams: challenge, competitionToJoinId: 'c1' }, 'Challenge Invite'],
  ['a team in a challenge', { ...team, ...challenge }, { passParams: toTeam, competitionToJoinId: '' }, 'Team invite'],
])('a link to %s waits until a newcomer has signed in', async (_where, link, expected, title) => {
  const { store, opened } = await open({}, link);
  expect(store).toMatchObject(expected);
  await screen.findByRole('heading', { name: title });
  expect(opened).toEqual([]);
});

test('a link that takes long to look up still invites, and again when the app is closed before they arrive', async () => {
  const { store } = await open();
  // The links below reach the handler outside act(), which React would otherwise warn about.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  for (const [link, title] of [
    [challenge, 'Challenge Invite'],
    [team, 'Team invite'],
  ] as const) {
    store.branchHandler?.(link);
    await screen.findByRole('heading', { name: title });
  }
  cleanup();
  // The second link has replaced the first, so the team is what the next start finds.
  const next = await open();
  await screen.findByRole('heading', { name: 'Team invite' });
  fireEvent.click(screen.getByRole('button', { name: 'Ok' }));
  expect(next.store.passParams).toEqual({ ...toTeam, wasShown: true });

  next.store.passParams = null;
  cleanup();
  expect((await open()).store.passParams).toBeNull();
});

test('a member who is home before their link is looked up still has to be asked', async () => {
  const { store, opened } = await open({ Id: 'anna' });
  expect(opened).toEqual(['Teams']);
  cleanup();
  // The screen is gone by now, but the store still holds its handler, which keeps the invitation
  // without wasShown.
  await store.branchHandler?.(team);
  expect(store.passParams).toEqual(toTeam);
});

test.each([{ teamId: 't1' }, { competitionId: 'c1' }])('a link to %j without a name is not kept', async (link) => {
  expect((await open({}, link)).store.passParams).toBeNull();
});

test('a link that was followed already changes nothing', async () => {
  const { store } = await open({}, { ...team, colorCode: '#111111', colorCode2: '#222222' }, true);
  expect(store.passParams).toBeNull();
});

// The last column is the colour the member ends up with. Colours count only as a valid pair:
// something that is no colour, or one colour alone, leaves the first of COLOR.
test.each([
  ['colours', { colorCode: '#e20026', colorCode2: 'rgba(180, 0, 30, 0.5)' }, '#e20026'],
  [
    'something else',
    { colorCode: 'url(https://mail.example)', colorCode2: '#111111' },
    SharedConstants.COLOR[0].colorCode,
  ],
  ['a bright colour that the settings offer', SharedConstants.COLOR[1], SharedConstants.COLOR[1].colorCode],
  ['half of the colours', { colorCode: '#e20026' }, SharedConstants.COLOR[0].colorCode],
])('a member is there at once, with their invitation, when a link brings %s', async (_what, colors, expected) => {
  const { store, opened, member } = await open({ Id: 'anna' }, { ...team, ...colors });
  expect(opened).toEqual(['Teams']);
  expect(store.passParams).toEqual(toTeam);
  expect(member().settings.color.colorCode).toBe(expected);
});

test('who never accepted the terms does so first', async () => {
  const { opened, member } = await open({ Id: 'anna', name: 'Anna', rules: undefined });
  expect(opened).toEqual([]);
  fireEvent.click(screen.getByRole('button', { name: 'Agree' }));
  await waitFor(() => expect(opened).toEqual(['Teams']));
  expect(member().rules).toMatchObject({ agb: true, dsgvo: true });
});
