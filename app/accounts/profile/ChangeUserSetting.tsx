/*
 * Lets a signed-in member edit their profile and, when they sign in by mail, their address and
 * password, and lets them delete the account. Typed profile edits gather in `changes` and are laid
 * over the user read at construction; saving writes them first and then has `signInChange` weigh
 * the form against the credentials stored on the device. Failures end in one shared pop-up, and
 * one `loading` flag covers saving, deletion and picture work. The picture steps are drawn over
 * the form and driven by `pictureStep`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LoginProvider, UserRecord } from '../../../common/records';
import { AsyncStorageService, type EncryptedUserData } from '../../backend/AsyncStorageService';
import { AuthService } from '../../backend/AuthService';
import { ErrorConstants } from '../../backend/ErrorConstants';
import { codeOf, messageOf } from '../../backend/firebaseErrors';
import { isConnectionFailure } from '../../backend/noConnection';
import { type WithConnectionStatus, withUseConnectionStatus } from '../../core/ConnectionStatus';
import { APP_NAMES, env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithSyncStatus, withUseSyncStatus } from '../../state/SyncStatusContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { Choices, GENDERS, YES_NO } from '../../ui/Choices';
import { FormField } from '../../ui/FormField';
import { ListElement } from '../../ui/ListElement';
import { MailLink } from '../../ui/MailLink';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Section, SectionsScreen } from '../../ui/SectionsScreen';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { messageFor } from '../failures';
import { genderOf, storedGender } from '../gender';
import { withoutBlanks } from '../mailAddress';
import { PasswordField } from '../PasswordField';
import { MarkedPicture } from './MarkedPicture';
import { nameProblem } from './nameProblem';
import { type PictureStep, PictureSteps } from './PictureSteps';
import { type SignInFields, signInChange } from './signInChange';

const { FOCUS, LOGIN_PROVIDERS, SUPPORT_MAIL_ADDRESS } = SharedConstants;

const FOCUSES = [
  { value: FOCUS.FULL_BODY, text: 'FULL_BODY' },
  { value: FOCUS.CORE, text: 'CORE' },
  { value: FOCUS.LEGS, text: 'LEGS' },
  { value: FOCUS.UPPER_BODY, text: 'UPPER_BODY' },
] as const;
/**
 * Each `field` doubles as a key of the state, for reading the value and for writing it, so it must
 * match a name in `SignInFields`.
 */
const PASSWORDS = [
  { field: 'oldPassword', placeholder: 'PASSWORD_OLD', autoComplete: 'current-password' },
  { field: 'newPassword', placeholder: 'PASSWORD_NEW', autoComplete: 'new-password' },
  { field: 'newPasswordCheck', placeholder: 'PASSWORD_NEW_REPEAT', autoComplete: 'new-password' },
] as const;

/**
 * Serves as the start of the form and as its reset after the password has changed.
 */
const noPasswords = { oldPassword: '', newPassword: '', newPasswordCheck: '' };

type Props = ScreenProps<'ChangeUserSetting'> & WithUser & WithSyncStatus & WithConnectionStatus;
/**
 * Contains all of `SignInFields`, which is why the whole state can be handed to `signInChange`.
 */
type State = SignInFields & {
  /** What the member has changed here, until it is saved */
  changes: Partial<UserRecord>;
  /** Passwords are masked. */
  isPasswordHidden: boolean;
  loading: boolean;
  /**
   * Follows the path that the picture reports: an empty path means false. It starts as false, so
   * the mark for deletion stays away until a path has arrived.
   */
  pictureExists: boolean;
  /** Each change of the picture shows it anew. */
  pictureVersion: number;
  pictureStep: PictureStep;
  /**
   * Null means that no message is shown. The message may be a node, because some texts carry a
   * mail link.
   */
  popUp: { title: string; message: ReactNode } | null;
};

/** Who a member is, how they sign in, and the end of their account */
class ChangeUserSettingScreen extends PromiseComponent<Props, State> {
  /**
   * User, colour and provider are read once, when the screen is built. The fields aren't assigned
   * again, so what the getters would return later doesn't reach this screen.
   */
  private readonly user = this.props.userState.getCurrentUser();
  private readonly color = this.props.userState.getColor();
  private readonly loginProvider: LoginProvider | '' = this.props.userState.getLoginProvider();
  private readonly authService = new AuthService();
  /** What the device signs the member in with */
  private stored: EncryptedUserData = {};
  state: State = {
    changes: {},
    newEMailAddress: '',
    ...noPasswords,
    isPasswordHidden: true,
    loading: false,
    pictureExists: false,
    pictureVersion: 0,
    pictureStep: 'none',
    popUp: null,
  };

