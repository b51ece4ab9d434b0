/*
 * Draws a strip of pages and moves it sideways by position, which counts in pages and is
 * multiplied by the negative width. The running page number lives twice: current makes React draw
 * it, while target serves the gesture handlers, which are created once and would otherwise keep
 * the first current. Timer and swipe both set the two to the same number and then animate position
 * towards it.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import { useNativeDriver } from '../../ui/motion';
import { screenSize, useScreenSize } from '../../ui/screenSize';

type Props = {
  /** Their number never changes. */
  pages: readonly ReactNode[];
  dotColor: string;
  activeDotColor: string;
};

const PAUSE_MS = 8000;

/** Pages side by side that move on by themselves, without an end in either direction, and can be swiped. */
export function Pager({ pages, dotColor, activeDotColor }: Props) {
  const { width } = useScreenSize();
  /** Counts on beyond the last page: the fifth of four is the first again. */
  const [current, setCurrent] = useState(0);
  const [position] = useState(() => new Animated.Value(0));
  const target = useRef(0);

  const [responder] = useState(() => {
    const moveTo = (page: number) => {
      target.current = page;
      setCurrent(page);
    };
    const release = (dx: number, vx: number) => {
      // On a screen 400 wide, a drag of more than 100 turns the page, and so does a shorter but
      // quick one. Moving left gives a negative dx, so -120 leads from page 2 to page 3; a short,
      // slow drag springs back to 2.
      const isSwipe = Math.abs(dx) > screenSize.width / 4 || Math.abs(vx) > 0.3;
      moveTo(target.current - (isSwipe ? Math.sign(dx) : 0));
      Animated.spring(position, { toValue: target.current, bounciness: 0, useNativeDriver }).start();
    };
    return PanResponder.create({
      // Takes over only for a mostly sideways move of more than 8, so taps and vertical moves
      // aren't caught.
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > 8 && Math.abs(dx) > Math.abs(dy),
      onPanResponderMove: (_event, { dx }) => position.setValue(target.current - dx / screenSize.width),
      onPanResponderRelease: (_event, { dx, vx }) => release(dx, vx),
      onPanResponderTerminate: (_event, { dx, vx }) => release(dx, vx),
    });
  });

  useEffect(() => {
    // Runs anew for each change of current, so a page reached by a swipe also gets its full pause.
    const timer = setTimeout(() => {
      target.current = current + 1;
      setCurrent(target.current);
      Animated.timing(position, { toValue: target.current, duration: 500, useNativeDriver }).start();
    }, PAUSE_MS);
    return () => clearTimeout(timer);
  }, [current, position]);

  // The remainder of a negative number is negative in JavaScript. One page back from the start of
  // four, -1 % 4 is -1, and adding 4 gives 3, the last page.
  const shown = ((current % pages.length) + pages.length) % pages.length;
  // The one that is left stays until it is out of sight.
  const around = [current - 1, current, current + 1];
  return (
    <View style={styles.pager} {...responder.panHandlers}>
      <Animated.View style={[styles.strip, { transform: [{ translateX: Animated.multiply(position, -width) }] }]}>
        {around.map((page) => (
          <View key={page} aria-hidden={page !== current} style={[styles.page, { left: page * width, width }]}>
            {pages[((page % pages.length) + pages.length) % pages.length]}
          </View>
        ))}
      </Animated.View>
      <View aria-hidden style={styles.dots}>
        {pages.map((_page, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pages never change places
          <View key={i} style={[styles.dot, { backgroundColor: i === shown ? activeDotColor : dotColor }]} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { flex: 1, overflow: 'hidden', userSelect: 'none' },
  strip: { flex: 1 },
  page: { position: 'absolute', top: 0, bottom: 0 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8, paddingVertical: 24 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
