import type { ComponentType } from 'react';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { events } from '../../core/events';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import type { ScreenProps } from '../../navigation/routes';
import { type WithCompetition, withUseCompetition } from '../../state/CompetitionContext';
import { type WithSyncStatus, withUseSyncStatus } from '../../state/SyncStatusContext';
import { type WithTeam, withUseTeam } from '../../state/TeamContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { tellFailure } from '../../ui/tellFailure';

export const TEAMS_HOC_TYPE_OF_POP_UP = {
  NOT_TO_SHOW: 0,
  LIKE_THE_APP: 1,
  LEAVE_TEAM: 3,
  ENDURANCE_OVERLAY: 4,
  RELEASE_NOTES: 5,
  DELETE_TEAM_ERROR: 6,
  BECOME_TEAM_CAPTAIN: 7,
  BECOME_TEAM_CAPTAIN_ERROR: 8,
  BROKEN_TEAM_JOIN_LINK: 9,
  ALREADY_IN_TEAM: 10,
  MAX_MEMBERS: 11,
} as const;
export type TypeOfPopUp = (typeof TEAMS_HOC_TYPE_OF_POP_UP)[keyof typeof TEAMS_HOC_TYPE_OF_POP_UP];

type PopupTeam = { teamId?: string; teamname?: string };

type TeamsState = {
  /** Page of the pager: one for each team, and one to add another */
  activeTeam: number;
  typeOfPopUp: TypeOfPopUp;
  /** Whom the pop-up is about */
  popupTeam: PopupTeam;
};

type ContainerProps = ScreenProps<'Teams'> & WithUser & WithTeam & WithCompetition & WithSyncStatus;

export type TeamsProps = ContainerProps & {
  hocState: TeamsState;
  hocInitialize(): void;
  hocSetPopupType(type: TypeOfPopUp): Promise<void>;
  hocSetPopupWithTeamType(type: TypeOfPopUp, team: PopupTeam): Promise<void>;
  hocLeaveTeam(teamId: string, teamname: string): Promise<void>;
  hocLeaveTeamOnPress(teamId: string): Promise<void>;
  hocDeleteTeam(teamId: string): Promise<void>;
  hocRenameTeam(teamId: string, name: string): Promise<void>;
  hocBecomeTeamCaptain(teamId: string, teamname: string): Promise<void>;
  hocBecomeTeamCaptainOnPress(teamId: string): Promise<void>;
  hocShowEnduranceOverlay(teamId: string, teamname: string): Promise<void>;
  hocIncrementActiveTeam(): Promise<void>;
  hocDecrementActiveTeam(): Promise<void>;
};

const { NOT_TO_SHOW, LEAVE_TEAM, ENDURANCE_OVERLAY, RELEASE_NOTES, DELETE_TEAM_ERROR } = TEAMS_HOC_TYPE_OF_POP_UP;
const { BECOME_TEAM_CAPTAIN, BECOME_TEAM_CAPTAIN_ERROR } = TEAMS_HOC_TYPE_OF_POP_UP;
const SUCCESS_MS = 1500;
const CLOSED = { typeOfPopUp: NOT_TO_SHOW, popupTeam: {} };

/** What the screen shows. The state changes far more often, for instance with each step of a synchronisation. */
const shownBy = (props: ContainerProps) => [
  props.competitionState.customAppDesign,
  props.competitionState.missedCompetitions,
  props.userState.state.user,
  props.teamState.state.teams,
  props.syncStatus.loading,
  props.syncStatus.errorMessage,
  props.syncStatus.unsent,
  props.syncStatus.status,
];

