import { createStateContext } from './createStateContext';
import type { UserContextValue } from './UserContextValue';

export type { UserContextValue };

export const {
  Context: UserContext,
  use: useUser,
  withUse: withUseUser,
} = createStateContext<UserContextValue, 'useUser'>('useUser', 'UserProvider');

/** What `withUseUser` gives a component */
export type WithUser = { useUser: UserContextValue };
