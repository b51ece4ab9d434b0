import { Platform } from 'react-native';
import { cameraPermission } from '../../platform/Camera';
import { explainPermission } from './explainPermission';

/** Tells whether the app may use it, and asks the member where that isn't known yet. */
export async function askForCamera() {
  let permission = await cameraPermission.get();
  if (permission === 'denied') {
    // iOS and browsers explain it in their own question.
    if (Platform.OS === 'android') await explainPermission('CAMERA');
    permission = await cameraPermission.request();
  }
  return permission === 'granted';
}
