/*
 * Supplies the activities screen with a team's workouts, newest first. Syncing brings the team
 * state up to date, and load then copies its list into the component's state, where it stays until
 * the next load. What to hide and whose name to show is decided for each row when it is drawn.
 */
import type { ComponentType } from 'react';
import type { TeamWorkout } from '../../../common/records';
import { withUseConnectionStatus } from '../../core/ConnectionStatus';
import type { ScreenProps } from '../../navigation/routes';
import { withUseTeam } from '../../state/TeamContext';
import type { WithId } from '../../state/TeamContextValue';
import { type WithUser, withUseUser } from '../../state/UserContext';
import {
  type ListEntry,
  startOfTeamNews,
  TeamNewsContainer,
  type TeamNewsOperations,
  type TeamNewsState,
} from '../news/TeamNewsContainer';
import { isShown } from './isShown';

type Workout = WithId<TeamWorkout>;
type Own = {
  /** The newest first, as they were when they were last read */
  workouts: Workout[];
};

export type TeamsActivitiesProps = ScreenProps<'TeamsActivities'> &
  WithUser &
  TeamNewsOperations & {
    hocState: TeamNewsState & Own;
    hocWorkoutFitsRenderCriteria(entry: ListEntry<Workout>): boolean;
    hocGetWorkoutMemberName(entry: ListEntry<Workout>): string;
  };

export function withTeamsActivitiesHoc(Screen: ComponentType<TeamsActivitiesProps>) {
  class TeamsActivitiesContainer extends TeamNewsContainer<Own, ScreenProps<'TeamsActivities'>> {
    state = { ...startOfTeamNews, workouts: [] as Workout[] };
    settlingMs = 1000;

    /**
     * The base check goes first: if it throws, no workouts are synced.
     */
    async syncAndCheckIsMemberOfTeam() {
      await super.syncAndCheckIsMemberOfTeam();
      await this.props.teamState.syncWorkouts(this.teamId);
    }

    /**
     * Reads what the team state holds at this moment, without waiting for a sync, and turns it
     * round so that the newest lead. The list and the end of loading are set together, so no
     * render shows one without the other.
     */
    load() {
      const workouts = this.props.teamState.workouts(0, this.teamId).reverse();
      return this.promisedSetState({ workouts, loading: false });
    }

    /**
     * Hidden workouts stay in the list, so the indexes of the rows match `workouts`.
     */
    workoutFitsRenderCriteria = ({ item }: ListEntry<Workout>) => isShown(item);
    getWorkoutMemberName = ({ item }: ListEntry<Workout>) => this.authorName(item.userId);

    render() {
      return (
        <Screen
          {...this.props}
          {...this.operations}
          hocState={this.state}
          hocWorkoutFitsRenderCriteria={this.workoutFitsRenderCriteria}
          hocGetWorkoutMemberName={this.getWorkoutMemberName}
        />
      );
    }
  }
  return withUseUser(withUseTeam(withUseConnectionStatus(TeamsActivitiesContainer)));
}
