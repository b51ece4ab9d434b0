import { type ReactNode, useState } from 'react';
import { Animated, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import type { AwesomeIconName } from './AwesomeIcon';
import { BackIconStandalone } from './BackIconStandalone';
import type { IoniconName } from './Ionicon';
import { JointedText } from './JointedText';
import { following, followScroll } from './motion';
import { onPicture } from './onPicture';
import { TopEdge } from './ScreenEdges';
import { StatusBar } from './StatusBar';
import { TopBar } from './TopBar';
import { Touchable } from './Touchable';

type Course = { offsets: number[]; values: number[] };

/** How the parts follow the list: between the offsets evenly, beyond them no farther */
export type HeaderMotion = {
  picture: { shift: Course; scale: Course; height?: number };
  title: Course & { fontSize: number; bottom: number };
  bar: Course;
};

export type PictureAction = {
  ionicon?: IoniconName;
  awesomeIcon?: AwesomeIconName;
  label: string;
  onPress: () => void;
  children: ReactNode;
};

type Props = {
  title: string;
  image?: ImageSourcePropType;
  color: ColorPair;
  motion?: HeaderMotion;
  goBack: () => unknown;
  /** At the top right: on the picture its own face, in the bar a glyph */
  action?: PictureAction;
  /** A list or a scroll view that takes these properties and leaves room for the picture */
  children: (scrolling: ReturnType<typeof followScroll>) => ReactNode;
};

export const PICTURE_HEIGHT = 260;

const usualMotion: HeaderMotion = {
  picture: {
    height: 300,
    shift: { offsets: [0, 200], values: [0, -260] },
    scale: { offsets: [-360, 0], values: [3, 1] },
  },
  title: { offsets: [-200, 0, 200], values: [200, 0, -200], fontSize: 26, bottom: 250 },
  bar: { offsets: [0, 80, 100], values: [0, 0, 1] },
};

/** A page below a picture with its title on it. A slim bar takes their place as soon as they have gone. */
export function PicturePage({ title, image, color, motion = usualMotion, goBack, action, children }: Props) {
  const [scroll] = useState(() => new Animated.Value(0));
  const [scrolling] = useState(() => followScroll(scroll));
  const follow = ({ offsets, values }: Course) => following(scroll)(offsets, values);
  const { picture, title: text, bar } = motion;
  const moved = [{ translateY: follow(picture.shift) }, { scale: follow(picture.scale) }];
  return (
    <View style={styles.page}>
      <StatusBar style="light" />
      <Animated.View style={[styles.picture, { height: picture.height ?? PICTURE_HEIGHT, transform: moved }]}>
        {image && <Animated.Image source={image} resizeMode="cover" style={styles.image} />}
        <View style={styles.shade} />
      </Animated.View>
      <Animated.View style={[styles.title, { height: text.bottom, transform: [{ translateY: follow(text) }] }]}>
        <JointedText
          role="heading"
          aria-level={1}
          // In a lower line, phones cut letters off.
          style={[styles.titleText, { fontSize: text.fontSize, lineHeight: 1.3 * text.fontSize }]}
        >
          {title}
        </JointedText>
      </Animated.View>
      {/* Whoever goes by keyboard finds the way out before all that stands on the page. */}
      <View style={styles.back}>
        <BackIconStandalone light onPress={goBack} />
      </View>
      {action && (
        <Touchable style={styles.action} onPress={action.onPress} aria-label={action.label}>
          <Animated.View style={{ opacity: follow({ ...bar, values: bar.values.map((value) => 1 - value) }) }}>
            {action.children}
          </Animated.View>
        </Touchable>
      )}
      {children(scrolling)}
      <Animated.View aria-hidden style={[styles.bar, { opacity: follow(bar) }]}>
        <TopBar title={title} color={color} rightIonicon={action?.ionicon} rightAwesomeIcon={action?.awesomeIcon} />
      </Animated.View>
      <TopEdge color={color.colorCode} />
    </View>
  );
}

const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.background },
  picture: { position: 'absolute', top: 0, left: 0, right: 0, overflow: 'hidden' },
  image: { width: '100%', height: '100%' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.4)' },
  title: { position: 'absolute', top: 0, left: PADDING, right: PADDING, justifyContent: 'flex-end' },
  titleText: { ...onPicture, fontFamily: FONT_TITLE },
  bar: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 10, height: HEADER_HEIGHT, pointerEvents: 'none' },
  action: {
    position: 'absolute',
    top: 0,
    right: 0,
    zIndex: 11,
    minWidth: 72,
    height: HEADER_HEIGHT,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingHorizontal: PADDING,
  },
  back: { position: 'absolute', top: 0, left: 0, zIndex: 11, width: 72, height: HEADER_HEIGHT },
});
