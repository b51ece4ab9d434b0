/*
 * Wraps a screen in a container that loads a team's members and workouts once and ranks them for
 * whatever filter is applied. `initialize` has to run first, since it fills the two lists that
 * `applyFilter` reads; after that, each filter scores the same lists anew and replaces the ranking
 * in one update. The screen gets the state as `hocState` and the operations as `hoc` props, and
 * changes the ranking through them.
 */
import type { ComponentType } from 'react';
import type { TeamData } from '../../../common/records';
import { identifyWorkout } from '../../../common/workoutTypes';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithCompetition, withUseCompetition } from '../../state/CompetitionContext';
import { type TeamContextValue, type WithTeam, withUseTeam } from '../../state/TeamContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { calculateScores, mapToMemberData, type RankingMember, sportName } from './memberScores';
import { defaultFilter, type RankingFilter } from './RankingFilter';
import { periodOf } from './rankingPeriod';

type TeamsRankingState = {
  /**
   * Empty until loaded, which is why it is partial.
   */
  team: Partial<TeamData>;
  members: Record<string, RankingMember>;
  /** The best first */
  sortedMemberKeys: string[];
  /** `WorkoutTypes` of what the team has done, by their names */
  sportsList: number[];
  activeFilter: RankingFilter;
  /**
   * Derived from `activeFilter` whenever one is applied. ALL_TIME counts as a time filter too;
   * NO_TIME alone does not.
   */
  typeOfActiveFilter: { time: boolean; sport: boolean };
  /**
   * True if the metric is points and at least one member has covered some distance.
   */
  showDistance: boolean;
  loading: boolean;
};

type ContainerProps = ScreenProps<'TeamsRanking'> & WithUser & WithTeam & WithCompetition;

export type TeamsRankingProps = ContainerProps & {
  hocState: TeamsRankingState;
  hocInitialize(teamId: string): Promise<void>;
  hocApplyFilter(filter: RankingFilter): Promise<void>;
  hocResetFilter(): Promise<void>;
  hocFilterSymbolOnPress(): Promise<void>;
  hocGetRankingTimeframeString(): string;
};

/** Ranks the members as they were when the screen opened: a synchronisation doesn't shuffle them while they are read. */
export function withTeamsRankingHoc(Screen: ComponentType<TeamsRankingProps>) {
  class TeamsRankingContainer extends PromiseComponent<ContainerProps, TeamsRankingState> {
    state: TeamsRankingState = {
      team: {},
      members: {},
      sortedMemberKeys: [],
      sportsList: [],
      activeFilter: defaultFilter,
      typeOfActiveFilter: { time: false, sport: false },
      showDistance: false,
      loading: true,
    };
    /**
     * Kept without scores and outside the state: drawing doesn't need it, but each new filter
     * starts from it.
     */
    loadedMembers: ReturnType<TeamContextValue['members']> = {};
    workouts: ReturnType<TeamContextValue['workouts']> = [];
    lastActiveFilter = defaultFilter;

    /**
     * The first update must be finished before the filter is applied, because `applyFilter` reads
     * the goal from `this.state.team`.
     */
    initialize = async (teamId: string) => {
      const { teamState } = this.props;
      this.loadedMembers = teamState.members(teamId);
      this.workouts = teamState.workouts(0, teamId);
      await this.promisedSetState({ team: teamState.data(teamId), sportsList: sportsIn(this.workouts) });
      const isGoalWanted = this.getNavigationParams().rankingFilter === 'ACTIVE_GOAL';
      await this.applyFilter({ timeOption: isGoalWanted ? 'ACTIVE_GOAL' : 'ALL_TIME', selectedSports: [] });
    };

    applyFilter = (activeFilter: RankingFilter) => {
      const { competitionState } = this.props;
      const { since, until } = periodOf(activeFilter, this.state.team.activeGoal, Date.now());
      // Members start from zero for each filter. `calculateScores` adds to what it finds, so
      // reusing the ranked ones would count their workouts twice.
      const unscored = Object.entries(this.loadedMembers).map(([id, member]) => [id, mapToMemberData(id, member)]);
      const members: Record<string, RankingMember> = Object.fromEntries(unscored);
      calculateScores(members, this.workouts, competitionState, activeFilter, since, until);
      // Highest points first: 10, 30, 20 becomes 30, 20, 10. Members with equal points keep the
      // order they had.
      const ranking = Object.values(members).sort((one, other) => other.points - one.points);
      return this.promisedSetState({
        activeFilter,
        typeOfActiveFilter: {
          time: activeFilter.timeOption !== 'NO_TIME',
          sport: activeFilter.selectedSports.length > 0 || activeFilter.sportsOption !== undefined,
        },
        members,
        sortedMemberKeys: ranking.map(({ Id }) => Id),
        showDistance:
          competitionState.getSpecialMetricSymbol() === translate('POINTS') && ranking.some(({ totalKm }) => totalKm),
        loading: false,
      });
    };

    resetFilter = () => {
      // Has to be noted before the default takes its place, or the funnel would have nothing to
      // bring back.
      this.lastActiveFilter = this.state.activeFilter;
      return this.applyFilter(defaultFilter);
    };

    /** Switches between the filter in force and none. */
    filterSymbolOnPress = () => {
      const { time, sport } = this.state.typeOfActiveFilter;
      return time || sport ? this.resetFilter() : this.applyFilter(this.lastActiveFilter);
    };

    /**
     * NO_TIME is shown as what `periodOf` makes of it: the time since the goal began if the team
     * has one, otherwise all time.
     */
    getRankingTimeframeString = () => {
      const { activeFilter, team } = this.state;
      if (activeFilter.timeOption !== 'NO_TIME') return translate(activeFilter.timeOption);
      return translate(team.activeGoal ? 'ACTIVE_GOAL' : 'ALL_TIME');
    };

    render() {
      const operations = {
        hocInitialize: this.initialize,
        hocApplyFilter: this.applyFilter,
        hocResetFilter: this.resetFilter,
        hocFilterSymbolOnPress: this.filterSymbolOnPress,
        hocGetRankingTimeframeString: this.getRankingTimeframeString,
      };
      // `hocState` and the operations come after the container's own props, so they win over any
      // of the same name.
      return <Screen {...this.props} {...operations} hocState={this.state} />;
    }
  }
  return withUseUser(withUseTeam(withUseCompetition(TeamsRankingContainer)));
}

/**
 * Lists each sport once, leaving out those found in excluded workouts alone. The names are looked
 * up beforehand, so sorting doesn't translate again for each comparison.
 */
function sportsIn(workouts: ReturnType<TeamContextValue['workouts']>) {
  const sports = new Set(workouts.filter(({ exclude }) => !exclude).map(identifyWorkout));
  const names = new Map([...sports].map((sport) => [sport, sportName(sport)]));
  // Plain text, so that the order is the same on every device.
  return [...sports].sort((one, other) => (String(names.get(one)) < String(names.get(other)) ? -1 : 1));
}
