/*
 * Wraps a screen with the state and the steps of joining a challenge. The screen asks for the
 * challenge by its id; the container reads it, then the rules, and firstPage picks the page to
 * show. Choices, form and team name gather in the state until hocAddTeam sends them to the backend
 * and leads on to what comes next. Failures end as a message in the state, not as a rejected
 * promise, so the screen has to look at the answers it gets.
 */
import type { ComponentType } from 'react';
import type { CompetitionData, TeamCreationLevel, TeamCreationRules } from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { FirebaseDatabaseService } from '../../backend/FirebaseDatabaseService';
import { FirebaseFunctionsService } from '../../backend/FirebaseFunctionsService';
import { isConnectionFailure } from '../../backend/noConnection';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { localized } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { choose } from '../levels';
import { joinFailure, type Message, refusalOf } from '../registration/messages';
import {
  addRegistrationToParams,
  EMPTY_FORM,
  loadRegistrationForm,
  type RegistrationFormState,
} from '../registration/registrationForm';
import { showNext } from '../registration/showNext';
import {
  firstPage,
  type JoiningPage,
  type KeyedEntry,
  prefilledAnswers,
  REGISTRATION_STATUS,
  type RegistrationStatus,
} from './joiningWays';

/** The backend needs a moment until it knows of a new membership. */
const MEMBERSHIP_MS = 2500;

type ConfigureCompetitionTeamState = {
  page: JoiningPage;
  competitionData?: CompetitionData;
  /** The member is captain of a team. */
  ownTeam: boolean;
  /** There may be a new team; on "CHOOSE_TEAM" there will be one. */
  createTeam: boolean;
  /**
   * Goes to the backend as it stands, so it is empty there if no name was set.
   */
  teamName: string;
  /** The top of the organisation, where the challenge has one */
  list?: TeamCreationLevel;
  /** The keys chosen in it, from the top */
  chosenValues: string[];
  /** The level whose choices are open; -1 for none */
  activeLevel: number;
  /**
   * Counts in join when there is no list; otherwise the choices in the organisation do.
   */
  form: RegistrationFormState;
  message?: Message;
  busyAddingTeam: boolean;
};

/**
 * Names the optional fields as well, since setting the state merges: a field left out here would
 * survive a new beginning.
 */
const START: ConfigureCompetitionTeamState = {
  page: 'LOADING_DATA',
  competitionData: undefined,
  ownTeam: false,
  createTeam: false,
  teamName: '',
  list: undefined,
  chosenValues: [],
  activeLevel: -1,
  form: EMPTY_FORM,
  message: undefined,
  busyAddingTeam: false,
};

type ContainerProps = ScreenProps<'ConfigureCompetitionTeam'> & {
  userState: Pick<UserContextValue, 'getColor' | 'getCurrentUser' | 'isCoachOfATeam' | 'getAndSaveFirebaseUser'>;
  competitionState: Pick<CompetitionContextValue, 'setActiveCompetitionId'>;
};

/**
 * Mounting reads nothing by itself; the screen has to call hocFetchAndProcessChallengeInfo.
 */
export type ConfigureCompetitionTeamProps = ContainerProps & {
  hocState: ConfigureCompetitionTeamState;
  /** Reads the challenge and shows its first page. Undefined when that failed: the pop-up says why. */
  hocFetchAndProcessChallengeInfo(competitionId: string): Promise<RegistrationStatus | undefined>;
  /** Answers with the name of the team that the member is now in; empty when it failed. */
  hocAddTeam(): Promise<string>;
  hocShowAddStructuredScreen(createTeam?: boolean): Promise<void>;
  /**
   * Null where the challenge has no rules, but also before they have been read.
   */
  hocGetCompetitionTeamCreationRules(): TeamCreationRules | null;
  hocOnSelectInSelector(entry: KeyedEntry): Promise<void>;
  hocSetActiveLevel(activeLevel: number): Promise<void>;
  hocSetTeamName(teamName: string): Promise<void>;
  hocChangeForm(change: Partial<RegistrationFormState>): Promise<void>;
  hocHidePopup(): Promise<void>;
  /** Begins again. */
  hocGoToLoadingScreen(): Promise<void>;
};

