/*
 * Wraps a questionnaire screen in a container that loads a challenge's questions, holds the
 * member's answers and sends them. Mounting starts a load that fetches the definition, then
 * earlier answers or a stored prefill, and turns them into questions and starting answers in the
 * state. The screen gets that state and the handlers as props, and its edits go back through
 * setUserAnswer. Sending checks completeness, lets the backend judge, and then either shows an
 * error or does the follow-up work: reporting, local storage and reloading challenges. One
 * competition id, fixed at construction, ties all these steps together.
 */
import type { ComponentType } from 'react';
import type {
  AdditionalInfoAnswer,
  AdditionalInfoAnswers,
  AdditionalInfoDefinition,
  I18nText,
} from '../../../common/records';
import { AsyncStorageService } from '../../backend/AsyncStorageService';
import { CompetitionService } from '../../backend/CompetitionService';
import { FirebaseFunctionsService } from '../../backend/FirebaseFunctionsService';
import { codeOf } from '../../backend/firebaseErrors';
import { events } from '../../core/events';
import { generalFailure } from '../../core/generalFailure';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import { withUseUser } from '../../state/UserContext';
import { describeFailure } from '../../ui/describeFailure';
import { allAnswersGiven, answersAtStart, changeAnswer, type Question, questionsIn } from './userAnswers';

type ContainerProps = ScreenProps<'AdditionalInfoPopup'> & {
  userState: { userId: string; color: ColorPair };
  competitionState: Pick<
    CompetitionContextValue,
    'additionaInfoCompetitionId' | 'setAdditionaInfoCompetitionId' | 'reloadChallenges'
  >;
};

type State = {
  loading: boolean;
  /** Why the questionnaire couldn't be read */
  failure?: unknown;
  /**
   * Null until a load has succeeded. The report after sending reads its bonus to decide whether a
   * workout sync is announced.
   */
  additionalInfoObject: AdditionalInfoDefinition | null;
  questions: Question[];
  userAnswers: AdditionalInfoAnswers;
  /** There were answers before. */
  editing: boolean;
  /**
   * Turns true with the first call of setUserAnswer and stays so for the life of the container,
   * even if the answer is changed back.
   */
  changesMade: boolean;
  /** The question whose answer the backend refused */
  errorField: string;
  /**
   * After a failed or refused send, loading stays true for as long as this is shown. Clearing it
   * through hocResetErrorMessage is what makes sending possible again.
   */
  errorMessage: I18nText | null;
  /** The answers are final: there is nothing to come back to. */
  closeOnPopupOk: boolean;
};

export type AdditionalInfoPopupProps = ContainerProps & {
  hocState: State;
  hocInitialize(): Promise<void>;
  hocSetUserAnswer(questionId: string, answer: AdditionalInfoAnswer): Promise<void>;
  hocAllAnswersGiven(): boolean;
  hocOnClickSkip(): Promise<void>;
  /** Whether the backend has them */
  hocOnClickSend(): Promise<boolean>;
  hocResetErrorMessage(): Promise<void>;
};

