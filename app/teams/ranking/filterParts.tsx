/*
 * Building blocks for choosing a filter: a titled section, a wrapping row for options, and the
 * option button itself. They keep no state; the caller says which option is chosen or passed over
 * and handles the presses. Names and titles are given as translation keys and turned into text
 * while drawing.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { chosen } from '../../ui/pressFeedback';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

const { PADDING, BORDER_RADIUS } = SharedConstants;

export const RED = '#ff3b30';
export const greyPair = { colorCode: colors.backgroundG2, colorCode2: colors.backgroundG3 };
/**
 * A minimum height, not a fixed one, lets a button grow with a long translation. `as const` keeps
 * 'center' a literal type, which style types ask for.
 */
export const buttonShape = {
  minHeight: 48,
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: BORDER_RADIUS,
} as const;

type SectionProps = { title: TranslationKey; description: TranslationKey; children: ReactNode };

export const FilterSection = ({ title, description, children }: SectionProps) => (
  <View style={styles.section}>
    <Text role="heading" aria-level={2} style={styles.title}>
      {translate(title)}
    </Text>
    <Text style={styles.description}>{translate(description)}</Text>
    {children}
  </View>
);

/** Holds the options, two in a line. */
export const FilterOptions = ({ children }: { children: ReactNode }) => <View style={styles.options}>{children}</View>;

type OptionProps = {
  name: TranslationKey;
  color: string;
  /** Another option is chosen instead. */
  isPassedOver: boolean;
  /**
   * Passed on through `chosen` alone; the colours follow `isPassedOver`. With nothing chosen, an
   * option is neither, and keeps its full colour.
   */
  isChosen: boolean;
  onPress: () => void;
  /** Explains what the option contains. */
  onInfo?: () => void;
};

/**
 * The info button is a sibling laid over the main button, not a child of it, so a press there asks
 * for the explanation without choosing the option.
 */
export function FilterOption({ name, color, isPassedOver, isChosen, onPress, onInfo }: OptionProps) {
  const text = { color: isPassedOver ? colors.fontColorOpac : '#ffffff' };
  return (
    <View style={styles.option}>
      <Button
        color={isPassedOver ? greyPair : { colorCode: color, colorCode2: color }}
        style={[styles.button, onInfo && styles.besideInfo]}
        onPress={onPress}
        {...chosen(isChosen)}
      >
        <Text style={[styles.name, text]}>{translate(name)}</Text>
      </Button>
      {onInfo && (
        <Touchable
          style={styles.info}
          onPress={onInfo}
          aria-label={`${translate('FILER_PREDEFINED_SPORTS_INFO_ALERT_TITLE')}: ${translate(name)}`}
        >
          <Ionicon name="information-circle-outline" style={[styles.infoGlyph, text]} />
        </Touchable>
      )}
    </View>
  );
}

/**
 * Two options of 45% fit a line and a third would not, so it wraps; an option left alone grows to
 * the full line. `besideInfo` overrides the right part of `paddingHorizontal`, so that a long name
 * stays clear of the info button, which is 40 wide.
 */
const styles = StyleSheet.create({
  section: { gap: PADDING / 2 },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16 },
  description: { marginBottom: PADDING / 2, color: colors.fontColorOpac, fontSize: 13, lineHeight: 19 },
  options: { flexDirection: 'row', flexWrap: 'wrap', gap: PADDING / 2 },
  option: { flexGrow: 1, flexBasis: '45%' },
  button: { ...buttonShape, paddingVertical: 6, paddingHorizontal: 10 },
  besideInfo: { paddingRight: 38 },
  name: { textAlign: 'center' },
  info: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  infoGlyph: { fontSize: 20 },
});
