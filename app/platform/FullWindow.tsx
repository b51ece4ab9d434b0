/*
 * Lays its children over the whole parent, in front of their neighbours, and holds off the swipe
 * back while it is mounted.
 */
import { StyleSheet } from 'react-native';
import type { FullWindowProps } from './FullWindow.types';
import { InFront } from './InFront';
import { NoSwipe } from './NoSwipe';

export const FullWindow = ({ label, children }: FullWindowProps) => (
  <InFront label={label} style={styles.window}>
    <NoSwipe />
    {children}
  </InFront>
);

const styles = StyleSheet.create({ window: { ...StyleSheet.absoluteFill, zIndex: 30 } });
