/*
 * Gives a row of team news its data and actions, so that the row itself only draws. The outer
 * function component picks a few values from the user, team and competition contexts and passes
 * them to a container class. That class loads the picture, sends love, excludes or includes
 * workouts and turns a workout into words, and hands all of this to `Row` as `hoc` props. Its one
 * piece of state is the picture, which must follow `messageData` because a mounted row can be
 * given other news.
 */
import type { ComponentType } from 'react';
import type { TeamData, TeamMessage, TeamWorkout } from '../../../common/records';
import { MessageService } from '../../backend/MessageService';
import { isConnectionFailure } from '../../backend/noConnection';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { type CompetitionContextValue, useCompetition } from '../../state/CompetitionContext';
import { type TeamContextValue, useTeam } from '../../state/TeamContext';
import type { WithId } from '../../state/TeamContextValue';
import { useUser } from '../../state/UserContext';
import { PictureLoader } from '../../ui/pictures/PictureLoader';
import { tellFailure } from '../../ui/tellFailure';
import { ReplaceTextHelper } from './ReplaceTextHelper';
import { pointsOf, workoutNews } from './workoutNews';

/**
 * Tell the two apart with `isPost` before reading fields that only one of them has.
 */
export type TeamNews = TeamMessage | WithId<TeamWorkout>;

type TeamNewsListElementProps = {
  messageData: TeamNews;
  /** The author's */
  name: string;
  /** Place in the list */
  rowID: number;
  teamData: Partial<TeamData>;
  /** Who looks at it; without one the row can't be swiped. */
  userId: string;
  /** They are the team's captain. */
  isCoach: boolean;
  openMessage?: (rowID: number) => unknown;
  deleteMessage?: (messageId: string) => unknown;
  openPopUp: (title: string, text: string) => unknown;
  setLoading: () => unknown;
  refreshFunction: () => unknown;
  navigation: Pick<ScreenNavigation, 'navigate'>;
};

type State = { loading: boolean; picturePath: string };

type Surroundings = {
  userState: { userId: string; color: string; distanceFormat: string };
  /**
   * Just the fields that the sentence about a workout needs. `pointsOf` reads three of them,
   * `workoutNews` the custom names.
   */
  competitionState: Pick<
    CompetitionContextValue,
    'specialMetricDetails' | 'customWorkoutNames' | 'getSpecialMetricValue' | 'getSpecialMetricSymbol'
  >;
  teamState: Pick<TeamContextValue, 'excludeIncludeTeamWorkout'>;
};

type ContainerProps = TeamNewsListElementProps & Surroundings;

export type TeamNewsRowProps = ContainerProps & {
  hocState: State;
  hocSetPicturePath(): Promise<void>;
  hocLikeEntry(liked: boolean): void;
  hocExcludeNonexcludableWorkout(): void;
  hocExcludeOrIncludeOwnWorkout(action: 'exclude' | 'include'): Promise<void>;
  hocRenderWorkoutText(workout: TeamWorkout, userName: string): ReturnType<typeof ReplaceTextHelper.setBoldPart>;
};

/**
 * The name alone decides: whatever isn't called "MESSAGE" is treated as a workout from here on.
 */
export const isPost = (news: TeamNews): news is TeamMessage => news.name === 'MESSAGE';

