import type { CompetitionContextValue } from './CompetitionContextValue';
import { createStateContext } from './createStateContext';

export type { CompetitionContextValue };

export const {
  Context: CompetitionContext,
  use: useCompetition,
  withUse: withUseCompetition,
} = createStateContext<CompetitionContextValue, 'useCompetition'>('useCompetition', 'CompetitionProvider');

/** What `withUseCompetition` gives a component */
export type WithCompetition = { useCompetition: CompetitionContextValue };
