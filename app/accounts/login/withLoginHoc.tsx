import type { ComponentType } from 'react';
import type { LoginProvider, UserRecord } from '../../../common/records';
import { AsyncStorageService, type EncryptedUserData } from '../../backend/AsyncStorageService';
import { AuthService } from '../../backend/AuthService';
import type { ProviderSignInResult } from '../../backend/AuthServiceWithThirdParty';
import { messageOf } from '../../backend/firebaseErrors';
import { patiently } from '../../backend/patiently';
import { APP_NAMES, env } from '../../core/env';
import { events } from '../../core/events';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { setLocale, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithCompetition, withUseCompetition } from '../../state/CompetitionContext';
import { type WithSyncStatus, withUseSyncStatus } from '../../state/SyncStatusContext';
import { type WithTeam, withUseTeam } from '../../state/TeamContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { SystemAlert } from '../../ui/SystemAlert';
import { messageFor } from '../failures';
import { canSignIn, withoutBlanks } from '../mailAddress';
import { newMember } from '../newMember';
import { openProfile } from '../registration/openProfile';

/** The steps of the sign-in page: first the address alone, then the password of its account. */
export const withLoginHocLIFECYCLE = { START: 0, LOGIN: 1 } as const;
export const withLoginHocPAGE = { LOGIN: 0, PASSWORD_RESET: 1 } as const;

type Lifecycle = (typeof withLoginHocLIFECYCLE)[keyof typeof withLoginHocLIFECYCLE];
type Page = (typeof withLoginHocPAGE)[keyof typeof withLoginHocPAGE];
/** What follows a sign-in */
type AfterSignIn = 'Back' | 'RegistrationProfile' | 'Teams';

type LoginState = {
  mail: string;
  password: string;
  loading: boolean;
  loadingText: string;
  lifecycle: Lifecycle;
  page: Page;
  /** The password can't be read. */
  isPasswordHidden: boolean;
  resetMailAddress: string;
  showPopUp: boolean;
  popUpTitle: string;
  popUpMsg: string;
  color: ColorPair;
  /** Providers that let a member sign in again; empty where it takes their password, missing while nobody knows. */
  providersInstead?: LoginProvider[];
};

export type LoginProps = ScreenProps<'Login' | 'LoginModal'> &
  WithUser & {
    hocState: LoginState;
    hocGoToLoginOrRegistration(): Promise<'popup' | 'login' | 'registration'>;
    /** Undefined when a pop-up says what went wrong. */
    hocLoginWithMail(): Promise<AfterSignIn | 'MailVerification' | undefined>;
    hocGoOnWithUser(uid: string, provider: LoginProvider, credentials: EncryptedUserData): Promise<AfterSignIn>;
    hocRegisterUserOfThirdPartyLoginType(result: ProviderSignInResult, provider: LoginProvider): Promise<UserRecord>;
    hocUndoSignIn(): Promise<void>;
    hocResetPassword(): Promise<void>;
    hocClearStorageAndContext(): Promise<void>;
    /** Fails when somebody else has signed in than the app asked to. */
    hocRequireSameMember(uid: string): Promise<void>;
    hocSetReauthenticate(): void;
    hocChangeMailText(text: string): unknown;
    hocChangePasswordResetText(text: string): unknown;
    hocChangePasswordText(text: string): unknown;
    hocShowPw(): unknown;
    hocHidePw(): unknown;
    hocSetPage(page: Page): Promise<void>;
    hocSetLifecycle(lifecycle: Lifecycle): Promise<void>;
    hocSetColor(color: ColorPair): Promise<void>;
    hocSetLoading(loading: boolean, loadingText?: string): Promise<void>;
    hocPopUpOnPress(): Promise<void>;
    hocShowAndSetPopUpMessageType(show: boolean, title: string, message: string): Promise<void>;
  };

type ContainerProps = ScreenProps<'Login' | 'LoginModal'> & WithUser & WithTeam & WithCompetition & WithSyncStatus;

const { COLOR, LOGIN_PROVIDERS, FIREBASE_SIGN_IN_METHODS, RELEASE_INFO_POPUP_VERSION } = SharedConstants;

