import type { CreatedCompetition, FeaturedCompetition } from '../../../common/records';
import type { CompetitionService } from '../../backend/CompetitionService';
import { Logger } from '../../core/Logger';
import type { UserContextValue } from '../../state/UserContextValue';

/** Challenges that a member can enter or hand on, by their id */
export type Offers = {
  featuredCompetitions: Record<string, FeaturedCompetition>;
  createdCompetitions: Record<string, CreatedCompetition>;
};

export const NO_OFFERS: Offers = { featuredCompetitions: {}, createdCompetitions: {} };

export async function readOffers(
  service: Pick<CompetitionService, 'fetchFeaturedCompetitions'>,
  user: Pick<UserContextValue, 'getCreatedCompetitions'>,
  shown: Offers,
): Promise<Offers> {
  const [featuredCompetitions, createdCompetitions] = await Promise.all([
    orElse(shown.featuredCompetitions, service.fetchFeaturedCompetitions()),
    orElse(shown.createdCompetitions, user.getCreatedCompetitions()),
  ]);
  return { featuredCompetitions, createdCompetitions };
}

/** What can't be read stays as it was. */
async function orElse<Entry>(shown: Record<string, Entry>, read: Promise<Record<string, Entry> | null>) {
  try {
    return (await read) ?? {};
  } catch (error) {
    Logger.logError(error);
    return shown;
  }
}
