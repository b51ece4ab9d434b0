/*
 * Lays the given pages in a horizontal strip, each as wide as the screen, above a row of dots. The
 * scroll position decides which page counts as current: a swipe moves the strip directly, a press
 * on a dot scrolls it to that page's offset, and both come back through the scroll handler, which
 * sets the highlighted dot.
 */
import { type ReactNode, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { accentText } from '../../ui/accentText';
import { chosen } from '../../ui/pressFeedback';
import { useScreenSize } from '../../ui/screenSize';
import { Touchable } from '../../ui/Touchable';

type Props = { pages: { name: string; content: ReactNode }[]; color: string };

/** Pages side by side. A swipe or a press on their dots turns them. */
export function Pages({ pages, color }: Props) {
  const { width } = useScreenSize();
  const strip = useRef<ScrollView>(null);
  const [current, setCurrent] = useState(0);
  // Rounds to the nearest page, so the dot changes about halfway through a swipe and not at its
  // end: with a width of 400, an offset of 190 gives page 0 and one of 210 gives page 1.
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setCurrent(Math.round(nativeEvent.contentOffset.x / width));
  return (
    <View style={styles.pages}>
      <ScrollView
        ref={strip}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={follow}
        style={styles.strip}
      >
        {pages.map(({ name, content }) => (
          <View key={name} style={{ width, height: '100%' }}>
            {content}
          </View>
        ))}
      </ScrollView>
      <View style={styles.dots}>
        {pages.map(({ name }, i) => (
          <Touchable
            key={name}
            aria-label={name}
            {...chosen(i === current)}
            hitSlop={8}
            style={styles.dotArea}
            onPress={() => strip.current?.scrollTo({ x: i * width })}
          >
            <View style={[styles.dot, { backgroundColor: i === current ? accentText(color) : colors.fontColorOpac }]} />
          </Touchable>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pages: { flex: 1 },
  strip: { flex: 1 },
  dots: { height: 28, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  dotArea: { padding: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
