/*
 * Draws the frame of a session's page: a picture at the top, a scrolling column over it, and a
 * fixed footer. The picture lies outside the scroll view and is moved by an animated value that
 * the scroll view feeds, so the content can slide over it. Later siblings are drawn above earlier
 * ones, which is why the back button, the top edge, the footer and finally `over` follow the
 * scroll view. The page keeps no state of the session; callers pass everything in.
 */
import { type ReactNode, useState } from 'react';
import { Animated, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { BackIconStandalone } from '../ui/BackIconStandalone';
import { following, followScroll } from '../ui/motion';
import { TopEdge } from '../ui/ScreenEdges';
import { StatusBar } from '../ui/StatusBar';
import { ofScreen, type ScreenSize } from '../ui/screenSize';
import { Text } from '../ui/Text';

type Props = {
  image: ImageSourcePropType;
  /** Behind the system's clock */
  color: string;
  title: string;
  /** The course that the session belongs to */
  chip: string;
  facts: ReactNode;
  goBack: () => void;
  children: ReactNode;
  /** Stays at the lower edge. */
  footer: ReactNode;
  /** Covers the rest. */
  over: ReactNode;
};

/** All about a session, and the way to begin it */
export function SessionPage({ image, color, title, chip, facts, goBack, children, footer, over }: Props) {
  // The initialiser runs on the first render only. A new value on each render would cut the
  // picture off from the scroll position.
  const [scroll] = useState(() => new Animated.Value(0));
  const [scrolling] = useState(() => followScroll(scroll));
  // At offset 0 the picture is unmoved at scale 1; at 500 it has gone up by 500, level with the
  // content; pulled down to -140 it has doubled in size.
  const follow = following(scroll);
  // It goes with the page, and grows while that is pulled down.
  const moved = [{ translateY: follow([0, 500], [0, -500]) }, { scale: follow([-140, 0], [2, 1]) }];
  return (
    <View style={styles.screen}>
      <StatusBar style="light" />
      <View style={styles.behind}>
        <Animated.Image source={image} resizeMode="cover" style={[styles.picture, { transform: moved }]} />
      </View>
      <Animated.ScrollView {...scrolling} style={styles.scroll} contentContainerStyle={styles.content}>
        <View style={styles.facts}>{facts}</View>
        <Text role="heading" aria-level={1} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.chip}>{chip}</Text>
        {children}
      </Animated.ScrollView>
      <View style={styles.back} />
      <BackIconStandalone light onPress={goBack} />
      <TopEdge color={color} />
      {footer}
      {over}
    </View>
  );
}

/** A paragraph of the page */
export const SessionText = ({ color, children }: { color?: string; children: ReactNode }) => (
  <Text style={[styles.text, color !== undefined && { color }]}>{children}</Text>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * Both the picture and the padding above the content use this height, so they have to change
 * together. A screen of 400 by 800 gives min(300, 360) = 300, and the content starts at 260,
 * overlapping the picture by 40. On a wide screen of 800 by 400 the second limit holds: min(600,
 * 180) = 180.
 */
const pictureHeightOn = ({ width, height }: ScreenSize) => Math.min(0.75 * width, 0.45 * height);
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  behind: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  picture: { width: '100%', height: ofScreen(pictureHeightOn) },
  // Some pictures are as light as the arrow.
  back: {
    position: 'absolute',
    top: 7,
    left: 8,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.35)',
  },
  scroll: { flex: 1 },
  content: {
    gap: 12,
    paddingTop: ofScreen((screen) => pictureHeightOn(screen) - 40),
    paddingHorizontal: PADDING,
    paddingBottom: 2 * PADDING,
  },
  facts: {
    minHeight: 64,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-around',
    gap: 12,
    padding: 12,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
    boxShadow: '0 2px 8px rgba(0,0,0,0.12)',
  },
  title: { marginTop: 8, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 24, lineHeight: 32 },
  chip: {
    alignSelf: 'flex-start',
    paddingHorizontal: 12,
    paddingVertical: 7,
    overflow: 'hidden',
    borderRadius: 18,
    backgroundColor: colors.backgroundG2,
    fontSize: 12,
    lineHeight: 18,
  },
  text: { fontSize: 14, lineHeight: 21 },
});
