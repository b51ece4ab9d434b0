import { Platform, type PressableStateCallbackType } from 'react-native';
import { isDarkMode } from '../core/colors';

/** Browsers also tell when the mouse is over it. */
export type PressState = PressableStateCallbackType & { hovered?: boolean };

const [hovered, pressed] = isDarkMode ? [1.12, 1.25] : [0.96, 0.9];
const transition = { transitionProperty: 'filter, opacity, background-color', transitionDuration: '120ms' };

/** In the browser every surface answers the mouse, also one whose background the caller has set. */
export function browserFeedback(state: PressState) {
  if (Platform.OS !== 'web') return undefined;
  const brightness = state.pressed ? pressed : state.hovered && hovered;
  return { ...transition, ...(brightness && { filter: [{ brightness }] }) };
}

/** Says which one of several buttons is chosen, or that one is switched on: browsers and phones each know another word. */
export const chosen = (isChosen: boolean) =>
  Platform.OS === 'web' ? { 'aria-pressed': isChosen } : { 'aria-selected': isChosen };
