import { StyleSheet, View } from 'react-native';
import type { RecipeRecord } from '../../common/records';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { translate } from '../core/translation';
import { Text } from '../ui/Text';

const rows = [
  [
    ['KCAL', 'kcal'],
    ['FAT', 'fat'],
  ],
  [
    ['CARBS', 'carbs'],
    ['PROTEIN', 'protein'],
  ],
  [
    ['SUGAR', 'sugar'],
    ['FIBER', 'fiber'],
  ],
] as const;

const withUnit = (nutrient: string, value: number | string) =>
  typeof value === 'number' && nutrient !== 'kcal' ? `${value}g` : `${value}`;

/** What a serving contains */
export const NutritionalValuesContainer = ({ info }: Pick<RecipeRecord, 'info'>) => (
  <View>
    {rows.map((cells) => (
      <View key={cells[0][0]} style={styles.row}>
        {cells.map(([name, nutrient], column) => (
          <View key={name} style={[styles.cell, column > 0 && styles.divided]}>
            <Text style={styles.name}>{translate(name)}:</Text>
            <Text style={styles.value}>{withUnit(nutrient, info[nutrient])}</Text>
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', borderBottomWidth: 1, borderColor: colors.borderColor },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  divided: { borderLeftWidth: 1, borderColor: colors.borderColor },
  name: { color: colors.fontColorOpac, fontSize: 10, lineHeight: 14 },
  value: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 22 },
});