  /**
   * The form is usable while the credentials load. An address typed in that time wins over the
   * stored one; a device without a stored address leaves the field empty.
   */
  async componentDidMount() {
    Logger.logEvent('user_settings_page_loaded');
    await this.loadCredentials();
    // Unless the member has typed a new one meanwhile
    if (!this.state.newEMailAddress) await this.promisedSetState({ newEMailAddress: this.stored.mail ?? '' });
  }

  /**
   * Replaces the whole record. It isn't part of the state, so a reload alone draws nothing anew;
   * fields that depend on it must be set separately.
   */
  private async loadCredentials() {
    this.stored = await new AsyncStorageService().loadEncryptedUserData();
  }

  /**
   * Edits win over the user as read: with the name Ann stored and `changes` of { name: 'Anna' },
   * the form shows Anna, and the name check judges Anna too.
   */
  private get profile() {
    return { ...this.user, ...this.state.changes };
  }
  /**
   * Merges instead of replacing: choosing a focus after typing a name leaves both in `changes`.
   * Only fields touched here get in, so only those are sent on saving.
   */
  private change = (changes: Partial<UserRecord>) =>
    this.promisedSetState({ changes: { ...this.state.changes, ...changes } });

  // Saving

  saveSettingsPressed = async () => {
    const { connection, userState } = this.props;
    // Judges the name as it would be after saving, even if it wasn't edited. The name and the
    // connection are checked before anything is written, so an early return leaves the profile as
    // it was.
    const problem = nameProblem(this.profile.name);
    if (problem) return this.showPopUp(translate(problem.title), translate(problem.text));
    if (!connection.isConnected) return this.showOffline();

    await this.setLoading(true);
    Logger.logEvent('user_settings_saved');
    try {
      // The profile goes first and doesn't depend on the sign-in fields. If `changeSignIn` then
      // refuses, say for a wrong current password, the profile edits are already saved and the
      // page stays open.
      await userState.updateUserToDatabase(this.state.changes);
      if (await this.changeSignIn()) this.goBack();
    } catch (error) {
      await this.showFailure(error);
    } finally {
      // Runs on success, on refusal and on failure alike, also after the member has been led to
      // another page.
      await this.setLoading(false);
    }
  };

  /** False when a message says what is wrong. */
  private async changeSignIn() {
    // Other providers have no address or password to change here, so saving is complete at this
    // point.
    if (this.loginProvider !== LOGIN_PROVIDERS.MAIL) return true;
    const { mail, password, problem } = signInChange(this.state, this.stored);
    if (problem) {
      const text = translate(problem.text);
      // Only problems marked `isForSupport`, such as a current password that doesn't match, get
      // the support address added.
      await this.showPopUp(translate(problem.title), problem.isForSupport ? withSupport(text) : text);
      return false;
    }
    // An untouched form yields neither value, and that counts as success: with the stored address
    // still in the field and three empty passwords, `signInChange` returns {} and the page closes
    // without a call to the service.
    return (!mail && !password) || this.changeUserPasswordOrMailAddress(mail, password);
  }

  /**
   * Either argument may be undefined, which means that this part stays. The result tells the
   * caller whether to leave; errors are shown here and not passed on.
   */
  async changeUserPasswordOrMailAddress(mail?: string, password?: string) {
    try {
      await this.authService.changeUserPasswordOrMailAddress(mail, password);
      if (mail && env.name === APP_NAMES.HALVERO) await this.confirmAddress();
      return true;
    } catch (error) {
      Logger.logEvent('error_change_user_setting_password', { error: messageOf(error) });
      // Must be read before the reload, which overwrites `stored`; otherwise there would be
      // nothing to compare with.
      const { password: before } = this.stored;
      await this.loadCredentials();
      // The password changes first, and may have changed before the address was refused.
      if (this.stored.password !== before) await this.promisedSetState(noPasswords);
      // Puts the stored address back, so that the next save doesn't count as a change of address
      // and run into the same refusal.
      if (codeOf(error) === ErrorConstants.FIREBASE.E_MAIL_IN_USE.Code) {
        await this.promisedSetState({ newEMailAddress: this.stored.mail ?? '' });
      }
      await this.showFailure(error);
      return false;
    }
  }

  /** Leads out to the page that waits until the new address is confirmed: before, nothing of the company is shown. */
  private async confirmAddress() {
    // A failed reload is only logged. The change itself has succeeded by then, and an error thrown
    // here would be shown as if it hadn't.
    const account = await this.authService.reloadAccount().catch(Logger.logError);
    // The address stays confirmed when only its capitals have changed.
    if (account?.emailVerified) return;
    // The flag is set before the navigation, so it already stands when the other page opens. The
    // save still returns to `goBack` afterwards, which does nothing once this page has lost the
    // focus.
    this.props.userState.setAndStoreEmailVerified(false);
    this.props.navigation.navigate('Onboarding', { firstLoad: false });
  }

