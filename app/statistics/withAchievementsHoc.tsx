/*
 * Wraps a screen in a container that loads the workouts, sums them up and hands the result down as
 * hocState, together with functions to change it. Loading runs once on mounting and again on each
 * WORKOUTS_UPDATED event. The data goes from the user context through sumUp into the state, and
 * the competition context decides whether a special metric is counted too.
 */
import type { ComponentType } from 'react';
import type { CustomAppDesign, UserRecord, WorkoutRecord } from '../../common/records';
import { events } from '../core/events';
import { Logger } from '../core/Logger';
import { PromiseComponent } from '../core/PromiseComponent';
import type { ColorPair } from '../core/SharedConstants';
import type { ScreenProps } from '../navigation/routes';
import { withUseCompetition } from '../state/CompetitionContext';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { type Figures, sumUp } from './figures';
import { type Metric, selectMetric } from './metric';

export type Timeframe = 'DAYS' | 'WEEKS';

/**
 * The figures lie flat beside the other fields, so the result of sumUp can be spread straight into
 * the state.
 */
type AchievementsStatistics = Figures & {
  /** Nothing is known yet, or a workout is being deleted. */
  loading: boolean;
  /**
   * True only while refreshData runs; a plain getAllWorkouts leaves it alone.
   */
  refreshing: boolean;
  /** The newest first */
  workouts: WorkoutRecord[];
  /** Somebody wants to delete what can't be deleted. */
  showPopUp: boolean;
  timeframe: Timeframe;
  timeframeSteps: Timeframe;
};

type ContainerProps = ScreenProps<'Achievements'> & {
  userState: { user: UserRecord; color: ColorPair } & Pick<UserContextValue, 'loadWorkoutData' | 'workoutData'>;
  competitionState: Metric & { customAppDesign: CustomAppDesign };
};

export type AchievementsProps = ContainerProps & {
  hocState: AchievementsStatistics;
  /** Sums everything up anew. */
  hocGetAllWorkouts(): Promise<void>;
  hocRefreshData(): Promise<void>;
  hocSetLoading(loading: boolean): Promise<void>;
  hocSetShowPopup(showPopUp: boolean): Promise<void>;
  hocSetTimeframe(timeframe: Timeframe): Promise<void>;
  hocSetTimeframeSteps(timeframeSteps: Timeframe): Promise<void>;
};

/** What the member has done so far. It is known before they look, and follows every change. */
export function withAchievementsHoc(Screen: ComponentType<AchievementsProps>) {
  class AchievementsContainer extends PromiseComponent<ContainerProps, AchievementsStatistics> {
    /**
     * Summing up an empty list gives every figure a starting value, so the screen can render
     * before anything is loaded.
     */
    state: AchievementsStatistics = {
      ...sumUp([], Date.now()),
      loading: true,
      refreshing: false,
      workouts: [],
      showPopUp: false,
      timeframe: 'DAYS',
      timeframeSteps: 'DAYS',
    };

    componentDidMount() {
      Logger.logEvent('achievements_page_loaded');
      // refreshData is an arrow function in a field, so on and off get the same reference. A new
      // function in either place would leave the listener registered after unmounting.
      events.on('WORKOUTS_UPDATED', this.refreshData);
      this.refreshData();
    }
    componentWillUnmount() {
      events.off('WORKOUTS_UPDATED', this.refreshData);
    }

    /** Should it fail, the last figures stay. */
    getAllWorkouts = async () => {
      const { userState, competitionState } = this.props;
      try {
        await userState.loadWorkoutData();
        // Read only after loadWorkoutData has finished, then turned round to put the newest first.
        const workouts = userState.workoutData(0).reverse();
        // Only null means that there is no metric; a factor of 0 still passes the getter on.
        const hasMetric = competitionState.specialMetricDetails.specialMetricFactor !== null;
        const figures = sumUp(workouts, Date.now(), hasMetric ? competitionState.getSpecialMetricValue : undefined);
        // Figures, list and loading change in one step, so no render pairs a new list with old
        // sums.
        await this.promisedSetState({ ...figures, workouts, loading: false });
      } catch (error) {
        Logger.logError(error);
        await this.promisedSetState({ loading: false });
      }
    };

    /**
     * getAllWorkouts catches its own loading errors, so refreshing is cleared after a failed load
     * too.
     */
    refreshData = async () => {
      await this.promisedSetState({ refreshing: true });
      await this.getAllWorkouts();
      await this.promisedSetState({ refreshing: false });
    };

    /**
     * Must stay below getAllWorkouts and refreshData, because class fields are set in order and
     * these would otherwise be undefined. Being built once, the functions keep their identity
     * between renders.
     */
    private readonly operations = {
      hocGetAllWorkouts: this.getAllWorkouts,
      hocRefreshData: this.refreshData,
      hocSetLoading: (loading: boolean) => this.promisedSetState({ loading }),
      hocSetShowPopup: (showPopUp: boolean) => this.promisedSetState({ showPopUp }),
      hocSetTimeframe: (timeframe: Timeframe) => this.promisedSetState({ timeframe }),
      hocSetTimeframeSteps: (timeframeSteps: Timeframe) => this.promisedSetState({ timeframeSteps }),
    };

    render() {
      return <Screen {...this.props} {...this.operations} hocState={this.state} />;
    }
  }
  // Each call creates a new class, so wrap a screen once at module level; doing it while rendering
  // would remount the screen and lose its state. The two selectors shape competitionState and
  // userState.
  return withUseUser(
    withUseCompetition(AchievementsContainer, (competition) => ({
      ...selectMetric(competition),
      customAppDesign: competition.customAppDesign,
    })),
    (user) => ({
      user: user.state.user,
      color: user.getColor(),
      loadWorkoutData: user.loadWorkoutData,
      workoutData: user.workoutData,
    }),
  );
}
