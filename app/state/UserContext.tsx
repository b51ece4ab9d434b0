import { createContext } from 'react';
import type { Published } from './Published';
import { asProperty, useSlice } from './slices';
import type { UserContextValue } from './UserContextValue';

export type { UserContextValue };

export const UserContext = createContext<Published<UserContextValue> | null>(null);

export function useUser<Slice = UserContextValue>(select?: (user: UserContextValue) => Slice): Slice {
  return useSlice(UserContext, select, 'useUser must be used inside a UserProvider');
}

/** Gives a component the property `useUser`: everything, or what the second argument selects. */
export const withUseUser = asProperty('useUser', useUser);
export type WithUser = { useUser: UserContextValue };
