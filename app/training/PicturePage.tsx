/*
 * Lays out a page whose picture, title and slim bar follow the scrolling of its content. The page
 * creates one scroll value, derives the properties that feed it, and passes those to the children
 * function. The content has to spread them on its scrolling component; otherwise the value stays
 * at 0 and the header stands still. Colour and goBack serve the bar and the back button.
 */
import { StatusBar } from 'expo-status-bar';
import { type ReactNode, useState } from 'react';
import { Animated, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { BackIconStandalone } from '../ui/BackIconStandalone';
import { following, followScroll } from '../ui/motion';
import { Text } from '../ui/Text';
import { TopBar } from '../ui/TopBar';

/**
 * Values pair with offsets by position, so the arrays must be equally long and the offsets in
 * ascending order.
 */
type Course = { offsets: number[]; values: number[] };

/** How the parts follow the list: between the offsets evenly, beyond them no farther */
export type HeaderMotion = {
  picture: { shift: Course; scale: Course };
  /**
   * Besides its course, the title brings its text size and the distance from the page's top to its
   * lower edge.
   */
  title: Course & { fontSize: number; lineHeight: number; bottom: number };
  bar: Course;
};

type Props = {
  title: string;
  image?: ImageSourcePropType;
  color: ColorPair;
  motion: HeaderMotion;
  goBack: () => unknown;
  /** A list or a scroll view that takes these properties and leaves room for the picture */
  children: (scrolling: ReturnType<typeof followScroll>) => ReactNode;
};

/**
 * Exported so that a page can start its content right at the picture's lower edge.
 */
export const PICTURE_HEIGHT = 260;

/** A page below a picture with its title on it. A slim bar takes their place as soon as they have gone. */
export function PicturePage({ title, image, color, motion, goBack, children }: Props) {
  // The initializer runs on the first render, so the same value lasts as long as the page. A new
  // one on a later render would lose the scroll position.
  const [scroll] = useState(() => new Animated.Value(0));
  // Tied to the value above, and likewise kept, so the content receives the same properties on
  // later renders.
  const [scrolling] = useState(() => followScroll(scroll));
  const follow = ({ offsets, values }: Course) => following(scroll)(offsets, values);
  // The title's motion is renamed because title already holds the string to show.
  const { picture, title: text, bar } = motion;
  const moved = [{ translateY: follow(picture.shift) }, { scale: follow(picture.scale) }];
  // Order matters: picture and title come before the content, which therefore scrolls over them,
  // while bar and back button come after it. The bar is hidden from screen readers, since the
  // heading already carries the same title.
  return (
    <View style={styles.page}>
      <StatusBar style="light" />
      <Animated.View style={[styles.picture, { transform: moved }]}>
        {image && <Animated.Image source={image} resizeMode="cover" style={styles.fill} />}
        <View style={styles.shade} />
      </Animated.View>
      <Animated.View style={[styles.title, { height: text.bottom, transform: [{ translateY: follow(text) }] }]}>
        <Text
          role="heading"
          aria-level={1}
          style={[styles.titleText, { fontSize: text.fontSize, lineHeight: text.lineHeight }]}
        >
          {title}
        </Text>
      </Animated.View>
      {children(scrolling)}
      <Animated.View aria-hidden style={[styles.bar, { opacity: follow(bar) }]}>
        <TopBar title={title} color={color} />
      </Animated.View>
      <View style={styles.back}>
        <BackIconStandalone light onPress={goBack} />
      </View>
    </View>
  );
}

const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
const { PADDING } = SharedConstants;
/**
 * The page clips its overflow, so a picture enlarged or shifted by the motion doesn't spill
 * outside.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.background },
  picture: { position: 'absolute', top: 0, left: 0, right: 0, height: PICTURE_HEIGHT, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.4)' },
  title: { position: 'absolute', top: 0, left: PADDING, right: PADDING, justifyContent: 'flex-end' },
  titleText: { color: '#ffffff', fontFamily: FONT_TITLE },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10, height: HEADER_HEIGHT, pointerEvents: 'none' },
  back: { position: 'absolute', top: 0, left: 0, zIndex: 11, width: 72, height: HEADER_HEIGHT },
});
