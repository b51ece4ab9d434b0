/*
 * Draws the top of a challenge's page in two parts that must get the same scroll value: a large
 * band with logo and title behind the page, and a slim bar in front of it. As the page is
 * scrolled, the band moves out at the top and the bar fades in with the same title. The bar is
 * hidden from screen readers, which find the title as the heading on the band. On the web, a
 * reload button stays in place throughout.
 */
import { ActivityIndicator, Animated, Platform, StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { Ionicon } from '../../ui/Ionicon';
import { following } from '../../ui/motion';
import { TopEdge } from '../../ui/ScreenEdges';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

const { HEADER_HEIGHT, STATUS_BAR_HEIGHT, FONT_TITLE } = PlatformConstants;
/** How far the page is scrolled when the bar takes the band's place */
const GONE = 200;
/**
 * The bar fades in over 20 points of scrolling and is complete one header's height before GONE:
 * with a HEADER_HEIGHT of 64, from 116 to 136.
 */
const BAR = [GONE - 20 - HEADER_HEIGHT, GONE - HEADER_HEIGHT];
/** Phones pull the page down instead. */
const canReload = Platform.OS === 'web';

type Props = { scroll: Animated.Value; title: string; primaryColor: string; titleColor: string };

/** The challenge's name and logo on a band behind the page, which leaves as it is scrolled */
export function ChallengeBand({ scroll, title, primaryColor, titleColor, logo }: Props & { logo?: string }) {
  const follow = following(scroll);
  // At 200 the band has moved up by 260, its whole height. Pulled down to -200, the scale alone
  // makes it 546 high, 143 more at either end, so it reaches down to 403 and still lies behind the
  // title, which ends at 400.
  const band = [{ translateY: follow([0, GONE], [0, -260]) }, { scaleY: follow([-GONE, 0], [2.1, 1]) }];
  // Logo and title move as far as the page does, in both directions, unlike the faster band.
  const withPage = { transform: [{ translateY: follow([-GONE, GONE], [GONE, -GONE]) }] };
  return (
    <>
      <Animated.View style={[styles.band, { backgroundColor: primaryColor, transform: band }]} />
      {logo && (
        <Animated.Image
          source={{ uri: logo }}
          resizeMode="contain"
          style={[styles.logo, withPage, { opacity: follow([0, 60], [1, 0]) }]}
        />
      )}
      <Animated.View style={[styles.titleArea, withPage]}>
        <Text role="heading" aria-level={1} numberOfLines={3} style={[styles.title, { color: titleColor }]}>
          {title}
        </Text>
      </Animated.View>
    </>
  );
}

type BarProps = Props & {
  /** Without it there is no way to other challenges. */
  showOthers?: () => void;
  /**
   * Swaps the icon for a spinner and disables the button, so a second press can't start another
   * reload.
   */
  refreshing: boolean;
  reload(): unknown;
};

/** In front of the page, though whoever goes by keyboard or listens finds it before all that stands there */
export function ChallengeBar({ scroll, title, primaryColor, titleColor, showOthers, refreshing, reload }: BarProps) {
  // The way to other challenges fades out just while the bar fades in, and one point later it is
  // lifted by the header's height.
  const follow = following(scroll);
  const color = { color: titleColor };
  // What has faded would still take presses.
  const leaving = [{ translateY: follow([BAR[1], BAR[1] + 1], [0, -HEADER_HEIGHT]) }];
  return (
    <>
      <Animated.View aria-hidden style={[styles.bar, { backgroundColor: primaryColor, opacity: follow(BAR, [0, 1]) }]}>
        <Text numberOfLines={1} style={[styles.barTitle, color]}>
          {title}
        </Text>
      </Animated.View>
      <View style={styles.ways}>
        {showOthers && (
          <Animated.View style={{ opacity: follow(BAR, [1, 0]), transform: leaving }}>
            <Touchable style={styles.more} onPress={showOthers}>
              <Text style={[styles.moreText, color]}>{translate('MORE_COMPETITIONS')}</Text>
              <Ionicon name="arrow-forward" style={[styles.moreIcon, color]} />
            </Touchable>
          </Animated.View>
        )}
        {canReload && (
          <Touchable style={styles.reload} onPress={reload} disabled={refreshing} aria-label={translate('RELOAD')}>
            {refreshing ? (
              <ActivityIndicator color={titleColor} />
            ) : (
              <Ionicon name="refresh" style={[styles.reloadIcon, color]} />
            )}
          </Touchable>
        )}
      </View>
      <TopEdge color={primaryColor} />
    </>
  );
}

const { PADDING } = SharedConstants;
/**
 * Also kept free at the bar's right end, so that a long title doesn't run under the button.
 */
const RELOAD_WIDTH = 56;
/**
 * The const assertion keeps 'absolute' a literal type, which the styles need once this is spread
 * into them.
 */
const top = { position: 'absolute', top: 0, left: 0, right: 0 } as const;
/**
 * The bar is drawn even at opacity 0, so it lets presses through to what lies behind it.
 * HEADER_HEIGHT includes the status bar, which is why the ways subtract it.
 */
const styles = StyleSheet.create({
  band: { ...top, height: 260 },
  logo: { position: 'absolute', top: 60, left: PADDING, width: 120, height: 90 },
  titleArea: { ...top, height: 200, justifyContent: 'flex-end', paddingHorizontal: PADDING },
  title: { fontFamily: FONT_TITLE, fontSize: 24, lineHeight: 32 },
  bar: {
    ...top,
    zIndex: 1,
    height: HEADER_HEIGHT,
    justifyContent: 'center',
    paddingTop: STATUS_BAR_HEIGHT,
    paddingLeft: PADDING,
    paddingRight: canReload ? RELOAD_WIDTH : PADDING,
    pointerEvents: 'none',
  },
  barTitle: { fontFamily: FONT_TITLE, fontSize: 16, textAlign: Platform.OS === 'ios' ? 'center' : 'left' },
  ways: {
    position: 'absolute',
    zIndex: 1,
    top: STATUS_BAR_HEIGHT,
    right: 0,
    height: HEADER_HEIGHT - STATUS_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
  },
  more: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, paddingHorizontal: PADDING },
  moreText: { fontFamily: FONT_TITLE, fontSize: 13 },
  moreIcon: { fontSize: 18 },
  reload: { width: RELOAD_WIDTH, height: 44, alignItems: 'center', justifyContent: 'center' },
  reloadIcon: { fontSize: 24 },
});
