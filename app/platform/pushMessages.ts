import {
  AuthorizationStatus,
  deleteToken,
  getInitialNotification,
  getMessaging,
  getToken,
  hasPermission,
  onMessage,
  onNotificationOpenedApp,
  registerDeviceForRemoteMessages,
  requestPermission,
} from '@react-native-firebase/messaging';
import { PermissionsAndroid, Platform } from 'react-native';
import type { Permission } from './permission.types';
import type { PushData, PushMessages } from './pushMessages.types';

const toPermission = (status: number): Permission => {
  // Android only tells whether it can ask by asking.
  const unclear = Platform.OS === 'android' ? AuthorizationStatus.DENIED : AuthorizationStatus.NOT_DETERMINED;
  if (status === unclear) return 'denied';
  return status === AuthorizationStatus.DENIED ? 'blocked' : 'granted';
};

const permission = async () => toPermission(await hasPermission(getMessaging()));
async function askAndroid(): Promise<Permission> {
  const { PERMISSIONS, RESULTS } = PermissionsAndroid;
  const answer = await PermissionsAndroid.request(PERMISSIONS.POST_NOTIFICATIONS);
  if (answer === RESULTS.GRANTED) return 'granted';
  return answer === RESULTS.DENIED ? 'denied' : 'blocked';
}

const dataOf = (message: { data?: object } | null) => (message?.data ?? {}) as PushData;

export const pushMessages: PushMessages = {
  permission,
  requestPermission: async () =>
    Platform.OS === 'android' ? askAndroid() : toPermission(await requestPermission(getMessaging())),
  async token() {
    if ((await permission()) !== 'granted') return null;
    if (Platform.OS === 'ios') await registerDeviceForRemoteMessages(getMessaging());
    return getToken(getMessaging());
  },
  endToken: async () => deleteToken(getMessaging()),
  async openedBy() {
    const message = await getInitialNotification(getMessaging());
    return message && dataOf(message);
  },
  onOpened: (listener) => onNotificationOpenedApp(getMessaging(), (message) => listener(dataOf(message))),
  onMessage: (listener) => onMessage(getMessaging(), async (message) => listener(dataOf(message))),
};
