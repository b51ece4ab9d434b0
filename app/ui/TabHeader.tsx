import { Animated, Image, Platform, StyleSheet, View } from 'react-native';
import type { CustomAppDesign } from '../../common/records';
import { PlatformConstants } from '../core/PlatformConstants';
import { following } from './motion';
import { TopEdge } from './ScreenEdges';
import { Text } from './Text';

const { HEADER_HEIGHT, FONT_TITLE } = PlatformConstants;

/** Higher with the logo of a challenge */
export const tabHeaderHeight = ({ logo }: CustomAppDesign) => HEADER_HEIGHT + (logo ? 110 : 70);

type Props = {
  title: string;
  /** How far the list below is scrolled */
  scroll: Animated.Value;
  colorCode: string;
  design: CustomAppDesign;
};

/** An iPhone's list can be pulled down so far, and the title with it. */
const PULLED = 100;

/** The coloured ground, which goes on above the screen for a list that is pulled down */
const ground = (scroll: Animated.Value, colorCode: string, height: number) => ({
  height: height + PULLED,
  backgroundColor: colorCode,
  transform: [{ translateY: following(scroll)([-PULLED, 0, 140], [PULLED, 0, -180]) }],
});

/** Lets the colour of a tab's top reach behind the first box of its list. */
export const TabBand = ({ scroll, colorCode, design }: Omit<Props, 'title'>) => (
  <Animated.View style={[styles.ground, ground(scroll, colorCode, tabHeaderHeight(design) + 76)]} />
);

/** The top of a tab: a large title that makes room for a slim bar while the list scrolls up. */
export function TabHeader({ title, scroll, colorCode, design }: Props) {
  const height = tabHeaderHeight(design);
  const follow = following(scroll);
  const withList = { transform: [{ translateY: follow([-PULLED, 0, 140], [PULLED, 0, -140]) }] };
  const barAppears = 100 - Math.min(HEADER_HEIGHT, 100);
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.ground, ground(scroll, colorCode, height)]} />
      {design.logo !== '' && (
        <Animated.View style={[styles.logo, withList, { opacity: follow([0, 60], [1, 0]) }]}>
          <Image source={{ uri: design.logo }} resizeMode="contain" style={styles.logoPicture} />
        </Animated.View>
      )}
      <Animated.View style={[styles.title, withList, { top: height - 45 }]}>
        <Text role="heading" aria-level={1} style={styles.titleText}>
          {title}
        </Text>
      </Animated.View>
      <Animated.View
        aria-hidden
        style={[styles.bar, { backgroundColor: colorCode, opacity: follow([barAppears, barAppears + 20], [0, 1]) }]}
      >
        <Text style={styles.barText}>{title}</Text>
      </Animated.View>
      <TopEdge color={colorCode} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  ground: { position: 'absolute', top: -PULLED, left: 0, right: 0 },
  logo: { position: 'absolute', top: HEADER_HEIGHT - 30, left: 16 },
  logoPicture: { width: 120, height: 90 },
  title: { position: 'absolute', left: 16, right: 16 },
  titleText: { color: '#ffffff', fontFamily: FONT_TITLE, fontSize: 24 },
  bar: { height: HEADER_HEIGHT, justifyContent: 'center', paddingHorizontal: 16 },
  barText: {
    color: '#ffffff',
    fontFamily: FONT_TITLE,
    fontSize: 16,
    textAlign: Platform.OS === 'ios' ? 'center' : 'left',
  },
});
