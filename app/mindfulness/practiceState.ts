/*
 * Gathers what the class and meditation pages need from the app's state and passes it to a
 * `Practice`. The selectors narrow the contexts for the pages, and `surroundingsOf` then turns the
 * selected user and a session into the parts that both pages share. A session is told apart by its
 * course and its default name, not the translated one, so an interrupted practice is found again
 * after a change of language.
 */
import type { I18nText } from '../../common/records';
import { network } from '../platform/network';
import type { CompetitionContextValue } from '../state/CompetitionContext';
import { InterruptedPractice } from '../state/interrupted';
import type { BuiltWorkout } from '../state/model/workouts';
import { saveAndSend, type WorkoutOwner, workoutOwner } from '../state/saveWorkout';
import type { UserContextValue } from '../state/UserContext';
import type { Metric } from './worthOfClass';

type User = WorkoutOwner & Pick<UserContextValue, 'getColor' | 'getCurrentUser' | 'buildYogaWorkout'>;
type Competition = Metric & Pick<CompetitionContextValue, 'showMissedCompetitions'>;

/** What the pages of a class and of a meditation select of the state */
export type PracticeState = { userState: User; competitionState: Competition };

/**
 * `workoutOwner` adds whatever saving a workout needs, so that list is kept in one place.
 */
export const selectUser = (user: User): User => ({
  getColor: user.getColor,
  getCurrentUser: user.getCurrentUser,
  buildYogaWorkout: user.buildYogaWorkout,
  ...workoutOwner(user),
});

export const selectCompetition = (competition: Competition): Competition => ({
  getSpecialMetricValue: competition.getSpecialMetricValue,
  getSpecialMetricSymbolShort: competition.getSpecialMetricSymbolShort,
  showMissedCompetitions: competition.showMissedCompetitions,
});

/** What a `Practice` gets on both pages */
export const surroundingsOf = ({ course, name }: { course: string; name: I18nText }, user: User) => ({
  session: `${course} ${name.default}`,
  network,
  interrupted: new InterruptedPractice(user.getCurrentUser().Id),
  workoutId: user.newWorkoutId(),
  // Bound to the user that was passed in when the surroundings were made.
  save: (built: BuiltWorkout) => saveAndSend(user, built),
});
