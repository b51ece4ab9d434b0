/*
 * Shows a code in large, spaced letters beside a copy glyph, both inside one button, so a press
 * anywhere on it calls the `copy` callback. It touches no clipboard itself and shows no sign that
 * copying worked: both are up to whoever passes the callback.
 */
import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { AwesomeIcon } from './AwesomeIcon';
import { accentText } from './accentText';
import { Button } from './Button';
import { Text } from './Text';

type Props = { code: string; color: string; copy: () => unknown };

/** A code that lets others in: to be read out, or copied with a press */
export const CodeBox = ({ code, color, copy }: Props) => (
  <Button color={surface} style={styles.box} onPress={copy}>
    <Text style={[styles.code, { color: accentText(color) }]}>{code}</Text>
    <AwesomeIcon name="copy" style={[styles.copy, { color: accentText(color) }]} />
  </Button>
);

/**
 * Constants may stand below the component because it reads them only when it renders, after the
 * whole module has run.
 */
const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: PADDING,
    paddingVertical: 14,
    paddingHorizontal: 1.5 * PADDING,
    borderRadius: BORDER_RADIUS,
  },
  code: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 32, lineHeight: 40, letterSpacing: 4 },
  copy: { fontSize: 20 },
});
