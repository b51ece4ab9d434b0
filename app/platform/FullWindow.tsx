import { StyleSheet, View } from 'react-native';
import type { FullWindowProps } from './FullWindow.types';

export const FullWindow = ({ children }: FullWindowProps) => (
  <View aria-modal style={styles.window}>
    {children}
  </View>
);

const styles = StyleSheet.create({ window: { ...StyleSheet.absoluteFill, zIndex: 30 } });
