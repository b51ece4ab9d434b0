import type { WorkoutRecord } from '../../common/records';
import { events, LISTENER_EVENTS } from '../core/events';
import { Logger } from '../core/Logger';
import type { CompetitionContextValue } from '../state/CompetitionContextValue';
import type { ScreenNavigation } from './routes';

type Screen = {
  navigation: Pick<ScreenNavigation, 'popToTop' | 'navigate'>;
  competitionState: Pick<CompetitionContextValue, 'showMissedCompetitions'>;
};

/** After a workout was saved: it is on its way to the team, and the member sees it there.  */
export async function goHomeWithWorkout({ navigation, competitionState }: Screen, newWorkout: WorkoutRecord) {
  events.emit(LISTENER_EVENTS.NEW_WORKOUT_TO_SYNC);
  await competitionState.showMissedCompetitions(newWorkout.createdAt).catch(Logger.logError);
  navigation.popToTop();
  navigation.navigate('Teams', { reloadUser: true, newWorkout });
}
