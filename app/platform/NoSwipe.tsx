import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect } from 'react';

/** Lies in what covers a screen: an iPhone's swipe would leave the screen behind it. */
export function NoSwipe() {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  useEffect(() => {
    // `gestureEnabled` stays as that screen has it.
    navigation.setOptions({ gestureResponseDistance: 0 });
    return () => navigation.setOptions({ gestureResponseDistance: undefined });
  }, [navigation]);
  return null;
}
