import { StyleSheet, View } from 'react-native';
import type { ExerciseAverages } from '../../../common/records';
import { colors } from '../../core/colors';
import { type TranslationKey, translate } from '../../core/translation';
import { Stars } from '../../ui/Stars';
import { Text } from '../../ui/Text';

type Area = Exclude<keyof ExerciseAverages, 'difficulty'>;

const rows: [area: Area, name: TranslationKey][][] = [
  [
    ['upperBody', 'UPPER_BODY'],
    ['core', 'CORE'],
  ],
  [
    ['legs', 'LEGS'],
    ['endurance', 'ENDURANCE'],
  ],
];

/** How hard an exercise or a workout is, and what it trains */
export const IntensityOverview = ({ difficulty = 0, ...ratings }: Partial<ExerciseAverages>) => (
  <View style={styles.chart}>
    <View style={[styles.row, styles.whole]}>
      <Text style={styles.label}>{translate('INTENSITY_DOUBLEPOINTS')} </Text>
      <Stars rating={difficulty} size={16} mayBeEmpty />
    </View>
    {rows.map((cells) => (
      <View key={cells[0][0]} style={[styles.row, styles.cells]}>
        {cells.map(([area, name], column) => (
          <View key={area} style={[styles.cell, column > 0 && styles.divided]}>
            <Text style={styles.label}>{translate(name)}: </Text>
            <Stars rating={ratings[area] ?? 0} size={12} mayBeEmpty />
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  chart: { backgroundColor: colors.contentBackground },
  row: { borderBottomWidth: 1, borderColor: colors.borderColor },
  whole: { minHeight: 70, alignItems: 'center', justifyContent: 'center', gap: 4 },
  cells: { minHeight: 60, flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 4 },
  divided: { borderLeftWidth: 1, borderColor: colors.borderColor },
  label: { color: colors.fontColorOpac, fontSize: 11, lineHeight: 15 },
});
