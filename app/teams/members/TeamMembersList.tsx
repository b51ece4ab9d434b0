/*
 * Lists a team's members with their roles and lets the captain remove others. The members are
 * copied from the navigation params into the state when the screen opens, and removals are taken
 * out of that copy. Swiping a row and choosing delete opens a safety question, and agreeing to it
 * calls leaveTeam. On success the row goes and the opener's refreshFunction runs; on failure the
 * row stays and a message explains why.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import type { TeamMember } from '../../../common/records';
import { messageOf } from '../../backend/firebaseErrors';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { PopUpScreen } from '../../ui/PopUpScreen';
import { ProfilePicture } from '../../ui/pictures/ProfilePicture';
import { keepOneOpen, SwipeableRow } from '../../ui/SwipeableRow';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';

/**
 * One value decides which pop-up shows, so the question and the error cannot be open together.
 */
const MEMBERS_LIST_TYPE_OF_POP_UP = { NOT_TO_SHOW: 0, REMOVE_USER_FROM_TEAM_ERROR: 1, SAFETY_CHECK: 2 } as const;
const { NOT_TO_SHOW, REMOVE_USER_FROM_TEAM_ERROR, SAFETY_CHECK } = MEMBERS_LIST_TYPE_OF_POP_UP;

type Props = ScreenProps<'TeamMembersList'> & WithUser;
type State = {
  /** As they were when the list opened, less those who were removed here */
  members: Record<string, TeamMember>;
  loading: boolean;
  /**
   * Means something only while typeOfPopUp is SAFETY_CHECK. It is not cleared afterwards.
   */
  userIdToRemove: string;
  typeOfPopUp: (typeof MEMBERS_LIST_TYPE_OF_POP_UP)[keyof typeof MEMBERS_LIST_TYPE_OF_POP_UP];
  /**
   * What the last failed removal threw. It stays after the message is closed, and only typeOfPopUp
   * decides whether it shows.
   */
  failure?: unknown;
};

/** Who is in the team. Its captain can swipe the others away. */
class TeamMembersListScreen extends PromiseComponent<Props, State> {
  /**
   * Has to stand above state, whose initial value reads this.team; class fields are set from top
   * to bottom.
   */
  team = this.getNavigationParams().team;
  color = this.props.userState.getColor();

  state: State = {
    members: this.team.members ?? {},
    loading: false,
    userIdToRemove: '',
    typeOfPopUp: NOT_TO_SHOW,
  };

  componentDidMount() {
    Logger.logEvent('team_members_list_page_opened');
  }

  /**
   * Made once for the screen and given to every row, so that all rows share it.
   */
  keepOneOpen = keepOneOpen();

  hidePopUp = () => this.promisedSetState({ typeOfPopUp: NOT_TO_SHOW });

  /**
   * Runs after the captain agrees. The member is dropped from the list only once leaveTeam has
   * succeeded, so a failed removal leaves the list as it was.
   */
  removeUserFromTeam = async (userId: string) => {
    const { userState } = this.props;
    const teamId = this.team.data?.Id ?? '';
    Logger.logEvent('remove_user_from_team', { teamId, userId });
    // The question closes before the member is taken out. renderPopUp looks the member's name up
    // while it is open, and would find nobody after the removal.
    await this.promisedSetState({ typeOfPopUp: NOT_TO_SHOW, loading: true });
    try {
      await userState.leaveTeam(teamId, userId);
    } catch (failure) {
      Logger.logEvent('error_removing_user_from_team', { error: messageOf(failure) });
      // Returning here skips both the change to the list and the refresh.
      return this.promisedSetState({ failure, loading: false, typeOfPopUp: REMOVE_USER_FROM_TEAM_ERROR });
    }
    // Builds a new object without the removed id and leaves the one from the navigation params
    // untouched: a, b and c without b gives a and c.
    const { [userId]: _, ...members } = this.state.members;
    // The row disappears and loading ends before the refresh starts, so a slow refresh does not
    // hold the screen up.
    await this.promisedSetState({ members, loading: false });
    // The member is gone, whether or not the rest of the team's news arrives now.
    await Promise.resolve(this.getNavigationParams().refreshFunction()).catch(Logger.logError);
  };

