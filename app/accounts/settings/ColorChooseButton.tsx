/*
 * Offers one colour as a row of a list, filled with a bar in that colour.
 */
import { StyleSheet, View } from 'react-native';
import type { ColorPair } from '../../core/SharedConstants';
import { ChoiceRow } from './ChoiceRow';
import { colorName } from './colorName';

type Props = { color: ColorPair; activeValue: string; buttonPressed?: (color: ColorPair) => unknown };

/**
 * Compares by colorCode alone, yet hands the whole pair to buttonPressed, so the caller needs no
 * lookup. The bar has no text, hence the label from colorName.
 */
export const ColorChooseButton = ({ color, activeValue, buttonPressed }: Props) => (
  <ChoiceRow
    isActive={color.colorCode === activeValue}
    colorCode={color.colorCode}
    label={colorName(color.colorCode)}
    onPress={() => buttonPressed?.(color)}
  >
    <View style={[styles.bar, { backgroundColor: color.colorCode }]} />
  </ChoiceRow>
);

const styles = StyleSheet.create({ bar: { flex: 1, alignSelf: 'stretch' } });
