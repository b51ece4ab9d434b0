/*
 * Lets the user type one code and decides by its length alone whether it belongs to a team or to a
 * challenge. The code, messages, loading flag and pop-up type live in the container made by
 * withTeamsJoinHoc and arrive as hocState; this screen changes them only through the hoc
 * functions. A team code is looked up and joined by the container, and the outcome returns as a
 * pop-up. A challenge code is looked up here and leads on to ConfigureCompetitionTeam.
 */
import { Keyboard, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { CHALLENGE_CODE_LENGTH, CODE_LENGTH } from '../../../common/codes';
import { FirebaseDatabaseService } from '../../backend/FirebaseDatabaseService';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { accentText } from '../../ui/accentText';
import { FormField } from '../../ui/FormField';
import { TeamCode } from '../../ui/illustrations/TeamCode';
import { Loading } from '../../ui/Loading';
import { Notice } from '../../ui/Notice';
import { PopUpScreen, type PopUpScreenProps } from '../../ui/PopUpScreen';
import { StatusBar } from '../../ui/StatusBar';
import { ofWidth } from '../../ui/screenSize';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import { whyNotFound } from '../../ui/whyNotFound';
import { CloseButton, TextLinkButton } from './headerControls';
import { TEAMS_JOIN_TYPE_OF_POP_UP, type TeamsJoinProps, withTeamsJoinHoc } from './withTeamsJoinHoc';

/** Takes the code of a team or of a challenge. */
class TeamsJoinScreen extends PromiseComponent<TeamsJoinProps> {
  color = this.props.userState.getColor();

  /**
   * Stores each change, then checks the code unasked once it has the length of a challenge code. A
   * team code waits for the button or the keyboard's submit key. The length is read from
   * this.props after the await, because it is the container's new state that counts.
   */
  changeTeamCode = async (code: string) => {
    await this.props.hocChangeTeamCode(code);
    if (this.props.hocState.code.length === CHALLENGE_CODE_LENGTH) await this.checkCode();
  };

  /**
   * hocCheckCode switches loading on, and leaves it on when it returns true. Each of the three
   * branches therefore has to end in something that switches it off, or the screen stays covered
   * by Loading.
   */
  checkCode = async () => {
    const { hocCheckCode, hocHandleTeamCode, hocSetErrorMessage } = this.props;
    // On false the container has already shown its message and ended loading.
    if (!(await hocCheckCode())) return;
    // Taken from this.props only now, so that it is the code as it stands after the check.
    const { length } = this.props.hocState.code;
    if (length === CODE_LENGTH) await hocHandleTeamCode();
    else if (length === CHALLENGE_CODE_LENGTH) await this.handleChallengeCode();
    else await hocSetErrorMessage(translate('WRONG_LENGTH'));
  };

  /**
   * Ends in one of four ways: unknown code, challenge over, lookup failed, or onward to the
   * configuration of a team for it. The first three leave a message below the picture and keep the
   * user here.
   */
  handleChallengeCode = async () => {
    const { hocState, hocSetErrorMessage, navigation } = this.props;
    Logger.logEvent('challenge_code_given');
    // The lookup wants only the last CODE_LENGTH characters; whatever stands before them served to
    // make the code longer than a team's. If the lengths were 8 and 6, 'XY12AB34' would be looked
    // up as '12AB34'.
    const shortIdentifier = hocState.code.slice(-CODE_LENGTH);
    try {
      const found = await new FirebaseDatabaseService().retrieveCompetitionByShortIdentifier(shortIdentifier);
      if (!found) return hocSetErrorMessage(translate('INVALID_COMPETITION_CODE'));
      // A challenge whose competitionData is absent counts as not over. The comparison is strict:
      // with an endTime of 1000 it is over at 1001, but not yet at 1000.
      const isOver = found.competitionData && found.competitionData.endTime < Date.now();
      // Called even without an error, since setting the empty message also switches loading off
      // before the next screen opens.
      await hocSetErrorMessage(isOver ? translate('COMPETITION_JOIN_OVER_ERROR_DESC') : '');
      if (isOver) return;
      navigation.navigate('ConfigureCompetitionTeam', { competitionId: found.competitionId });
    } catch (error) {
      // whyNotFound picks the translation key from the error, with the invalid code as the key it
      // is given to start from.
      await hocSetErrorMessage(translate(await whyNotFound(error, 'INVALID_COMPETITION_CODE')));
    }
  };

  /**
   * The button of the success pop-up. Hiding comes first, because the container starts reloading
   * the challenges at that point; then the caller's backToTeams runs, and last the stack is
   * cleared down to its first screen.
   */
  joinedTeam = async () => {
    const { hocHidePopUp, navigation } = this.props;
    Logger.logEvent('team_joined');
    await hocHidePopUp();
    this.getNavigationParams().backToTeams();
    navigation.popToTop();
  };

  /**
   * Passes the same backToTeams on, so that creating a team can return to where this screen was
   * opened from.
   */
  openCreation = () =>
    this.props.navigation.navigate('CreateTeam', { backToTeams: this.getNavigationParams().backToTeams });

  /**
   * Turns the container's pop-up type into props for PopUpScreen. For NOT_TO_SHOW no case matches
   * and the result is undefined, so render leaves the pop-up out.
   */
  popUp(): Pick<PopUpScreenProps, 'header' | 'infoText' | 'primaryButtonAction'> | undefined {
    const { hocState, hocHidePopUp } = this.props;
    const teamname = hocState.teamName;
    // Shared by the three failures. Their button only hides the pop-up, so the user stays here
    // with the typed code still in the field.
    const failure = { header: translate('ERROR'), primaryButtonAction: hocHidePopUp };
    switch (hocState.typeOfPopUp) {
      case TEAMS_JOIN_TYPE_OF_POP_UP.JOINED_TEAM:
        return {
          header: translate('JOINED_TEAM'),
          infoText: translate('JOINED_TEAM_DESC', { teamname }),
          primaryButtonAction: this.joinedTeam,
        };
      case TEAMS_JOIN_TYPE_OF_POP_UP.TEAM_JOIN_ERROR:
        return { ...failure, infoText: translate('JOIN_TEAM_ERROR_DESC') };
      case TEAMS_JOIN_TYPE_OF_POP_UP.ALREADY_IN_TEAM:
        return { ...failure, infoText: translate('ALREADY_IN_TEAM', { teamname }) };
      case TEAMS_JOIN_TYPE_OF_POP_UP.MAX_MEMBERS:
        return { ...failure, infoText: translate('JOIN_TEAM_MAX_MEMBERS', { teamname }) };
    }
  }

  /**
   * The Pressable lies behind the content and closes the keyboard when an empty spot is tapped; it
   * is hidden from screen readers and the tab order. With keyboardShouldPersistTaps set to
   * "handled", a button reacts to the first tap even while the keyboard is open. The two controls
   * at the top disappear during loading, so they cannot be used to leave halfway through a check.
   */
  render() {
    const { hocState, navigation } = this.props;
    const { code, errorMessage, loading } = hocState;
    const popUp = this.popUp();
    return (
      <View style={styles.screen}>
        <StatusBar style="auto" />
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
          <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={Keyboard.dismiss} />
          <Text role="heading" aria-level={1} style={styles.title}>
            {translate('REDEEM_CODE')}
          </Text>
          <TeamCode color={this.color.colorCode} viewBox="60 45 280 205" style={styles.picture} />
          <Text style={styles.text}>{translate('REDEEM_CODE_DESC')}</Text>
          {errorMessage !== '' && (
            <Notice role="alert" says={errorMessage}>
              <Text style={[styles.text, styles.error]}>{errorMessage}</Text>
            </Notice>
          )}
          <View style={styles.form}>
            <FormField
              icon="qr-code"
              iconColor={this.color.colorCode}
              value={code}
              onChangeText={this.changeTeamCode}
              onSubmitEditing={this.checkCode}
              maxLength={SharedConstants.MAX_TEXTINPUTLENGTH_TEAMCODE}
              autoCapitalize="characters"
              autoCorrect={false}
              autoComplete="off"
              placeholder={translate('REDEEM_CODE_PLACEHOLDER')}
            />
            <TextButton text={translate('CHECK_CODE')} color={this.color} onPress={this.checkCode} />
            <TextButton outlined text={translate('BACK')} color={this.color} onPress={() => navigation.goBack()} />
          </View>
        </ScrollView>
        {!loading && (
          <>
            <CloseButton onPress={() => navigation.goBack()} />
            <TextLinkButton
              text={translate('START_TEAM')}
              color={accentText(this.color.colorCode)}
              onPress={this.openCreation}
            />
          </>
        )}
        <Loading visible={loading} />
        {popUp && (
          <PopUpScreen visible cancelable={false} colors={this.color} primaryButtonText={translate('OK')} {...popUp} />
        )}
      </View>
    );
  }
}

/**
 * The container adds the hoc props and also passes on userState and navigation, which the screen
 * uses directly.
 */
export const TeamsJoin = withTeamsJoinHoc(TeamsJoinScreen);

const { PADDING } = SharedConstants;
const { FONT_TITLE, HEADER_HEIGHT } = PlatformConstants;
/**
 * The content starts PADDING below HEADER_HEIGHT, because the controls at the top are positioned
 * absolutely and take no room of their own. The form sinks to the bottom through its automatic top
 * margin.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    gap: PADDING,
    padding: 1.5 * PADDING,
    paddingTop: HEADER_HEIGHT + PADDING,
  },
  title: { fontFamily: FONT_TITLE, fontSize: 24, lineHeight: 32, textAlign: 'center' },
  picture: { width: ofWidth(0.7), height: ofWidth(0.51) },
  text: { fontSize: 15, lineHeight: 23, textAlign: 'center' },
  error: { color: accentText('#d32f2f') },
  form: { alignSelf: 'stretch', gap: 12, marginTop: 'auto' },
});
