/*
 * Holds the state of a team sign-up and does its work, so that the wrapped screen only has to
 * draw. `initialize` loads the challenge, its form and the fitting teams, and has to run before a
 * sign-up because it also sets `competitionId`. `addTeamToCompetition` collects the parameters,
 * sends them and turns the outcome into a message. After a success, or when the team turns out to
 * take part already, `showChallenge` makes the challenge the active one. The three contexts reach
 * the container through the wrappers at the end.
 */
import type { ComponentType } from 'react';
import type { CompetitionData } from '../../../common/records';
import { ErrorModel } from '../../backend/ErrorModel';
import { FirebaseDatabaseService } from '../../backend/FirebaseDatabaseService';
import { codeOf } from '../../backend/firebaseErrors';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { type TeamContextValue, withUseTeam } from '../../state/TeamContext';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { type Message, refusalOf } from '../registration/messages';
import {
  addRegistrationToParams,
  EMPTY_FORM,
  loadRegistrationForm,
  type RegistrationFormState,
} from '../registration/registrationForm';
import { showNext } from '../registration/showNext';
import { type OwnTeam, teamsToSignUp } from './teamsToSignUp';

type CompetitionSignUpState = {
  competitionData?: CompetitionData;
  /** Also while a sign-up is sent */
  loading: boolean;
  team?: OwnTeam;
  /**
   * Filled once by `initialize`; later changes to the member's teams don't alter the list.
   */
  filteredTeams: OwnTeam[];
  /** The member is choosing the team. */
  showteamSelector: boolean;
  form: RegistrationFormState;
  message?: Message;
  /** The message confirms the sign-up, and leads to the challenge. */
  isSignedUp: boolean;
};

type ContainerProps = ScreenProps<'CompetitionSignUp' | 'CompetitionSignUpTeam'> & {
  userState: Pick<UserContextValue, 'getColor' | 'getCurrentUser'>;
  teamState: Pick<TeamContextValue, 'data' | 'members'>;
  competitionState: Pick<CompetitionContextValue, 'setLoading' | 'setActiveCompetitionId' | 'reloadChallenges'>;
};

export type CompetitionSignUpProps = ContainerProps & {
  hocState: CompetitionSignUpState;
  hocInitialize(competitionId: string): Promise<void>;
  hocAddTeamToCompetition(): Promise<void>;
  hocSetTeamSelector(showteamSelector: boolean): Promise<void>;
  hocChooseTeam(team: OwnTeam): Promise<void>;
  hocChangeForm(change: Partial<RegistrationFormState>): Promise<void>;
  hocHidePopup(): Promise<void>;
};

