/*
 * Creates the state of the member once and shares it with the components below. It reads the
 * teams, so its provider stands inside `TeamProvider` and around those for challenges and
 * synchronisation, which read the member.
 */
import { createContext, type ReactNode, useState } from 'react';
import type { Published } from './Published';
import { createServices } from './services';
import { asProperty, usePublished, useSlice } from './slices';
import { TeamContext } from './TeamContext';
import type { UserContextValue } from './UserContextValue';
import { createUserState } from './user/createUserState';

export type { UserContextValue };

export const UserContext = createContext<Published<UserContextValue> | null>(null);

export function UserProvider({ children }: { children: ReactNode }) {
  const team = usePublished(TeamContext);
  // `get` is an arrow function bound to its object, so it can be handed over alone.
  const [user] = useState(() => createUserState(createServices(), team.get));
  return <UserContext value={user}>{children}</UserContext>;
}

export function useUser<Slice = UserContextValue>(select?: (user: UserContextValue) => Slice): Slice {
  return useSlice(UserContext, select, 'useUser must be used inside a UserProvider');
}

/** Gives a component the property `userState`: everything, or what the second argument selects. */
export const withUseUser = asProperty('userState', useUser);
/**
 * For components that take the whole state, without a selection.
 */
export type WithUser = { userState: UserContextValue };
