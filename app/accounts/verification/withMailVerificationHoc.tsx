import type { ComponentType } from 'react';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { AuthService } from '../../backend/AuthService';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ScreenProps } from '../../navigation/routes';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { tellFailure } from '../../ui/tellFailure';

const LOCK_SECONDS = 30;
const CHECK_MS = 10_000;

type VerificationState = {
  /** Seconds until the mail can be sent again */
  countdownTimer: number;
};

export type MailVerificationProps = ScreenProps<'MailVerification'> &
  WithUser & {
    hocState: VerificationState;
    hocInit(navigateToTeams: () => void, navigateToLogin: () => void, initialSend: boolean): void;
    hocHandleResendPressed(): Promise<void>;
    hocCheckVerified(): Promise<void>;
  };

/** Waits until the backend knows that the member's address is theirs. */
export function withMailVerificationHoc(Screen: ComponentType<MailVerificationProps>) {
  class VerificationContainer extends PromiseComponent<ScreenProps<'MailVerification'> & WithUser, VerificationState> {
    state: VerificationState = { countdownTimer: 0 };
    private readonly authService = new AuthService();
    private navigateToTeams = () => {};
    private navigateToLogin = () => {};
    private countdownInterval?: ReturnType<typeof setInterval>;
    private checkVerfiedInterval?: ReturnType<typeof setInterval>;
    private checking?: Promise<void>;

    componentWillUnmount() {
      clearInterval(this.countdownInterval);
      clearInterval(this.checkVerfiedInterval);
    }

    init = (navigateToTeams: () => void, navigateToLogin: () => void, initialSend: boolean) => {
      this.navigateToTeams = navigateToTeams;
      this.navigateToLogin = navigateToLogin;
      if (initialSend) this.lockResend();
      this.sendFirst().catch(Logger.logError);
      this.checkVerfiedInterval = setInterval(() => {
        // With the sign-in in front of this page, it would take people out of what they are typing.
        if (this.props.navigation.isFocused()) this.check().catch(Logger.logError);
      }, CHECK_MS);
    };

    /** One look at a time, also when the member presses meanwhile: a second one would lead away from the next page. */
    private check() {
      this.checking ??= this.look().finally(() => {
        this.checking = undefined;
      });
      return this.checking;
    }

    private async look() {
      const { userState } = this.props;
      const account = await this.authService.reloadAccount();
      if (!account) return this.navigateToLogin();
      if (!account.emailVerified) return;
      clearInterval(this.checkVerfiedInterval);
      userState.setAndStoreEmailVerified();
      // Who came from the sign-in isn't in the app yet: it goes on there.
      if (userState.state.user.Id === account.uid) this.navigateToTeams();
      else this.navigateToLogin();
    }

    /** Sends the mail unless that has happened already. Who comes from the sign-in reads that there is one, too. */
    private async sendFirst() {
      if (!(await new AsyncStorageService().isConfirmationMailed())) await this.handleResendPressed();
    }

    checkVerified = () => this.check().catch(tellFailure);

    handleResendPressed = async () => {
      this.lockResend();
      try {
        const account = await this.authService.reloadAccount();
        if (!account) this.navigateToLogin();
        else if (!account.emailVerified) await this.authService.sendVerificationMail();
      } catch (error) {
        tellFailure(error);
      }
    };

    private lockResend() {
      clearInterval(this.countdownInterval);
      this.promisedSetState({ countdownTimer: LOCK_SECONDS });
      const end = Date.now() + LOCK_SECONDS * 1000;
      this.countdownInterval = setInterval(() => {
        // Timers stand still while the app is away, and people go to look for the mail.
        const left = Math.min(Math.ceil((end - Date.now()) / 1000), this.state.countdownTimer - 1);
        this.promisedSetState({ countdownTimer: Math.max(left, 0) });
        if (left <= 0) clearInterval(this.countdownInterval);
      }, 1000);
    }

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocInit={this.init}
          hocHandleResendPressed={this.handleResendPressed}
          hocCheckVerified={this.checkVerified}
        />
      );
    }
  }
  return withUseUser(VerificationContainer);
}
