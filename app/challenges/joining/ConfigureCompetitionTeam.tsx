import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { APP_NAMES, env } from '../../core/env';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, type TranslationKey, translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import { openAddress } from '../../navigation/openAddress';
import { getTitle } from '../../state/model/competitionMetrics';
import { EntryRow } from '../../ui/EntryRow';
import { FormField } from '../../ui/FormField';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { TeamBuildingSvg } from '../../ui/illustrations/TeamBuildingSvg';
import { ScrollViewWithWaveTitle } from '../../ui/ScrollViewWithWaveTitle';
import { SystemAlert } from '../../ui/SystemAlert';
import { TextButton } from '../../ui/TextButton';
import { ChallengePopUp } from '../registration/ChallengePopUp';
import { joinFailure } from '../registration/messages';
import { RegistrationFields, RegistrationSelectors } from '../registration/RegistrationFields';
import { REGISTRATION_STATUS } from './joiningWays';
import { OrganisationSelector, OrganisationTree } from './OrganisationTree';
import { type ConfigureCompetitionTeamProps, withConfigureCompetitionTeamHoc } from './withConfigureCompetitionTeamHoc';

/** Leads a member into a team of the challenge: their own, a new one, or one that is chosen for them. */
class ConfigureCompetitionTeamScreen extends PromiseComponent<ConfigureCompetitionTeamProps> {
  color = this.props.userState.getColor();
  /** The challenge knows only one way, so there is nothing to go back to. */
  private beginsWithChoice = false;
  private stopFollowing?: () => void;

  componentDidMount() {
    this.stopFollowing = onBackButton(this.props.navigation, () => {
      this.goBack();
      return true;
    });
    this.start().catch(Logger.logError);
  }
  componentWillUnmount() {
    this.stopFollowing?.();
  }

  start = async () => {
    const { competitionId } = this.getNavigationParams();
    const status = await this.props.hocFetchAndProcessChallengeInfo(competitionId);
    // Whoever has gone elsewhere meanwhile stays there.
    if (this.isClosed) return;
    this.beginsWithChoice = this.props.hocState.page === 'CHOOSE_TEAM';
    switch (status) {
      case REGISTRATION_STATUS.ADD_EXISTING_TEAM:
        return this.signUpOwnTeam();
      case REGISTRATION_STATUS.JOIN_RANDOM_TEAM:
        return this.isAsking ? undefined : this.save();
      case REGISTRATION_STATUS.NO_COMPETITION_DATA:
        return this.tellNoChallenge();
    }
  };

  /** Any page can open a link, and call the challenge there what it likes. */
  private get isAsking() {
    const { page, competitionData } = this.props.hocState;
    const { isInvited, wasShown, competitionName } = this.getNavigationParams();
    const hasAgreed = wasShown && competitionName === getTitle(competitionData, 'default');
    return !!isInvited && !hasAgreed && page === 'RANDOM_TEAM';
  }

  signUpOwnTeam = () => {
    const { competitionId } = this.getNavigationParams();
    Logger.logEvent('configure_challenge_team_add_existing_team', { competitionId });
    this.endHandOver();
    const { competitionData } = this.props.hocState;
    this.props.navigation.navigate('CompetitionSignUp', { competitionData, competitionId });
  };

  tellNoChallenge() {
    const { competitionId, competitionName } = this.getNavigationParams();
    Logger.logEvent('NO_DATA_FOUND_FOR_COMPETITION', { competitionId });
    this.endHandOver();
    const { title, text } = joinFailure(competitionName);
    const openTab = () => this.props.navigation.navigate('CompetitionsStack');
    SystemAlert.alert(title, text, [{ text: translate('OK'), onPress: openTab }]);
  }

  /** The member has arrived where the link led to. */
  endHandOver() {
    const { store } = this.props.screenProps;
    store.passParams = null;
    store.passParamsUsed = true;
  }

  save = async () => {
    const challenge = getTitle(this.props.hocState.competitionData, 'default');
    const teamname = await this.props.hocAddTeam();
    if (!teamname) return;
    this.endHandOver();
    this.props.navigation.navigate('ChallengeJoined', { teamname, challenge });
  };

  leave = () => this.props.navigation.navigate('Teams');
  refuse = () => {
    this.endHandOver();
    this.leave();
  };

  goBack = async () => {
    if (this.props.hocState.page !== 'CHOOSE_TEAM' || this.beginsWithChoice) return this.leave();
    await this.props.hocGoToLoadingScreen();
    await this.start();
  };

  closeMessage = async () => {
    const { page } = this.props.hocState;
    await this.props.hocHidePopup();
    // These have nothing to press, unless it is the question of an invitation.
    if (page === 'LOADING_DATA' || (page === 'RANDOM_TEAM' && !this.isAsking)) this.leave();
  };

  openLink = (address: string) => openAddress(this.props.navigation, address);

  render() {
    const { hocState, hocChangeForm } = this.props;
    const { form, message, competitionData } = hocState;
    return (
      <View style={styles.screen}>
        {this.renderPage()}
        <OrganisationSelector {...this.props} />
        <RegistrationSelectors form={form} change={hocChangeForm} />
        <ChallengePopUp
          message={message}
          competitionData={competitionData}
          color={this.color}
          close={this.closeMessage}
        />
      </View>
    );
  }

