import { StyleSheet, View } from 'react-native';
import type { FullWindowProps } from './FullWindow.types';

export const FullWindow = ({ label, children }: FullWindowProps) => (
  <View aria-modal aria-label={label} style={styles.window}>
    {children}
  </View>
);

const styles = StyleSheet.create({ window: { ...StyleSheet.absoluteFill, zIndex: 30 } });
