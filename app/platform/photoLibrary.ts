import type { PhotoLibrary } from './photoLibrary.types';

/** Only iPhones show theirs within the app, see photoLibrary.ios.ts. */
export const photoLibrary: PhotoLibrary = {
  permission: async () => 'unavailable',
  requestPermission: async () => 'unavailable',
  page: async () => ({ addresses: [], next: null }),
  fileOf: async (address) => address,
};
