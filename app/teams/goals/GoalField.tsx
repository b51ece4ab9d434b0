/*
 * Draws a labelled line with a text input whose value stays with the caller. A press anywhere on
 * the line is passed on to the input through a ref, and each edit goes back as raw text through
 * `onChangeText`.
 */
import { useRef } from 'react';
import { Platform, Pressable, StyleSheet, TextInput, type TextInputProps } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { Ionicon, type IoniconName } from '../../ui/Ionicon';
import { Text } from '../../ui/Text';

/**
 * These three go straight to the input. They are spread before the fixed props there, so the fixed
 * ones would win over a prop of the same name.
 */
type Props = Pick<TextInputProps, 'value' | 'onChangeText' | 'keyboardType'> & {
  label: string;
  icon?: IoniconName;
  color: string;
};

/** One target of a goal. The whole line leads into the number, which the first key replaces. */
export function GoalField({ label, icon, color, ...input }: Props) {
  const number = useRef<TextInput>(null);
  // The line itself is taken out of the tab order with -1, so that keyboard users land on the
  // input and don't stop twice.
  return (
    <Pressable style={styles.row} onPress={() => number.current?.focus()} tabIndex={-1}>
      {icon && <Ionicon name={icon} style={[styles.icon, { color }]} />}
      <Text style={styles.label}>{label}</Text>
      <TextInput
        ref={number}
        {...input}
        aria-label={label}
        returnKeyType="done"
        selectTextOnFocus
        // Only iPhones report that the text was cleared, so that the captain's entry follows.
        clearTextOnFocus={Platform.OS === 'ios'}
        style={[styles.number, { outlineColor: color }]}
      />
    </Pressable>
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * The input has a fixed width and the label takes the rest, which keeps the numbers of stacked
 * fields in one column.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: PADDING / 2 },
  icon: { fontSize: 22 },
  label: { flex: 1 },
  number: {
    width: 128,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.backgroundG2,
    color: colors.fontColor,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 18,
    textAlign: 'right',
  },
});
