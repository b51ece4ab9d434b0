/*
 * Lets a newcomer whose address is already given choose a password, and registers them with it.
 * The wrapper holds the state and does the registering; this screen passes typed text to it and
 * draws `hocState`. On mounting, colour and address are taken over from the navigation parameters.
 * A successful registration leads on to the profile page.
 */
import { createRef } from 'react';
import { Keyboard, StyleSheet, type TextInput } from 'react-native';
import { messageOf } from '../../backend/firebaseErrors';
import { colors } from '../../core/colors';
import { underWhite } from '../../core/contrast';
import { APP_NAMES, env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { currentLanguage, translate } from '../../core/translation';
import { accentText } from '../../ui/accentText';
import { FormField, GOOD } from '../../ui/FormField';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import { TextLink } from '../../ui/TextLink';
import { FormScreen } from '../FormScreen';
import { PasswordField } from '../PasswordField';
import { privacyPage, termsPage } from '../termsPages';
import {
  MIN_PASSWORD_LENGTH,
  type RegistrationByEmailProps,
  withRegistrationByEmailHoc,
} from './withRegistrationByEmailHoc';

/** A newcomer chooses a password, and so accepts the terms. */
class RegistrationByEmailScreen extends PromiseComponent<RegistrationByEmailProps> {
  /**
   * Lets the first password field hand the focus to the second when the keyboard's key for next is
   * pressed.
   */
  private readonly confirmationField = createRef<TextInput>();

  componentDidMount() {
    this.prepare();
  }

  /**
   * Colour and address are set one after the other. A parameter that is absent or empty is
   * skipped, and `hocState` keeps what it has.
   */
  private async prepare() {
    const { color, mail } = this.getNavigationParams();
    if (color) await this.props.hocSetColor(color);
    if (mail) await this.props.hocSetMail(mail);
  }

  /**
   * Reached from the button and from the keyboard in the second field. The screen doesn't check
   * the passwords itself but leaves that to the wrapper, and moves on only if the call doesn't
   * throw.
   */
  register = async () => {
    Keyboard.dismiss();
    try {
      await this.props.hocRegisterWithMail();
      this.props.navigation.navigate('RegistrationProfile', {
        loginProvider: SharedConstants.LOGIN_PROVIDERS.MAIL,
        color: this.props.hocState.color,
      });
    } catch (error) {
      // The error is logged and goes no further, so the member stays on the form with what they
      // typed. The pop-up on this screen is drawn from `hocState` alone.
      Logger.logEvent('error_registering_with_mail', { error: messageOf(error) });
    }
  };

  openLink = (href: string) => {
    try {
      this.props.navigation.navigate('WebView', { href });
    } catch (error) {
      Logger.logEvent('error_opening_link_registration_by_email', { error: messageOf(error) });
    }
  };

  render() {
    const { navigation, hocState, hocResetPopUp } = this.props;
    const { password, passwordConfirmation, typeOfPopUp } = hocState;
    const color = underWhite(hocState.color);
    // Exactly the minimum length is enough. This colours the icons only; it doesn't lock the
    // button.
    const isLongEnough = password.length >= MIN_PASSWORD_LENGTH;
    // The second icon turns good only if the password is long enough and both match, so two equal
    // but short passwords leave both icons grey.
    const iconColor = (isGood: boolean) => (isGood ? GOOD : colors.backgroundG3);
    const linkColor = accentText(color.colorCode);
    // Both password fields share one flag and one pair of handlers, so they are masked and shown
    // together.
    const eye = { isHidden: hocState.isPasswordHidden, show: this.props.hocShowPw, hide: this.props.hocHidePw };
    return (
      <FormScreen
        title={translate('REGISTRIERUNG')}
        subtitle={translate(env.name === APP_NAMES.HALVERO ? 'REGISTRIERUNG_EMAIL_HLV' : 'REGISTRIERUNG_EMAIL')}
        color={color}
        goBack={navigation.goBack}
        over={
          <>
            <Loading visible={hocState.loading} />
            <MessagePopUp
              visible={typeOfPopUp !== ''}
              color={color}
              title={hocState.popUpTitle}
              text={hocState.popUpMsg}
              close={hocResetPopUp}
            />
          </>
        }
      >
        <FormField
          icon="mail"
          iconColor={GOOD}
          value={hocState.mail}
          readOnly
          autoComplete="username"
          aria-label={translate('EMAIL_ADDRESS')}
        />
        <PasswordField
          {...eye}
          iconColor={iconColor(isLongEnough)}
          placeholder={translate('PASSWORT')}
          autoComplete="new-password"
          autoFocus
          returnKeyType="next"
          blurOnSubmit={false}
          value={password}
          onChangeText={this.props.hocSetPassword}
          onSubmitEditing={() => this.confirmationField.current?.focus()}
        />
        <PasswordField
          {...eye}
          ref={this.confirmationField}
          iconColor={iconColor(isLongEnough && password === passwordConfirmation)}
          placeholder={translate('PASSWORT_BESTAETIGUNG')}
          autoComplete="new-password"
          value={passwordConfirmation}
          onChangeText={this.props.hocSetPasswordConfirmation}
          onSubmitEditing={this.register}
        />
        <TextButton text={translate('REGISTRIEREN')} color={color} onPress={this.register} />
        <Text style={styles.terms}>
          {translate('ACCEPT1')}{' '}
          <TextLink
            text={translate('AGB')}
            color={linkColor}
            onPress={() => this.openLink(termsPage(currentLanguage()))}
          />{' '}
          {translate('ACCEPT2')}{' '}
          <TextLink
            text={translate('DATENSCHUTZ')}
            color={linkColor}
            onPress={() => this.openLink(privacyPage(currentLanguage()))}
          />{' '}
          {translate('ACCEPT3')} Pulsaro{translate('ACCEPT4')}.
        </Text>
      </FormScreen>
    );
  }
}

const styles = StyleSheet.create({
  terms: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18, textAlign: 'center' },
});

/**
 * The wrapper supplies `hocState` and the functions starting with `hoc`; the class can't work
 * without them and isn't exported by itself.
 */
export const RegistrationByEmail = withRegistrationByEmailHoc(RegistrationByEmailScreen);
