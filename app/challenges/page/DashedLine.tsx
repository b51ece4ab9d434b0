/*
 * Builds a dashed line from small views, because the number of dashes depends on a length that is
 * known only after layout. The first render is therefore empty; `onLayout` stores the length and
 * the next render fills it.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '../../core/colors';

type Props = {
  dashGap?: number;
  dashLength?: number;
  dashThickness?: number;
  dashColor?: string;
  dashStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** From left to right instead of down */
  isRow?: boolean;
};

/** Runs across all of its parent. */
export function DashedLine({
  dashGap = 2,
  dashLength = 4,
  dashThickness = 2,
  dashColor = 'black',
  dashStyle,
  style,
  isRow,
}: Props) {
  const [length, setLength] = useState(0);
  // The gap is a margin after each dash along the line's direction, so one dash takes up
  // `dashLength + dashGap`.
  const dash: ViewStyle = isRow
    ? { width: dashLength, height: dashThickness, marginRight: dashGap }
    : { width: dashThickness, height: dashLength, marginBottom: dashGap };
  // Rounding up covers the whole length: at 98 with the defaults, 98 / 6 gives 17 dashes, the last
  // starting at 96 and cut off by `overflow: 'hidden'`. Gap and length must not both be 0, as
  // their sum is the divisor.
  return (
    <View
      aria-hidden
      onLayout={({ nativeEvent: { layout } }) => setLength(isRow ? layout.width : layout.height)}
      style={[styles.line, isRow && styles.row, style]}
    >
      {Array.from({ length: Math.ceil(length / (dashGap + dashLength)) }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same
        <View key={index} style={[dash, { backgroundColor: dashColor }, dashStyle]} />
      ))}
    </View>
  );
}

/** Between the blocks of a card */
export const Separator = () => <DashedLine isRow dashThickness={1} dashColor={colors.borderColor} />;

const styles = StyleSheet.create({
  line: { alignSelf: 'stretch', overflow: 'hidden' },
  row: { flexDirection: 'row' },
});
