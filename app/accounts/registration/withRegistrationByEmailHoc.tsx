/*
 * Holds the input of the mail registration form and turns it into an account and a member's
 * record. The wrapped screen gets the state and its setters as props and starts everything with
 * hocRegisterWithMail. That checks the input, makes the account or takes up the one from an
 * earlier attempt, stores the login on the device, marks the profile as open and only then writes
 * the record. Because any of these steps can fail, the container remembers how far it got, so that
 * pressing the button again continues instead of starting over.
 */
import type { ComponentType } from 'react';
import type { UserRecord } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { AuthService } from '../../backend/AuthService';
import { ErrorConstants } from '../../backend/ErrorConstants';
import { codeOf, messageOf } from '../../backend/firebaseErrors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { messageFor } from '../failures';
import { isMailAddress } from '../mailAddress';
import { newMember } from '../newMember';
import { openProfile } from './openProfile';

type Account = Awaited<ReturnType<AuthService['registerWithMail']>>;

type RegistrationState = {
  mail: string;
  password: string;
  passwordConfirmation: string;
  loading: boolean;
  /** The account, once the backend has made it */
  firebaseUser?: Account;
  /** The passwords can't be read. */
  isPasswordHidden: boolean;
  /**
   * An empty string means that no pop-up is open.
   */
  typeOfPopUp: '' | 'invalid_input' | 'firebase_error';
  popUpTitle: string;
  popUpMsg: string;
  color: ColorPair;
};

export type RegistrationByEmailProps = ScreenProps<'RegistrationByEmail'> & {
  hocState: RegistrationState;
  hocSetColor(color: ColorPair): Promise<void>;
  hocSetMail(mail: string): Promise<void>;
  hocSetPassword(password: string): Promise<void>;
  hocSetPasswordConfirmation(passwordConfirmation: string): Promise<void>;
  hocSetLoading(loading: boolean): Promise<void>;
  hocResetPopUp(): Promise<void>;
  hocShowPw(): Promise<void>;
  hocHidePw(): Promise<void>;
  /** Fails when a pop-up says what is wrong. */
  hocRegisterWithMail(): Promise<void>;
};

/**
 * Inclusive: five characters are refused, six pass.
 */
export const MIN_PASSWORD_LENGTH = 6;
const { MAIL } = SharedConstants.LOGIN_PROVIDERS;
const { E_MAIL_IN_USE } = ErrorConstants.FIREBASE;

