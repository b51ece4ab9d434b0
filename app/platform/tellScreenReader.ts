import { AccessibilityInfo, Platform } from 'react-native';

/** Phones say nothing of what comes up by itself, unless they are asked to. Browsers know it by its role. */
export function tellScreenReader(text: string) {
  // An iPhone first says all about the button that was pressed.
  if (Platform.OS !== 'web') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}
