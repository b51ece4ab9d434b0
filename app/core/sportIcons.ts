/*
 * Maps kinds of sport to their pictures, each in two variants. The paths are written out in full
 * because React Native's bundler resolves `require` while it builds and needs a literal string, so
 * they can't be put together from the keys. `satisfies` checks that an entry has both variants,
 * yet keeps the exact keys for the type below.
 */
import type { ImageSourcePropType } from 'react-native';

/** Drawn once for light grounds, and once in a light colour for dark or coloured ones */
export const sportIcons = {
  running: {
    normal: require('../assets/img/design/icons/running.png'),
    light: require('../assets/img/design/icons/running_light.png'),
  },
  biking: {
    normal: require('../assets/img/design/icons/biking.png'),
    light: require('../assets/img/design/icons/biking_light.png'),
  },
  rowing: {
    normal: require('../assets/img/design/icons/rowing.png'),
    light: require('../assets/img/design/icons/rowing_light.png'),
  },
  swimming: {
    normal: require('../assets/img/design/icons/swimming.png'),
    light: require('../assets/img/design/icons/swimming_light.png'),
  },
  skating: {
    normal: require('../assets/img/design/icons/skating.png'),
    light: require('../assets/img/design/icons/skating_light.png'),
  },
  hiking: {
    normal: require('../assets/img/design/icons/hiking.png'),
    light: require('../assets/img/design/icons/hiking_light.png'),
  },
  yoga: {
    normal: require('../assets/img/design/icons/yoga.png'),
    light: require('../assets/img/design/icons/yoga_light.png'),
  },
  reps: {
    normal: require('../assets/img/design/icons/reps.png'),
    light: require('../assets/img/design/icons/reps_light.png'),
  },
} satisfies Record<string, Record<'normal' | 'light', ImageSourcePropType>>;

/**
 * Follows the keys above: removing one makes the type check fail wherever it is still named.
 */
export type SportIcon = keyof typeof sportIcons;
