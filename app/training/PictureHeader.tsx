/*
 * Draws a picture header in two pieces that share one scroll value: PictureHeader goes behind the
 * list, PictureHeaderBar over it. The caller owns the Animated.Value, has to feed it from its
 * list, and passes the same value and motion to both pieces. Positions, scale and opacity are
 * interpolated from that value, so scrolling needs no new render.
 */
import { Animated, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { BackIconStandalone } from '../ui/BackIconStandalone';
import { Text } from '../ui/Text';
import { TopBar } from '../ui/TopBar';

/**
 * Both arrays need the same length, and the offsets must not descend, or interpolate rejects them.
 */
type Course = { offsets: number[]; values: number[] };

/** How the parts follow the list: between the offsets evenly, beyond them no farther */
export type HeaderMotion = {
  picture: { shift: Course; scale: Course };
  /**
   * The bottom is used as the height of a box that starts at the top of the page; the text sits at
   * the box's lower end.
   */
  title: Course & { fontSize: number; lineHeight: number; bottom: number };
  bar: Course;
};

type Props = {
  title: string;
  image?: ImageSourcePropType;
  color: ColorPair;
  /** How far the list is scrolled */
  scroll: Animated.Value;
  motion: HeaderMotion;
};

export const PICTURE_HEIGHT = 260;

/**
 * With offsets 0 and 200 and values 0 and -200, a scroll of 50 gives -50, and 300 stays at -200
 * because of the clamp.
 */
const follow = (scroll: Animated.Value, { offsets, values }: Course) =>
  scroll.interpolate({ inputRange: offsets, outputRange: values, extrapolate: 'clamp' });

/** A picture with a title on it, behind the list that stands after it */
export function PictureHeader({ title, image, scroll, motion }: Props) {
  const { picture, title: text } = motion;
  // The shift stands before the scale, so it counts in unscaled points; the other way round it
  // would be multiplied by the scale.
  const moved = [{ translateY: follow(scroll, picture.shift) }, { scale: follow(scroll, picture.scale) }];
  return (
    <>
      <Animated.View style={[styles.picture, { transform: moved }]}>
        {image && <Animated.Image source={image} resizeMode="cover" style={styles.fill} />}
        <View style={styles.shade} />
      </Animated.View>
      <Animated.View style={[styles.title, { height: text.bottom, transform: [{ translateY: follow(scroll, text) }] }]}>
        <Text
          role="heading"
          aria-level={1}
          style={[styles.titleText, { fontSize: text.fontSize, lineHeight: text.lineHeight }]}
        >
          {title}
        </Text>
      </Animated.View>
    </>
  );
}

/** What lies over the list: the way back, and a slim bar as soon as the picture has gone */
export const PictureHeaderBar = ({ title, color, scroll, motion, goBack }: Props & { goBack: () => unknown }) => (
  <>
    <Animated.View aria-hidden style={[styles.bar, { opacity: follow(scroll, motion.bar) }]}>
      <TopBar title={title} color={color} />
    </Animated.View>
    <View style={styles.back}>
      <BackIconStandalone light onPress={goBack} />
    </View>
  </>
);

const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
const { PADDING } = SharedConstants;
/**
 * The bar stays mounted while transparent, so it must let touches through to the list. The back
 * button lies one layer higher and stays usable in either state.
 */
const styles = StyleSheet.create({
  picture: { position: 'absolute', top: 0, left: 0, right: 0, height: PICTURE_HEIGHT, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.4)' },
  title: { position: 'absolute', top: 0, left: PADDING, right: PADDING, justifyContent: 'flex-end' },
  titleText: { color: '#ffffff', fontFamily: FONT_TITLE },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10, height: HEADER_HEIGHT, pointerEvents: 'none' },
  back: { position: 'absolute', top: 0, left: 0, zIndex: 11, width: 72, height: HEADER_HEIGHT },
});
