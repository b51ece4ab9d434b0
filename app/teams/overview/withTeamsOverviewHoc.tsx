/*
 * Works out what a team's page shows from the team's record and its stored workouts, and hands it
 * to the wrapped screen as `hocState`. A function component reads the user, team, competition and
 * sync contexts and passes them as props to a class, which keeps the results in its state. The
 * class calculates once when it is created and again when the team or the metric changes. A change
 * of the ranking filter recalculates only what `processAllWorkouts` returns.
 */
import type { ComponentType } from 'react';
import type { ColorPair, I18nText, TeamRecord, TeamWorkout } from '../../../common/records';
import { messageOf } from '../../backend/firebaseErrors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import type { ApplicationStore } from '../../state/ApplicationStore';
import { type CompetitionContextValue, useCompetition } from '../../state/CompetitionContext';
import { timeOptions } from '../../state/model/sportsFilters';
import { SYNC_STATUS_STATES, useSyncStatus } from '../../state/SyncStatusContext';
import { type TeamContextValue, useTeam } from '../../state/TeamContext';
import type { WithId } from '../../state/TeamContextValue';
import { useUser } from '../../state/UserContext';
import { calculateScores, mapToMemberData, type RankingMember } from '../ranking/memberScores';
import { periodOf } from '../ranking/rankingPeriod';
import { type GoalProgress, goalProgress } from './goalProgress';
import { NO_TOTALS, type TeamTotals, teamTotals } from './teamTotals';

/** How many of its best members a team shows on its page */
export const TEAMS_OVERVIEW_RANKING_USERS = 3;
const LAST_WORKOUTS = 3;

type OverviewFilter = typeof timeOptions.ACTIVE_GOAL | typeof timeOptions.ALL_TIME;

type TeamsOverviewProps = {
  team: TeamRecord;
  /** The member is the team's captain. */
  isCreator: boolean;
  reload: () => Promise<void>;
  leaveTeam: (teamId: string, teamName: string) => unknown;
  deleteTeam: (teamId: string) => unknown;
  renameTeam: (teamId: string, name: string) => unknown;
  becomeTeamCaptain: (teamId: string, teamName: string) => unknown;
  showEnduranceOverlay: (teamId: string, teamName: string) => unknown;
  backToTeams: (showInvite?: boolean) => unknown;
  store: ApplicationStore;
  navigation: ScreenNavigation;
  distanceFormat: string;
};

/**
 * One flat object, merged from the results of several methods. A key added to one part must not
 * appear in another, or the later spread in `everything` overwrites it.
 */
type TeamsOverviewState = GoalProgress &
  TeamTotals & {
    /** The best first */
    rankingMembers: RankingMember[];
    rankingFilter: OverviewFilter;
    /** The newest first */
    lastWorkouts: (WithId<TeamWorkout> & { userName: string })[];
    /** The one that ends first comes first. */
    activeCompetitions: { id: string; name: I18nText; endTime: number }[];
  };

type Surroundings = {
  userState: { userId: string; color: ColorPair; distanceFormat: string; language: string };
  teamState: Pick<TeamContextValue, 'workouts'>;
  competitionState: Pick<
    CompetitionContextValue,
    | 'specialMetricDetails'
    | 'getSpecialMetricValue'
    | 'getSpecialMetricSymbol'
    | 'getSpecialMetricSymbolShort'
    | 'setLoading'
    | 'setActiveCompetitionId'
  >;
  isSynchronizing: boolean;
};

type ContainerProps = TeamsOverviewProps & Surroundings;

export type TeamsOverviewScreenProps = ContainerProps & {
  hocState: TeamsOverviewState;
  hocToggleFilter(filter: OverviewFilter): unknown;
};

/**
 * The factor is compared by identity, so a new object with equal contents counts as another
 * metric.
 */
const metricOf = ({ competitionState }: ContainerProps) => competitionState.specialMetricDetails.specialMetricFactor;

