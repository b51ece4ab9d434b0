/*
 * Two touch controls that float over a screen's content in the strip where a header bar would be.
 * Both share one zone style and differ in the side they are pinned to. As they take no room in the
 * layout, the screen has to keep its own content clear of them.
 */
import { Platform, StyleSheet } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { accentText } from '../../ui/accentText';
import { Ionicon } from '../../ui/Ionicon';
import { spokenName } from '../../ui/spokenNames';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

/**
 * The result is ignored, so handlers that return a promise fit as well.
 */
type Action = () => unknown;

/** For screens without a header bar, at their top right */
export const TextLinkButton = ({ text, color, onPress }: { text: string; color: string; onPress: Action }) => (
  <Touchable style={[styles.zone, styles.right]} onPress={onPress}>
    <Text style={[styles.text, { color }]}>{text}</Text>
  </Touchable>
);

/** For screens without a header bar, at their top left */
export const CloseButton = ({ light, onPress }: { light?: boolean; onPress: Action }) => (
  <Touchable style={[styles.zone, styles.left]} onPress={onPress} aria-label={spokenName('close')}>
    <Ionicon name="close" style={[styles.cross, { color: light ? '#ffffff' : accentText('#2252da') }]} />
  </Touchable>
);

const { HEADER_HEIGHT, STATUS_BAR_HEIGHT, FONT_TEXT } = PlatformConstants;
/**
 * Used as both font size and line height, so the cross gets a line exactly as tall as itself.
 */
const CROSS = Platform.OS === 'ios' ? 34 : 28;
/**
 * The zone begins under the status bar and ends at HEADER_HEIGHT. With heights of 100 and 40, it
 * would start at 40 and be 60 tall.
 */
const styles = StyleSheet.create({
  zone: {
    position: 'absolute',
    top: STATUS_BAR_HEIGHT,
    zIndex: 10,
    height: HEADER_HEIGHT - STATUS_BAR_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: SharedConstants.PADDING,
  },
  left: { left: 0 },
  right: { right: 0 },
  text: { fontFamily: FONT_TEXT, fontSize: 16 },
  cross: { fontSize: CROSS, lineHeight: CROSS },
});
