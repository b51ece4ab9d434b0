/*
 * Reads featured and created challenges into one record, for the screens that offer them.
 */
import type { CreatedCompetition, FeaturedCompetition } from '../../../common/records';
import type { CompetitionService } from '../../backend/CompetitionService';
import type { UserContextValue } from '../../state/UserContextValue';

/** Challenges that a member can enter or hand on, by their id */
export type Offers = {
  featuredCompetitions: Record<string, FeaturedCompetition>;
  createdCompetitions: Record<string, CreatedCompetition>;
};

/**
 * One shared object for starting states: spread it, don't change it.
 */
export const NO_OFFERS: Offers = { featuredCompetitions: {}, createdCompetitions: {} };

export async function readOffers(
  service: Pick<CompetitionService, 'fetchFeaturedCompetitions'>,
  user: Pick<UserContextValue, 'getCreatedCompetitions'>,
): Promise<Offers> {
  // Both reads start together, and a rejection of either rejects the whole; an absent result
  // becomes an empty record.
  const [featured, created] = await Promise.all([service.fetchFeaturedCompetitions(), user.getCreatedCompetitions()]);
  return { featuredCompetitions: featured ?? {}, createdCompetitions: created ?? {} };
}
