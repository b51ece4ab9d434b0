import type { ImageSourcePropType } from 'react-native';

/** Pictures that a challenge's tiles may name */
export const TrainingTileImages: Partial<Record<string, ImageSourcePropType>> = {
  running: require('../assets/img/training/running.jpg'),
  biking: require('../assets/img/training/biking.jpg'),
  hiking: require('../assets/img/training/hiking.jpg'),
  skating: require('../assets/img/training/skating.jpg'),
  energize: require('../assets/img/training/movement-snacks_energize.jpg'),
  relief: require('../assets/img/training/movement-snacks_relief.jpg'),
};
