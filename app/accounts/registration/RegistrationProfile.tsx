/*
 * Draws the form that asks a newcomer for name, gender and fitness, and decides where they go
 * next. The answers live in the state of the wrapping container, which hands them down as hocState
 * together with setters, so each input travels up through a setter and comes back as new props.
 * The bottom button runs goOn, which first lets the container check and save, and navigates only
 * once that has succeeded. A colour found in the navigation params is put into the same state on
 * mount.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { AuthService } from '../../backend/AuthService';
import { colors } from '../../core/colors';
import { underWhite } from '../../core/contrast';
import { APP_NAMES, env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { Choices, GENDERS } from '../../ui/Choices';
import { FormField, GOOD } from '../../ui/FormField';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { Text } from '../../ui/Text';
import { FormScreen } from '../FormScreen';
import type { Gender } from '../gender';
import { type Fitness, type RegistrationProfileProps, withRegistrationProfileHoc } from './withRegistrationProfileHoc';

const { FITNESS } = SharedConstants;

const fitnessLevels = [
  { value: FITNESS.FIT, text: 'FIT' },
  { value: FITNESS.MITTEL, text: 'MITTEL' },
  { value: FITNESS.UNFIT, text: 'UNFIT' },
] as const;

/** The last step of a newcomer. The account exists by now, so there is no way back. */
class RegistrationProfileScreen extends PromiseComponent<RegistrationProfileProps> {
  private readonly authService = new AuthService();
  private releaseBackButton?: () => void;

  componentDidMount() {
    const { navigation, hocSetColor } = this.props;
    Logger.logEvent('v3_registration_profile_opened');
    const { color } = this.getNavigationParams();
    // Without a colour in the params, the container's starting colour, SharedConstants.COLOR[0],
    // stays.
    if (color) hocSetColor(color);
    // The handler does nothing but answer true, in keeping with hideBackIcon below. What
    // onBackButton returns is kept to be called on unmount, so that the handler doesn't outlast
    // the screen.
    this.releaseBackButton = onBackButton(navigation, () => true);
  }
  componentWillUnmount() {
    this.releaseBackButton?.();
  }

  goOn = async () => {
    const { navigation, hocGoOnWithUser } = this.props;
    try {
      await hocGoOnWithUser();
    } catch (error) {
      // By now the container has put the reason into its pop-up, so the error is only logged.
      // Without this return the newcomer would be sent on with a profile that wasn't saved.
      return Logger.logError(error);
    }
    if (env.name === APP_NAMES.HALVERO) {
      // A reload that fails counts as null, and null as not verified: both an unreachable backend
      // and an unconfirmed address lead to MailVerification. Under any other app name the account
      // isn't reloaded, and the way leads straight to Teams.
      const account = await this.authService.reloadAccount().catch(() => null);
      if (!account?.emailVerified) return navigation.navigate('MailVerification', { initialSend: true });
    }
    return navigation.navigate('Teams');
  };

  chooseGender = (gender: Gender) => {
    // The name field may still have the keyboard open, which would cover part of the form while
    // they choose.
    Keyboard.dismiss();
    return this.props.hocSetGender(gender);
  };
  chooseFitness = (fitness: Fitness) => {
    Keyboard.dismiss();
    return this.props.hocSetFitness(fitness);
  };

  render() {
    const { hocState, hocIsValidUsername, hocSetUsername, hocResetPopUp } = this.props;
    const { username, typeOfPopUp } = hocState;
    const color = underWhite(hocState.color);
    return (
      <FormScreen
        title={translate('LETS_GO')}
        subtitle={translate('DU_ERKLAERUNG')}
        color={color}
        hideBackIcon
        footer={
          <ButtonBottom
            text={translate('NEXT')}
            color1={color.colorCode}
            color2={color.colorCode2}
            showLoadingIndicatorAfterPressing
            buttonPressed={this.goOn}
          />
        }
        over={
          <MessagePopUp
            visible={typeOfPopUp !== ''}
            color={color}
            title={hocState.popUpTitle}
            text={hocState.popUpMsg}
            close={hocResetPopUp}
            cancelable
          />
        }
      >
        <View style={styles.question}>
          <Text style={styles.label}>{translate('NAME_QUESTION')}</Text>
          <FormField
            icon="person-circle"
            iconColor={hocIsValidUsername(username) ? GOOD : colors.backgroundG3}
            placeholder={translate('USERNAME')}
            autoCapitalize="none"
            autoComplete="name"
            value={username}
            onChangeText={hocSetUsername}
          />
        </View>
        <View style={styles.question}>
          <Text style={styles.label}>{translate('GENDER_QUESTION')}</Text>
          <Choices choices={GENDERS} value={hocState.gender} color={color} choose={this.chooseGender} />
        </View>
        <View style={styles.question}>
          <Text style={styles.label}>{translate('FITNESS_QUESTION')}</Text>
          <Choices choices={fitnessLevels} value={hocState.fitness} color={color} choose={this.chooseFitness} />
        </View>
      </FormScreen>
    );
  }
}

const styles = StyleSheet.create({
  question: { gap: 8 },
  label: { fontSize: 14 },
});

export const RegistrationProfile = withRegistrationProfileHoc(RegistrationProfileScreen);
