import { Animated, Easing, type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';

/** Browsers have none. */
export const useNativeDriver = Platform.OS !== 'web';

/** `ended` is also called when what moves is taken away before. */
export function move(value: Animated.Value, toValue: number, duration: number, ended?: () => void) {
  const easing = toValue ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic);
  Animated.timing(value, { toValue, duration, easing, useNativeDriver }).start(ended);
}

/** For a list or a scroll view: lets the value follow how far it is scrolled. */
export const followScroll = (value: Animated.Value) => ({
  onScroll: useNativeDriver
    ? Animated.event([{ nativeEvent: { contentOffset: { y: value } } }], { useNativeDriver })
    : followInBrowser(value),
  // Leaves no event out
  scrollEventThrottle: 1,
});

/** The last event of a movement comes late. A page that another one has covered by then has no height, and no offset. */
const followInBrowser =
  (value: Animated.Value) =>
  ({ nativeEvent: { contentOffset, layoutMeasurement } }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (layoutMeasurement.height > 0) value.setValue(contentOffset.y);
  };
