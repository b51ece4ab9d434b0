import { Image } from 'react-native';

/** Pictures that were shown before come from the system's own cache. */
export const FastImage = Image;