  /**
   * The rows are the keys of members, so each id that renderMember receives has an entry. In the
   * title, 'Early birds' has 11 characters and stays whole, while 'Night runners' has 13 and
   * becomes 'Night ru...'.
   */
  render() {
    const { members, loading } = this.state;
    return (
      <TitledPage
        color={this.color}
        title={translate('TEAM_MEMBERS_LIST') + shortened(this.team.data?.name ?? '')}
        showBackIcon
        navigation={this.props.navigation}
      >
        <View style={styles.head}>
          <Text style={styles.headText}>{translate('NAME')}</Text>
          <Text style={styles.headText}>{translate('ROLE')}</Text>
        </View>
        <FlatList
          role="list"
          data={Object.keys(members)}
          extraData={members}
          keyExtractor={(id) => id}
          renderItem={({ item }) => this.renderMember(item)}
          style={styles.list}
        />
        {loading && <Loading visible loadingText="Synchronize user..." />}
        {this.renderPopUp()}
      </TitledPage>
    );
  }

  renderMember(id: string) {
    const { name } = this.state.members[id];
    // The creator's id marks the captain, both for the role shown and for the right to remove.
    const captain = this.team.data?.creator;
    const ownId = this.props.userState.state.user.Id;
    // Sets the id together with the type, so the question never renders without knowing whom it is
    // about.
    const askToRemove = () => this.promisedSetState({ userIdToRemove: id, typeOfPopUp: SAFETY_CHECK });
    // Offered only if the user is the captain and the row is someone else's. Otherwise the row
    // gets false in place of the action, so captains cannot remove themselves here.
    const removal = { color: '#ff3b30', icon: 'trash', label: 'DELETE', run: askToRemove } as const;
    return (
      <SwipeableRow right={[ownId === captain && id !== ownId && removal]} onOpen={this.keepOneOpen}>
        <View role="listitem" style={styles.row}>
          <ProfilePicture userId={id} userName={name} color={this.color.colorCode} width={38} height={38} />
          <Text style={styles.name} numberOfLines={2}>
            {name}
          </Text>
          <Text style={styles.role}>{translate(id === captain ? 'ADMIN' : 'MEMBER')}</Text>
        </View>
      </SwipeableRow>
    );
  }

  /**
   * The question is mounted only while it is being asked. In all other cases the error pop-up is
   * mounted and told through visible whether to show.
   */
  renderPopUp() {
    const { typeOfPopUp, userIdToRemove, members, failure } = this.state;
    if (typeOfPopUp === SAFETY_CHECK) {
      const { name } = members[userIdToRemove];
      return (
        <PopUpScreen
          visible
          colors={this.color}
          header={translate('REMOVE_USER_FROM_TEAM_SEC_QUESTION')}
          infoText={translate('REMOVE_USER_FROM_TEAM_SEC_QUESTION_MSG', { name })}
          primaryButtonText={translate('AGREEMENT')}
          primaryButtonAction={() => this.removeUserFromTeam(userIdToRemove)}
          secondaryButtonText={translate('REJECTION')}
          secondaryButtonAction={this.hidePopUp}
          primaryColoredButton={2}
          backButton={2}
        />
      );
    }
    // Also runs before anything has failed, with failure still undefined.
    const { title, text } = describeFailure(failure);
    return (
      <MessagePopUp
        visible={typeOfPopUp === REMOVE_USER_FROM_TEAM_ERROR}
        color={this.color}
        title={title}
        text={text}
        close={this.hidePopUp}
      />
    );
  }
}

/** The title has room for eleven characters of the team's name. */
const shortened = (name: string) => (name.length > 11 ? `${name.slice(0, 8)}...` : name);

const { PADDING } = SharedConstants;
/**
 * The head's left padding puts the name heading above the names: the row's own PADDING, 38 for the
 * picture and 12 for the gap. A change to the picture's width or the gap has to be repeated there.
 */
const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: PADDING / 2,
    paddingRight: PADDING,
    paddingLeft: PADDING + 38 + 12,
  },
  headText: { color: colors.fontColorOpac, fontSize: 12 },
  list: { flex: 1 },
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    paddingHorizontal: PADDING,
    borderBottomWidth: 1,
    borderBottomColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  name: { flex: 1, fontSize: 15 },
  role: { color: colors.fontColorOpac, fontSize: 13 },
});

export const TeamMembersList = withUseUser(TeamMembersListScreen);
