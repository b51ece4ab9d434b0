import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AboveKeyboard } from '../ui/AboveKeyboard';

type Props = { hasTabBar?: boolean; children: ReactNode };

/** Screens know nothing of notches, system bars and keyboards; the tab bar keeps clear of the lower bar itself. */
export function BetweenSystemBars({ hasTabBar, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <AboveKeyboard systemBar={hasTabBar ? 0 : bottom} style={{ flex: 1, paddingTop: top }}>
      {children}
    </AboveKeyboard>
  );
}
