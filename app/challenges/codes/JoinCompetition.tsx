import { Keyboard, ScrollView, StyleSheet } from 'react-native';
import { CHALLENGE_CODE_LENGTH, CODE_LENGTH } from '../../../common/codes';
import type { CompetitionData } from '../../../common/records';
import { messageOf } from '../../backend/firebaseErrors';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { getTitle } from '../../state/model/competitionMetrics';
import { withUseUser } from '../../state/UserContext';
import { accentText } from '../../ui/accentText';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { FormField } from '../../ui/FormField';
import { Notice } from '../../ui/Notice';
import { Text } from '../../ui/Text';
import { TitledPage } from '../../ui/TitledPage';
import { whyNotFound } from '../../ui/whyNotFound';

type Found = { competitionId: string; competitionData: CompetitionData };
type Props = ScreenProps<'JoinCompetition'> & { userState: { color: ColorPair } };
type State = {
  /** As typed */
  shortCompetitionIdentifier: string;
  errorMessage: string;
  found?: Found;
};

/** Finds the challenge of a code, and leads to its sign-up. */
class JoinCompetitionScreen extends PromiseComponent<Props, State> {
  state: State = { shortCompetitionIdentifier: '', errorMessage: '' };

  componentDidMount() {
    Logger.logEvent('join_competition_page_opened');
  }

  changeCompetitionCode = async (code: string) => {
    const isAllowed = /^\w+$/.test(code);
    const errorMessage = isAllowed ? '' : translate('FORBIDDEN_CHARACTERS');
    await this.promisedSetState({ shortCompetitionIdentifier: code, errorMessage, found: undefined });
    if (!isAllowed || code.length !== CHALLENGE_CODE_LENGTH) return;
    Keyboard.dismiss();
    Logger.logEvent('competition_code_given');
    const outcome = await this.lookUp(code.slice(-CODE_LENGTH));
    // Another code may stand there by now.
    if (this.state.shortCompetitionIdentifier === code) await this.promisedSetState(outcome);
  };

  private async lookUp(code: string): Promise<Pick<State, 'errorMessage' | 'found'>> {
    const service = this.props.screenProps.store.getCompetitionServiceInstance();
    try {
      const result = await service.retrieveCompetitionByShortIdentifier(code);
      const { competitionId, competitionData } = result ?? {};
      if (competitionId && competitionData) {
        Logger.logEvent('competition_found');
        if (competitionData.endTime < Date.now())
          return { errorMessage: translate('COMPETITION_JOIN_OVER_ERROR_DESC') };
        return { errorMessage: '', found: { competitionId, competitionData } };
      }
      Logger.logEvent('competition_code_does_not_exist');
      return { errorMessage: translate('INVALID_COMPETITION_SHORTIDENTIFIER') };
    } catch (error) {
      Logger.logEvent('error_finding_competition', { error: messageOf(error) });
      return { errorMessage: translate(await whyNotFound(error, 'INVALID_COMPETITION_SHORTIDENTIFIER')) };
    }
  }

  joinTeam = () => {
    const { found } = this.state;
    if (!found) return;
    Logger.logEvent('join_competition_clicked');
    this.props.navigation.navigate('ConfigureCompetitionTeam', { competitionId: found.competitionId });
  };

  render() {
    const { navigation, userState } = this.props;
    const { shortCompetitionIdentifier, found } = this.state;
    const { color } = userState;
    return (
      <TitledPage title={translate('JOIN_COMPETITION')} color={color} showBackIcon navigation={navigation}>
        <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
          <Text style={styles.text}>{translate('COMPETITION_CODE_DESC')}</Text>
          <FormField
            icon="qr-code"
            iconColor={color.colorCode}
            placeholder={translate('COMPETITION_CODE')}
            value={shortCompetitionIdentifier}
            onChangeText={this.changeCompetitionCode}
            autoCapitalize="characters"
            autoCorrect={false}
          />
          {this.renderOutcome()}
        </ScrollView>
        <ButtonBottom
          text={translate('TO_CHALLENGE_SIGN_UP')}
          color1={color.colorCode}
          color2={color.colorCode2}
          deactivated={!found}
          buttonPressed={this.joinTeam}
        />
      </TitledPage>
    );
  }

  private renderOutcome() {
    const { errorMessage, found } = this.state;
    if (errorMessage) {
      return (
        <Notice role="alert" says={errorMessage}>
          <Text style={styles.error}>{errorMessage}</Text>
        </Notice>
      );
    }
    if (!found) return null;
    const { competitionData } = found;
    const { description } = competitionData;
    const title = getTitle(competitionData, 'default');
    return (
      <Notice role="status" says={title} style={styles.found}>
        <Text style={styles.label}>{translate('CHALLENGE_NAME')}</Text>
        <Text style={styles.name}>{title}</Text>
        {description && (
          <>
            <Text style={styles.label}>{translate('CHALLENGE_DESCRIPTION')}</Text>
            <Text style={styles.text}>{description}</Text>
          </>
        )}
      </Notice>
    );
  }
}

export const JoinCompetition = withUseUser(JoinCompetitionScreen, (user) => ({ color: user.getColor() }));

const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  form: { gap: PADDING, padding: PADDING, paddingTop: 1.5 * PADDING },
  text: { fontSize: 14, lineHeight: 21 },
  error: { color: accentText('#d32f2f'), fontSize: 14, lineHeight: 21 },
  found: { gap: 4, padding: PADDING, borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground },
  label: { marginTop: 4, color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18, lineHeight: 26 },
});
