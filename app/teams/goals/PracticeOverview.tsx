/*
 * Draws an amount, an exercise and an optional joining word in three columns of equal width.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { Text } from '../../ui/Text';

/**
 * `numberOf` is text because it can carry a unit, as in '60 s'. Without `or` the third column
 * stays empty but keeps its width.
 */
type Props = { numberOf: string; exercise: string; or?: string };

/** One way to reach the goal: so much of an exercise */
export const PracticeOverview = ({ numberOf, exercise, or }: Props) => (
  <View style={styles.row}>
    <Text style={styles.column}>{numberOf}</Text>
    <Text style={styles.column}>{exercise}</Text>
    <Text style={[styles.column, styles.or]}>{or}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  column: { flex: 1 },
  or: { color: colors.fontColorOpac, textAlign: 'right' },
});
