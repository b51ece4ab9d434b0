import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

type Props = { hasTabBar?: boolean; children: ReactNode };

/** Screens know nothing of notches and system bars; the tab bar keeps clear of the lower one itself. */
export function BetweenSystemBars({ hasTabBar, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return <View style={[styles.room, { paddingTop: top, paddingBottom: hasTabBar ? 0 : bottom }]}>{children}</View>;
}

const styles = StyleSheet.create({ room: { flex: 1 } });
