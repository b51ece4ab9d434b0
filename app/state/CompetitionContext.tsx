import { createContext } from 'react';
import type { CompetitionContextValue } from './CompetitionContextValue';
import type { Published } from './Published';
import { asProperty, useSlice } from './slices';

export type { CompetitionContextValue };

export const CompetitionContext = createContext<Published<CompetitionContextValue> | null>(null);

export function useCompetition<Slice = CompetitionContextValue>(
  select?: (competition: CompetitionContextValue) => Slice,
): Slice {
  return useSlice(CompetitionContext, select, 'useCompetition must be used inside a CompetitionProvider');
}

/** Gives a component the property `useCompetition`: everything, or what the second argument selects. */
export const withUseCompetition = asProperty('useCompetition', useCompetition);
export type WithCompetition = { useCompetition: CompetitionContextValue };