export function withTeamsHoc(Screen: ComponentType<TeamsProps>) {
  class TeamsContainer extends PromiseComponent<ContainerProps, TeamsState> {
    state: TeamsState = { activeTeam: 0, ...CLOSED };
    asyncStorageService = new AsyncStorageService();

    componentDidMount() {
      events.on('REAUTH_SUCCESS', this.showReauthSuccess);
    }
    componentWillUnmount() {
      events.off('REAUTH_SUCCESS', this.showReauthSuccess);
    }
    shouldComponentUpdate(next: ContainerProps, nextState: TeamsState) {
      const shown = shownBy(this.props);
      return nextState !== this.state || shownBy(next).some((value, index) => value !== shown[index]);
    }

    showReauthSuccess = () => {
      const { SYNC_STATUS_STATES, setStatus } = this.props.syncStatus;
      setStatus(SYNC_STATUS_STATES.SUCCESS, true);
      setTimeout(() => {
        // A synchronisation that has begun meanwhile keeps its bar.
        if (this.props.syncStatus.status !== SYNC_STATUS_STATES.SUCCESS) return;
        this.props.syncStatus.setStatus(SYNC_STATUS_STATES.INVISIBLE);
        this.props.syncStatus.setProgress(0);
      }, SUCCESS_MS);
    };

    initialize = () => {
      const { Id } = this.props.userState.getCurrentUser();
      Logger.setAmplitudeUserId(Id);
      Logger.setBugsnagUserId(Id);
      this.checkForNewReleasePopup(Id).catch(Logger.logError);
      Logger.logEvent('start_team_page', { userId: Id });
    };

    async checkForNewReleasePopup(userId: string) {
      const { RELEASE_INFO_POPUP_VERSION } = SharedConstants;
      const lastShown = await this.asyncStorageService.getReleaseInfoPopupVersion(userId);
      if (Number(lastShown) >= RELEASE_INFO_POPUP_VERSION) return;
      await this.setPopupType(RELEASE_NOTES);
      await this.asyncStorageService.setReleaseInfoPopupVersion(userId, RELEASE_INFO_POPUP_VERSION);
    }

    setPopupType = (typeOfPopUp: TypeOfPopUp) => this.promisedSetState({ typeOfPopUp });
    setPopupWithTeamType = (typeOfPopUp: TypeOfPopUp, popupTeam: PopupTeam) =>
      this.promisedSetState({ typeOfPopUp, popupTeam });

    /** The pager's page. Teams may have gone since it was chosen. */
    get activeTeam() {
      return Math.min(this.state.activeTeam, Object.keys(this.props.teamState.state.teams).length);
    }
    incrementActiveTeam = () => this.promisedSetState({ activeTeam: this.activeTeam + 1 });
    decrementActiveTeam = () => this.promisedSetState({ activeTeam: this.activeTeam - 1 });

    leaveTeam = (teamId: string, teamname: string) => {
      Logger.logEvent('leave_team_pressed', { teamId });
      return this.setPopupWithTeamType(LEAVE_TEAM, { teamId, teamname });
    };

    leaveTeamOnPress = (teamId: string) =>
      this.whileLoading(async () => {
        await this.promisedSetState(CLOSED);
        await this.props.userState.leaveTeam(teamId);
        await this.showOthers();
        Logger.logEvent('team_left', { teamId });
      });

    deleteTeam = (teamId: string) =>
      this.whileLoading(async () => {
        if (!(await this.props.userState.deleteTeam(teamId))) return this.setPopupType(DELETE_TEAM_ERROR);
        await this.props.userState.removeTeam(teamId);
        await this.showOthers();
        Logger.logEvent('team_deleted', { teamId });
      });

    async showOthers() {
      await this.promisedSetState({ activeTeam: 0 });
      // The team's challenges may have gone with it.
      this.props.competitionState.reloadChallenges().catch(Logger.logError);
    }

    renameTeam = (teamId: string, typed: string) =>
      this.whileLoading(async () => {
        const name = typed.trim();
        await this.props.teamState.renameTeam(teamId, name);
        const { name: newName } = await this.props.teamState.getUpdatedData(teamId);
        if (newName !== name) throw new Error('The backend has not renamed the team');
        await this.props.syncStatus.synchronize();
        Logger.logEvent('renamed_team', { teamId });
      });

    becomeTeamCaptain = (teamId: string, teamname: string) => {
      Logger.logEvent('become_team_captain_pressed', { teamId });
      return this.setPopupWithTeamType(BECOME_TEAM_CAPTAIN, { teamId, teamname });
    };

    becomeTeamCaptainOnPress = (teamId: string) =>
      this.whileLoading(async () => {
        const { userState, teamState } = this.props;
        await this.promisedSetState(CLOSED);
        if (!(await userState.becomeTeamCaptain(teamId))) return this.setPopupType(BECOME_TEAM_CAPTAIN_ERROR);
        await userState.setTeamCaptain(teamId);
        await teamState.setTeamCaptain(teamId, userState.getCurrentUser().Id);
        Logger.logEvent('became_team_captain', { teamId });
      });

    showEnduranceOverlay = (teamId: string, teamname: string) =>
      this.setPopupWithTeamType(ENDURANCE_OVERLAY, { teamId, teamname });

    /** A placeholder stands in for the team until the work is done, or has failed and the member knows. */
    async whileLoading(work: () => Promise<unknown>) {
      this.props.syncStatus.setLoading(true);
      try {
        await work();
      } catch (error) {
        tellFailure(error);
      } finally {
        this.props.syncStatus.setLoading(false);
      }
    }

    render() {
      return (
        <Screen
          {...this.props}
          hocState={{ ...this.state, activeTeam: this.activeTeam }}
          hocInitialize={this.initialize}
          hocSetPopupType={this.setPopupType}
          hocSetPopupWithTeamType={this.setPopupWithTeamType}
          hocLeaveTeam={this.leaveTeam}
          hocLeaveTeamOnPress={this.leaveTeamOnPress}
          hocDeleteTeam={this.deleteTeam}
          hocRenameTeam={this.renameTeam}
          hocBecomeTeamCaptain={this.becomeTeamCaptain}
          hocBecomeTeamCaptainOnPress={this.becomeTeamCaptainOnPress}
          hocShowEnduranceOverlay={this.showEnduranceOverlay}
          hocIncrementActiveTeam={this.incrementActiveTeam}
          hocDecrementActiveTeam={this.decrementActiveTeam}
        />
      );
    }
  }

  return withUseUser(withUseTeam(withUseCompetition(withUseSyncStatus(TeamsContainer))));
}
