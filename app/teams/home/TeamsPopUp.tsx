import { StyleSheet, View } from 'react-native';
import { env } from '../../core/env';
import { SharedConstants } from '../../core/SharedConstants';
import { capitalized, translate } from '../../core/translation';
import { MailLink } from '../../ui/MailLink';
import { PopUpScreen, type PopUpScreenProps } from '../../ui/PopUpScreen';
import { Text } from '../../ui/Text';
import { EvaluatedSportsPopup } from '../overview/EvaluatedSportsPopup';
import { TEAMS_HOC_TYPE_OF_POP_UP, type TeamsProps } from './withTeamsHoc';

const releaseNotesPage = `${env.links.website.replace('{languageCode}', 'de')}/release-notes`;

type Props = TeamsProps & {
  rateTheApp: (answer: 'yes' | 'no') => unknown;
  leaveTeamOnPress: (teamId: string) => unknown;
};

/** The one question or notice that the team home has for the member, if there is any */
export function TeamsPopUp(props: Props) {
  const { hocState, hocSetPopupType, hocSetPopupWithTeamType, teamState } = props;
  const color = props.userState.getColor();
  const { teamId = '' } = hocState.popupTeam;

  if (hocState.typeOfPopUp === TEAMS_HOC_TYPE_OF_POP_UP.ENDURANCE_OVERLAY) {
    const { unacceptableEnduranceSports } = teamState.state.teams[teamId]?.data?.activeGoal ?? {};
    if (!unacceptableEnduranceSports) return null;
    return (
      <EvaluatedSportsPopup
        visible
        cancelable={false}
        colors={color}
        unacceptableEnduranceSports={unacceptableEnduranceSports}
        okButtonAction={() => hocSetPopupWithTeamType(TEAMS_HOC_TYPE_OF_POP_UP.NOT_TO_SHOW, {})}
      />
    );
  }
  const dialog = dialogOf(props, () => hocSetPopupType(TEAMS_HOC_TYPE_OF_POP_UP.NOT_TO_SHOW));
  return dialog && <PopUpScreen visible colors={color} cancelable={false} {...dialog} />;
}

type DialogProps = Omit<PopUpScreenProps, 'visible' | 'colors'>;

function dialogOf(props: Props, close: () => unknown): DialogProps | null {
  const { hocState, navigation, competitionState } = props;
  const { teamId = '', teamname = '' } = hocState.popupTeam;
  const ok = { primaryButtonText: translate('OK'), primaryButtonAction: close };

  switch (hocState.typeOfPopUp) {
    case TEAMS_HOC_TYPE_OF_POP_UP.LIKE_THE_APP:
      return {
        header: translate('LIKE_PULSARO_TITLE'),
        infoText: translate('LIKE_PULSARO_MSG'),
        primaryButtonText: translate('AGREEMENT'),
        primaryButtonAction: () => props.rateTheApp('yes'),
        secondaryButtonText: translate('REJECTION'),
        secondaryButtonAction: () => props.rateTheApp('no'),
        tertiaryButtonText: translate('LATER'),
        tertiaryButtonAction: close,
        primaryColoredButton: 3,
        backButton: 3,
        cancelable: true,
      };
    case TEAMS_HOC_TYPE_OF_POP_UP.LEAVE_TEAM:
      return {
        header: translate('LEAVE_TEAM_QUESTION'),
        infoText: translate('LEAVE_TEAM_QUESTION_DESC', { teamname }),
        primaryButtonText: capitalized(translate('LEAVE')),
        primaryButtonAction: () => props.leaveTeamOnPress(teamId),
        secondaryButtonText: capitalized(translate('STAY')),
        secondaryButtonAction: close,
        primaryColoredButton: 2,
        backButton: 2,
        cancelable: true,
      };
    case TEAMS_HOC_TYPE_OF_POP_UP.RELEASE_NOTES:
      return {
        header: translate('RELEASE_NOTE_TITLE'),
        infoText: translate('RELEASE_NOTE_DESC'),
        primaryButtonText: translate('MORE_INFORMATION'),
        primaryButtonAction: () => navigation.navigate('WebView', { href: releaseNotesPage }),
        secondaryButtonText: translate('OK'),
        secondaryButtonAction: close,
        primaryColoredButton: 2,
      };
    case TEAMS_HOC_TYPE_OF_POP_UP.DELETE_TEAM_ERROR:
      return { ...ok, header: translate('DELETE_TEAM_ERROR'), infoText: translate('DELETE_TEAM_ERROR_INFO') };
    case TEAMS_HOC_TYPE_OF_POP_UP.BECOME_TEAM_CAPTAIN:
      return {
        header: translate('BECOME_TEAM_CAPTAIN_QUESTION'),
        infoText: translate('BECOME_TEAM_CAPTAIN_QUESTION_DESC', { teamname }),
        primaryButtonText: translate('REJECTION'),
        primaryButtonAction: close,
        secondaryButtonText: translate('AGREEMENT'),
        secondaryButtonAction: () => props.hocBecomeTeamCaptainOnPress(teamId),
        primaryColoredButton: 2,
      };
    case TEAMS_HOC_TYPE_OF_POP_UP.BECOME_TEAM_CAPTAIN_ERROR:
      return { ...ok, header: translate('ERROR'), infoText: translate('BECOME_TEAM_CAPTAIN_ERROR_DESC') };
    case TEAMS_HOC_TYPE_OF_POP_UP.BROKEN_TEAM_JOIN_LINK:
      return {
        ...ok,
        header: translate('BROKEN_TEAM_JOIN_LINK'),
        infoText: (
          <View style={styles.info}>
            <Text style={styles.text}>{translate('BROKEN_TEAM_JOIN_LINK_DESC', { teamname })}</Text>
            <MailLink mailAdress={SharedConstants.SUPPORT_MAIL_ADDRESS} />
          </View>
        ),
      };
    case TEAMS_HOC_TYPE_OF_POP_UP.ALREADY_IN_TEAM:
      return { ...ok, header: translate('JOINED_TEAM'), infoText: translate('ALREADY_IN_TEAM', { teamname }) };
    case TEAMS_HOC_TYPE_OF_POP_UP.MAX_MEMBERS:
      return { ...ok, header: translate('ERROR'), infoText: translate('JOIN_TEAM_MAX_MEMBERS', { teamname }) };
  }
  if (!competitionState.missedCompetitions) return null;
  return {
    header: translate('MISSED_COMPETITIONS'),
    infoText: translate('MISSED_COMPETITIONS_DESC', { competitions: competitionState.missedCompetitions }),
    primaryButtonText: translate('OK'),
    primaryButtonAction: competitionState.resetMissedCompetitions,
  };
}

const styles = StyleSheet.create({
  info: { alignItems: 'center', gap: 12, padding: 8 },
  text: { fontSize: 14, lineHeight: 21, textAlign: 'center' },
});
