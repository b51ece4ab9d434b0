/*
 * Founds a team from a typed name and reports each obstacle in a pop-up. save checks the name,
 * lets found do the backend calls and resolves to whether the screen may close. The id of the
 * founded team is kept in the state, so a save that failed halfway is continued by the next one.
 * The challenges are reloaded afterwards without holding up the result.
 */
import type { ComponentType } from 'react';
import { Logger } from '../../core/Logger';
import { ProfanityList } from '../../core/ProfanityList';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type WithCompetition, withUseCompetition } from '../../state/CompetitionContext';
import { type WithTeam, withUseTeam } from '../../state/TeamContext';
import { type WithUser, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';

/** Blanks count, but nobody could see a name of nothing else. */
export const isTeamName = (name: string) => name.length >= 3 && name.trim() !== '';

type CreateTeamState = {
  teamName: string;
  /** Id of the team that this screen has founded; saving again founds no other. */
  teamId: string;
  showPopUp: boolean;
  popUpTitle: string;
  popUpMsg: string;
};

type ContainerProps = ScreenProps<'CreateTeam'> & WithUser & WithTeam & WithCompetition;

export type CreateTeamProps = ContainerProps & {
  hocState: CreateTeamState;
  hocSetTeamName(teamName: string): Promise<void>;
  /** False when there is something to correct or to try again; the pop-up says what. */
  hocSave(): Promise<boolean>;
  hocHidePopUp(): Promise<void>;
};

export function withCreateTeamHoc(Screen: ComponentType<CreateTeamProps>) {
  class CreateTeamContainer extends PromiseComponent<ContainerProps, CreateTeamState> {
    state: CreateTeamState = { teamName: '', teamId: '', showPopUp: false, popUpTitle: '', popUpMsg: '' };
    /**
     * The name that the backend took last, to compare with on another save. It is not in the state
     * because nothing draws it.
     */
    foundedName = '';

    componentDidMount() {
      Logger.logEvent('create_team_called');
    }

    setTeamName = (teamName: string) => this.promisedSetState({ teamName });
    hidePopUp = () => this.promisedSetState({ showPopUp: false });

    /**
     * Texts and visibility change in one step, so the pop-up does not appear with the words of an
     * earlier one.
     */
    tell = (popUpTitle: string, popUpMsg: string) => this.promisedSetState({ popUpTitle, popUpMsg, showPopUp: true });

    save = async () => {
      const { teamName } = this.state;
      if (ProfanityList.words.includes(teamName)) {
        // Empties the field before the pop-up opens, so the refused name is gone when it closes.
        await this.setTeamName('');
        await this.tell(translate('CHOOSE_BAD_TEAM_NAME_TITLE'), translate('CHOOSE_BAD_TEAM_NAME_MESSAGE'));
        return false;
      }
      // 'Ab' fails by its length and three blanks fail by the trim, while 'A' with two blanks
      // passes.
      if (!isTeamName(teamName)) {
        await this.tell(translate('ERROR_INVALID_ALL_INPUT'), translate('ERROR_INVALID_ALL_INPUT_DESC'));
        return false;
      }
      try {
        await this.found(teamName);
      } catch (error) {
        Logger.logError(error);
        const { title, text } = describeFailure(error);
        await this.tell(title, text);
        return false;
      }
      Logger.logEvent('team_creation_completed', { teamId: this.state.teamId });
      // Not awaited: the team exists by now, and a failed reload is logged without turning the
      // save into a failure.
      this.props.competitionState.reloadChallenges().catch(Logger.logError);
      return true;
    };

    /**
     * Goes on from wherever the last attempt stopped. If 'Owls' was founded but loading failed,
     * saving 'Owls' again only loads, while saving 'Hawks' renames the team first.
     */
    async found(teamName: string) {
      const { userState, teamState } = this.props;
      if (!this.state.teamId) {
        // The new id must be in the state before going on, as loadData below and any later save
        // read it from there.
        await this.promisedSetState({ teamId: await userState.addTeam('', teamName) });
      } else if (teamName !== this.foundedName) {
        await teamState.renameTeam(this.state.teamId, teamName);
      }
      // Reached only when the founding or renaming went through, so after a failed rename the next
      // save tries it again.
      this.foundedName = teamName;
      await teamState.loadData([this.state.teamId]);
    }

    render() {
      const operations = { hocSetTeamName: this.setTeamName, hocSave: this.save, hocHidePopUp: this.hidePopUp };
      return <Screen {...this.props} {...operations} hocState={this.state} />;
    }
  }
  return withUseUser(withUseTeam(withUseCompetition(CreateTeamContainer)));
}
