import { isKey } from '../../../common/isKey';
import { forgetLink } from '../../backend/shortLinks';
import { Logger } from '../../core/Logger';
import { translate } from '../../core/translation';
import { ADD_TEAM_STATUS } from '../../state/ADD_TEAM_STATUS';
import type { DeepLinkParams } from '../../state/ApplicationStore';
import { linkColor } from '../../state/linkParams';
import { SystemAlert } from '../../ui/SystemAlert';
import { tellFailure } from '../../ui/tellFailure';
import { TEAMS_HOC_TYPE_OF_POP_UP, type TeamsProps } from './withTeamsHoc';

type Home = Pick<TeamsProps, 'navigation' | 'screenProps' | 'userState' | 'hocSetPopupWithTeamType'>;
type TeamReference = { Id?: string; name?: string };

const { BROKEN_TEAM_JOIN_LINK, ALREADY_IN_TEAM, MAX_MEMBERS } = TEAMS_HOC_TYPE_OF_POP_UP;

/** Takes members where the links lead that open the app, or reach it while it is open. */
export class LinkFollower {
  /** Waits for the backend to let the member into the team of a link. */
  private isJoining = false;

  constructor(
    private readonly home: () => Home,
    private readonly backToTeams: () => Promise<void>,
  ) {}

  async start() {
    const { screenProps, navigation } = this.home();
    const { store } = screenProps;
    store.setBranchHandler(this.follow);
    forgetLink();
    const { passParams } = store;
    if (!passParams) return;
    if ('teamData' in passParams) return this.joinTeam(passParams.teamData);
    if (!passParams.competitionId || !passParams.competitionName) return;
    store.passParams = null;
    if (isKey(passParams.competitionId)) navigation.navigate('ConfigureCompetitionTeam', passParams);
  }

  private follow = async (params: DeepLinkParams) => {
    if (this.isJoining) return;
    const { userState, screenProps, navigation } = this.home();
    const { teamId, teamName, competitionId, competitionName } = params;

    const color = linkColor(params);
    if (color) userState.setSettings({ ...userState.getCurrentUser().settings, color }).catch(Logger.logError);

    if (teamId) await this.joinTeam({ Id: teamId, name: teamName });
    else if (competitionId && isKey(competitionId)) {
      navigation.navigate('ConfigureCompetitionTeam', { competitionId, competitionName });
      screenProps.store.competitionToJoinId = competitionId;
      Logger.logEvent('deeplink_params_received_app_open', { competitionId });
    }
  };

  private async joinTeam({ Id: teamId, name }: TeamReference) {
    if (!teamId || !name) return;
    const { userState, hocSetPopupWithTeamType, navigation } = this.home();
    const team = { teamId, teamname: name };
    if (!isKey(teamId)) {
      this.endHandOver();
      return hocSetPopupWithTeamType(BROKEN_TEAM_JOIN_LINK, team);
    }
    if (userState.getTeamIds().includes(teamId)) {
      Logger.logEvent('user_is_already_in_this_team', { teamId, name });
      this.endHandOver();
      return hocSetPopupWithTeamType(ALREADY_IN_TEAM, team);
    }

    this.isJoining = true;
    const status = await userState.checkAndAddTeam(teamId, name).catch(tellFailure);
    this.isJoining = false;
    switch (status) {
      case ADD_TEAM_STATUS.ADDED:
        Logger.logEvent('team_joined_with_link', { teamId, userId: userState.getCurrentUser().Id });
        navigation.navigate('TeamJoined', { teamname: name });
        this.endHandOver();
        return this.backToTeams();
      case ADD_TEAM_STATUS.NON_EXISTENT:
        Logger.logEvent('deeplink_join_team_failed', { teamId, name });
        return hocSetPopupWithTeamType(BROKEN_TEAM_JOIN_LINK, team);
      case ADD_TEAM_STATUS.MAX_MEMBERS:
        Logger.logEvent('deeplink_maxMembers_reached', { teamId, name });
        return hocSetPopupWithTeamType(MAX_MEMBERS, team);
      case ADD_TEAM_STATUS.NO_CONNECTION:
        return SystemAlert.alert(translate('NO_INTERNET_TITLE'), translate('NO_INTERNET_GENERAL_DESC'));
    }
  }

  private endHandOver() {
    const { store } = this.home().screenProps;
    store.passParams = null;
    store.passParamsUsed = true;
  }
}
