import { Animated, Platform, StyleSheet } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { following } from '../../ui/motion';
import { TopEdge } from '../../ui/ScreenEdges';

type Props = {
  /** How far the page below is scrolled */
  scroll: Animated.Value;
  color: string;
  userName: string;
  /** Address */
  logo: string;
  /** 0 until it is measured */
  headlineHeight: number;
  onHeadlineHeight: (height: number) => unknown;
};

export const BAND = 200;
const LOGO = 60;
const SCROLLED = 140;
const HEADLINE_TOP = Platform.OS === 'ios' ? 100 : 90;

/** How much taller the band is with a logo, or with a headline that needs more than a line */
export const extraHeight = (logo: string, headlineHeight: number) =>
  (logo ? LOGO : 0) + (headlineHeight > 30 ? headlineHeight - 25 : 0);

/** Greets the member on a coloured band that leaves as the page is scrolled. */
export function WelcomeBand({ scroll, color, userName, logo, headlineHeight, onHeadlineHeight }: Props) {
  const extra = extraHeight(logo, headlineHeight);
  const top = HEADLINE_TOP + (logo ? LOGO : 0);
  const way = SCROLLED + extra;
  const follow = following(scroll);

  const band = [{ translateY: follow([0, way], [0, -(way + 40)]) }, { scaleY: follow([-SCROLLED, 0], [2, 1]) }];
  const withPage = { transform: [{ translateY: follow([-way, way], [way, -way]) }] };
  return (
    <>
      <Animated.View style={[styles.band, { height: BAND + extra, backgroundColor: color, transform: band }]} />
      {logo !== '' && (
        <Animated.Image
          source={{ uri: logo }}
          resizeMode="contain"
          style={[styles.logo, withPage, { opacity: follow([0, 60], [1, 0]) }]}
        />
      )}
      <Animated.Text
        role="heading"
        aria-level={1}
        style={[styles.headline, withPage, { top }]}
        onLayout={({ nativeEvent }) => onHeadlineHeight(Math.round(nativeEvent.layout.height))}
      >
        {translate('WELCOME_USER', { user: userName })}
      </Animated.Text>
      {headlineHeight > 0 && (
        <Animated.Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[styles.line, withPage, { top: top + Math.ceil(headlineHeight) + 5 }]}
        >
          {translate('WELCOME_USER_DESC')}
        </Animated.Text>
      )}
    </>
  );
}

type HeaderProps = { scroll: Animated.Value; color: string; title: string };

/** Comes when the band has gone. */
export function SmallHeader({ scroll, color, title }: HeaderProps) {
  const opacity = following(scroll)([120 - HEADER_HEIGHT, 140 - HEADER_HEIGHT], [0, 1]);
  return (
    <>
      <Animated.View aria-hidden style={[styles.header, { backgroundColor: color, opacity }]}>
        <Animated.Text numberOfLines={1} style={styles.title}>
          {title}
        </Animated.Text>
      </Animated.View>
      <TopEdge color={color} />
    </>
  );
}

const { HEADER_HEIGHT, STATUS_BAR_HEIGHT, FONT_TITLE, FONT_TEXT } = PlatformConstants;
const { PADDING } = SharedConstants;
const inBand = { position: 'absolute', left: PADDING, right: PADDING, color: '#fff', fontFamily: FONT_TITLE } as const;
const styles = StyleSheet.create({
  band: { position: 'absolute', top: 0, left: 0, right: 0 },
  logo: { position: 'absolute', top: 60, left: PADDING, width: 120, height: 90 },
  headline: { ...inBand, fontSize: 22 },
  line: { ...inBand, fontSize: 14 },
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: HEADER_HEIGHT,
    justifyContent: 'center',
    paddingTop: STATUS_BAR_HEIGHT,
    paddingLeft: Platform.OS === 'ios' ? 56 : PADDING,
    paddingRight: 56,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.borderColor,
    pointerEvents: 'none',
  },
  title: {
    color: '#fff',
    fontFamily: FONT_TEXT,
    fontSize: 16,
    textAlign: Platform.OS === 'ios' ? 'center' : 'left',
  },
});
