/*
 * Lays its children on a sheet that begins `top` below the upper edge, over a dimmed layer that
 * reports presses beside it. The inner view claims touches that none of its children take, so a
 * press on an empty part of the sheet does not count as one beside it.
 */
import type { ReactNode } from 'react';
import { type Animated, StyleSheet, View } from 'react-native';
import { SheetLayer } from '../../ui/BottomSheet';

type Props = { progress: Animated.Value; top: number; onPressBeside: () => void; children: ReactNode };

/** A sheet to read or write on: only a press beside it closes it. */
export const SheetPage = ({ progress, top, onPressBeside, children }: Props) => (
  <SheetLayer
    progress={progress}
    dim="rgba(0,0,0,0.4)"
    onPressElsewhere={onPressBeside}
    style={[styles.sheet, { marginTop: top }]}
  >
    <View style={styles.page} onStartShouldSetResponder={() => true}>
      {children}
    </View>
  </SheetLayer>
);

const styles = StyleSheet.create({
  sheet: { flex: 1, overflow: 'hidden' },
  page: { flex: 1, width: '100%' },
});