export function withConfigureCompetitionTeamHoc(Screen: ComponentType<ConfigureCompetitionTeamProps>) {
  class ConfigureCompetitionTeamContainer extends PromiseComponent<ContainerProps, ConfigureCompetitionTeamState> {
    state = START;
    /**
     * This and the rules are fields outside the state, so changing them draws nothing anew; the
     * state change that follows does.
     */
    competitionId = '';
    rules: TeamCreationRules | null = null;
    database = new FirebaseDatabaseService();

    componentDidMount() {
      // The id comes from the navigation here, as the field is still empty until the screen asks
      // for a challenge.
      this.log('configure_challenge_team_page_opened', this.getNavigationParams().competitionId);
    }

    /**
     * The default is worked out at each call, so later events carry the id that is current then.
     */
    log = (event: string, competitionId = this.competitionId) => Logger.logEvent(event, { competitionId });

    /**
     * Answers in three ways: the status of the first page, NO_COMPETITION_DATA without any
     * message, or undefined with one. NO_COMPETITION_DATA is 0, so a caller must compare with
     * undefined rather than test for a falsy value.
     */
    fetchAndProcessChallengeInfo = async (competitionId: string) => {
      this.competitionId = competitionId;
      try {
        const competitionData = await this.database.fetchCompetitionDataById(competitionId);
        if (!competitionData) return REGISTRATION_STATUS.NO_COMPETITION_DATA;
        // Stored before the steps that may still fail, since describe takes the challenge's name
        // from the state.
        await this.promisedSetState({ competitionData });
        // Whoever follows an old link needn't answer anything to learn that the backend would refuse them.
        if (competitionData.endTime < Date.now()) {
          // Goes through refusalOf with an error code, so that the wording is shared with refusals
          // from the backend.
          await this.promisedSetState({ message: refusalOf({ code: 'failed-precondition' }) });
          return undefined;
        }
        this.rules = await this.fetchRules(competitionId);
        if (!this.rules) {
          this.log('NO_RULES_FOUND_FOR_COMPETITION');
          // Without rules there is no organisation to choose from, so the registration form has to
          // be ready before its page shows.
          const form = await loadRegistrationForm(this.database, competitionId, competitionData);
          await this.promisedSetState({ form });
        }
        // The await matters: without it a rejection, such as firstPage's error for an unknown
        // type, would slip past the catch below.
        return await this.showFirstPage();
      } catch (error) {
        Logger.logError(error);
        await this.promisedSetState({ message: this.describe(error) });
      }
    };

    async fetchRules(competitionId: string) {
      // Both are awaited side by side, and showFirstPage asks whether the member is a coach after
      // that. If either fails, no page is chosen.
      const [rules] = await Promise.all([
        this.database.fetchCompetitionTeamCreationRules(competitionId),
        this.props.screenProps.store.untilSettled(),
      ]);
      return rules;
    }

    async showFirstPage() {
      // The status is split off because it goes to the caller; the rest are fields of the state.
      const { status, ...first } = firstPage(this.rules, this.props.userState.isCoachOfATeam());
      if (first.page === 'USE_OR_CREATE_TEAM') this.log('configure_challenge_team_use_or_create_team');
      if (first.page === 'RANDOM_TEAM') this.log('configure_challenge_team_random_team');
      // This page needs the list in the state too, which the plain result of firstPage lacks.
      if (first.page === 'CHOOSE_TEAM') await this.showAddStructuredScreen();
      else await this.promisedSetState(first);
      return status;
    }

    showAddStructuredScreen = (createTeam = false) => {
      this.log('configure_challenge_team_show_structured');
      // Undefined for other types, which makes join read the form instead of the tree.
      const list = this.rules?.type === 'structured' ? this.rules.list : undefined;
      return this.promisedSetState({ page: 'CHOOSE_TEAM', list, createTeam });
    };

    addTeam = async () => {
      // Remembered before the loading page replaces it, so that a failure can bring the member
      // back to where they were, with their entries kept.
      const { page } = this.state;
      this.log('configure_challenge_team_add_team');
      await this.promisedSetState({ busyAddingTeam: true, page: 'LOADING_DATA' });
      try {
        const teamName = await this.join();
        const { userState, competitionState } = this.props;
        await showNext(this.competitionId, userState.getCurrentUser().Id, competitionState);
        // Not awaited, so the name is returned without the wait in finish, and a failure there
        // can't turn the finished join into a failed one.
        this.finish().catch(Logger.logError);
        return teamName;
      } catch (error) {
        await this.promisedSetState({ message: this.describe(error), busyAddingTeam: false, page });
        return '';
      }
    };

    async join() {
      const { competitionId } = this;
      const { chosenValues, list, form, teamName } = this.state;
      const { Id } = this.props.userState.getCurrentUser();
      // A copy, because the push below would otherwise change the array in the state.
      const orgUnit = [...chosenValues];
      const answers = {};
      if (list) {
        const stored = new AsyncStorageService();
        for (const [question, answer] of prefilledAnswers(list, chosenValues)) {
          // Awaited one by one, so all answers are stored before the backend is called, and a
          // failure here stops the join.
          await stored.addAdditionalInfoPrefill(Id, competitionId, question, answer);
        }
      } else {
        const { division, subdivision } = form;
        // Units that weren't chosen are left out: with no choices, a division of value 'a' and no
        // subdivision, orgUnit is ['a'].
        orgUnit.push(...[division, subdivision].flatMap((unit) => (unit ? [unit.value] : [])));
        // Fills the object in place; with an organisation it stays empty, as the answers were
        // stored above.
        addRegistrationToParams(answers, form);
      }
      const functions = new FirebaseFunctionsService();
      const { data } = await functions.addUserToCompetitionTeam(competitionId, Id, teamName, orgUnit, answers);
      // The backend's name is the one to show, since a member who joins an existing team may have
      // typed none.
      return data.teamName;
    }

    /** The confirmation shows meanwhile. */
    async finish() {
      const wait = new Promise((resolve) => setTimeout(resolve, MEMBERSHIP_MS));
      await Promise.all([wait, this.props.userState.getAndSaveFirebaseUser()]).catch(Logger.logError);
      this.log('configure_challenge_team_finish');
    }

    describe(error: unknown): Message {
      if (isConnectionFailure(error)) return describeFailure(error);
      // Errors that refusalOf doesn't know get the general message with the challenge's name.
      return refusalOf(error) ?? joinFailure(localized(this.state.competitionData?.name));
    }

    /**
     * Clears the choices, the form and any message, but not the id and the rules, which stay until
     * a new fetch sets them.
     */
    goToLoadingScreen = () => this.promisedSetState(START);
    /**
     * Needs an open level. At level 0, 'fr' turns ['de', 'ulm'] into ['fr']; at -1, choose would
     * cut off the last key instead. Both fields change together, so the selector closes with the
     * choice made.
     */
    selectInSelector = ({ key }: KeyedEntry) =>
      this.promisedSetState({
        chosenValues: choose(this.state.chosenValues, this.state.activeLevel, key),
        activeLevel: -1,
      });
    /**
     * Fields that the change doesn't name keep their values.
     */
    changeForm = (change: Partial<RegistrationFormState>) =>
      this.promisedSetState({ form: { ...this.state.form, ...change } });

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocFetchAndProcessChallengeInfo={this.fetchAndProcessChallengeInfo}
          hocAddTeam={this.addTeam}
          hocShowAddStructuredScreen={this.showAddStructuredScreen}
          hocGetCompetitionTeamCreationRules={() => this.rules}
          hocOnSelectInSelector={this.selectInSelector}
          hocSetActiveLevel={(activeLevel) => this.promisedSetState({ activeLevel })}
          hocSetTeamName={(teamName) => this.promisedSetState({ teamName })}
          hocChangeForm={this.changeForm}
          hocHidePopup={() => this.promisedSetState({ message: undefined })}
          hocGoToLoadingScreen={this.goToLoadingScreen}
        />
      );
    }
  }
  // Each context is narrowed to the functions that ContainerProps asks for.
  return withUseUser(
    withUseCompetition(ConfigureCompetitionTeamContainer, ({ setActiveCompetitionId }) => ({
      setActiveCompetitionId,
    })),
    ({ getColor, getCurrentUser, isCoachOfATeam, getAndSaveFirebaseUser }) => ({
      getColor,
      getCurrentUser,
      isCoachOfATeam,
      getAndSaveFirebaseUser,
    }),
  );
}
