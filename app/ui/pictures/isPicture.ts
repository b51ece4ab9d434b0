import { Platform } from 'react-native';
import { files } from '../../platform/files';

/** Browsers let people choose any file. */
export const isPicture = async (address: string) =>
  Platform.OS !== 'web' || ['image/png', 'image/jpeg'].includes((await files.readBlob(address)).type);
