import { Platform, StyleSheet, View } from 'react-native';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { AuthService } from '../../backend/AuthService';
import { patiently } from '../../backend/patiently';
import { type WithConnectionStatus, withUseConnectionStatus } from '../../core/ConnectionStatus';
import { underWhite } from '../../core/contrast';
import { APP_NAMES, env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { deviceLocale, setLocale, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { links } from '../../platform/links';
import { location } from '../../platform/location';
import { pushMessages } from '../../platform/pushMessages';
import { type DeepLinkParams, invitedTo } from '../../state/ApplicationStore';
import { linkColor } from '../../state/linkParams';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { NOBODY } from '../../state/user/defaultUser';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { openProfile } from '../registration/openProfile';
import { Slides } from './Slides';
import { Splash } from './Splash';
import { TermsOverlay } from './TermsOverlay';

const ONBOARDING_SCREEN = { LOADING: 0, ONBOARDING: 1 } as const;
/** A logout doesn't wait longer for the network. */
const PUSH_OFF_MS = 10_000;

type State = {
  screen: (typeof ONBOARDING_SCREEN)[keyof typeof ONBOARDING_SCREEN];
  color: ColorPair;
  showDSGVOOverlay: boolean;
  showPopUp: boolean;
  popUpTitle: string;
  popUpMsg: string;
};

type Props = ScreenProps<'Onboarding'> & WithUser & WithConnectionStatus;

/** A step that may fail without keeping anybody out of the app */
const attempt = (step: () => Promise<unknown>) => step().catch(Logger.logError);

/** Opens with the app, and decides where a person begins. Here also ends who logs out. */
export class OnboardingScreen extends PromiseComponent<Props, State> {
  state: State = {
    screen: ONBOARDING_SCREEN.LOADING,
    color: SharedConstants.COLOR[0],
    showDSGVOOverlay: false,
    showPopUp: false,
    popUpTitle: '',
    popUpMsg: '',
  };
  private readonly stored = new AsyncStorageService();
  /** What a link has brought, also before React has drawn it */
  private linkColor?: ColorPair;
  private started = false;
  private isLogout = false;
  private appOpen = false;
  /** The phone still gets messages for who has logged out. */
  private isMessaged = false;

  componentDidMount() {
    this.open();
  }

  private async open() {
    const { firstLoad = true, logout = false } = this.getNavigationParams();
    if (logout) await attempt(() => this.stored.beginLogout());
    this.isLogout = logout || (await this.stored.isLoggingOut().catch(() => false));
    await attempt(() =>
      location.configure({
        notificationTitle: 'Pulsaro',
        notificationText: translate('RUN_IN_PROGRESS'),
        backgroundExplanation: {
          title: translate('LOCATION_SERVICE_NOT_ENABLED_TITLE'),
          // Google's store wants the first sentence in these words.
          message: `${translate('LOCATION_IN_BACKGROUND_DESC')}\n\n${translate('LOCATION_SERVICE_NOT_ENABLED_ANDROID_DESC')}`,
          allow: translate('LOCATION_SERVICE_CHANGE'),
          cancel: translate('LOCATION_SERVICE_CANCEL'),
        },
      }),
    );
    await attempt(this.props.connection.initConnectionHandler);
    if (this.isLogout) {
      if (!logout) await attempt(this.props.userState.loadDataAwaitable);
      await this.clearServices();
    } else if (firstLoad) await attempt(this.props.screenProps.store.loadInvitation);
    await this.load(firstLoad);
    this.appOpen = true;
  }

  private async load(firstLoad: boolean) {
    const { store } = this.props.screenProps;
    store.setBranchHandler(this.followLink);
    if (firstLoad) store.activateBranchLinkHandling();
    if (!this.started) await this.start();
  }

  // Links into the app wait until the member has arrived

  followLink = async (params?: DeepLinkParams) => {
    const { store } = this.props.screenProps;
    if (!params || store.passParamsUsed) return;
    const { teamId, teamName, competitionId, competitionName } = params;
    const color = linkColor(params);
    if (color) {
      this.linkColor = color;
      this.setState({ color });
    }
    // An invitation is only shown with the name of its team or challenge.
    if (teamId && teamName) {
      Logger.logEvent('deeplink_params_received', { teamId });
      store.passParams = { teamData: { Id: teamId, name: teamName } };
    } else if (competitionId && competitionName) {
      Logger.logEvent('deeplink_params_received', { competitionId });
      store.passParams = { competitionId, competitionName };
      store.competitionToJoinId = competitionId;
    } else return;
    if (this.appOpen) await this.showInvitation();
  };

  private async showInvitation() {
    const { store } = this.props.screenProps;
    const invitation = store.passParams;
    if (!invitation) return;
    const name = invitedTo(invitation);
    const isTeam = 'teamData' in invitation;
    await this.promisedSetState({
      showPopUp: true,
      popUpTitle: translate(isTeam ? 'DEEPLINK_CLICKED_TITLE' : 'DEEPLINK_CLICKED_CHALLENGE_TITLE'),
      popUpMsg: isTeam
        ? translate('DEEPLINK_CLICKED_DESC', { teamname: name })
        : translate('DEEPLINK_CLICKED_CHALLENGE_DESC', { challengename: name }),
    });
  }

  /** Notes that the member has seen the invitation. Who hasn't is asked at home. */
  private closeInvitation = () => {
    const { store } = this.props.screenProps;
    if (store.passParams) store.passParams = { ...store.passParams, wasShown: true };
    return this.promisedSetState({ showPopUp: false });
  };

  // Where the person begins

  private async start() {
    this.started = true;
    const { userState } = this.props;
    userState.resetDataAwaitable();
    await attempt(userState.loadDataAwaitable);
    const isMember = !this.isLogout && userState.getCurrentUser().Id !== NOBODY;
    await (isMember ? this.welcomeBack() : this.welcome());
  }

  private async welcomeBack() {
    const { userState, navigation } = this.props;
    const { settings, pushNotification, rules } = userState.getCurrentUser();
    await attempt(() => setLocale(settings.language));

    // The device has these changes at once. Nobody waits for the backend to get them.
    if (!settings.color || this.linkColor) {
      attempt(() => userState.setSettings({ ...settings, color: this.linkColor ?? this.state.color }));
    }
    const { color = this.state.color } = userState.getCurrentUser().settings;
    await this.promisedSetState({ color });
    if (pushNotification === undefined || pushNotification === null) {
      if (Platform.OS === 'ios') attempt(pushMessages.requestPermission);
      attempt(() => userState.setPushNotification(true));
    }

    if (!rules) return this.promisedSetState({ showDSGVOOverlay: true });
    if (await openProfile.isOf(userState.getCurrentUser().Id).catch(() => false)) {
      return navigation.navigate('RegistrationProfile', { loginProvider: userState.getLoginProvider(), color });
    }
    const mustConfirm = env.name === APP_NAMES.HALVERO && !this.props.userState.emailVerified;
    return navigation.navigate(mustConfirm ? 'MailVerification' : 'Teams');
  }

  /** A link that is still looked up shows its invitation later. */
  private async welcome() {
    Logger.logEvent('onboarding_started');
    await attempt(() => setLocale(deviceLocale()));
    await this.promisedSetState({ screen: ONBOARDING_SCREEN.ONBOARDING });
    await this.showInvitation();
  }

  acceptPreceps = async () => {
    const { userState, navigation } = this.props;
    attempt(() => userState.setRules({ agb: true, dsgvo: true, timestamp: Date.now() }));
    await this.promisedSetState({ showDSGVOOverlay: false });
    navigation.navigate('Teams');
  };

  logout = async () => {
    await this.clearServices();
    await this.promisedSetState({ showDSGVOOverlay: false, screen: ONBOARDING_SCREEN.ONBOARDING });
    await this.load(false);
  };

  /** Push messages end first: afterwards nobody may switch them off any more. */
  private async clearServices() {
    // Who logs out in the middle of a run is no longer followed.
    await attempt(location.stop);
    if (!this.getNavigationParams().deleteUser) {
      // Either of these ends the messages, and may fail.
      const ends = [this.props.userState.deactivatePush, this.endMessages].map(attempt);
      await attempt(() => patiently(Promise.all(ends), PUSH_OFF_MS));
    }
    // Then what the silent sign-in uses: a synchronisation that still runs would bring the member back.
    await attempt(() => this.stored.clearStorage());
    await attempt(() => new AuthService().signOut());
    await attempt(() => this.stored.endLogout());
    links.forgetSignIns();
    await this.props.screenProps.store.resetAllServiceInstances();
  }

  private endMessages = async () => {
    this.isMessaged = true;
    await pushMessages.endToken();
    this.isMessaged = false;
  };

  private begin = () => {
    const { color } = this.state;
    // The network may have been gone during the logout. Who signs in has one.
    if (this.isMessaged) attempt(this.endMessages);
    this.props.navigation.navigate('Login', { color });
  };

  openLink = (href: string) => {
    try {
      this.props.navigation.navigate('WebView', { href });
    } catch (error) {
      console.warn(error);
    }
  };

  render() {
    const { userState } = this.props;
    const { screen, showDSGVOOverlay, showPopUp, popUpTitle, popUpMsg } = this.state;
    const color = underWhite(this.state.color);
    return (
      <View style={styles.screen}>
        {screen === ONBOARDING_SCREEN.LOADING ? <Splash /> : <Slides color={color} start={this.begin} />}
        {showDSGVOOverlay && (
          <TermsOverlay
            name={userState.state.user.name}
            color={color}
            openLink={this.openLink}
            agree={this.acceptPreceps}
            refuse={this.logout}
          />
        )}
        <MessagePopUp
          visible={showPopUp}
          color={color}
          title={popUpTitle}
          text={popUpMsg}
          close={this.closeInvitation}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ screen: { flex: 1 } });

export const Onboarding = withUseConnectionStatus(withUseUser(OnboardingScreen));