  // The end of the account

  askForDeletion = () =>
    SystemAlert.askForName(this.profile.name, {
      title: translate('DELETE_ACCOUNT'),
      message: `\n${translate('DELETE_ACCOUNT_DIALOG_MSG')}\n \n${translate('DELETE_ACCOUNT_DIALOG_CONFIRM')}`,
      placeholder: translate('DELETE_ACCOUNT_DIALOG_TEXTINPUT_PLACEHOLDER'),
      onConfirm: this.handleAlertConfirm,
    });

  /**
   * Runs after the member has confirmed the dialog. If `unlessDeleted` swallows the error, the
   * code goes on exactly as after a normal deletion; if it throws again, there is no logout and no
   * navigation, just a message.
   */
  handleAlertConfirm = async () => {
    const { userState, syncStatus, navigation } = this.props;
    await this.setLoading(true);
    try {
      await userState.deleteUser().catch(this.unlessDeleted);
      // What is still being synchronised must not bring the member back.
      syncStatus.setLogout();
      navigation.navigate('Onboarding', { firstLoad: false, logout: true, deleteUser: true });
    } catch (error) {
      await this.showFailure(error);
    } finally {
      await this.setLoading(false);
    }
  };

  /** Fails with that error unless the account is gone: only the answer may have got lost, now or at an earlier try. */
  private unlessDeleted = async (error: unknown) => {
    const { mail } = this.stored;
    // Only these two errors leave open whether the account still exists. Any other error counts as
    // a real refusal and is thrown again.
    const isUnclear = isConnectionFailure(error) || codeOf(error) === 'unauthenticated';
    // Asks whether the address can still sign in. Without a stored address, or when the question
    // itself fails, the result is falsy and the deletion counts as failed.
    const methods = isUnclear && mail && (await this.authService.getSignInMethodsForEmail(mail).catch(() => null));
    // An empty list is truthy but has length 0, so it alone lets the member out: [] means the
    // account is gone, ['password'] would mean it is still there, and null means nobody knows.
    if (!methods || methods.length) throw error;
  };

  // Messages

  private showPopUp = (title: string, message: ReactNode) => this.promisedSetState({ popUp: { title, message } });
  private hidePopUp = () => this.promisedSetState({ popUp: null });
  private showOffline = () => this.showPopUp(translate('NO_INTERNET_TITLE'), translate('NO_INTERNET_GENERAL_DESC'));

  /**
   * The order matters: being offline explains the failure better than the error does, then come
   * the errors with a text of their own, and the rest get a general message with the support
   * address.
   */
  private showFailure(error: unknown) {
    if (!this.props.connection.isConnected) return this.showOffline();
    const known = messageFor(error);
    if (known) return this.showPopUp(known.title, known.text);
    return this.showPopUp(translate('ERROR'), withSupport(translate('ERROR_GLOBAL')));
  }

  private setLoading = (loading: boolean) => this.promisedSetState({ loading });
  /**
   * Counts up on every call, at the start and at the end of the work. Deleting a picture takes the
   * version from 0 to 1 and then to 2; the second step mounts the picture again once the file has
   * been dealt with.
   */
  private setPictureLoading = (loading: boolean) =>
    this.promisedSetState({ loading, pictureVersion: this.state.pictureVersion + 1 });
  private goToPictureStep = (pictureStep: PictureStep) => this.promisedSetState({ pictureStep });

  /** Unless the member has left already */
  private goBack = () => {
    // A save may finish after the member has moved on. Without the check it would pull them from
    // their new page to More.
    const { navigation } = this.props;
    if (navigation.isFocused()) navigation.navigate('More');
  };