export function withTeamNewsListElementHoc(Row: ComponentType<TeamNewsRowProps>) {
  class TeamNewsListElementContainer extends PromiseComponent<ContainerProps, State> {
    state: State = { loading: true, picturePath: '' };
    /**
     * Created with the first love given in this row, then kept, so rows that are merely looked at
     * don't create one.
     */
    messageService?: MessageService;

    componentDidMount() {
      this.setPicturePath();
    }
    componentDidUpdate({ messageData }: ContainerProps) {
      // Lists use their rows again for other news.
      if (messageData.Id !== this.props.messageData.Id) this.setPicturePath();
    }

    setPicturePath = async () => {
      const { messageData } = this.props;
      // Posts and workouts without a picture finish at once. The path is still reset, as the row
      // may have shown a picture for its previous news.
      if (isPost(messageData) || !messageData.hasPicture) {
        return this.promisedSetState({ loading: false, picturePath: '' });
      }
      // Empties the path before the wait, so that the picture of the previous news doesn't stand
      // beside the new text while loading.
      await this.promisedSetState({ loading: true, picturePath: '' });
      // Two defaults cover two cases: if the loader gives null or undefined, the spread adds
      // nothing and the first `path` remains; if it gives an object whose `path` is undefined, the
      // default in the destructuring steps in.
      const { path = '' } = { path: '', ...(await new PictureLoader().loadPictureExtended(messageData.Id, '')) };
      // The row may have got other news during the wait. This late result is then dropped, since
      // `componentDidUpdate` has started a load for the new entry.
      if (messageData.Id !== this.props.messageData.Id) return;
      await this.promisedSetState({ loading: false, picturePath: path });
    };

    /**
     * Sends the wish without waiting and changes nothing in the row. The heart follows when the
     * changed post comes in through the props, and a failure is told to the user.
     */
    likeEntry = (liked: boolean) => {
      const { teamData, messageData, userState } = this.props;
      this.messageService ??= new MessageService();
      this.messageService.setLoveStatus(teamData.Id ?? '', messageData.Id, userState.userId, liked).catch(tellFailure);
    };

    excludeNonExcludableWorkout = () => {
      this.props.openPopUp(
        translate('ALERT__EXCLUDE_NON_EXCLUDABLE_WORKOUT_TITLE'),
        translate('ALERT__EXCLUDE_NON_EXCLUDABLE_WORKOUT_MESSAGE'),
      );
    };

    excludeOrIncludeOwnWorkout = async (action: 'exclude' | 'include') => {
      // All props are taken before the first wait. The whole run thus stays with the workout that
      // was swiped, even if the row shows something else by the time the backend answers.
      const { messageData, teamData, teamState, userState, openPopUp, setLoading, refreshFunction } = this.props;
      if (isPost(messageData)) return;
      const teamId = teamData.Id ?? '';
      await setLoading();
      let isOffline = false;
      // A rejection is turned into the value 'error', so the steps below run for every outcome.
      // `isOffline` is kept aside because that value alone can't tell a lost connection from
      // another failure.
      const result = await teamState
        .excludeIncludeTeamWorkout(messageData, action === 'exclude', teamId)
        .catch((error) => {
          Logger.logError(error);
          isOffline = isConnectionFailure(error);
          return 'error' as const;
        });
      if (result === 'error') {
        Logger.logEvent('error_excluding_including_workout', { teamId, userId: userState.userId });
      }
      // Has to come before the check of `result`: offline, the result is 'error' too, and the user
      // would get the general text instead of the one about the network.
      if (isOffline) {
        openPopUp(translate('NO_INTERNET_TITLE'), translate('NO_INTERNET_GENERAL_DESC'));
      } else if (result !== 'success') {
        const text =
          result === 'deleted'
            ? 'ERROR_COULD_NOT_EXCLUDE_INCLUDE_WORKOUT_DESC_DELETED'
            : 'ERROR_COULD_NOT_EXCLUDE_INCLUDE_WORKOUT_DESC_ERROR';
        openPopUp(translate('ERROR_COULD_NOT_EXCLUDE_INCLUDE_WORKOUT'), translate(text));
      }
      // Runs after success and failure alike, and only after the pop-up has been requested.
      await refreshFunction();
    };

    renderWorkoutText = (workout: TeamWorkout, userName: string) => {
      const { userState, competitionState } = this.props;
      return ReplaceTextHelper.setBoldPart(
        workoutNews(workout, {
          userName,
          points: pointsOf(workout, competitionState),
          distanceFormat: userState.distanceFormat,
          customWorkoutNames: competitionState.customWorkoutNames,
        }),
      );
    };

    render() {
      return (
        <Row
          {...this.props}
          hocState={this.state}
          hocSetPicturePath={this.setPicturePath}
          hocLikeEntry={this.likeEntry}
          hocExcludeNonexcludableWorkout={this.excludeNonExcludableWorkout}
          hocExcludeOrIncludeOwnWorkout={this.excludeOrIncludeOwnWorkout}
          hocRenderWorkoutText={this.renderWorkoutText}
        />
      );
    }
  }

  // A feed has many rows: each is drawn again only for what it shows.
  return function TeamNewsListElementWithState(props: TeamNewsListElementProps) {
    // Each selector builds a small object with what the container reads. If the container needs
    // another value, it has to be added both here and in `Surroundings`.
    const user = useUser(({ state, getColor, getDistanceFormat }) => ({
      userId: state.user.Id,
      color: getColor().colorCode,
      distanceFormat: getDistanceFormat(),
    }));
    const team = useTeam(({ excludeIncludeTeamWorkout }) => ({ excludeIncludeTeamWorkout }));
    const competition = useCompetition((state) => ({
      specialMetricDetails: state.specialMetricDetails,
      customWorkoutNames: state.customWorkoutNames,
      getSpecialMetricValue: state.getSpecialMetricValue,
      getSpecialMetricSymbol: state.getSpecialMetricSymbol,
    }));
    return <TeamNewsListElementContainer {...props} userState={user} teamState={team} competitionState={competition} />;
  };
}
