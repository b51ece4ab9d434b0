import type { AccessibilityProps } from 'react-native';

export type SpokenAction = { label: string; run: () => unknown };

/**
 * For something that is pressed in more than one way: phones offer these to whoever uses a screen reader, and read all that
 * stands in it as one. Browsers know no such menu; there, keys lead to the buttons themselves.
 */
export const spokenActions = (actions: readonly SpokenAction[]): AccessibilityProps => ({
  accessible: true,
  accessibilityActions: actions.map(({ label }) => ({ name: label, label })),
  onAccessibilityAction: ({ nativeEvent }) => actions.find(({ label }) => label === nativeEvent.actionName)?.run(),
});
