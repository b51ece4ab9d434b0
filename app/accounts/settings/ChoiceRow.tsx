import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { Button } from '../../ui/Button';
import { chosen } from '../../ui/pressFeedback';

type Props = {
  isActive: boolean;
  /** Of the mark */
  colorCode: string;
  label: string;
  onPress: () => unknown;
  children: ReactNode;
};

/** One of many values, below each other */
export const ChoiceRow = ({ isActive, colorCode, label, onPress, children }: Props) => (
  <Button color={rowColors} style={styles.row} onPress={onPress} aria-label={label} {...chosen(isActive)}>
    <View style={styles.mark}>
      <View style={[styles.ring, { borderColor: isActive ? colorCode : colors.backgroundG3 }]}>
        {isActive && <View style={[styles.dot, { backgroundColor: colorCode }]} />}
      </View>
    </View>
    {children}
  </Button>
);

const rowColors = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const styles = StyleSheet.create({
  row: { height: 50, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 15,
    backgroundColor: colors.backgroundG2,
  },
  dot: { width: 20, height: 20, borderRadius: 10 },
});
