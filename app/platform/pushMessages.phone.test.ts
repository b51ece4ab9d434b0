import { pushMessages } from './pushMessages';

jest.mock('@react-native-firebase/messaging', () => {
  let isRegistered = false;
  return {
    AuthorizationStatus: { NOT_DETERMINED: -1, DENIED: 0, AUTHORIZED: 1 },
    getMessaging: () => ({}),
    hasPermission: async () => 1,
    // In firebase.json, this is left to the app.
    async registerDeviceForRemoteMessages() {
      isRegistered = true;
    },
    async getToken() {
      if (!isRegistered) throw new Error('You must be registered for remote messages');
      return 'token';
    },
  };
});

test('an iPhone whose member wants push messages can be reached', async () => {
  expect(await pushMessages.token()).toBe('token');
});
