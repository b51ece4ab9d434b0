import { ActivityIndicator, FlatList, Image, StyleSheet, View } from 'react-native';
import type { OwnWorkoutLink } from '../../../common/records';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { network } from '../../platform/network';
import { type TeamContextValue, withUseTeam } from '../../state/TeamContext';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { RelaxSvg } from '../../ui/illustrations/RelaxSvg';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { tellFailure } from '../../ui/tellFailure';
import { OwnWorkoutListElement } from './OwnWorkoutListElement';

type Props = ScreenProps<'OwnWorkouts'> & {
  userState: Pick<UserContextValue, 'loadOwnWorkouts' | 'getTeamIds' | 'getColor' | 'getCurrentUser'>;
  teamState: Pick<TeamContextValue, 'syncMembers'>;
};
type State = {
  /** By name */
  workouts: OwnWorkoutLink[];
  loading: boolean;
  noConnection: boolean;
  noConnectionPopUp: boolean;
  showPopUp: boolean;
  popUpTitle: string;
  popUpMsg: string;
};

/** What the member built, and what others shared with them */
class OwnWorkoutsScreen extends PromiseComponent<Props, State> {
  color = this.props.userState.getColor();
  userId = this.props.userState.getCurrentUser().Id;

  state: State = {
    workouts: [],
    loading: true,
    noConnection: false,
    noConnectionPopUp: false,
    showPopUp: false,
    popUpTitle: '',
    popUpMsg: '',
  };

  async componentDidMount() {
    Logger.logEvent('own_workouts_called');
    const { isConnected } = await network.current();
    if (!isConnected) await this.promisedSetState({ noConnection: true, noConnectionPopUp: true, loading: false });
    try {
      await this.reloadOwnWorkouts();
    } catch (error) {
      if (isConnected) tellFailure(error);
      await this.promisedSetState({ noConnection: true });
    }
    await this.promisedSetState({ loading: false });
    await this.refreshMembers();
  }

  /** Whoever shares a workout gives it to those who are in the team now. */
  private async refreshMembers() {
    const { userState, teamState } = this.props;
    for (const teamId of userState.getTeamIds()) await teamState.syncMembers(teamId).catch(Logger.logError);
  }

  reloadOwnWorkouts = async () => {
    const links = await this.props.userState.loadOwnWorkouts();
    const workouts = [...links].sort((one, other) => Number(one.name > other.name) - Number(one.name < other.name));
    await this.promisedSetState({ workouts });
  };

  setPopUpData = (popUpTitle: string, popUpMsg: string) =>
    this.promisedSetState({ showPopUp: true, popUpTitle, popUpMsg });

  private hidePopUp = () => this.promisedSetState({ showPopUp: false, popUpTitle: '', popUpMsg: '' });

  render() {
    const { navigation } = this.props;
    const { workouts, loading, noConnectionPopUp, showPopUp, popUpTitle, popUpMsg } = this.state;
    return (
      <TitledPage title={translate('OWN_WORKOUTS')} color={this.color} showBackIcon navigation={navigation}>
        {!loading && workouts.length > 0 && (
          <View style={styles.hint}>
            <Image source={require('../../assets/img/icons/swipe.png')} style={styles.hintIcon} />
            <Text style={styles.hintText}>{translate('SWIPE_TO_SHARE_EDIT_DELETE')}</Text>
          </View>
        )}
        <View style={styles.list}>{this.renderList()}</View>
        <ButtonBottom
          text={translate('CREATE')}
          color1={this.color.colorCode}
          color2={this.color.colorCode2}
          buttonPressed={() => navigation.navigate('OwnWorkoutBuilder', { reloadOwnWorkouts: this.reloadOwnWorkouts })}
        />
        {noConnectionPopUp ? (
          <MessagePopUp
            color={this.color}
            title={translate('NO_CONNECTION')}
            text={translate('NO_CONNECTION_INFO_TEMPLATE_WORKOUTS')}
            close={() => this.promisedSetState({ noConnectionPopUp: false })}
            cancelable
          />
        ) : (
          <MessagePopUp
            visible={showPopUp}
            color={this.color}
            title={popUpTitle}
            text={popUpMsg}
            close={this.hidePopUp}
          />
        )}
      </TitledPage>
    );
  }

  private renderList() {
    const { workouts, loading, noConnection } = this.state;
    if (loading) {
      return (
        <View role="status" aria-busy style={styles.middle}>
          <ActivityIndicator color="#ccc" />
          <Text style={styles.middleText}>{translate('LOADING_THREE_DOTS')}</Text>
        </View>
      );
    }
    if (workouts.length === 0) {
      const reason = noConnection ? 'NO_WORKOUTS_BECAUSE_NO_CONNECTION' : 'NO_WORKOUTS_BECAUSE_NO_WORKOUT_YET';
      return (
        <View style={styles.middle}>
          <RelaxSvg color={this.color.colorCode} style={styles.picture} />
          <Text style={styles.middleText}>{translate(reason)}</Text>
        </View>
      );
    }
    return (
      <FlatList
        data={workouts}
        keyExtractor={({ id }) => id}
        windowSize={20}
        renderItem={({ item }) => (
          <OwnWorkoutListElement
            workout={item}
            color={this.color.colorCode}
            store={this.props.screenProps.store}
            userID={this.userId}
            reloadOwnWorkouts={this.reloadOwnWorkouts}
            setPopUpData={this.setPopUpData}
            navigation={this.props.navigation}
          />
        )}
      />
    );
  }
}

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  hint: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: PADDING, paddingVertical: 10 },
  hintIcon: { width: 28, height: 28 },
  hintText: { flex: 1, color: colors.fontColorOpac, fontSize: 12, lineHeight: 17 },
  list: { flex: 1 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 2 * PADDING },
  picture: { width: '100%', height: 200 },
  middleText: { color: colors.fontColorOpac, fontSize: 14, lineHeight: 21, textAlign: 'center' },
});

export const OwnWorkouts = withUseUser(
  withUseTeam(OwnWorkoutsScreen, ({ syncMembers }) => ({ syncMembers })),
  ({ loadOwnWorkouts, getTeamIds, getColor, getCurrentUser }) => ({
    loadOwnWorkouts,
    getTeamIds,
    getColor,
    getCurrentUser,
  }),
);