/** Makes an account with mail address and password, and the member's record. */
export function withRegistrationByEmailHoc(Screen: ComponentType<RegistrationByEmailProps>) {
  class RegistrationContainer extends PromiseComponent<
    ScreenProps<'RegistrationByEmail'> & WithUser,
    RegistrationState
  > {
    state: RegistrationState = {
      mail: '',
      password: '',
      passwordConfirmation: '',
      loading: false,
      isPasswordHidden: true,
      typeOfPopUp: '',
      popUpTitle: '',
      popUpMsg: '',
      color: SharedConstants.COLOR[0],
    };
    private readonly authService = new AuthService();
    private readonly stored = new AsyncStorageService();
    /**
     * Read once, when the container is made, so repeated attempts build the record from the same
     * defaults.
     */
    private readonly defaults: UserRecord = this.props.userState.getDefaultUser();
    /**
     * The password the account has at the backend, as far as known here. It is compared with the
     * typed one when an attempt is repeated, since the newcomer may have changed the field in
     * between.
     */
    private registeredPassword = '';
    /**
     * The address of the latest attempt that failed for a reason other than being in use. For this
     * address alone, register treats "in use" as a possible success of its own.
     */
    private unconfirmedMail = '';

    componentDidMount() {
      Logger.logEvent('v3_registration_by_email_opened');
    }

    /**
     * The order matters: the record needs the account's uid, and the mark has to be set before the
     * record is written, or a failure there would leave nothing to lead the next start to the
     * profile. Every failure shows its pop-up first and is then thrown again, so a caller that
     * awaits this may navigate when it resolves.
     */
    registerWithMail = async () => {
      const { mail, password, passwordConfirmation } = this.state;
      // Runs before the try block, so bad input gets this pop-up alone and neither starts the
      // loading state nor reaches the backend.
      if (password !== passwordConfirmation || password.length < MIN_PASSWORD_LENGTH || !isMailAddress(mail)) {
        await this.showPopUp('invalid_input', translate('ERROR_INVALID_INPUT'), translate('ERROR_INVALID_INPUT_DESC'));
        throw new Error('invalid email or unequal passwords entered');
      }
      await this.setLoading(true);
      try {
        const account = await this.createAccount(mail, password);
        // Takes the address from the account and not from the field: in a repeated attempt the
        // field may have been edited, while the account from the first attempt is still the one in
        // use. A null address is passed on as undefined.
        await this.stored.saveEncryptedUserData({ mail: account.email ?? undefined, password });
        // Should a later step fail, the app goes on with the profile when it is opened again.
        await openProfile.begin(account.uid);
        await this.props.userState.setUser(account.uid, newMember(this.defaults, MAIL, account, this.state.color));
      } catch (error) {
        // Messages specific to accounts come first; describeFailure covers the errors for which
        // messageFor has none.
        const message = messageFor(error) ?? describeFailure(error);
        await this.showPopUp('firebase_error', message.title, message.text);
        Logger.logEvent('v3_error_registering', { provider: MAIL, error: messageOf(error) });
        throw error;
      } finally {
        // In finally, so that the form becomes usable again after a failure as well.
        await this.setLoading(false);
      }
    };

    /** Where an earlier attempt got as far as the account, only the steps after it are repeated. */
    private async createAccount(mail: string, password: string) {
      const existing = this.state.firebaseUser;
      if (existing) {
        // Say the account was made with "secret1", writing the record failed, and "secret2" is
        // typed for the next try. The account then gets "secret2", matching what registerWithMail
        // stores on the device. The field is updated only after the backend has agreed, so a
        // failed change is tried again.
        if (password !== this.registeredPassword) {
          await this.authService.changeUserPasswordOrMailAddress(null, password);
          this.registeredPassword = password;
        }
        return existing;
      }
      const firebaseUser = await this.register(mail, password);
      this.registeredPassword = password;
      Logger.logEvent('v3_user_registered', { provider: MAIL });
      // Awaited before the later steps run, so that after a failure in one of them the next
      // attempt finds the account and doesn't register a second time.
      await this.promisedSetState({ firebaseUser });
      return firebaseUser;
    }

    /** An account whose making nobody has confirmed may exist all the same: then its password opens it. */
    private async register(mail: string, password: string) {
      try {
        return await this.authService.registerWithMail(mail, password);
      } catch (error) {
        // Example: the first try for an address loses its answer, so the address is noted and the
        // error thrown. If the second try reports it as in use, the account may stem from the
        // first, and signing in decides: it works only with the right password. An address that is
        // in use at the very first try is not the noted one, so its error goes to the pop-up.
        const isTaken = codeOf(error) === E_MAIL_IN_USE.Code;
        if (!isTaken) this.unconfirmedMail = mail;
        if (!isTaken || mail !== this.unconfirmedMail) throw error;
        return this.authService.signInWithMail(mail, password);
      }
    }

    /**
     * Sets type, title and text in one update, so that a pop-up isn't drawn with the words of an
     * earlier one; resetPopUp clears all three the same way.
     */
    private showPopUp = (typeOfPopUp: RegistrationState['typeOfPopUp'], popUpTitle: string, popUpMsg: string) =>
      this.promisedSetState({ typeOfPopUp, popUpTitle, popUpMsg });
    resetPopUp = () => this.showPopUp('', '', '');
    setColor = (color: ColorPair) => this.promisedSetState({ color });
    setMail = (mail: string) => this.promisedSetState({ mail });
    setPassword = (password: string) => this.promisedSetState({ password });
    setPasswordConfirmation = (passwordConfirmation: string) => this.promisedSetState({ passwordConfirmation });
    setLoading = (loading: boolean) => this.promisedSetState({ loading });
    showPw = () => this.promisedSetState({ isPasswordHidden: false });
    hidePw = () => this.promisedSetState({ isPasswordHidden: true });

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocSetColor={this.setColor}
          hocSetMail={this.setMail}
          hocSetPassword={this.setPassword}
          hocSetPasswordConfirmation={this.setPasswordConfirmation}
          hocSetLoading={this.setLoading}
          hocResetPopUp={this.resetPopUp}
          hocShowPw={this.showPw}
          hocHidePw={this.hidePw}
          hocRegisterWithMail={this.registerWithMail}
        />
      );
    }
  }
  // Supplies the userState prop, which the container already reads while its fields are set up.
  return withUseUser(RegistrationContainer);
}