/** The providers among the ways into an account */
const providersIn = (methods: string[]) =>
  (['APPLE', 'GOOGLE', 'FACEBOOK'] as const)
    .filter((provider) => methods.includes(FIREBASE_SIGN_IN_METHODS[provider]))
    .map((provider) => LOGIN_PROVIDERS[provider]);

/** The device has such a change at once. Nobody waits at the sign-in for the backend to get it. */
const sendLater = (change: Promise<unknown>) => void change.catch(Logger.logError);

/** Signs members in, and finds out who is new. */
export function withLoginHoc(Screen: ComponentType<LoginProps>) {
  class LoginContainer extends PromiseComponent<ContainerProps, LoginState> {
    state: LoginState = {
      mail: '',
      password: '',
      loading: false,
      loadingText: translate('LOADING_THREE_DOTS'),
      lifecycle: withLoginHocLIFECYCLE.START,
      page: withLoginHocPAGE.LOGIN,
      isPasswordHidden: true,
      resetMailAddress: '',
      showPopUp: false,
      popUpTitle: '',
      popUpMsg: '',
      color: COLOR[0],
    };
    private readonly authService = new AuthService();
    private readonly stored = new AsyncStorageService();
    private reauthenticate = false;
    /** Runs while the device forgets the member before: what the next one begins waits for it. */
    private clearing?: Promise<void>;

    componentDidMount() {
      Logger.logEvent('login_page_loaded');
    }

    goToLoginOrRegistration = async () => {
      const { mail } = this.state;
      if (!canSignIn(mail)) {
        const isCorporate = env.name === APP_NAMES.HALVERO;
        const message = isCorporate ? 'ERROR_INVALID_INPUT_EMAIL_DESC_HLV' : 'ERROR_INVALID_INPUT_EMAIL_DESC';
        await this.showAndSetPopUpMessageType(true, translate('ERROR_INVALID_INPUT'), translate(message));
        return 'popup';
      }
      this.setLoading(true);
      try {
        await this.clearing;
        const methods = await this.authService.getSignInMethodsForEmail(mail);
        if (methods.includes(FIREBASE_SIGN_IN_METHODS.PASSWORD)) {
          await this.setLifecycle(withLoginHocLIFECYCLE.LOGIN);
          return 'login';
        }
        if (!methods.length) return 'registration';
        const provider = providersIn(methods).join(' / ');
        await this.showAndSetPopUpMessageType(
          true,
          translate('ERROR_E_MAIL_IN_USE_TITLE'),
          translate('ERROR_E_MAIL_IN_USE_MESSAGE_LOGIN_WITH_PASSWORD', { provider }),
        );
      } catch (error) {
        await this.showFailure(error);
      } finally {
        await this.setLoading(false);
      }
      return 'popup';
    };

    loginWithMail = async () => {
      const { mail, password: typed } = this.state;
      if (!mail || !typed) {
        await this.showAndSetPopUpMessageType(true, translate('LOGIN_ERROR_TITLE'), translate('LOGIN_ERROR_MESSAGE'));
        return undefined;
      }
      await this.setLoading(true, translate('LOADING_THREE_DOTS'));
      Logger.logEvent('login_started', { provider: LOGIN_PROVIDERS.MAIL });
      try {
        const { account, password } = await this.signIn(mail, typed);
        await this.requireSameMember(account.uid);
        if (this.reauthenticate) events.emit('REAUTH_SUCCESS');
        if (env.name === APP_NAMES.HALVERO) {
          const { emailVerified } = account;
          // Who signs in again is in the app once they have confirmed it, and doesn't come back here.
          if (this.reauthenticate) await this.stored.saveEncryptedUserData({ mail, password });
          if (emailVerified || this.reauthenticate) this.props.userState.setAndStoreEmailVerified(emailVerified);
          if (!emailVerified) return 'MailVerification';
        }
        return await this.goOnWithUser(account.uid, LOGIN_PROVIDERS.MAIL, { mail, password });
      } catch (error) {
        await this.undoSignIn();
        await this.showFailure(error);
        await this.promisedSetState({ password: '' });
        return undefined;
      } finally {
        await this.setLoading(false);
      }
    };

    /** The form that changes passwords takes no blanks: who typed some there will type them here too. */
    private async signIn(mail: string, typed: string) {
      const signIn = async (password: string) => ({
        account: await this.authService.signInWithMail(mail, password),
        password,
      });
      const plain = withoutBlanks(typed);
      return signIn(typed).catch((error) => {
        if (plain === typed) throw error;
        return signIn(plain);
      });
    }

    goOnWithUser = async (uid: string, provider: LoginProvider, credentials: EncryptedUserData) => {
      const { userState } = this.props;
      // Who signs in again keeps what is on the device, also what waits there for its upload.
      if (!this.reauthenticate) await userState.setLocalUser(uid, provider);
      await this.stored.saveEncryptedUserData(credentials);
      const scores = await this.synchronize();
      // Who comes with a provider later may have lost their password by that.
      const known = userState.getCurrentUser().loginProvider;
      const isNew = known === undefined || (provider !== LOGIN_PROVIDERS.MAIL && provider !== known);
      if (scores && isNew) sendLater(userState.setUserLoginProvider(provider));
      if (this.reauthenticate) return 'Back';
      if (!scores) {
        Logger.logEvent('navigating_to_RegistrationProfile_from_Login/goOnWithProfile_because_scores_are_null');
        await openProfile.begin(uid);
        await userState.setUser(
          uid,
          newMember(userState.getDefaultUser(), provider, { email: credentials.mail }, this.state.color),
        );
        return 'RegistrationProfile';
      }
      if (scores !== 'later') {
        sendLater(userState.setFitnessScore(scores.fitnessScore, true));
        sendLater(userState.setActivityScore(scores.activityScore, true));
        sendLater(userState.setLastScoreAdaption(scores.now, true));
      }
      Logger.logEvent('login_completed', { provider });
      await this.loginWithUser();
      // They may have lost the answer to their registration, and it worked.
      return (await openProfile.isOf(uid).catch(() => false)) ? 'RegistrationProfile' : 'Teams';
    };

    /** With a long history, or on a connection that has died since the member was found, the home goes on with it later. */
    private async synchronize() {
      const { userState, syncStatus } = this.props;
      let isOver = false;
      const scores = syncStatus.synchronizeSignIn().finally(() => {
        isOver = true;
      });
      return patiently(scores).catch((error) => {
        if (isOver || !userState.getCurrentUser().name) throw error;
        return 'later' as const;
      });
    }

    /** What waits on the device belongs to who asks to go on. */
    requireSameMember = async (uid: string) => {
      await this.clearing;
      if (!this.reauthenticate || uid === this.props.userState.getCurrentUser().Id) return;
      await this.authService.signOut();
      throw new Error('This is the account of somebody else');
    };

    private async loginWithUser() {
      const { userState } = this.props;
      const { Id, settings, teams } = userState.getCurrentUser();
      await setLocale(settings.language).catch(Logger.logError);
      if (!settings.color) sendLater(userState.setSettings({ ...settings, color: { ...COLOR[0] } }));
      if (teams) sendLater(userState.activatePush());
      await this.stored.setReleaseInfoPopupVersion(Id, RELEASE_INFO_POPUP_VERSION);
    }

    registerUserOfThirdPartyLogin = async ({ user, credential }: ProviderSignInResult, provider: LoginProvider) => {
      await this.stored.saveEncryptedUserData({ mail: user.email ?? undefined, credential });
      await openProfile.begin(user.uid);
      return newMember(this.props.userState.getDefaultUser(), provider, user, this.state.color);
    };

    /** Else the app would start as if the member had got in. */
    undoSignIn = async () => {
      if (this.reauthenticate) return;
      await this.clearStorageAndContext();
      await this.authService.signOut().catch(Logger.logError);
    };

    resetPassword = async () => {
      const { resetMailAddress } = this.state;
      if (!canSignIn(resetMailAddress)) {
        SystemAlert.alert(translate('ERROR_INVALID_EMAIL_INPUT'), translate('ERROR_INVALID_EMAIL_INPUT_DESC'));
        return;
      }
      await this.setLoading(true, translate('LOADING__RESET_PASSWORD'));
      try {
        await this.authService.resetPassword(resetMailAddress);
        await this.setPage(withLoginHocPAGE.LOGIN);
      } catch (error) {
        const { title, text } = messageFor(error) ?? describeFailure(error);
        SystemAlert.alert(title, text);
      } finally {
        await this.setLoading(false);
      }
    };

    clearStorageAndContext = () => {
      this.clearing = this.stored
        .clearStorage()
        .catch(Logger.logError)
        .then(() => {
          this.props.competitionState.resetData();
          this.props.userState.resetData();
          this.props.teamState.resetData();
        });
      return this.clearing;
    };

    private showFailure(error: unknown) {
      const known = messageFor(error);
      if (!known) Logger.logEvent('unknown_mail_login_error', { error: messageOf(error) });
      const { title, text } = known ?? { title: 'Error', text: 'An error occured.' };
      return this.showAndSetPopUpMessageType(true, title, text);
    }

    setReauthenticate = async () => {
      this.reauthenticate = true;
      const { mail = '' } = await this.stored.loadEncryptedUserData();
      // Unless the member has typed an address meanwhile
      if (!this.state.mail) await this.promisedSetState({ mail });
      const methods = mail ? await this.authService.getSignInMethodsForEmail(mail).catch(() => []) : [];
      if (!methods.length) return;
      // Whoever first comes with a provider may lose their password by that, maybe on another phone: then they sign in
      // again with a provider.
      const providers = providersIn(methods);
      const own = providers.filter((provider) => provider === this.props.userState.getLoginProvider());
      const others = methods.includes(FIREBASE_SIGN_IN_METHODS.PASSWORD) ? [] : providers;
      await this.promisedSetState({ providersInstead: own.length ? own : others });
    };
    changeMailText = (text: string) => this.promisedSetState({ mail: withoutBlanks(text) });
    changePasswordResetText = (text: string) => this.promisedSetState({ resetMailAddress: withoutBlanks(text) });
    changePasswordText = (password: string) => this.promisedSetState({ password });
    showPw = () => this.promisedSetState({ isPasswordHidden: false });
    hidePw = () => this.promisedSetState({ isPasswordHidden: true });
    setPage = (page: Page) => this.promisedSetState({ page });
    setLifecycle = (lifecycle: Lifecycle) => this.promisedSetState({ lifecycle });
    setColor = (color: ColorPair) => this.promisedSetState({ color });
    setLoading = (loading: boolean, loadingText = this.state.loadingText) =>
      this.promisedSetState({ loading, loadingText });
    popUpOnPress = () => this.promisedSetState({ loading: false, showPopUp: false });
    showAndSetPopUpMessageType = (showPopUp: boolean, popUpTitle: string, popUpMsg: string) =>
      this.promisedSetState({ showPopUp, popUpTitle, popUpMsg });

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocGoToLoginOrRegistration={this.goToLoginOrRegistration}
          hocLoginWithMail={this.loginWithMail}
          hocGoOnWithUser={this.goOnWithUser}
          hocRequireSameMember={this.requireSameMember}
          hocRegisterUserOfThirdPartyLoginType={this.registerUserOfThirdPartyLogin}
          hocUndoSignIn={this.undoSignIn}
          hocResetPassword={this.resetPassword}
          hocClearStorageAndContext={this.clearStorageAndContext}
          hocSetReauthenticate={this.setReauthenticate}
          hocChangeMailText={this.changeMailText}
          hocChangePasswordResetText={this.changePasswordResetText}
          hocChangePasswordText={this.changePasswordText}
          hocShowPw={this.showPw}
          hocHidePw={this.hidePw}
          hocSetPage={this.setPage}
          hocSetLifecycle={this.setLifecycle}
          hocSetColor={this.setColor}
          hocSetLoading={this.setLoading}
          hocPopUpOnPress={this.popUpOnPress}
          hocShowAndSetPopUpMessageType={this.showAndSetPopUpMessageType}
        />
      );
    }
  }
  return withUseUser(withUseTeam(withUseCompetition(withUseSyncStatus(LoginContainer))));
}
