import {
  Asset,
  AssetField,
  getPermissionsAsync,
  MediaType,
  type PermissionResponse,
  Query,
  requestPermissionsAsync,
} from 'expo-media-library';
import { toPermission } from './permission';
import type { PhotoLibrary } from './photoLibrary.types';

const answer = async (response: Promise<PermissionResponse>) => toPermission(await response);

export const photoLibrary: PhotoLibrary = {
  permission: () => answer(getPermissionsAsync(false, ['photo'])),
  requestPermission: () => answer(requestPermissionsAsync(false, ['photo'])),
  async page(count, start = 0) {
    const query = new Query()
      .eq(AssetField.MEDIA_TYPE, MediaType.IMAGE)
      .orderBy({ key: AssetField.CREATION_TIME, ascending: false });
    const photos = await query.limit(count).offset(start).exe();
    return { addresses: photos.map(({ id }) => id), next: photos.length < count ? null : start + count };
  },
  fileOf: (address) => new Asset(address).getUri(),
};
