/*
 * Draws one square tile in layers: picture, a gradient that darkens the lower part, name, optional
 * logo, icon and badge, and last a button across the whole tile. Being on top, the button takes
 * the press wherever it lands. It also carries the name as its label, so the visible name is
 * hidden from screen readers to avoid hearing it twice. Sizes depend on the screen through
 * ofScreen.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { Button } from '../ui/Button';
import { JointedText } from '../ui/JointedText';
import { onPicture } from '../ui/onPicture';
import { FastImage } from '../ui/pictures/FastImage';
import { ofScreen, type ScreenSize } from '../ui/screenSize';
import { Text } from '../ui/Text';

type Props = {
  image?: ImageSourcePropType;
  textName: string;
  /** Who made what it offers */
  publisherLogo?: ImageSourcePropType;
  healthIcon?: ImageSourcePropType;
  newContent?: boolean;
  /**
   * Called without arguments; the press event isn't passed on.
   */
  onPress: () => unknown;
};

/** A square tile; two of them fill a line. */
export const TrainingContainer = ({ image, textName, publisherLogo, healthIcon, newContent, onPress }: Props) => (
  <View style={styles.tile}>
    {image && <FastImage source={image} resizeMode="cover" style={styles.picture} />}
    <LinearGradient colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0)', 'rgba(0,0,0,0.8)']} style={StyleSheet.absoluteFill} />
    <View aria-hidden style={[styles.name, publisherLogo !== undefined && styles.besideLogo]}>
      <JointedText style={styles.nameText}>{textName}</JointedText>
    </View>
    {publisherLogo && <Image source={publisherLogo} resizeMode="contain" style={styles.logo} />}
    {healthIcon && <Image source={healthIcon} resizeMode="contain" style={styles.healthIcon} />}
    {newContent && (
      <View style={styles.badge}>
        <Text style={styles.badgeText}>new</Text>
      </View>
    )}
    <Button color={shade} style={StyleSheet.absoluteFill} aria-label={textName} onPress={() => onPress()} />
  </View>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * Two tiles leave 3 * PADDING + 4 of the width free. Their margins take 32 and the row in
 * TrainingTabContent pads 16, together 48, so a PADDING of 16, which leaves 52, keeps two on a
 * line. Rounding down avoids fractions that could push the second tile to the next line.
 */
const sizeOn = ({ width }: ScreenSize) => Math.floor(width / 2 - 1.5 * PADDING - 2);
const size = ofScreen(sizeOn);
/**
 * The first colour is fully transparent, so the button doesn't hide the layers below it.
 */
const shade = { colorCode: 'rgba(0,0,0,0)', colorCode2: 'rgba(0,0,0,0.2)' };
/**
 * Beside a logo, the name gives up 0.15 of the screen's width. On a screen 400 wide that is 60,
 * plus 4 of padding; the logo there is 56 wide and stands 8 from the edge, so the two hardly meet.
 * The logo stops growing at 70, reached at a width of 500.
 */
const styles = StyleSheet.create({
  tile: {
    width: size,
    height: size,
    margin: 8,
    borderWidth: 1,
    borderColor: colors.background,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.backgroundG2,
  },
  picture: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  name: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    width: size,
    // Long words, such as "Trainingsgenerator", have to stay whole.
    padding: ofScreen(({ width }) => (width < 390 ? PADDING / 2 : PADDING)),
  },
  // The logo keeps its own distance; long words need the room.
  besideLogo: { width: ofScreen((screen) => sizeOn(screen) - 0.15 * screen.width), paddingRight: 4 },
  nameText: {
    // One of three lines begins above the dark part of its picture.
    ...onPicture,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: ofScreen(({ width }) => (width < 350 ? 12 : 14)),
    lineHeight: ofScreen(({ width }) => (width < 350 ? 17 : 20)),
  },
  logo: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    width: ofScreen(({ width }) => Math.min(70, 0.14 * width)),
    height: ofScreen(({ height }) => Math.min(52, 0.1 * height)),
  },
  healthIcon: { position: 'absolute', top: PADDING, left: PADDING, width: 60, height: 60 },
  badge: {
    position: 'absolute',
    top: 8,
    left: 8,
    borderWidth: 3,
    borderColor: 'rgba(255, 255, 255, 0.7)',
    borderRadius: BORDER_RADIUS,
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
  badgeText: {
    color: 'red',
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 12,
    textTransform: 'uppercase',
  },
});