export function withCompetitionSignUpHoc(Screen: ComponentType<CompetitionSignUpProps>) {
  class CompetitionSignUpContainer extends PromiseComponent<ContainerProps, CompetitionSignUpState> {
    state: CompetitionSignUpState = {
      loading: true,
      filteredTeams: [],
      showteamSelector: false,
      form: EMPTY_FORM,
      isSignedUp: false,
    };
    /**
     * Kept outside the state because nothing that is drawn depends on it.
     */
    competitionId = '';
    /** The team whose sign-up seemed to fail. It may have arrived. */
    private unansweredTeam?: string;
    database = new FirebaseDatabaseService();

    initialize = async (competitionId: string) => {
      Logger.logEvent('competition_signup_opened');
      this.competitionId = competitionId;
      try {
        // A screen that already has the challenge can pass it along, which saves a request.
        const given = this.getNavigationParams().competitionData;
        const competitionData = given ?? (await this.database.fetchCompetitionDataById(competitionId));
        // Leads to the same message as a failed request. `competitionData` stays unset, by which
        // the screen knows to go back when the message is closed.
        if (!competitionData) throw new Error(`There is no challenge ${competitionId}`);
        const form = await loadRegistrationForm(this.database, competitionId, competitionData);
        const { userState, teamState } = this.props;
        const filteredTeams = teamsToSignUp(userState.getCurrentUser().teams, teamState, competitionData.maxMembers);
        // Everything is set at once, so the form doesn't appear without its teams or questions.
        // The first team is preselected; with no fitting team it is undefined.
        await this.promisedSetState({ competitionData, form, filteredTeams, team: filteredTeams[0], loading: false });
      } catch (error) {
        Logger.logError(error);
        await this.promisedSetState({ message: describeFailure(error), loading: false });
      }
    };

    addTeamToCompetition = async () => {
      const { competitionId } = this;
      const { team, competitionData } = this.state;
      // Replaces the form with the loading page, which keeps the button from being pressed twice.
      await this.promisedSetState({ loading: true });
      try {
        // Uses the code that `refusalOf` knows: with a limit of 5 members the message names that
        // limit, and without a limit the failure is described in general terms.
        if (!team) throw new ErrorModel('resource-exhausted', 'None of their teams fits');
        // Throws when a required answer is missing, so in that case nothing is logged as an
        // attempt and nothing is sent.
        const params = this.registration();
        Logger.logEvent('add_team_to_competition', { teamShortIdentifier: team.shortId, competitionId });
        await this.props.screenProps.store
          .getCompetitionServiceInstance()
          .addTeamToCompetitionGeneric(competitionId, params);
      } catch (error) {
        const takesPart = codeOf(error) === 'already-exists';
        // Tells a repeated attempt from a real duplicate. Say team A is sent, the connection
        // breaks and A is remembered. If the next attempt with A is answered with
        // 'already-exists', the first one did arrive, and the code goes on to the confirmation.
        // For a team B, or for A on a first attempt, the same answer is shown as a refusal.
        if (!takesPart || team?.id !== this.unansweredTeam) {
          // The team takes part even though this attempt was refused, so the challenge becomes the
          // active one all the same.
          if (takesPart) await this.showChallenge();
          const refusal = refusalOf(error, competitionData?.maxMembers);
          // A refusal is a definite answer. Any other failure leaves open whether the sign-up
          // arrived, so the team is remembered for the next attempt.
          if (!refusal) this.unansweredTeam = team?.id;
          return this.promisedSetState({ loading: false, message: refusal ?? describeFailure(error) });
        }
      }
      Logger.logEvent('added_team_to_competition', { teamShortIdentifier: team?.shortId, competitionId });
      await this.showChallenge();
      // `isSignedUp` is set together with the message, because closing it must lead away from the
      // form.
      await this.promisedSetState({ loading: false, isSignedUp: true, message: confirmation() });
    };

    /** The team takes part, whatever this device still makes of it. */
    async showChallenge() {
      const { competitionState, userState } = this.props;
      // The order matters: loading is announced before `showNext` empties the active challenge,
      // and the new id is stored before the challenges are read again. The reload isn't awaited
      // and its failure is just logged, since it must not make a finished sign-up look failed.
      competitionState.setLoading(true);
      await showNext(this.competitionId, userState.getCurrentUser().Id, competitionState);
      competitionState.reloadChallenges().catch(Logger.logError);
    }

    /**
     * A division or subdivision that wasn't chosen leaves no key behind. The answers are added
     * last, so an answer whose parameter equals a key already set would replace it.
     */
    registration() {
      const { team, form } = this.state;
      const { division, subdivision } = form;
      const params = {
        ...(division && { division: division.value }),
        ...(subdivision && { subdivision: subdivision.value }),
        teamShortIdentifier: team?.shortId,
        teamName: team?.name,
      };
      addRegistrationToParams(params, form);
      return params;
    }

    setTeamSelector = (showteamSelector: boolean) => this.promisedSetState({ showteamSelector });
    chooseTeam = (team: OwnTeam) => this.promisedSetState({ team, showteamSelector: false });
    /**
     * Merges one level deep. { openField: undefined } closes the open field and keeps the answers,
     * whereas a new `answers` map replaces the old one entirely.
     */
    changeForm = (change: Partial<RegistrationFormState>) =>
      this.promisedSetState({ form: { ...this.state.form, ...change } });
    /**
     * Clears both together, so that a later message isn't taken for a confirmation.
     */
    hidePopup = () => this.promisedSetState({ message: undefined, isSignedUp: false });

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocInitialize={this.initialize}
          hocAddTeamToCompetition={this.addTeamToCompetition}
          hocSetTeamSelector={this.setTeamSelector}
          hocChooseTeam={this.chooseTeam}
          hocChangeForm={this.changeForm}
          hocHidePopup={this.hidePopup}
        />
      );
    }
  }
  // The selectors pick out the members that `ContainerProps` names, which keeps the container's
  // dependence on the contexts small. A further context member has to be added in both places.
  return withUseUser(
    withUseTeam(
      withUseCompetition(CompetitionSignUpContainer, (competition) => ({
        setLoading: competition.setLoading,
        setActiveCompetitionId: competition.setActiveCompetitionId,
        reloadChallenges: competition.reloadChallenges,
      })),
      ({ data, members }) => ({ data, members }),
    ),
    ({ getColor, getCurrentUser }) => ({ getColor, getCurrentUser }),
  );
}

/**
 * A function rather than a constant, so that the texts are translated when they are shown and not
 * when the module is loaded.
 */
const confirmation = (): Message => ({
  title: translate('CHALLENGE_SIGN_UP_POPUP_TITLE_CONFIRMATION'),
  text: translate('CHALLENGE_SIGN_UP_POPUP_TEXT_CONFIRMATION'),
});