/** Computes what a team's page shows, once for each change of the team. */
export function withTeamsOverviewHoc(Screen: ComponentType<TeamsOverviewScreenProps>) {
  class TeamsOverviewContainer extends PromiseComponent<ContainerProps, TeamsOverviewState> {
    /**
     * Runs while the instance is being created, so the first render already has full data.
     * `everything` may use the props and methods here, but not `toggleFilter`, a field that is set
     * only afterwards.
     */
    state: TeamsOverviewState = this.everything();

    /**
     * Setting the state causes another update, but by then the props before and after are the
     * same, so it stops there. The ranking filter also returns to its starting choice, because
     * `everything` picks it anew.
     */
    componentDidUpdate(before: ContainerProps) {
      if (this.isAboutOther(before)) this.promisedSetState(this.everything());
    }
    /**
     * Other props, such as `reload` or `distanceFormat`, don't cause a redraw by themselves; the
     * screen keeps the ones from the last render until something listed here changes.
     */
    shouldComponentUpdate(next: ContainerProps, nextState: TeamsOverviewState) {
      const { userState, isSynchronizing } = this.props;
      const isNew = next.userState !== userState || next.isSynchronizing !== isSynchronizing;
      return nextState !== this.state || isNew || this.isAboutOther(next);
    }

    /**
     * Serves both directions: `shouldComponentUpdate` passes the coming props,
     * `componentDidUpdate` the previous ones. Using the same test in both makes sure that a change
     * that needs new results also gets through to the update that calculates them.
     */
    isAboutOther(other: ContainerProps) {
      return (
        other.team !== this.props.team ||
        other.team.data?.points !== this.props.team.data?.points ||
        metricOf(other) !== metricOf(this.props)
      );
    }

    /**
     * Returns the whole state at once, so goal progress, ranking and competitions change together.
     * The ranking starts with the period of the active goal, or with all time if there is none.
     */
    everything(): TeamsOverviewState {
      const { team } = this.props;
      return {
        ...this.loadTeamWorkouts(),
        ...this.processAllWorkouts(team.data?.activeGoal ? timeOptions.ACTIVE_GOAL : timeOptions.ALL_TIME),
        activeCompetitions: this.getActiveCompetitions(),
      };
    }

    workoutsSince(time: number) {
      const { team, teamState } = this.props;
      return teamState.workouts(time, team.data?.Id ?? '');
    }

    loadTeamWorkouts() {
      const { team, competitionState } = this.props;
      const goal = team.data?.activeGoal;
      let workouts: TeamWorkout[] = [];
      // If reading fails, the error is logged and the list stays empty, so the page shows a goal
      // with no progress instead of breaking.
      try {
        // Only the start is applied here; `goalProgress` itself drops what was done after the end.
        // Without a start time nothing is read and all progress is 0.
        if (goal?.startTime) workouts = this.workoutsSince(goal.startTime);
      } catch (error) {
        Logger.logEvent('error_teams_overview_loading_team_workouts', { error: messageOf(error) });
      }
      return goalProgress(goal, workouts, competitionState);
    }

    /**
     * Merges into the state only what depends on the filter's method and leaves goal progress and
     * competitions alone. It is an arrow function because it is handed to the screen and called
     * without its instance.
     */
    toggleFilter = (filter: OverviewFilter) => this.promisedSetState(this.processAllWorkouts(filter));

    processAllWorkouts(rankingFilter: OverviewFilter) {
      const { team, competitionState } = this.props;
      const members = team.members ?? {};
      // Reads from time 0, so the latest workouts and the totals cover everything, whatever the
      // filter. Only the scores are limited to the chosen period.
      const workouts = this.workoutsSince(0);

      const { since, until } = periodOf({ timeOption: rankingFilter }, team.data?.activeGoal, Date.now());
      // Built afresh on each call, so that scores from an earlier filter don't carry over.
      const scores = Object.fromEntries(
        Object.entries(members).map(([id, member]) => [id, mapToMemberData(id, member)]),
      );
      // Fills `scores` in place; its result isn't used, and the sort below reads the points it
      // left there.
      calculateScores(scores, workouts, competitionState, { selectedSports: [] }, since, until);

      // Counts on a list that runs from oldest to newest: of five workouts it takes the third to
      // fifth and shows the fifth first. `slice` makes a copy, so `reverse` leaves the original
      // list in order. Authors who are no longer members get a general name.
      const lastWorkouts = workouts
        .slice(-LAST_WORKOUTS)
        .reverse()
        .map((workout) => ({ ...workout, userName: members[workout.userId]?.name ?? translate('OLD_TEAM_MEMBER') }));
      // A team whose record has no points gets `NO_TOTALS`, an even split, without its workouts
      // being added up.
      return {
        rankingFilter,
        rankingMembers: Object.values(scores).sort((one, other) => other.points - one.points),
        lastWorkouts,
        ...(team.data?.points ? teamTotals(workouts, competitionState) : NO_TOTALS),
      };
    }

    getActiveCompetitions() {
      const now = Date.now();
      // A competition without a name is left out, and one that ends at this very moment still
      // counts. The list isn't refreshed as time passes, only when `everything` runs again.
      return Object.entries(this.props.team.competitions ?? {})
        .filter(([, { name, endTime }]) => name && endTime >= now)
        .map(([id, { name, endTime }]) => ({ id, name, endTime }))
        .sort((one, other) => one.endTime - other.endTime);
    }

    render() {
      return <Screen {...this.props} hocState={this.state} hocToggleFilter={this.toggleFilter} />;
    }
  }

  return function TeamsOverviewWithState(props: TeamsOverviewProps) {
    const user = useUser(({ state, getColor, getDistanceFormat }) => ({
      userId: state.user.Id,
      color: getColor(),
      distanceFormat: getDistanceFormat(),
      language: state.user.settings.language,
    }));
    const team = useTeam(({ workouts }) => ({ workouts }));
    const competition = useCompetition((state) => ({
      specialMetricDetails: state.specialMetricDetails,
      getSpecialMetricValue: state.getSpecialMetricValue,
      getSpecialMetricSymbol: state.getSpecialMetricSymbol,
      getSpecialMetricSymbolShort: state.getSpecialMetricSymbolShort,
      setLoading: state.setLoading,
      setActiveCompetitionId: state.setActiveCompetitionId,
    }));
    const isSynchronizing = useSyncStatus(({ status }) => status === SYNC_STATUS_STATES.LOADING);
    // Spread after the screen's own props, so these values win if a name occurs in both.
    const surroundings = { userState: user, teamState: team, competitionState: competition, isSynchronizing };
    return <TeamsOverviewContainer {...props} {...surroundings} />;
  };
}