  private renderPage() {
    const { page, createTeam } = this.props.hocState;
    const illustrated = {
      title: translate('JOINING_CHALLENGE'),
      illustration: TeamBuildingSvg,
      color: this.color.colorCode,
    };
    switch (page) {
      case 'USE_OR_CREATE_TEAM':
        return (
          <IllustratedPage
            {...illustrated}
            text={translate('JOIN_CHALLENGE_WITH_EXISTING_TEAM_QUESTION')}
            goBack={this.leave}
          >
            {this.renderWays()}
          </IllustratedPage>
        );
      case 'CREATE_TEAM':
        return (
          <IllustratedPage {...illustrated} text={translate('NO_TEAM_CREATE_TEAM_DESCRIPTION')}>
            {createTeam && this.renderCreateButton()}
            <TextButton outlined text={translate('ABORT')} color={this.color} onPress={this.leave} />
          </IllustratedPage>
        );
      case 'CHOOSE_TEAM':
        return this.renderChoice();
      default:
        if (this.isAsking) return this.renderQuestion(illustrated);
        return <IllustratedPage {...illustrated} text={translate(this.waitingText)} isBusy />;
    }
  }

  private renderQuestion(
    illustrated: Pick<ComponentProps<typeof IllustratedPage>, 'title' | 'illustration' | 'color'>,
  ) {
    const challenge = localized(this.props.hocState.competitionData?.name);
    return (
      <IllustratedPage {...illustrated} text={translate('JOIN_CHALLENGE_FROM_LINK_QUESTION', { challenge })}>
        <TextButton text={translate('AGREEMENT')} color={this.color} onPress={this.save} />
        <TextButton outlined text={translate('REJECTION')} color={this.color} onPress={this.refuse} />
      </IllustratedPage>
    );
  }

  private get waitingText(): TranslationKey {
    const { page, busyAddingTeam, createTeam, teamName } = this.props.hocState;
    if (page !== 'RANDOM_TEAM' && !busyAddingTeam) return 'JOINING_CHALLENGE_LOADING';
    return createTeam && teamName ? 'JOINING_CHALLENGE_CREATE' : 'JOINING_CHALLENGE_RANDOM';
  }

  private renderWays() {
    const { hocState, hocShowAddStructuredScreen, hocGetCompetitionTeamCreationRules } = this.props;
    const type = hocGetCompetitionTeamCreationRules()?.type;
    const isAutomatic = type === 'random';
    return (
      <>
        {hocState.ownTeam && (
          <TextButton
            text={translate('JOIN_CHALLENGE_WITH_EXISTING_TEAM_BUTTON_EXISTING')}
            color={this.color}
            onPress={this.signUpOwnTeam}
          />
        )}
        {hocState.createTeam && this.renderCreateButton()}
        {(isAutomatic || type === 'structured') && (
          <TextButton
            text={translate('JOIN_CHALLENGE_WITH_EXISTING_TEAM_BUTTON_NEW')}
            color={this.color}
            onPress={() => (isAutomatic ? this.save() : hocShowAddStructuredScreen())}
          />
        )}
      </>
    );
  }

  private renderCreateButton = () => (
    <TextButton
      text={translate('JOIN_CHALLENGE_WITH_EXISTING_TEAM_BUTTON_CREATE')}
      color={this.color}
      onPress={() => this.props.hocShowAddStructuredScreen(true)}
    />
  );

  private renderChoice() {
    const { hocState, hocSetTeamName, hocSetActiveLevel, hocChangeForm } = this.props;
    const { createTeam, teamName, list, form, busyAddingTeam } = hocState;
    const namesTeam = createTeam && env.name === APP_NAMES.HALVERO;
    const questions = { color: this.color, openLink: this.openLink };
    const saveButton = (
      <TextButton
        text={translate('SAVE_ORGANIZATION')}
        color={this.color}
        disabled={busyAddingTeam || (createTeam && !teamName.trim())}
        onPress={this.save}
      />
    );
    return (
      <View style={styles.screen}>
        <ScrollViewWithWaveTitle
          title={translate('TEAM_ORGANIZATION')}
          subtitle={translate(namesTeam ? 'CHOOSE_NAME_FOR_YOUR_TEAM' : 'TEAM_ORGANIZATION_DESC')}
          color={this.color}
          goBack={this.goBack}
        >
          <View style={styles.form}>
            {createTeam && (
              <EntryRow text={translate('TEAMNAME')}>
                <FormField
                  awesomeIcon="users"
                  iconColor={this.color.colorCode}
                  placeholder={translate('TEAMNAME')}
                  value={teamName}
                  onChangeText={hocSetTeamName}
                  maxLength={SharedConstants.MAX_TEXTINPUTLENGTH_TEAMNAMES}
                  autoCapitalize="none"
                />
              </EntryRow>
            )}
            {list ? (
              <OrganisationTree hocState={hocState} hocSetActiveLevel={hocSetActiveLevel} {...questions}>
                {saveButton}
              </OrganisationTree>
            ) : (
              <>
                <RegistrationFields form={form} change={hocChangeForm} {...questions} />
                {createTeam && saveButton}
              </>
            )}
          </View>
        </ScrollViewWithWaveTitle>
      </View>
    );
  }
}

export const ConfigureCompetitionTeam = withConfigureCompetitionTeamHoc(ConfigureCompetitionTeamScreen);

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  form: { gap: PADDING, padding: PADDING, paddingBottom: 3 * PADDING },
});
