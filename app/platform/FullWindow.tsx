import { StyleSheet, View } from 'react-native';
import type { FullWindowProps } from './FullWindow.types';
import { NoSwipe } from './NoSwipe';

export const FullWindow = ({ children }: FullWindowProps) => (
  <View aria-modal style={styles.window}>
    <NoSwipe />
    {children}
  </View>
);

const styles = StyleSheet.create({ window: { ...StyleSheet.absoluteFill, zIndex: 30 } });
