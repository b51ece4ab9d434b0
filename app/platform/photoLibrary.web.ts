import type { PhotoLibrary } from './photoLibrary.types';

export const photoLibrary: PhotoLibrary = {
  permission: async () => 'unavailable',
  requestPermission: async () => 'unavailable',
  page: async () => ({ addresses: [], next: null }),
  fileOf: async (address) => address,
};
