import type { SettingsApp } from './settingsApp.types';

export const settingsApp: SettingsApp = { open: async () => false };
