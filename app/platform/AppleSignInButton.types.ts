import type { ComponentType } from 'react';

/** Apple's own button, which its rules ask for; null where the system has none. */
export type AppleSignInButton = ComponentType<{
  isDarkMode: boolean;
  cornerRadius: number;
  height: number;
  onPress: () => void;
}> | null;
