import type { ImageSourcePropType } from 'react-native';
import { isDarkMode } from '../core/colors';

const logos: Record<string, ImageSourcePropType> = {
  'Green Pot': isDarkMode
    ? require('../assets/img/recipes/greenpot/greenpot.png')
    : require('../assets/img/recipes/greenpot/greenpot_black.png'),
  Vitalwerk: require('../assets/img/recipes/vitalwerk/vitalwerk.png'),
};

export const getPublisherLogo = (name: string): ImageSourcePropType =>
  Object.hasOwn(logos, name) ? logos[name] : require('../assets/img/design/icons/appicon_blue.png');