/** What a challenge wants to know of those who take part */
export function withAdditionalInfoPopupHoc(Screen: ComponentType<AdditionalInfoPopupProps>) {
  class AdditionalInfoPopupContainer extends PromiseComponent<ContainerProps, State> {
    state: State = {
      loading: true,
      additionalInfoObject: null,
      questions: [],
      userAnswers: {},
      editing: false,
      changesMade: false,
      errorField: '',
      errorMessage: null,
      closeOnPopupOk: false,
    };
    private readonly stored = new AsyncStorageService();
    /**
     * The route parameter wins, and the id in the context steps in when the parameter is missing
     * or empty. It is read once, so later changes of the context don't redirect a questionnaire
     * that is already open.
     */
    private readonly competitionId =
      this.getNavigationParams().competitionId || this.props.competitionState.additionaInfoCompetitionId;

    componentDidMount() {
      Logger.logEvent('additional_info_opened', this.event);
      this.initialize();
    }
    componentWillUnmount() {
      const { additionaInfoCompetitionId, setAdditionaInfoCompetitionId } = this.props.competitionState;
      // The questionnaire of another challenge may wait already.
      if (additionaInfoCompetitionId === this.competitionId) setAdditionaInfoCompetitionId('');
    }

    private get event() {
      return { competitionId: this.competitionId };
    }

    initialize = async () => {
      await this.promisedSetState({ loading: true, failure: undefined });
      // Catching here rather than around the whole method lets the last step run after a failure
      // too, so the loading state ends either way. A retry starts by clearing the old failure.
      await this.load().catch(async (failure) => {
        Logger.logError(failure);
        await this.promisedSetState({ failure });
      });
      await this.promisedSetState({ loading: false });
    };

    private async load() {
      const { competitionId } = this;
      const { userId } = this.props.userState;
      const challenges = new CompetitionService();
      const definition = await challenges.fetchCompetitionAdditionalInfoById(competitionId);
      // A missing definition is treated like a failed request: it ends up in the failure state,
      // and nothing after this line runs.
      if (!definition) throw new Error('The challenge has no questionnaire');
      Logger.logEvent('additional_infos_loaded', this.event);
      const before = await challenges.getUserAdditionalInfos(userId, competitionId);
      if (before) Logger.logEvent('additional_infos_loaded_for_editing', this.event);
      // Answers that were sent before take the place of the prefill, so storage is only read when
      // there are none.
      const prefill = before ? {} : await this.stored.getAdditionalInfoPrefill(userId, competitionId);
      const questions = questionsIn(definition);
      await this.promisedSetState({
        additionalInfoObject: definition,
        questions,
        userAnswers: answersAtStart(questions, before ?? {}, prefill),
        editing: before !== null,
      });
    }

    setUserAnswer = (questionId: string, answer: AdditionalInfoAnswer) => {
      // The new answers are computed from the whole question list as well as the old answers, so
      // changeAnswer can take the other questions into account.
      const userAnswers = changeAnswer(this.state.questions, this.state.userAnswers, questionId, answer);
      // Any change removes the mark from the refused question, even if a different question was
      // changed.
      return this.promisedSetState({ userAnswers, errorField: '', changesMade: true });
    };

    allAnswersGiven = () => allAnswersGiven(this.state.questions, this.state.userAnswers);

    onClickSkip = async () => {
      Logger.logEvent('additional_infos_skipped', this.event);
      const { userId } = this.props.userState;
      await this.stored.setAdditionalInfoLastOpenedForChallenge(userId, this.competitionId, Date.now());
    };

    onClickSend = async () => {
      // The loading check also stops a second press while a request is running, because loading is
      // set before the request starts.
      if (!this.allAnswersGiven() || this.state.loading) return false;
      Logger.logEvent('additional_infos_sent', this.event);
      await this.promisedSetState({ loading: true });
      // Entries with neither a chosen id nor a text are left out. With a: { answerId: 'x' } and b:
      // { answerText: '' }, only a is sent.
      const given = Object.entries(this.state.userAnswers).filter(
        ([, { answerId, answerText }]) => answerId || answerText,
      );
      try {
        const answers = Object.fromEntries(given);
        const verdict = await new FirebaseFunctionsService().saveAdditionalInfoUserAnswer(this.competitionId, answers);
        if (!verdict.isValid) {
          // A refusal may come without a text of its own, and then the general one is used. This
          // is a normal reply, not an exception, and it leaves closeOnPopupOk as it was.
          const errorMessage = verdict.errorMessage ?? { default: generalFailure() };
          await this.promisedSetState({ errorField: verdict.field, errorMessage });
          return false;
        }
      } catch (error) {
        await this.showFailure(error);
        return false;
      }
      // They have arrived: whatever fails from here on is none of the member's business.
      this.report(given);
      // Awaited, so the attempt to update storage is over before the caller hears true, while the
      // reload below runs on in the background. Each has its own catch, so neither can turn a
      // successful send into a rejection.
      await this.remember().catch(Logger.logError);
      this.props.competitionState.reloadChallenges().catch(Logger.logError);
      return true;
    };

    private async showFailure(error: unknown) {
      // Comparing the end accepts the code with or without a prefix, such as
      // functions/already-exists. The template string keeps endsWith from throwing when the error
      // has no code.
      const isFinal = `${codeOf(error)}`.endsWith('already-exists');
      if (isFinal) Logger.logEvent('tried_to_edit_immutable_additional_info');
      else Logger.logError(error);
      const text = isFinal ? translate('ERROR_EDITING_IMMUTABLE_ADDITIONAL_INFO') : describeFailure(error).text;
      await this.promisedSetState({ closeOnPopupOk: isFinal, errorMessage: { default: text } });
    }

    private report(given: [string, AdditionalInfoAnswer][]) {
      const { questions, additionalInfoObject, editing } = this.state;
      // Only answers with a chosen id become user properties; free text is left out. The property
      // name is the default question text stripped to its letters, so "How old are you?" becomes
      // Howoldareyou. Questions that reduce to the same letters share one property, and the last
      // one wins.
      const chosen = given.flatMap(([id, { answerId }]) => {
        const question = questions.find((one) => one.id === id)?.question?.default;
        return answerId && question ? [[question.replace(/[^A-Za-z]/g, ''), answerId]] : [];
      });
      Logger.setUserProperties(Object.fromEntries(chosen));
      if (additionalInfoObject?.bonus) events.emit('NEW_WORKOUT_TO_SYNC');
      Logger.logEvent('additional_infos_saved', this.event);
      if (editing) Logger.logEvent('additional_infos_edited', this.event);
    }

    private async remember() {
      const { userId } = this.props.userState;
      // The answered flag is written first. If that fails, the prefill is not deleted.
      await this.stored.setAdditionalInfoIsAnsweredForChallenge(userId, this.competitionId, true);
      await this.stored.deleteAdditionalInfoPrefill(userId, this.competitionId);
    }

    /**
     * Ends the loading state that a failed send left behind. errorField is kept, so the refused
     * question can still be pointed out after the message is gone.
     */
    resetErrorMessage = () => this.promisedSetState({ errorMessage: null, loading: false });

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocInitialize={this.initialize}
          hocSetUserAnswer={this.setUserAnswer}
          hocAllAnswersGiven={this.allAnswersGiven}
          hocOnClickSkip={this.onClickSkip}
          hocOnClickSend={this.onClickSend}
          hocResetErrorMessage={this.resetErrorMessage}
        />
      );
    }
  }
  return withUseUser(
    withUseCompetition(
      AdditionalInfoPopupContainer,
      ({ additionaInfoCompetitionId, setAdditionaInfoCompetitionId, reloadChallenges }) => ({
        additionaInfoCompetitionId,
        setAdditionaInfoCompetitionId,
        reloadChallenges,
      }),
    ),
    (user) => ({ userId: user.state.user.Id, color: user.getColor() }),
  );
}
