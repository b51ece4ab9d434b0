import { Linking } from 'react-native';
import type { SettingsApp } from './settingsApp.types';

export const settingsApp: SettingsApp = {
  open: () =>
    Linking.openSettings().then(
      () => true,
      () => false,
    ),
};
