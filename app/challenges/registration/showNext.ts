import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { Logger } from '../../core/Logger';
import type { CompetitionContextValue } from '../../state/CompetitionContextValue';

type Competition = Pick<CompetitionContextValue, 'setActiveCompetitionId'>;

/** A challenge that was just entered: the tab shows it once the member's challenges have been read anew. */
export async function showNext(competitionId: string, userId: string, competitionState: Competition) {
  competitionState.setActiveCompetitionId('');
  await new AsyncStorageService().setActiveCompetitionId(userId, competitionId).catch(Logger.logError);
}
