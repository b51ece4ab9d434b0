/*
 * Shows a team's chat as a list of posts under a bar that invites to write, with the open post on
 * a sheet above it. Data and actions come from the wrapper's props, and mounting starts its work
 * through `hocInit`. Which post is open is not kept here: `page` and `activeId` in `hocState`
 * decide whether the sheet is drawn, and the back button goes by `page` as well.
 */
import type { TeamMessage } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { onBackButton } from '../../navigation/onBackButton';
import type { ListEntry } from '../news/TeamNewsContainer';
import { TeamNewsPage, TeamNewsRow } from '../news/TeamNewsPage';
import { CommunicationContainer } from './CommunicationContainer';
import { TeamMessageDetails } from './TeamMessageDetails';
import { CHAT_PAGE, type TeamsChatProps, withTeamsChatHoc } from './withTeamsChatHoc';

/** What the members of a team write to each other, as it happens */
class TeamsChatScreen extends PromiseComponent<TeamsChatProps> {
  /**
   * Set on mount and called on unmount, so that the back button no longer reaches a screen that is
   * gone.
   */
  private stopBackButton?: () => void;

  componentDidMount() {
    Logger.logEvent('team_chat_page_opened');
    this.stopBackButton = onBackButton(this.props.navigation, this.handleBackButton);
    const { teamData, refreshFunction } = this.getNavigationParams();
    this.props.hocInit(teamData.Id ?? '', refreshFunction);
  }
  componentWillUnmount() {
    this.stopBackButton?.();
  }

  /** The post that is open closes first. */
  handleBackButton = () => {
    // With no post open the press is not used here, and false says so. Otherwise it is spent on
    // closing the post, and the chat itself stays.
    if (this.props.hocState.page !== CHAT_PAGE.DETAILS) return false;
    this.props.hocCloseMessageDetails();
    return true;
  };

  startLoading = () => this.props.hocSetLoading(true);
  /**
   * NewPost.tsx reads the team from these parameters, so it has to be passed along.
   */
  openNewPost = () => this.props.navigation.navigate('NewPost', { teamData: this.getNavigationParams().teamData });

  /**
   * The captain is the one who created the team. The team is taken from `hocState` and not from
   * the navigation parameters, so each render goes by what the wrapper holds at that moment.
   */
  get isCoach() {
    const { teamData, user } = this.props.hocState;
    return teamData.creator === user.Id;
  }

  renderItem = (entry: ListEntry<TeamMessage>) => {
    const { hocMessageFitsRenderCriteria, hocGetMessageMemberName, hocState, navigation } = this.props;
    // Null draws nothing for this entry, although it remains in the list.
    if (!hocMessageFitsRenderCriteria(entry)) return null;
    return (
      <TeamNewsRow
        messageData={entry.item}
        name={hocGetMessageMemberName(entry)}
        rowID={entry.index}
        userId={hocState.user.Id ?? ''}
        isCoach={this.isCoach}
        teamData={this.getNavigationParams().teamData}
        openMessage={this.props.hocOpenMessageDetails}
        deleteMessage={this.props.hocDeleteMessage}
        openPopUp={this.props.hocOpenPopUp}
        setLoading={this.startLoading}
        refreshFunction={this.props.hocRefreshData}
        navigation={navigation}
      />
    );
  };

  /**
   * Looks the post up by `activeId` at each render, so the sheet shows the likes and comments that
   * `messages` holds now. Once the post is no longer in that list, nothing is drawn, even if
   * `page` still stands at the details.
   */
  renderDetails() {
    const { hocState, hocCloseMessageDetails, userState, navigation, screenProps } = this.props;
    const { page, messages, activeId, user } = hocState;
    const post = messages.find(({ Id }) => Id === activeId);
    if (page !== CHAT_PAGE.DETAILS || !post) return null;
    return (
      <TeamMessageDetails
        messageData={post}
        color={userState.getColor()}
        teamData={this.getNavigationParams().teamData}
        members={hocState.members}
        store={screenProps.store}
        backAction={hocCloseMessageDetails}
        isCoach={this.isCoach}
        userId={user.Id ?? ''}
        navigation={navigation}
      />
    );
  }

  render() {
    const { hocState, hocClosePopUp, hocLoadOlder, userState, navigation } = this.props;
    const color = userState.getColor();
    return (
      <TeamNewsPage
        title="CHAT"
        state={hocState}
        color={color}
        news={hocState.messages}
        renderItem={this.renderItem}
        loadOlder={hocLoadOlder}
        closePopUp={hocClosePopUp}
        navigation={navigation}
        header={<CommunicationContainer color={color} user={hocState.user} openNewPostPopUp={this.openNewPost} />}
      >
        {this.renderDetails()}
      </TeamNewsPage>
    );
  }
}

export const TeamsChat = withTeamsChatHoc(TeamsChatScreen);
