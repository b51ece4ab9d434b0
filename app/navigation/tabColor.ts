import { colors } from '../core/colors';
import type { UserContextValue } from '../state/UserContext';

export type TabColorProps = { focused: boolean; tintColor: string; useUser: Pick<UserContextValue, 'getColor'> };

/** The chosen tab has the member's own colour. */
export const tabColor = ({ focused, tintColor, useUser }: TabColorProps) =>
  focused ? useUser.getColor().colorCode || tintColor : colors.tabInactive;
