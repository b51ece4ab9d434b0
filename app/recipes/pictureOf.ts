import type { ImageSourcePropType } from 'react-native';
import type { RecipeRecord } from '../../common/records';

/** Recipes of a challenge name an address, and one without a picture shows the laid table. */
export function pictureOf({ image }: RecipeRecord): ImageSourcePropType {
  if (image === '') return require('../assets/img/recipes/recipes-cover.jpg');
  return typeof image === 'string' ? { uri: image } : image;
}
