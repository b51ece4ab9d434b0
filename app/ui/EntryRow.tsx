/*
 * Gives forms two building blocks: a caption stacked above whatever input it is handed, and a
 * bordered button that looks like a field and shows the current choice. Neither keeps any state.
 * The parent passes the chosen value and whether the choice is open, and a press only calls back
 * to it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { SharedConstants } from '../core/SharedConstants';
import { Button } from './Button';
import { Ionicon, type IoniconName } from './Ionicon';
import { Text } from './Text';

/**
 * The star is only a mark for the reader: nothing here checks that the field is filled in.
 */
type RowProps = { text: string; isRequired?: boolean; children: ReactNode };

/** A field of the form, below what it is for */
export const EntryRow = ({ text, isRequired, children }: RowProps) => (
  <View style={styles.row}>
    <Text style={styles.text}>
      {text}
      {isRequired && <Text style={styles.star}> *</Text>}
    </Text>
    {children}
  </View>
);

/**
 * `isOpen` has three states: undefined disables the button and drops the chevron, false points the
 * chevron down, true points it up. A parent with something to open must therefore pass false while
 * it is closed, not leave it out.
 */
type ChoiceProps = {
  /**
   * Text ready for display. With the label "Sport" and the value "Running", the button is named
   * "Sport Running".
   */
  value: string;
  icon: IoniconName;
  iconColor: string;
  /** For screen readers, before the value */
  label: string;
  /** Whether what it opens is open; it opens nothing without one. */
  isOpen?: boolean;
  onPress?: () => unknown;
};

/** Shows what is chosen, and opens the choice. */
export const ChoiceField = ({ value, icon, iconColor, label, isOpen, onPress }: ChoiceProps) => (
  <Button
    color={surface}
    style={styles.field}
    disabled={isOpen === undefined}
    aria-label={`${label} ${value}`}
    onPress={() => onPress?.()}
  >
    <View style={[styles.iconBox, { backgroundColor: iconColor }]}>
      <Ionicon name={icon} style={styles.icon} />
    </View>
    <Text style={styles.value}>{value}</Text>
    {isOpen !== undefined && <Ionicon name={isOpen ? 'chevron-up' : 'chevron-down'} style={styles.chevron} />}
  </Button>
);

const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
/**
 * The field hides its overflow so that the icon box, stretched to the full height, is cut off at
 * the rounded corners.
 */
const styles = StyleSheet.create({
  row: { gap: 8 },
  text: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
  star: { color: '#ff3b30' },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.backgroundG2,
    borderRadius: SharedConstants.BORDER_RADIUS,
  },
  iconBox: { alignSelf: 'stretch', width: 50, alignItems: 'center', justifyContent: 'center' },
  icon: { color: '#ffffff', fontSize: 22 },
  value: { flex: 1, paddingHorizontal: 14, paddingVertical: 8, fontSize: 16 },
  chevron: { paddingRight: 14, color: colors.fontColorOpac, fontSize: 20 },
});