  render() {
    // The picture gets the user as read, not the edited profile, so typing a name doesn't reach
    // it.
    const { color, user } = this;
    const { loading, pictureExists, pictureVersion, pictureStep } = this.state;
    // A profile that has never stored `socialMedia` shows as true. The default is only for display
    // and isn't saved unless the member chooses.
    const { name, focus, socialMedia = true } = this.profile;
    return (
      <SectionsScreen
        title={translate('SETTINGS')}
        color={color}
        goBack={this.goBack}
        isLoading={loading}
        footer={
          <ButtonBottom
            text={translate('TO_SAVE')}
            color1={color.colorCode}
            color2={color.colorCode2}
            buttonPressed={this.saveSettingsPressed}
          />
        }
        over={
          <>
            <PictureSteps
              step={pictureStep}
              goTo={this.goToPictureStep}
              user={user}
              color={color}
              pictureExists={pictureExists}
              setLoading={this.setPictureLoading}
            />
            {this.renderPopUp()}
          </>
        }
      >
        <Section title={translate('PROFILE')} text={translate('PROFILCHANGES')}>
          <MarkedPicture
            key={pictureVersion}
            user={user}
            color={color}
            pictureExists={pictureExists}
            onPicturePathChanged={(path) => this.promisedSetState({ pictureExists: path !== '' })}
            edit={() => this.goToPictureStep('source')}
            remove={() => this.goToPictureStep('deletion')}
          />
          <FormField
            icon="person-circle"
            iconColor={color.colorCode}
            placeholder={translate('USER NAME')}
            autoCapitalize="none"
            autoComplete="name"
            value={name}
            onChangeText={(text) => this.change({ name: text })}
          />
        </Section>

        {this.loginProvider === LOGIN_PROVIDERS.MAIL && this.renderSignIn()}

        <Choices
          choices={GENDERS}
          value={genderOf(this.profile)}
          color={color}
          choose={(value) => this.change(storedGender(value))}
        />
        <Section title={translate('SOCIAL_MEDIA_TITLE')} text={translate('SOCIAL_MEDIA_DESCRIPTION')}>
          <Choices
            choices={YES_NO}
            value={socialMedia}
            color={color}
            choose={(value) => this.change({ socialMedia: value })}
          />
        </Section>
        <Section title={translate('GOALS')} text={translate('GOALS_ERKLAERUNG')}>
          <Choices choices={FOCUSES} value={focus} color={color} choose={(value) => this.change({ focus: value })} />
        </Section>
        <Section title={translate('DELETE_ACCOUNT')} text={translate('DELETE_ACCOUNT_TEXT')}>
          <View style={styles.wholeWidth}>
            <ListElement
              title={translate('DELETE_ACCOUNT')}
              iconName="sign-out"
              color={color.colorCode}
              bottom
              linkPressed={this.askForDeletion}
            />
          </View>
        </Section>
      </SectionsScreen>
    );
  }

  /**
   * Blanks are taken out while typing, in the address as well as in the passwords. One flag masks
   * all three passwords, so showing one shows them all.
   */
  private renderSignIn() {
    const { color, state } = this;
    return (
      <>
        <Section title={translate('E_MAIL_ADDRESS_CHANGE_TITLE')} text={translate('E_MAIL_ADDRESS_CHANGE_DESC')}>
          <FormField
            icon="mail-outline"
            iconColor={color.colorCode}
            placeholder={translate('EMAIL_ADDRESS')}
            keyboardType="email-address"
            autoCapitalize="none"
            autoComplete="email"
            value={state.newEMailAddress}
            onChangeText={(text) => this.promisedSetState({ newEMailAddress: withoutBlanks(text) })}
          />
        </Section>
        <Section title={translate('PASSWORD_CHANGE_TITLE')} text={translate('PASSWORD_CHANGE_DESC')}>
          {PASSWORDS.map(({ field, placeholder, autoComplete }) => (
            <PasswordField
              key={field}
              iconColor={color.colorCode}
              placeholder={translate(placeholder)}
              autoComplete={autoComplete}
              value={state[field]}
              onChangeText={(text) => this.promisedSetState({ ...state, [field]: withoutBlanks(text) })}
              isHidden={state.isPasswordHidden}
              show={() => this.promisedSetState({ isPasswordHidden: false })}
              hide={() => this.promisedSetState({ isPasswordHidden: true })}
            />
          ))}
        </Section>
      </>
    );
  }

  /**
   * The title decides whether the pop-up is cancelable: a message titled with the translation of
   * ERROR isn't. The comparison is between translated texts, so both sides have to come from the
   * same key.
   */
  private renderPopUp() {
    const { popUp } = this.state;
    return (
      <MessagePopUp
        visible={popUp !== null}
        color={this.color}
        title={popUp?.title}
        text={popUp?.message}
        close={this.hidePopUp}
        cancelable={popUp?.title !== translate('ERROR')}
      />
    );
  }
}

const withSupport = (text: string) => (
  <Text style={styles.message}>
    {text} <MailLink mailAdress={SUPPORT_MAIL_ADDRESS} />
  </Text>
);

/**
 * The negative margin widens the row by `PADDING` on both sides, beyond the box it stands in.
 */
const styles = StyleSheet.create({
  wholeWidth: { marginHorizontal: -SharedConstants.PADDING },
  message: { margin: 8, fontSize: 14, lineHeight: 21, textAlign: 'center' },
});

/**
 * The wrappers supply `connection`, `userState` and `syncStatus`, which the class takes for
 * granted. The bare class isn't exported, so nobody can render it without them.
 */
export const ChangeUserSetting = withUseConnectionStatus(withUseUser(withUseSyncStatus(ChangeUserSettingScreen)));
