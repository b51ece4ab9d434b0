import type { ComponentType } from 'react';
import type { TeamWorkout } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { withUseConnectionStatus } from '../../core/ConnectionStatus';
import { SharedConstants } from '../../core/SharedConstants';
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

/** These are news without a repetition, and whatever they are called. */
const shownTypes: readonly (number | undefined)[] = [
  WorkoutTypes.YOGA_CLASS,
  WorkoutTypes.MINDFULNESS,
  WorkoutTypes.STEPS,
  WorkoutTypes.QUIZ,
  WorkoutTypes.JOINED_CHALLENGE,
  WorkoutTypes.FOOD,
  WorkoutTypes.DRINK,
  WorkoutTypes.SUSTAINABILITY,
  WorkoutTypes.OTHER,
];
const shownNames = new Set<string>(Object.values(SharedConstants.WORKOUT_NAMES));

export const workoutFitsRenderCriteria = ({ deleted, type, name, reps }: TeamWorkout) =>
  !deleted && (shownTypes.includes(type) || shownNames.has(name) || reps > 0);

export function withTeamsActivitiesHoc(Screen: ComponentType<TeamsActivitiesProps>) {
  class TeamsActivitiesContainer extends TeamNewsContainer<Own, ScreenProps<'TeamsActivities'>> {
    state = { ...startOfTeamNews, workouts: [] as Workout[] };
    settlingMs = 1000;

    async syncAndCheckIsMemberOfTeam() {
      await super.syncAndCheckIsMemberOfTeam();
      await this.props.useTeam.syncWorkouts(this.teamId);
    }

    load() {
      const workouts = this.props.useTeam.workouts(0, this.teamId).reverse();
      return this.promisedSetState({ workouts, loading: false });
    }

    fits = ({ item }: ListEntry<Workout>) => workoutFitsRenderCriteria(item);
    getWorkoutMemberName = ({ item }: ListEntry<Workout>) => this.authorName(item.userId);

    render() {
      return (
        <Screen
          {...this.props}
          {...this.operations}
          hocState={this.state}
          hocWorkoutFitsRenderCriteria={this.fits}
          hocGetWorkoutMemberName={this.getWorkoutMemberName}
        />
      );
    }
  }
  return withUseUser(withUseTeam(withUseConnectionStatus(TeamsActivitiesContainer)));
}
