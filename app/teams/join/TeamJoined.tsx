/*
 * Shows a page that names the team just joined, with one button that goes back to the screen
 * before. It does no joining and looks nothing up: the name is the teamname navigation param, so
 * whoever navigates here must pass it.
 */
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { TeamedUp } from '../../ui/illustrations/TeamedUp';
import { TextButton } from '../../ui/TextButton';

/** Welcomes whoever has followed a link into a team. */
class TeamJoinedScreen extends PromiseComponent<ScreenProps<'TeamJoined'> & WithUser> {
  componentDidMount() {
    Logger.logEvent('team_joined_page_opened');
  }

  render() {
    const { userState, navigation } = this.props;
    // Asked for on every render, so the page takes on a changed colour the next time it renders.
    const color = userState.getColor();
    const { teamname } = this.getNavigationParams();
    return (
      <IllustratedPage
        title={translate('JOINED_TEAM')}
        illustration={TeamedUp}
        color={color.colorCode}
        text={translate('JOINED_TEAM_DESC', { teamname })}
      >
        <TextButton text={translate('OK')} color={color} onPress={() => navigation.goBack()} />
      </IllustratedPage>
    );
  }
}

export const TeamJoined = withUseUser(TeamJoinedScreen);
