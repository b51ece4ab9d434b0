import { FlatList, StyleSheet, View } from 'react-native';
import { messageOf } from '../../backend/firebaseErrors';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type TeamContextValue, withUseTeam } from '../../state/TeamContext';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { Loading } from '../../ui/Loading';
import { MailLink } from '../../ui/MailLink';
import { Notice } from '../../ui/Notice';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { tellFailure } from '../../ui/tellFailure';
import { type ShareTeamEntry, ShareTeamListElement } from './ShareTeamListElement';

type Props = ScreenProps<'ShareOwnWorkout'> & {
  userState: Pick<
    UserContextValue,
    | 'getColor'
    | 'getCurrentUser'
    | 'getTeamIds'
    | 'loadData'
    | 'setSharedWorkout'
    | 'setUsersAtOwnWorkout'
    | 'setTeamsAtOwnWorkout'
  >;
  teamState: Pick<TeamContextValue, 'data' | 'members' | 'syncMembers' | 'setSharedWorkout'>;
};
type State = {
  teams: ShareTeamEntry[];
  /** Their places in the list, in the order in which they were chosen */
  selectedTeams: number[];
  loadingState: 'loading' | 'ready' | 'error' | 'sharing';
};

/** Gives an own workout to everybody in the chosen teams, and to whoever joins them later. */
class ShareOwnWorkoutScreen extends PromiseComponent<Props, State> {
  private color = this.props.userState.getColor();

  state: State = { teams: [], selectedTeams: [], loadingState: 'loading' };

  componentDidMount() {
    Logger.logEvent('share_own_workout_loaded');
    return this.loadData();
  }

  private async loadData() {
    const { userState } = this.props;
    try {
      await userState.loadData();
      await this.promisedSetState({ teams: userState.getTeamIds().map(this.loadTeam), loadingState: 'ready' });
    } catch (error) {
      Logger.logEvent('error_share_own_workout_loading_teams', { error: messageOf(error) });
      await this.promisedSetState({ loadingState: 'error' });
    }
  }

  private loadTeam = (Id: string, index: number): ShareTeamEntry => {
    const { userState, teamState } = this.props;
    // A team that this phone hasn't loaded yet is known by the member's own entry.
    const { name = userState.getCurrentUser().teams?.[Id]?.name ?? '', picture } = teamState.data(Id);
    return { Id, index, name, picture, members: teamState.members(Id) };
  };

  private onListItemPress = (index: number) => {
    const { selectedTeams } = this.state;
    return this.promisedSetState({
      selectedTeams: selectedTeams.includes(index)
        ? selectedTeams.filter((other) => other !== index)
        : [...selectedTeams, index],
    });
  };

  private saveWorkoutsForMembers = async () => {
    Logger.logEvent('own_workout_shared');
    await this.promisedSetState({ loadingState: 'sharing' });
    try {
      await this.share(this.state.selectedTeams.map((index) => this.state.teams[index].Id));
    } catch (error) {
      tellFailure(error);
      return this.promisedSetState({ loadingState: 'ready' });
    }
    return this.props.navigation.goBack();
  };

  private async share(teamIds: string[]) {
    const { userState, teamState } = this.props;
    const { workout, userId } = this.getNavigationParams();
    for (const teamId of teamIds) await teamState.syncMembers(teamId);
    const members = new Set(teamIds.flatMap((teamId) => Object.keys(teamState.members(teamId))));
    members.delete(userId);
    // Whoever stands in the workout loses their link with it. So they are entered first, in case this ends half-way.
    await userState.setUsersAtOwnWorkout(workout, [...members]);
    for (const member of members) await userState.setSharedWorkout(workout, member);
    await userState.setTeamsAtOwnWorkout(workout, teamIds);
    for (const teamId of teamIds) await teamState.setSharedWorkout(workout.id, teamId);
  }

  render() {
    const { loadingState } = this.state;
    return (
      <TitledPage title={translate('WORKOUT_SHARE')} color={this.color} showBackIcon navigation={this.props.navigation}>
        <View style={styles.list}>
          {loadingState === 'error' ? this.renderError() : this.renderTeams()}
          <Loading visible={loadingState === 'loading' || loadingState === 'sharing'} />
        </View>
        <ButtonBottom
          text={translate('SHARE_WORKOUT')}
          color1={this.color.colorCode}
          color2={loadingState === 'error' ? colors.backgroundG3 : this.color.colorCode2}
          deactivated={loadingState !== 'ready'}
          buttonPressed={this.saveWorkoutsForMembers}
        />
      </TitledPage>
    );
  }

  private renderError = () => (
    <Notice role="alert" says={translate('ERROR_WITH_ONE_TEAM')} style={styles.error}>
      <Text style={styles.errorText}>{translate('ERROR_WITH_ONE_TEAM')}</Text>
      <MailLink mailAdress={SharedConstants.SUPPORT_MAIL_ADDRESS} />
    </Notice>
  );

  private renderTeams = () => (
    <FlatList
      data={this.state.teams}
      extraData={this.state.selectedTeams}
      keyExtractor={({ index }) => `${index}`}
      windowSize={20}
      renderItem={({ item }) => (
        <ShareTeamListElement
          team={item}
          color={this.color}
          selected={this.state.selectedTeams.includes(item.index)}
          onPress={this.onListItemPress}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  error: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: 2 * SharedConstants.PADDING },
  errorText: { color: colors.fontColorOpac, fontSize: 14, lineHeight: 21, textAlign: 'center' },
});

export const ShareOwnWorkout = withUseUser(
  withUseTeam(ShareOwnWorkoutScreen, ({ data, members, syncMembers, setSharedWorkout }) => ({
    data,
    members,
    syncMembers,
    setSharedWorkout,
  })),
  ({ getColor, getCurrentUser, getTeamIds, loadData, ...user }) => ({
    getColor,
    getCurrentUser,
    getTeamIds,
    loadData,
    setSharedWorkout: user.setSharedWorkout,
    setUsersAtOwnWorkout: user.setUsersAtOwnWorkout,
    setTeamsAtOwnWorkout: user.setTeamsAtOwnWorkout,
  }),
);
