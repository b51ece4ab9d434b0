/*
 * Asks the member to confirm their mail address and lets them send the mail again or go on. The
 * screen draws and navigates, while the wrapper from withMailVerificationHoc sends, checks and
 * counts down. On mounting, the screen hands the wrapper its two ways onward, and the wrapper
 * calls one of them when a check has settled where to go.
 */
import { StyleSheet } from 'react-native';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import { FormScreen } from '../FormScreen';
import { type MailVerificationProps, withMailVerificationHoc } from './withMailVerificationHoc';

const MAIN = SharedConstants.COLOR[0];

/** The corporate edition lets people in once they have followed the link in its mail. */
class MailVerificationScreen extends PromiseComponent<MailVerificationProps> {
  private releaseBackButton?: () => void;

  componentDidMount() {
    const { navigation, hocInit } = this.props;
    const { initialSend = false } = this.getNavigationParams();
    // Call this once per mounting, since each call starts another interval of checks. A true
    // initialSend locks the resend button at once; whether a mail goes out is decided by the
    // wrapper's own record.
    hocInit(
      () => navigation.navigate('Teams'),
      () => navigation.navigate('Login'),
      initialSend,
    );
    this.releaseBackButton = onBackButton(navigation, this.goBack);
  }
  componentWillUnmount() {
    this.releaseBackButton?.();
  }

  goBack = () => {
    const { navigation, userState } = this.props;
    // A new address may be mistyped, and after a logout there would be no way to correct it.
    if (userState.hasChangedMail()) navigation.navigate('ChangeUserSetting');
    else navigation.navigate('Onboarding', { firstLoad: false, logout: true });
    // By React Native's convention, true marks a back press as handled, so the default action
    // doesn't follow.
    return true;
  };

  render() {
    const { hocState, hocHandleResendPressed, hocCheckVerified } = this.props;
    const { countdownTimer } = hocState;
    // A countdown of 30 disables the button and adds "(30)" to its text; at 0 both are gone. The
    // button to go on stays open, because presses during a check share that check.
    const isLocked = countdownTimer > 0;
    return (
      <FormScreen
        title={translate('MAIL_VERIFICATION_TITLE')}
        subtitle={translate('MAIL_VERIFICATION_SUBTITLE')}
        color={MAIN}
        goBack={this.goBack}
      >
        <Text style={styles.text}>{translate('MAIL_VERIFICATION_RESEND_DESC')}</Text>
        <TextButton
          text={`${translate('MAIL_VERIFICATION_RESEND_BUTTON')}${isLocked ? ` (${countdownTimer})` : ''}`}
          color={MAIN}
          disabled={isLocked}
          onPress={hocHandleResendPressed}
        />
        <Text style={styles.text}>{translate('MAIL_VERIFICATION_CONTINUE_DESC')}</Text>
        <TextButton text={translate('NEXT')} color={MAIN} onPress={hocCheckVerified} />
      </FormScreen>
    );
  }
}

const styles = StyleSheet.create({ text: { fontSize: 14, lineHeight: 21 } });

export const MailVerification = withMailVerificationHoc(MailVerificationScreen);
