import { Image, Platform, StyleSheet, View } from 'react-native';
import type { RecipeRecord } from '../../common/records';
import { colors } from '../core/colors';
import { Logger } from '../core/Logger';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { localized, translate, translateStored } from '../core/translation';
import { Button } from '../ui/Button';
import { Ionicon } from '../ui/Ionicon';
import { Text } from '../ui/Text';
import { pictureOf } from './pictureOf';

type Props = {
  recipe: RecipeRecord;
  color: string;
  galleryCompetitionId: string;
  galleryId: string;
  startRecipe: (recipe: RecipeRecord, galleryCompetitionId: string, galleryId: string) => unknown;
};

export function RecipesListElement({ recipe, color, galleryCompetitionId, galleryId, startRecipe }: Props) {
  const open = () => {
    try {
      Logger.logEvent('start_recipe', { recipeName: recipe.name });
      startRecipe(recipe, galleryCompetitionId, galleryId);
    } catch (error) {
      Logger.logEvent('error_start_recipe', { error: error instanceof Error ? error.message : String(error) });
    }
  };
  return (
    <Button color={surface} style={styles.row} onPress={open}>
      <Image source={pictureOf(recipe)} resizeMode="cover" style={[styles.picture, { backgroundColor: color }]} />
      <View style={styles.texts}>
        <Text style={styles.name}>{localized(recipe.name)}</Text>
        <Text style={styles.labels}>{labelsOf(recipe)}</Text>
      </View>
      <Ionicon name="chevron-forward" style={styles.chevron} />
    </Button>
  );
}

/** Only browsers have room for the minutes too. */
function labelsOf({ label = [], duration }: RecipeRecord) {
  const minutes = Platform.OS === 'web' && duration ? [translate('X_MINUTES', { count: duration })] : [];
  return [...label.map((key) => translateStored(key)), ...minutes].join(', ');
}

const surface = { colorCode: colors.contentBackground, colorCode2: '#dddddd' };
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: PADDING,
    paddingHorizontal: PADDING,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
  },
  picture: { width: 40, height: 40, borderRadius: 20 },
  texts: { flex: 1 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 22 },
  labels: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
  chevron: { color: colors.fontColorOpac, fontSize: 22 },
});
