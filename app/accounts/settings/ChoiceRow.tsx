/*
 * Draws one row of a list with a single choice: a radio mark, then the children. It keeps no
 * state; the caller says which row is active and handles the press.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '../../core/colors';
import { Button } from '../../ui/Button';
import { chosen } from '../../ui/pressFeedback';
import { RadioMark } from '../../ui/RadioMark';

type Props = {
  isActive: boolean;
  /** Colour of the mark */
  colorCode: string;
  /**
   * Read out by screen readers, as the children may be without text.
   */
  label: string;
  onPress: () => unknown;
  children: ReactNode;
};

/** One of many values, below each other */
export const ChoiceRow = ({ isActive, colorCode, label, onPress, children }: Props) => (
  <Button color={rowColors} style={styles.row} onPress={onPress} aria-label={label} {...chosen(isActive)}>
    <RadioMark isActive={isActive} color={colorCode} />
    {children}
  </Button>
);

/**
 * May stand below its use, since it's read only when a row is drawn.
 */
const rowColors = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const styles = StyleSheet.create({
  row: { height: 50, flexDirection: 'row', alignItems: 'center' },
});
