import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FullWindowProps } from './FullWindow.types';

export function FullWindow({ children }: FullWindowProps) {
  const navigation = useNavigation<StackNavigationProp<ParamListBase>>();
  // An iPhone's swipe would leave the screen behind it. `gestureEnabled` stays as that screen has it.
  useEffect(() => {
    navigation.setOptions({ gestureResponseDistance: 0 });
    return () => navigation.setOptions({ gestureResponseDistance: undefined });
  }, [navigation]);
  return (
    <View aria-modal style={styles.window}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ window: { ...StyleSheet.absoluteFill, zIndex: 30 } });
