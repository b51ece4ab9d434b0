/*
 * Chooses a tab's colour: the member's own, adapted by `accentText`, or else the given tint, and
 * the inactive colour when unfocused.
 */
import { colors } from '../core/colors';
import { useUser } from '../state/UserContext';
import { accentText } from '../ui/accentText';

export type TabLook = { focused: boolean; tintColor: string };

/** The chosen tab has the member's own colour. */
export function useTabColor({ focused, tintColor }: TabLook) {
  // Read for unfocused tabs too, since hooks must run on every render.
  const ownColor = useUser((user) => user.getColor().colorCode);
  return focused ? accentText(ownColor) || tintColor : colors.tabInactive;
}
