/*
 * Takes up invitations to teams and competitions, both those left in the store when the app
 * started and those that come in while it runs. A team is looked up on the backend first, the
 * member is asked if they haven't agreed to its real name, and the outcome decides between the
 * welcome page and a pop-up. Competitions merely open their page. `start` has to run once, since
 * it also registers the handler for later links. What was handed over stays in the store until
 * there is an answer, so that a lost connection doesn't lose the invitation.
 */
import { isKey } from '../../../common/isKey';
import { isConnectionFailure } from '../../backend/noConnection';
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
/**
 * Either part may be missing from a link; `joinTeam` then does nothing.
 */
type TeamReference = { Id?: string; name?: string };

const { BROKEN_TEAM_JOIN_LINK, ALREADY_IN_TEAM, MAX_MEMBERS } = TEAMS_HOC_TYPE_OF_POP_UP;

/** Takes members where the links lead that open the app, or reach it while it is open. */
export class LinkFollower {
  /** Waits for the member to answer, and for the backend to let them into the team of a link. */
  private isJoining = false;

  /**
   * A function instead of the props themselves, because they change with each render and an answer
   * may take long. Every method asks for the current ones.
   */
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
    // Leaves `passParams` in place, as `joinTeam` clears them depending on the outcome. For
    // competitions they are cleared right away.
    if ('teamData' in passParams) return this.joinTeam(passParams.teamData, passParams.wasShown);
    store.passParams = null;
    if (isKey(passParams.competitionId)) {
      navigation.navigate('ConfigureCompetitionTeam', { ...passParams, isInvited: true });
    }
  }

  /**
   * An arrow function, since the store gets it without its object.
   */
  private follow = async (params: DeepLinkParams) => {
    // A link that arrives while another is being dealt with is dropped, so two questions never
    // overlap.
    if (this.isJoining) return;
    const { userState, screenProps, navigation } = this.home();
    const { teamId, teamName, competitionId, competitionName } = params;

    const color = linkColor(params);
    // Not awaited: the colour is an extra, and a failure to store it is logged without holding up
    // the invitation.
    if (color) userState.setSettings({ ...userState.getCurrentUser().settings, color }).catch(Logger.logError);

    // If a link names both, the team goes first and the competition is left out.
    if (teamId) await this.joinTeam({ Id: teamId, name: teamName });
    else if (competitionId && isKey(competitionId)) {
      navigation.navigate('ConfigureCompetitionTeam', { competitionId, competitionName, isInvited: true });
      screenProps.store.competitionToJoinId = competitionId;
      Logger.logEvent('deeplink_params_received_app_open', { competitionId });
    }
  };

  private async joinTeam({ Id: teamId, name }: TeamReference, wasShown = false) {
    if (!teamId || !name) return;
    const { userState, hocSetPopupWithTeamType, navigation, screenProps } = this.home();
    // A malformed key is turned away before the backend is asked, and the invitation ends here.
    if (!isKey(teamId)) {
      this.endHandOver();
      return hocSetPopupWithTeamType(BROKEN_TEAM_JOIN_LINK, { teamId, teamname: name });
    }

    // Covers the dialog as well as the requests. The `catch` below turns a failure into an empty
    // outcome, so the flag is taken back then too.
    this.isJoining = true;
    let isUnanswered = false;
    // The name counts as agreed only if the member has seen it already. Otherwise `undefined` is
    // passed, which matches no team.
    const outcome = await this.joinIfWanted(teamId, wasShown ? name : undefined).catch((error) => {
      isUnanswered = isConnectionFailure(error);
      tellFailure(error);
    });
    this.isJoining = false;
    // Without an answer, the next start tries again.
    if (!isUnanswered) screenProps.store.passParams = null;
    // Empty after a failure, which has been told by then, and after a refusal, which needs no
    // reply.
    if (!outcome) return;
    // A team that wasn't found has no name of its own, so the pop-up uses the one in the link.
    const team = { teamId, teamname: outcome.name ?? name };
    switch (outcome.status) {
      case ADD_TEAM_STATUS.ADDED:
        Logger.logEvent('team_joined_with_link', { teamId, userId: userState.getCurrentUser().Id });
        navigation.navigate('TeamJoined', { teamname: team.teamname });
        this.endHandOver();
        return this.backToTeams();
      case ADD_TEAM_STATUS.ALREADY_IN_TEAM:
        this.endHandOver();
        return hocSetPopupWithTeamType(ALREADY_IN_TEAM, team);
      case ADD_TEAM_STATUS.NON_EXISTENT:
        Logger.logEvent('deeplink_join_team_failed', { teamId });
        return hocSetPopupWithTeamType(BROKEN_TEAM_JOIN_LINK, team);
      case ADD_TEAM_STATUS.MAX_MEMBERS:
        Logger.logEvent('deeplink_maxMembers_reached', { teamId });
        return hocSetPopupWithTeamType(MAX_MEMBERS, team);
    }
  }

  /** Any page can open a link, and call the team there what it likes: the member is asked with the team's own name. */
  private async joinIfWanted(teamId: string, agreedName?: string) {
    const { userState } = this.home();
    // Example: the link says "You have won" and the team is called Owls. The names differ, so the
    // member is asked about Owls, even if they had seen the link's name before.
    const name = (await userState.retrieveTeam(teamId))?.name;
    if (!name) return { status: ADD_TEAM_STATUS.NON_EXISTENT };
    const isAgreed = name === agreedName || userState.getTeamIds().includes(teamId);
    // `endHandOver` returns nothing, which `joinTeam` takes as a refusal.
    if (!isAgreed && !(await isWanted(name))) return this.endHandOver();
    return { status: await userState.checkAndAddTeam(teamId, name), name };
  }

  private endHandOver() {
    const { store } = this.home().screenProps;
    store.passParams = null;
    store.passParamsUsed = true;
  }
}

/**
 * Turns the two buttons into a promise, so that `joinIfWanted` can wait for the answer as for a
 * request.
 */
const isWanted = (teamname: string) =>
  new Promise<boolean>((answer) =>
    SystemAlert.alert(translate('DEEPLINK_CLICKED_TITLE'), translate('DEEPLINK_JOIN_QUESTION', { teamname }), [
      { text: translate('REJECTION'), style: 'cancel', onPress: () => answer(false) },
      { text: translate('AGREEMENT'), onPress: () => answer(true) },
    ]),
  );
