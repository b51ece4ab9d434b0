import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import type { ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { ChallengeJoinedSvg } from '../../ui/illustrations/ChallengeJoinedSvg';
import { TextButton } from '../../ui/TextButton';

type Props = ScreenProps<'ChallengeJoined'> & {
  userState: Pick<UserContextValue, 'getColor' | 'getAndSaveFirebaseUser'>;
  competitionState: Pick<CompetitionContextValue, 'setLoading' | 'reloadChallenges'>;
};

/** Welcomes a member who has just entered a challenge. */
class ChallengeJoinedScreen extends PromiseComponent<Props> {
  color = this.props.userState.getColor();
  private stopFollowing?: () => void;

  componentDidMount() {
    Logger.logEvent('challenge_joined_page_opened');
    this.stopFollowing = onBackButton(this.props.navigation, () => true);
  }
  componentWillUnmount() {
    this.stopFollowing?.();
  }

  openChallenge = async () => {
    const { navigation, competitionState, userState } = this.props;
    navigation.navigate('CompetitionsStack');
    competitionState.setLoading(true);
    // The challenges follow from the member's teams, among which is a new one.
    await userState.getAndSaveFirebaseUser().catch(Logger.logError);
    await competitionState.reloadChallenges().catch(Logger.logError);
  };

  render() {
    const { teamname, challenge } = this.getNavigationParams();
    return (
      <IllustratedPage
        title={translate('JOINED_CHALLENGE')}
        illustration={ChallengeJoinedSvg}
        color={this.color.colorCode}
        text={translate('JOINED_CHALLENGE_DESC', { teamname, challenge })}
      >
        <TextButton text={translate('OK')} color={this.color} onPress={this.openChallenge} />
      </IllustratedPage>
    );
  }
}

export const ChallengeJoined = withUseUser(
  withUseCompetition(ChallengeJoinedScreen, ({ setLoading, reloadChallenges }) => ({ setLoading, reloadChallenges })),
  ({ getColor, getAndSaveFirebaseUser }) => ({ getColor, getAndSaveFirebaseUser }),
);
