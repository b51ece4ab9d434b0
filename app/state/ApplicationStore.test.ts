/*
 * Checks how the store hands on opened links and what a reset leaves of it. Storage in memory
 * stands in for the device, so kept invitations can be written without one.
 */
import { memoryStorage } from '../../local/testing';
import { thisDevice } from '../backend/device';
import { links } from '../platform/links';
import { ApplicationStore } from './ApplicationStore';

// It would ask a backend.
jest.mock('../backend/RemoteConfigService', () => ({ RemoteConfigService: class {} }));
// Jest lifts this above the imports, where `memoryStorage` can't be used yet. The same object is
// therefore filled afterwards, before the first test.
jest.mock('../backend/device', () => ({ thisDevice: {} }));
beforeAll(() => Object.assign(thisDevice, { storage: memoryStorage() }));

test('a link goes to whoever handles links when it is opened', async () => {
  const onOpen = jest.spyOn(links, 'onOpen').mockReturnValue(() => {});
  const store = new ApplicationStore();
  store.activateBranchLinkHandling();
  store.activateBranchLinkHandling();
  expect(onOpen).toHaveBeenCalledTimes(1);
  // The listener given to `links`; calling it plays the opening of a link.
  const open = onOpen.mock.calls[0][0] as (address: string) => Promise<void>;

  const startScreen = jest.fn();
  const teamHome = jest.fn();
  // Nobody listens yet, so this link is dropped and not kept for the next handler.
  await open('pulsaro://open?teamId=before-anyone-listens');
  store.setBranchHandler(startScreen);
  await open('pulsaro://open?teamId=first');
  // Replaces the start screen, which therefore hears nothing of the second link.
  store.setBranchHandler(teamHome);
  await open('not an address');
  await open('pulsaro://open?teamId=second');
  expect(startScreen.mock.calls).toEqual([[{ teamId: 'first' }]]);
  expect(teamHome.mock.calls).toEqual([[{ teamId: 'second' }]]);
});

test('a link leads only who followed it', async () => {
  const store = new ApplicationStore();
  // Taken from the fresh store, before any link was followed.
  const handOver = { passParams: store.passParams, passParamsUsed: false, competitionToJoinId: '' };
  const followed = {
    passParams: { teamData: { Id: 't1', name: 'Owls' } },
    passParamsUsed: true,
    competitionToJoinId: 'c1',
  };
  // Assigning runs the setter of `passParams`, so the invitation is kept on the device too.
  Object.assign(store, followed);
  await store.resetAllServiceInstances();
  expect(store).toMatchObject(handOver);
});

test('after a logout only challenges begin anew', async () => {
  const store = new ApplicationStore();
  const before = [store.getMessageServiceInstance(), store.getCompetitionServiceInstance()];
  expect(store.getCompetitionServiceInstance()).toBe(before[1]);
  await store.resetAllServiceInstances();
  expect(store.getMessageServiceInstance()).toBe(before[0]);
  expect(store.getCompetitionServiceInstance()).not.toBe(before[1]);
});
