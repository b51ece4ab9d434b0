import type { TeamData, TeamMember, UserRecord } from '../../../common/records';
import { isPermissionError } from '../../backend/firebaseErrors';
import type { WithConnectionStatus } from '../../core/ConnectionStatus';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { WithTeam } from '../../state/TeamContext';
import type { WithUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';

const LOAD_LIMIT_MS = 8000;

type Surroundings = WithUser & WithTeam & WithConnectionStatus;
type Refresh = () => Promise<unknown> | undefined;

export type TeamNewsState = {
  /** The team is known. */
  initialized: boolean;
  loading: boolean;
  /** It took too long. */
  loadingTimeout: boolean;
  teamData: Partial<TeamData>;
  refreshFunction: Refresh;
  user: Partial<UserRecord>;
  members: Record<string, TeamMember>;
  showPopUp: boolean;
  popUpTitle: string;
  popUpMsg: string;
  /** Closing the pop-up also leaves the screen. */
  goToStart: boolean;
};

export type ListEntry<News> = { item: News; index: number };

/** What a screen with news of a team can ask of its container */
export type TeamNewsOperations = {
  hocInit(teamId: string, refreshFunction: Refresh): Promise<void>;
  hocRefreshData(): Promise<void>;
  hocSetLoading(loading: boolean): Promise<void>;
  hocOpenPopUp(title: string, text: string): Promise<void>;
  hocClosePopUp(leave: () => unknown): Promise<void>;
};

export const startOfTeamNews: TeamNewsState = {
  initialized: false,
  loading: true,
  loadingTimeout: false,
  teamData: {},
  refreshFunction: async () => {},
  user: {},
  members: {},
  showPopUp: false,
  popUpTitle: '',
  popUpMsg: '',
  goToStart: false,
};

/** What the feed and the chat have in common: one team, its members, and news that may take long to come or never do. */
export abstract class TeamNewsContainer<Own extends object, Props extends object = object> extends PromiseComponent<
  Props & Surroundings,
  TeamNewsState & Own
> {
  protected teamId = '';
  private loadLimit?: ReturnType<typeof setTimeout>;

  /** How long after a refresh the backend may still be at work */
  protected abstract readonly settlingMs: number;
  /** Ends `loading`, now or with the first news that arrive. */
  protected abstract load(): unknown;

  componentWillUnmount() {
    clearTimeout(this.loadLimit);
  }

  private change(change: Partial<TeamNewsState>) {
    return this.promisedSetState(change as TeamNewsState & Own);
  }

  init = async (teamId: string, refreshFunction: Refresh) => {
    this.teamId = teamId;
    await this.change({ teamData: this.props.teamState.data(teamId), refreshFunction, initialized: true });
    await this.getUserAndTeamMembers();
    this.loadTimeout();
    this.syncAndCheckIsMemberOfTeam().catch(Logger.logError);
    await this.load();
  };

  getUserAndTeamMembers() {
    const { userState, teamState } = this.props;
    return this.change({ user: userState.state.user, members: teamState.members(this.teamId) });
  }

  /** Nobody waits longer than this for news; without a network not at all. */
  loadTimeout() {
    const giveUp = () => {
      if (this.state.loading) this.change({ loading: false, loadingTimeout: true });
    };
    clearTimeout(this.loadLimit);
    if (!this.props.connection.isConnected) giveUp();
    else if (!this.isClosed) this.loadLimit = setTimeout(giveUp, LOAD_LIMIT_MS);
  }

  async syncAndCheckIsMemberOfTeam() {
    const { teamState } = this.props;
    // When a synchronisation has noticed first, the team is gone from here. When the backend refuses, one is needed.
    if (teamState.data(this.teamId).Id) {
      await teamState.syncMembers(this.teamId).catch((error) => {
        if (!isPermissionError(error)) throw error;
        return this.state.refreshFunction();
      });
    }
    await this.getUserAndTeamMembers();
    const { user, members } = this.state;
    if (user.Id && user.Id in members) return;
    await this.change({ goToStart: true });
    await this.openPopUp(translate('ERROR_NOT_MEMBER_OF_TEAM_TITLE'), translate('ERROR_NOT_MEMBER_OF_TEAM_MESSAGE'));
  }

  async refreshData() {
    await this.change({ loading: true });
    this.loadTimeout();
    try {
      await this.state.refreshFunction();
      await new Promise((resolve) => setTimeout(resolve, this.settlingMs));
    } catch (error) {
      Logger.logError(error);
      const { title, text } = describeFailure(error);
      await this.openPopUp(title, text);
    }
    if (this.isClosed) return;
    await this.load();
    await this.syncAndCheckIsMemberOfTeam().catch(Logger.logError);
  }

  authorName(userId: string) {
    return this.state.members[userId]?.name ?? translate('OLD_TEAM_MEMBER');
  }

  setLoading = (loading: boolean) => {
    // The limit was for what has loaded before.
    clearTimeout(this.loadLimit);
    return this.change({ loading });
  };
  openPopUp = (popUpTitle: string, popUpMsg: string) => this.change({ popUpTitle, popUpMsg, showPopUp: true });
  closePopUp = async (leave: () => unknown) => {
    const { goToStart } = this.state;
    await this.change({ showPopUp: false, goToStart: false });
    if (!goToStart) return;
    leave();
    // The team still stands at home.
    await Promise.resolve(this.state.refreshFunction()).catch(Logger.logError);
  };

  protected readonly operations: TeamNewsOperations = {
    hocInit: this.init,
    hocRefreshData: () => this.refreshData(),
    hocSetLoading: this.setLoading,
    hocOpenPopUp: this.openPopUp,
    hocClosePopUp: this.closePopUp,
  };
}
