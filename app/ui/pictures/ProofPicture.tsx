/*
 * Draws one button that both shows a picture and offers to add or replace it. With an empty
 * address only the plus mark is there, in the middle; with a picture the mark moves to the corner
 * and leaves the view free. The component keeps no state: the caller passes a new address after a
 * press has led to one.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Button } from '../Button';
import { Ionicon } from '../Ionicon';
import { ofUsableHeight } from '../screenSize';
import { FastImage } from './FastImage';

type Props = {
  /** Empty without one */
  address: string;
  color: ColorPair;
  /**
   * Called without the press event.
   */
  onPress: () => unknown;
};

/** The picture that shows what was done, or room for it */
export const ProofPicture = ({ address, color, onPress }: Props) => (
  <Button color={room} style={styles.box} aria-label={translate('ADD_PICTURE')} onPress={() => onPress()}>
    {address !== '' && <FastImage source={{ uri: address }} resizeMode="cover" style={styles.picture} />}
    <View style={[styles.mark, address !== '' && styles.corner, { backgroundColor: color.colorCode }]}>
      <Ionicon name="add" style={styles.glyph} />
    </View>
  </Button>
);

/**
 * A neutral pair for the box, so that the caller's colour appears on the mark alone.
 */
const room = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
/**
 * `corner` follows `mark` in the style list and shrinks it from 48 to 40. The radius of 24 is
 * still more than half of that, so it stays a circle.
 */
const styles = StyleSheet.create({
  box: {
    height: ofUsableHeight(0.4),
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.backgroundG2,
    borderRadius: SharedConstants.BORDER_RADIUS,
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  mark: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: 24 },
  corner: { position: 'absolute', right: 12, bottom: 12, width: 40, height: 40 },
  glyph: { color: '#ffffff', fontSize: 26 },
});
