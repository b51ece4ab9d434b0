import { Animated, StyleSheet, View } from 'react-native';
import type { ColorPair, CustomAppDesign, WorkoutRecord } from '../../../common/records';
import { AuthServiceWithThirdParty } from '../../backend/AuthServiceWithThirdParty';
import { messageOf } from '../../backend/firebaseErrors';
import { patiently } from '../../backend/patiently';
import { type WithConnectionStatus, withUseConnectionStatus } from '../../core/ConnectionStatus';
import { colors } from '../../core/colors';
import { getTranslatedWorkoutName } from '../../core/getTranslatedWorkoutName';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { currentLanguage, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { links } from '../../platform/links';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { type SyncStatusContextValue, withUseSyncStatus } from '../../state/SyncStatusContext';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { ListElement } from '../../ui/ListElement';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { followScroll } from '../../ui/motion';
import { PopUpScreen } from '../../ui/PopUpScreen';
import { StatusBar } from '../../ui/StatusBar';
import { SyncProgressBar } from '../../ui/SyncProgressBar';
import { TabHeader, tabHeaderHeight } from '../../ui/TabHeader';
import { ListSectionHeader } from './ListSectionHeader';
import { menu } from './menu';

const { LOGIN_PROVIDERS } = SharedConstants;
/** Nobody waits longer to log out. */
const SENDING_MS = 10_000;
const MORE_POPUP = { NOT_TO_SHOW: 0, SURE_LOGOUT: 1, NO_INTERNET: 2 } as const;

type Props = ScreenProps<'More'> &
  WithConnectionStatus & {
    userState: { name: string; language: string; color: ColorPair } & Pick<
      UserContextValue,
      'getLoginProvider' | 'loadUnsentWorkouts'
    >;
    competitionState: { customAppDesign: CustomAppDesign } & Pick<CompetitionContextValue, 'customWorkoutNames'>;
    syncStatus: Pick<SyncStatusContextValue, 'sendWaiting' | 'setLogout'>;
  };
type State = {
  typeOfPopUp: (typeof MORE_POPUP)[keyof typeof MORE_POPUP];
  isSending: boolean;
  /** What a logout would leave on this device */
  unsent: WorkoutRecord[];
};

/** The way to everything that isn't needed every day */
class MoreScreen extends PromiseComponent<Props, State> {
  state: State = { typeOfPopUp: MORE_POPUP.NOT_TO_SHOW, isSending: false, unsent: [] };
  private readonly scroll = new Animated.Value(0);
  private readonly scrolling = followScroll(this.scroll);

  /** Our pages are written in two languages. */
  openLink = (href: string) => {
    const languageCode = this.props.userState.language === 'de-DE' ? 'de' : 'en';
    try {
      this.props.navigation.navigate('WebView', { href: href.replace('{languageCode}', languageCode) });
    } catch (error) {
      Logger.logEvent('error_opening_link', { error: messageOf(error) });
    }
  };

  openLinkToApp = async (address: string) => {
    if (!(await links.open(address))) Logger.logEvent('error_opening_linktoapp_more', { error: `Refused: ${address}` });
  };

  askForLogout = async () => {
    if (!this.props.connection.isConnected) return this.showPopUp(MORE_POPUP.NO_INTERNET);
    const unsent = await this.sendAll();
    await this.promisedSetState({ typeOfPopUp: MORE_POPUP.SURE_LOGOUT, isSending: false, unsent });
  };

  /** Answers with what couldn't be sent. */
  private async sendAll() {
    const { loadUnsentWorkouts } = this.props.userState;
    if (!(await loadUnsentWorkouts()).length) return [];
    await this.promisedSetState({ isSending: true });
    await patiently(this.props.syncStatus.sendWaiting(), SENDING_MS).catch(Logger.logError);
    return loadUnsentWorkouts();
  }

  private get logoutQuestion() {
    const { customWorkoutNames } = this.props.competitionState;
    const names = this.state.unsent.map((one) => getTranslatedWorkoutName(one, customWorkoutNames, currentLanguage()));
    const question = translate('SURE_LOGOUT_MSG');
    return names.length ? `${translate('UNSENT_AT_LOGOUT', { workouts: names.join(', ') })}\n\n${question}` : question;
  }

  /** The start screen does the rest. */
  logout = async () => {
    const { navigation, userState, syncStatus } = this.props;
    if (userState.getLoginProvider() === LOGIN_PROVIDERS.GOOGLE) {
      await new AuthServiceWithThirdParty().signOutWithGoogle().catch(Logger.logError);
    }
    syncStatus.setLogout();
    navigation.navigate('Onboarding', { firstLoad: false, logout: true });
  };

  private showPopUp = (typeOfPopUp: State['typeOfPopUp']) => this.promisedSetState({ typeOfPopUp });
  private hidePopUp = () => this.showPopUp(MORE_POPUP.NOT_TO_SHOW);

  render() {
    const { name, color } = this.props.userState;
    const { customAppDesign } = this.props.competitionState;
    const { typeOfPopUp } = this.state;
    const { openLink, openLinkToApp, askForLogout } = this;
    const actions = { navigate: this.props.navigation.navigate, openLink, openLinkToApp, askForLogout };
    return (
      <View style={styles.screen}>
        <StatusBar style="light" />
        <Animated.ScrollView
          {...this.scrolling}
          contentContainerStyle={{ paddingTop: tabHeaderHeight(customAppDesign), paddingBottom: 16 }}
        >
          {menu.map(({ caption, rows }) => (
            <View key={caption}>
              <ListSectionHeader text={translate(caption)} />
              {rows.map(({ title, subtitle, icon, open }, place) => (
                <ListElement
                  key={title ?? 'name'}
                  title={title ? translate(title) : name}
                  subtitle={subtitle && translate(subtitle)}
                  iconName={icon}
                  color={color.colorCode}
                  rightIcon
                  bottom={place === rows.length - 1}
                  linkPressed={() => open(actions)}
                />
              ))}
            </View>
          ))}
        </Animated.ScrollView>
        <TabHeader
          title={translate('TABS_MENUE_MEHR')}
          scroll={this.scroll}
          colorCode={color.colorCode}
          design={customAppDesign}
        />
        <SyncProgressBar color={color} />
        {typeOfPopUp === MORE_POPUP.NO_INTERNET ? (
          <MessagePopUp
            color={color}
            title={translate('NO_INTERNET_TITLE')}
            text={translate('NO_INTERNET_LOGOUT_DESC')}
            close={this.hidePopUp}
          />
        ) : (
          <PopUpScreen
            visible={typeOfPopUp === MORE_POPUP.SURE_LOGOUT}
            colors={color}
            header={translate('SURE_LOGOUT')}
            infoText={this.logoutQuestion}
            primaryButtonText={translate('AGREEMENT')}
            primaryButtonAction={this.logout}
            secondaryButtonText={translate('REJECTION')}
            secondaryButtonAction={this.hidePopUp}
            backButton={2}
          />
        )}
        <Loading visible={this.state.isSending} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colors.background } });

export const More = withUseConnectionStatus(
  withUseUser(
    withUseCompetition(
      withUseSyncStatus(MoreScreen, ({ sendWaiting, setLogout }) => ({ sendWaiting, setLogout })),
      ({ customAppDesign, customWorkoutNames }) => ({ customAppDesign, customWorkoutNames }),
    ),
    ({ state: { user }, getColor, getLoginProvider, loadUnsentWorkouts }) => ({
      name: user.name,
      language: user.settings.language,
      color: getColor(),
      getLoginProvider,
      loadUnsentWorkouts,
    }),
  ),
);
