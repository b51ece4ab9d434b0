import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { BackIconStandalone } from './BackIconStandalone';
import { FixedText } from './FixedText';
import { following, followScroll } from './motion';
import { TopEdge } from './ScreenEdges';
import { ofHeight, ofWidth, useScreenSize } from './screenSize';
import { Text } from './Text';
import { TopWave } from './TopWave';

export type ScrollViewWithWaveTitleProps = {
  title: string;
  subtitle: string;
  color: ColorPair;
  /** What the arrow does; not needed without one */
  goBack?: () => unknown;
  hideBackIcon?: boolean;
  children?: ReactNode;
};

/** A form below a large title that ends in a wave. Scrolled up, it makes room for a slim header bar. */
export function ScrollViewWithWaveTitle(props: ScrollViewWithWaveTitleProps) {
  const { title, subtitle, color, goBack, hideBackIcon, children } = props;
  const { height } = useScreenSize();
  const H = height / 100;
  const [offset] = useState(() => new Animated.Value(0));
  const [scrolling] = useState(() => followScroll(offset));
  const follow = following(offset);

  const fill = { backgroundColor: color.colorCode };
  const blockShift = { translateY: follow([0, 35 * H], [0, -35 * H]) };
  const waveShape = [
    { rotate: '180deg' },
    { scaleY: follow([-20 * H, 0, 20 * H], [0.8, 0.6, 0.45]) },
    { translateY: follow([-20 * H, 0, 20 * H], [5 * H, 10 * H, 15 * H]) },
  ];
  return (
    <View style={styles.screen}>
      {/* Whoever goes by keyboard finds the way out before the form. */}
      <View style={styles.header}>
        <Animated.View
          aria-hidden
          style={[StyleSheet.absoluteFill, fill, { opacity: follow([0, 30 * H - 60, 30 * H - 40], [0, 0, 1]) }]}
        >
          <Text style={styles.headerTitle}>{title}</Text>
        </Animated.View>
        {!hideBackIcon && <BackIconStandalone light onPress={goBack} />}
        <TopEdge color={color.colorCode} />
      </View>

      <Animated.View style={[styles.block, { transform: [blockShift] }]}>
        <View style={[styles.panel, fill]}>
          {/* Title and subtitle have gone when they reach the arrow. */}
          <Animated.View style={{ opacity: follow([0, 15 * H - 30], [1, 0]) }}>
            <FixedText role="heading" style={styles.title}>
              {title}
            </FixedText>
            <FixedText style={styles.subtitle}>{subtitle}</FixedText>
          </Animated.View>
        </View>
        <Animated.View style={[styles.wave, { transform: waveShape }]}>
          <TopWave color={fill.backgroundColor} color2={fill.backgroundColor} width="100%" height="100%" />
        </Animated.View>
      </Animated.View>

      <Animated.ScrollView {...scrolling} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.spacer} />
        {children}
      </Animated.ScrollView>
    </View>
  );
}

const { HEADER_HEIGHT, STATUS_BAR_HEIGHT, FONT_TITLE } = PlatformConstants;
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'visible', backgroundColor: colors.background },
  content: { minWidth: ofWidth(1), minHeight: ofHeight(1), backgroundColor: colors.background },
  spacer: { height: ofHeight(0.4) },
  block: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1, pointerEvents: 'none' },
  /** Above the wave, into which a long text reaches on small phones */
  panel: {
    zIndex: 1,
    height: ofHeight(0.3),
    justifyContent: 'center',
    padding: PADDING,
    paddingTop: PADDING + HEADER_HEIGHT,
  },
  title: { marginBottom: PADDING, color: '#fff', fontFamily: FONT_TITLE, fontSize: 26 },
  subtitle: { color: '#fff', fontSize: 14 },
  wave: { width: ofWidth(1.02), height: ofHeight(0.24), marginTop: -5, marginLeft: ofWidth(-0.01) },
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 3, height: HEADER_HEIGHT },
  headerTitle: {
    paddingHorizontal: PADDING,
    color: '#fff',
    fontFamily: FONT_TITLE,
    fontSize: 16,
    lineHeight: HEADER_HEIGHT - STATUS_BAR_HEIGHT,
    textAlign: 'center',
  },
});
