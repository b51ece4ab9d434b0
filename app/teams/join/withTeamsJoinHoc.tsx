/*
 * Wraps a screen in a container that holds the state of redeeming a code and does the work for
 * team codes. The screen gets the state as hocState and changes it through the hoc functions. For
 * a team code the order is checkCode, handleTeamCode, then _joinTeam, which relies on the teamId
 * and teamName stored by the step before. Loading goes on at the start and off again with
 * whichever message or pop-up ends the attempt.
 */
import type { ComponentType } from 'react';
import { Keyboard } from 'react-native';
import { messageOf } from '../../backend/firebaseErrors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { ADD_TEAM_STATUS } from '../../state/ADD_TEAM_STATUS';
import { type WithCompetition, withUseCompetition } from '../../state/CompetitionContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { whyNotFound } from '../../ui/whyNotFound';

export const TEAMS_JOIN_TYPE_OF_POP_UP = {
  NOT_TO_SHOW: 0,
  JOINED_TEAM: 1,
  TEAM_JOIN_ERROR: 2,
  ALREADY_IN_TEAM: 3,
  MAX_MEMBERS: 4,
} as const;
type TypeOfPopUp = (typeof TEAMS_JOIN_TYPE_OF_POP_UP)[keyof typeof TEAMS_JOIN_TYPE_OF_POP_UP];

type TeamsJoinState = {
  /** As typed */
  code: string;
  /** In the member's language, below the field */
  errorMessage: string;
  /**
   * Set by checkCode and handleTeamCode, cleared by setErrorMessage and showPopUp.
   */
  loading: boolean;
  /**
   * Both this and teamName are empty until a lookup succeeds, and are emptied together through
   * NO_TEAM.
   */
  teamId: string;
  teamName: string;
  typeOfPopUp: TypeOfPopUp;
};

type ContainerProps = ScreenProps<'TeamsJoin'> & WithUser & WithCompetition;

export type TeamsJoinProps = ContainerProps & {
  hocState: TeamsJoinState;
  hocCheckCode(): Promise<boolean>;
  hocHandleTeamCode(): Promise<void>;
  hocChangeTeamCode(code: string): Promise<void>;
  hocSetErrorMessage(message: string): Promise<void>;
  hocHidePopUp(): Promise<void>;
};

const { NOT_TO_SHOW, JOINED_TEAM, TEAM_JOIN_ERROR, ALREADY_IN_TEAM, MAX_MEMBERS } = TEAMS_JOIN_TYPE_OF_POP_UP;
const NO_TEAM = { teamId: '', teamName: '' };

/**
 * Each call makes a container class of its own, so it belongs at module level; called during a
 * render, it would remount the screen and lose the typed code.
 */
export function withTeamsJoinHoc(Screen: ComponentType<TeamsJoinProps>) {
  class TeamsJoinContainer extends PromiseComponent<ContainerProps, TeamsJoinState> {
    state: TeamsJoinState = { code: '', errorMessage: '', loading: false, ...NO_TEAM, typeOfPopUp: NOT_TO_SHOW };

    componentDidMount() {
      Logger.logEvent('join_team_page_opened');
    }

    /**
     * Typing removes the old message, which was about the code before the change.
     */
    changeTeamCode = (code: string) => this.promisedSetState({ code, errorMessage: '' });
    /**
     * An empty message is allowed and simply ends loading.
     */
    setErrorMessage = (errorMessage: string) => this.promisedSetState({ errorMessage, loading: false });
    showPopUp = (typeOfPopUp: TypeOfPopUp) => this.promisedSetState({ typeOfPopUp, loading: false });
    hidePopUp = async () => {
      // Must be read before showPopUp overwrites the type.
      const hasJoined = this.state.typeOfPopUp === JOINED_TEAM;
      await this.showPopUp(NOT_TO_SHOW);
      // The team's challenges are the member's from now on. One with questions opens them, and this screen closes first.
      if (hasJoined) this.props.competitionState.reloadChallenges().catch(Logger.logError);
    };

    /**
     * Resolves to true with loading still on, for the caller to carry on, or to false once the
     * message is shown.
     */
    checkCode = async () => {
      await this.promisedSetState({ loading: true, errorMessage: '', ...NO_TEAM });
      // Accepts ASCII letters, digits and underscores, at least one. 'AB12' passes; 'AB 12',
      // 'AB-12' and an empty field do not.
      if (/^\w+$/.test(this.state.code)) return true;
      await this.setErrorMessage(translate('FORBIDDEN_CHARACTERS'));
      return false;
    };

    handleTeamCode = async () => {
      Keyboard.dismiss();
      Logger.logEvent('team_code_given');
      await this.promisedSetState({ loading: true });
      const { userState } = this.props;
      try {
        const team = await userState.retrieveTeamByShortIdentifier(this.state.code);
        // Both throws land in the catch below, so a missing team and a failed request take the
        // same way out.
        if (!team) throw new Error('No team has this code');
        const { Id: teamId, name: teamName } = team;
        if (!teamName) throw new Error('TeamId retrieved by ShortIdentifier, but no team data found');
        // Has to be finished before _joinTeam, which reads the team from the state.
        await this.promisedSetState({ teamId, teamName, errorMessage: '' });
        Logger.logEvent('team_found', { teamId });
      } catch (error) {
        Logger.logEvent('error_finding_team', { error: messageOf(error) });
        await this.promisedSetState(NO_TEAM);
        return this.setErrorMessage(translate(await whyNotFound(error, 'INVALID_TEAM_CODE')));
      }
      // Outside the try, so that a failure to join is not reported as a code that was not found.
      await this._joinTeam();
    };

    /**
     * Every status becomes a pop-up; only a thrown error becomes a message in the page.
     */
    async _joinTeam() {
      const { teamId, teamName } = this.state;
      Logger.logEvent('join_team_clicked');
      try {
        const status = await this.props.userState.checkAndAddTeam(teamId, teamName);
        if (status === ADD_TEAM_STATUS.ADDED) return await this.showPopUp(JOINED_TEAM);
        if (status === ADD_TEAM_STATUS.ALREADY_IN_TEAM) return await this.showPopUp(ALREADY_IN_TEAM);
        // Any status other than the three known here shows the general join error.
        return await this.showPopUp(status === ADD_TEAM_STATUS.MAX_MEMBERS ? MAX_MEMBERS : TEAM_JOIN_ERROR);
      } catch (error) {
        Logger.logError(error);
        return this.setErrorMessage(describeFailure(error).text);
      }
    }

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocCheckCode={this.checkCode}
          hocHandleTeamCode={this.handleTeamCode}
          hocChangeTeamCode={this.changeTeamCode}
          hocSetErrorMessage={this.setErrorMessage}
          hocHidePopUp={this.hidePopUp}
        />
      );
    }
  }
  // The two wrappers supply userState and competitionState, which the container uses and also
  // hands on to the screen.
  return withUseUser(withUseCompetition(TeamsJoinContainer));
}
