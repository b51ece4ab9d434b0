import {
  Animated,
  Easing,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
} from 'react-native';

/** Browsers have none. */
export const useNativeDriver = Platform.OS !== 'web';

/** `ended` is also called when what moves is taken away before. */
export function move(value: Animated.Value, toValue: number, duration: number, ended?: () => void) {
  const easing = toValue ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic);
  Animated.timing(value, { toValue, duration, easing, useNativeDriver }).start(ended);
}

/** Moves with the value from one end of a range to the other, and no farther. */
export const following = (value: Animated.Value) => (inputRange: number[], outputRange: number[]) =>
  value.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });

/** For a list or a scroll view: lets the value follow how far it is scrolled. */
export const followScroll = (value: Animated.Value) => ({
  ...(useNativeDriver
    ? { onScroll: Animated.event([{ nativeEvent: { contentOffset: { y: value } } }], { useNativeDriver }) }
    : followInBrowser(value)),
  // Leaves no event out
  scrollEventThrottle: 1,
});

type BrowserLayoutEvent = { nativeEvent: LayoutChangeEvent['nativeEvent'] & { target?: HTMLElement } };

/** A page that another one covers has no height and no offset. It comes back as it was left, without an event. */
const followInBrowser = (value: Animated.Value) => ({
  onScroll({ nativeEvent: { contentOffset, layoutMeasurement } }: NativeSyntheticEvent<NativeScrollEvent>) {
    if (layoutMeasurement.height > 0) value.setValue(contentOffset.y);
  },
  onLayout({ nativeEvent: { layout, target } }: BrowserLayoutEvent) {
    if (layout.height > 0 && target) value.setValue(target.scrollTop);
  },
});
