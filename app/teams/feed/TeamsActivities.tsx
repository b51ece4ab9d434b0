/*
 * Draws a team's workouts as a news page. The container behind the hoc props holds the list, the
 * user and the team, and decides which workouts are fit to show; this class starts it on mounting
 * and turns entries into rows. Each row gets the container's operations for pop-ups, loading and
 * refreshing.
 */
import type { TeamWorkout } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { WithId } from '../../state/TeamContextValue';
import type { ListEntry } from '../news/TeamNewsContainer';
import { TeamNewsPage, TeamNewsRow } from '../news/TeamNewsPage';
import { type TeamsActivitiesProps, withTeamsActivitiesHoc } from './withTeamsActivitiesHoc';

/** What the members of a team have done */
class TeamsActivitiesScreen extends PromiseComponent<TeamsActivitiesProps> {
  /**
   * The team comes from the navigation parameters, so the container learns here whose news to
   * show.
   */
  componentDidMount() {
    Logger.logEvent('team_activities_page_opened');
    const { teamData, refreshFunction } = this.getNavigationParams();
    this.props.hocInit(teamData.Id ?? '', refreshFunction);
  }

  /**
   * A field and not an inline function, so each row gets the same one on every render.
   */
  startLoading = () => this.props.hocSetLoading(true);

  /**
   * An unfit workout gives null but keeps its place in the list, so rowID counts the hidden ones
   * too: after one hidden entry at 0, the first visible row has 1.
   */
  renderItem = (entry: ListEntry<WithId<TeamWorkout>>) => {
    const { hocState, hocWorkoutFitsRenderCriteria, hocGetWorkoutMemberName, navigation } = this.props;
    const { user, teamData } = hocState;
    if (!hocWorkoutFitsRenderCriteria(entry)) return null;
    return (
      <TeamNewsRow
        messageData={entry.item}
        name={hocGetWorkoutMemberName(entry)}
        rowID={entry.index}
        userId={user.Id ?? ''}
        isCoach={teamData.creator === user.Id}
        teamData={teamData}
        openPopUp={this.props.hocOpenPopUp}
        setLoading={this.startLoading}
        refreshFunction={this.props.hocRefreshData}
        navigation={navigation}
      />
    );
  };

  render() {
    const { hocState, hocClosePopUp, userState, navigation } = this.props;
    return (
      <TeamNewsPage
        title="ACTIVITIES"
        state={hocState}
        color={userState.getColor()}
        news={hocState.workouts}
        renderItem={this.renderItem}
        closePopUp={hocClosePopUp}
        navigation={navigation}
      />
    );
  }
}

export const TeamsActivities = withTeamsActivitiesHoc(TeamsActivitiesScreen);
