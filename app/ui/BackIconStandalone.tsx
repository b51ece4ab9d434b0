import { StyleSheet } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { accentText } from './accentText';
import { Ionicon } from './Ionicon';
import { glyphName } from './spokenNames';
import { Touchable } from './Touchable';

type Props = { light?: boolean; onPress?: () => unknown };

/** The way back on screens without a header bar, at the top left of its parent */
export const BackIconStandalone = ({ light, onPress }: Props) => (
  <Touchable style={styles.zone} onPress={() => onPress?.()} aria-label={glyphName('arrow-back')}>
    <Ionicon name="arrow-back" style={[styles.glyph, { color: light ? '#ffffff' : accentText('#2252da') }]} />
  </Touchable>
);

const { HEADER_HEIGHT, STATUS_BAR_HEIGHT } = PlatformConstants;
const styles = StyleSheet.create({
  zone: {
    position: 'absolute',
    top: STATUS_BAR_HEIGHT,
    left: 0,
    zIndex: 10,
    height: HEADER_HEIGHT - STATUS_BAR_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: SharedConstants.PADDING,
  },
  glyph: { fontSize: 24, lineHeight: 24 },
});
