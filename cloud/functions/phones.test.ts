import { getMessaging } from 'firebase-admin/messaging';
import { found, signUp, startBackend } from '../testPhones';

// As it was before this function
jest.mock('./phones', () => ({ ...jest.requireActual('./phones'), hideToken: undefined }));

let stop: () => Promise<void>;
beforeAll(async () => {
  stop = await startBackend();
});
afterAll(() => stop());

test('who hasn’t opened the app since functions keep tokens apart still gets messages', async () => {
  const [anna, ben] = [await signUp('anna'), await signUp('ben')];
  await found('owls', anna, ben);
  await ben.write({
    [`users/${ben.uid}/data/pushPreferences`]: { GLOBAL: true, NEWSCOACH: true },
    [`teams/owls/members/${ben.uid}/messagingToken`]: 'ben',
  });
  const send = jest.spyOn(getMessaging(), 'sendEach');
  await anna.call('notifyTeamMembersPosts', { teamId: 'owls', pushType: 'NEWSCOACH', message: 'Lake at six?' });
  expect(send).toHaveBeenCalledWith([expect.objectContaining({ token: 'ben' })]);
  expect(await anna.read(`teams/owls/members/${ben.uid}`)).not.toHaveProperty('messagingToken');
});
