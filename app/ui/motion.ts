import { Animated, Easing, Platform } from 'react-native';

/** Browsers have none. */
export const useNativeDriver = Platform.OS !== 'web';

/** `ended` is also called when what moves is taken away before. */
export function move(value: Animated.Value, toValue: number, duration: number, ended?: () => void) {
  const easing = toValue ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic);
  Animated.timing(value, { toValue, duration, easing, useNativeDriver }).start(ended);
}
