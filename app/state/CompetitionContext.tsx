/*
 * Creates the state of the challenges once for each provider and offers it to components through a
 * hook or a wrapper. It reads the member and the teams, so its provider belongs inside those of
 * both.
 */
import { createContext, type ReactNode, useState } from 'react';
import type { CompetitionContextValue } from './CompetitionContextValue';
import { createCompetitionState } from './competition/createCompetitionState';
import type { Published } from './Published';
import { createServices } from './services';
import { asProperty, usePublished, useSlice } from './slices';
import { TeamContext } from './TeamContext';
import { UserContext } from './UserContext';

export type { CompetitionContextValue };

/**
 * Carries the `Published` object, not its content: that object stays the same, and readers learn
 * of changes by subscribing.
 */
export const CompetitionContext = createContext<Published<CompetitionContextValue> | null>(null);

export function CompetitionProvider({ children }: { children: ReactNode }) {
  const user = usePublished(UserContext);
  const team = usePublished(TeamContext);
  // Gets the getters and not their results, so that it can read the present member and teams later
  // on.
  const [competition] = useState(() => createCompetitionState(createServices(), user.get, team.get));
  return <CompetitionContext value={competition}>{children}</CompetitionContext>;
}

export function useCompetition<Slice = CompetitionContextValue>(
  select?: (competition: CompetitionContextValue) => Slice,
): Slice {
  return useSlice(CompetitionContext, select, 'useCompetition must be used inside a CompetitionProvider');
}

/** Gives a component the property `competitionState`: everything, or what the second argument selects. */
export const withUseCompetition = asProperty('competitionState', useCompetition);
export type WithCompetition = { competitionState: CompetitionContextValue };
