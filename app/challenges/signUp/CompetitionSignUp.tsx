/*
 * Shows the page on which a team is signed up for a challenge, while the state and the sending
 * belong to the container from `withCompetitionSignUpHoc`. On mounting it asks the container to
 * load; then it draws `hocState` and passes presses and edits back through the `hoc` functions.
 * Until the challenge is loaded, and again while a sign-up is being sent, a loading page takes the
 * place of the form. The pop-up is part of both views, and closing it decides where the member
 * goes next.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import { openAddress } from '../../navigation/openAddress';
import { links } from '../../platform/links';
import { accentText } from '../../ui/accentText';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { Loading } from '../../ui/Loading';
import { ScrollViewWithWaveTitle } from '../../ui/ScrollViewWithWaveTitle';
import { Section } from '../../ui/SectionsScreen';
import { SelectorBottom } from '../../ui/SelectorBottom';
import { Text } from '../../ui/Text';
import { TextLink } from '../../ui/TextLink';
import { TitledPage } from '../../ui/TitledPage';
import { ChallengePopUp } from '../registration/ChallengePopUp';
import { RegistrationFields, RegistrationSelectors, SectionSelection } from '../registration/RegistrationFields';
import { type CompetitionSignUpProps, withCompetitionSignUpHoc } from './withCompetitionSignUpHoc';

/** Captains sign one of their teams up for a challenge. */
class CompetitionSignUpScreen extends PromiseComponent<CompetitionSignUpProps> {
  /**
   * Read once when the screen is created, so a later change of the member's colour doesn't reach a
   * screen that is already open.
   */
  color = this.props.userState.getColor();
  private stopFollowing?: () => void;

  componentDidMount() {
    const { navigation, hocInitialize } = this.props;
    // Back is ignored while something loads, so the member can't leave in the middle of a sign-up
    // and miss its outcome. The returned function is kept for unmounting.
    this.stopFollowing = onBackButton(navigation, () => {
      if (!this.props.hocState.loading) navigation.goBack();
      return true;
    });
    // The result arrives through `hocState`. Errors become a message in the container, so there is
    // nothing to await here.
    hocInitialize(this.getNavigationParams().competitionId);
  }
  componentWillUnmount() {
    this.stopFollowing?.();
  }

  /**
   * Three outcomes share this button. After a sign-up it leads to the first screen of the stack;
   * when the challenge couldn't be loaded it goes one screen back, as there is no form to show;
   * after a refusal it stays, so that the member can correct the form. `hocState` is read before
   * `hocHidePopup` because that call resets `isSignedUp`.
   */
  closeMessage = async () => {
    const { hocState, hocHidePopup, navigation } = this.props;
    if (hocState.isSignedUp) navigation.popToTop();
    if (!hocState.competitionData) navigation.goBack();
    await hocHidePopup();
  };

  openLink = (address: string) => openAddress(this.props.navigation, address);

  render() {
    const { hocState, hocAddTeamToCompetition, hocChangeForm, navigation } = this.props;
    const { loading, competitionData, form, message } = hocState;
    const { color } = this;
    // Built once for both returns below. Without it on the loading page, a failed load would leave
    // the member with an empty page and no explanation.
    const popUp = (
      <ChallengePopUp message={message} competitionData={competitionData} color={color} close={this.closeMessage} />
    );
    // The second condition covers a failed load, where `loading` is already false. Sending also
    // removes the form from the screen, but the answers live in the container and are there again
    // after a refusal.
    if (loading || !competitionData) {
      return (
        <TitledPage title={translate('CHALLENGE_SIGN_UP_TITLE')} color={color}>
          <Loading visible={loading} />
          {popUp}
        </TitledPage>
      );
    }
    // The sheets and the pop-up are siblings after the scrolling part, not children of it, so they
    // can cover the whole screen and don't scroll away.
    return (
      <View style={styles.screen}>
        <ScrollViewWithWaveTitle
          title={translate('CHALLENGE_SIGN_UP_HEADER_TITLE')}
          subtitle={localized(competitionData.name)}
          color={color}
          goBack={navigation.goBack}
        >
          <View style={styles.form}>
            {competitionData.description && (
              <Section title={translate('CHALLENGE_DESCRIPTION')}>
                <Text style={styles.description}>{competitionData.description}</Text>
              </Section>
            )}
            {this.renderTeam()}
            <RegistrationFields form={form} change={hocChangeForm} color={color} openLink={this.openLink} />
            {this.renderTerms()}
          </View>
        </ScrollViewWithWaveTitle>
        <ButtonBottom
          text={translate('SIGN_UP_YOUR_TEAM')}
          color1={color.colorCode}
          color2={color.colorCode2}
          buttonPressed={hocAddTeamToCompetition}
        />
        {this.renderTeamSelector()}
        <RegistrationSelectors form={form} change={hocChangeForm} />
        {popUp}
      </View>
    );
  }

  /**
   * A challenge may word this question itself. `||` is used so that an empty text also falls back
   * to the general question. Without a fitting team the value is empty.
   */
  private renderTeam() {
    const { competitionData, team, showteamSelector } = this.props.hocState;
    return (
      <SectionSelection
        headline={localized(competitionData?.viewOptions?.teamsDescription) || translate('WHICH_TEAM')}
        value={team?.name ?? ''}
        icon="people"
        isOpen={showteamSelector}
        open={() => this.props.hocSetTeamSelector(true)}
        color={this.color}
      />
    );
  }

  /**
   * Offers the teams that the container has already filtered. Choosing one closes the sheet
   * through `hocChooseTeam`; cancelling closes it and keeps the present team.
   */
  private renderTeamSelector() {
    const { hocState, hocChooseTeam, hocSetTeamSelector } = this.props;
    return (
      <SelectorBottom
        visible={hocState.showteamSelector}
        infoText={translate('CHALLENGE_SIGN_UP_SELECT_TEAM')}
        items={hocState.filteredTeams}
        onSelect={hocChooseTeam}
        onCancel={() => hocSetTeamSelector(false)}
      />
    );
  }

  /**
   * The terms and their link are independent: either can appear alone. The link needs both a text
   * and a target, since one is of no use without the other.
   */
  private renderTerms() {
    const { tos, tosLink } = this.props.hocState.competitionData ?? {};
    return (
      <>
        {tos && <Text style={styles.terms}>{tos}</Text>}
        {tosLink?.text && tosLink.target && (
          <TextLink
            text={tosLink.text}
            color={accentText(this.color.colorCode)}
            onPress={() => links.open(tosLink.target)}
          />
        )}
      </>
    );
  }
}

/**
 * The screen is exported only in its wrapped form, because its `hoc` props come from the
 * container.
 */
export const CompetitionSignUp = withCompetitionSignUpHoc(CompetitionSignUpScreen);

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  form: { gap: PADDING, padding: PADDING, paddingBottom: 3 * PADDING },
  description: { fontSize: 14, lineHeight: 21 },
  terms: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
});
