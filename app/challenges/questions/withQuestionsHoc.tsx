/*
 * Runs the life of a quiz or survey: collecting answers, measuring the time spent, and turning the
 * outcome into a workout that is saved and sent. The rules passed in supply what differs between
 * the two kinds, and the screen passed in draws the state. The definition's key is stored as the
 * workout's hash, and on mounting that hash is looked up to see whether the questions were
 * answered before. Checking runs in a fixed order: send if the rules ask for it, compute the
 * result, save the workout, and only then mark it as done.
 */
import type { ComponentType } from 'react';
import { AppState, type NativeEventSubscription } from 'react-native';
import { ActiveTime } from '../../core/ActiveTime';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import type { Routes, ScreenProps } from '../../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../../state/CompetitionContext';
import type { BuiltWorkout } from '../../state/model/workouts';
import { saveAndSend, type WorkoutOwner, workoutOwner } from '../../state/saveWorkout';
import { withUseUser } from '../../state/UserContext';
import type { UserContextValue } from '../../state/UserContextValue';
import { tellFailure } from '../../ui/tellFailure';
import { type ChosenAnswers, hasAnsweredAll } from './answers';

type Route = 'QuizView' | 'SurveyView';
type Params = Routes[Route];

type ContainerProps = ScreenProps<Route> & {
  userState: WorkoutOwner &
    Pick<UserContextValue, 'buildDoneOwnWorkout' | 'getHashedWorkouts'> & { userId: string; color: ColorPair };
  competitionState: Pick<
    CompetitionContextValue,
    'specialMetricDetails' | 'getSpecialMetricValue' | 'getSpecialMetricSymbol'
  >;
};

type State = {
  /** It was answered, now or before. */
  isDone: boolean;
  answers: ChosenAnswers;
  points: number;
  correctAnswers: number;
  checkingResult: boolean;
};

export type QuestionsProps = ContainerProps & {
  hocState: State;
  hocAnswerQuestion(questionIndex: number, answerIndex: number): Promise<void>;
  hocAnsweredAllQuestions(): boolean;
  hocCheckResults(): Promise<void>;
};

type Rules = {
  kind: 'quiz' | 'survey';
  /** Name of the workout that the answers become */
  name: string;
  type: number;
  /**
   * Has to return plain workout fields, because the result is spread into both the saved workout
   * and the state.
   */
  resultOf(params: Params, answers: ChosenAnswers): { points: number; correctAnswers?: number };
  /** Sends the answers to where others read them. False when that has to wait, as the member knows by then. */
  send?(params: Params, userId: string, answers: ChosenAnswers, retry: () => void): Promise<boolean>;
};

/**
 * Goes by the presence of the quiz key in the route parameters, so survey parameters must not
 * carry that key at all.
 */
export const definitionOf = (params: Params) => ('quiz' in params ? params.quiz : params.survey);

/** Questions that are answered once, and earn points like a workout */
export const withQuestionsHoc = (rules: Rules, Screen: ComponentType<QuestionsProps>) => {
  class QuestionsContainer extends PromiseComponent<ContainerProps, State> {
    state: State = { isDone: false, answers: {}, points: 0, correctAnswers: 0, checkingResult: false };
    private readonly time = new ActiveTime();
    private readonly definition = definitionOf(this.getNavigationParams());
    /**
     * Made once per opened page, not once per attempt. When saving fails and the member tries
     * again, the workout is built with the same id.
     */
    private readonly workoutId = this.props.userState.newWorkoutId();
    private changes?: NativeEventSubscription;

    componentDidMount() {
      // The clock is told of each change of the app state, as well as of each answer and of the
      // moment before the time is read.
      this.changes = AppState.addEventListener('change', () => this.time.isThere());
      const { key } = this.definition;
      Logger.logEvent(`opened_${rules.kind}_page`, { [`${rules.kind}Key`]: key });
      // This matches what build writes: the hash of a saved workout is the key of its definition.
      // A match goes straight to the result, with 0 for numbers the workout doesn't have.
      const done = this.props.userState.getHashedWorkouts(0).find(({ hash }) => hash === key);
      if (done) this.setState({ isDone: true, points: done.points ?? 0, correctAnswers: done.correctAnswers ?? 0 });
    }

    componentWillUnmount() {
      this.changes?.remove();
    }

    answerQuestion = (questionIndex: number, answerIndex: number) => {
      this.time.isThere();
      // Choosing again replaces the earlier choice: with { 0: 1 }, answering question 0 with 2
      // gives { 0: 2 }. The record is copied rather than changed in place.
      return this.promisedSetState({ answers: { ...this.state.answers, [questionIndex]: answerIndex } });
    };

    answeredAllQuestions = () => hasAnsweredAll(this.definition, this.state.answers);

    checkResults = async () => {
      // Keeps a second call from sending and saving twice while the first is still running.
      if (this.state.checkingResult) return;
      await this.promisedSetState({ checkingResult: true });
      const { answers } = this.state;
      try {
        const params = this.getNavigationParams();
        const { userId } = this.props.userState;
        // Returning here still passes through the finally block, which resets checkingResult.
        // Without that reset, the retry handed to send would stop at the check at the top.
        if (rules.send && !(await rules.send(params, userId, answers, this.checkResults))) return;
        const result = rules.resultOf(params, answers);
        await saveAndSend(this.props.userState, this.build(result));
        Logger.logEvent(`${rules.kind}_completed`, { [`${rules.kind}Key`]: this.definition.key });
        // The 0 comes first, so a quiz result overrides it and a survey keeps it. isDone is set
        // only after saving has succeeded; on an error the form stays, with its answers.
        await this.promisedSetState({ correctAnswers: 0, ...result, isDone: true });
      } catch (error) {
        tellFailure(error);
      } finally {
        await this.promisedSetState({ checkingResult: false });
      }
    };

    private build(result: { points: number; correctAnswers?: number }): BuiltWorkout {
      // Called before the time is read below, so the clock has been notified right up to the end.
      this.time.isThere();
      const { name, type } = rules;
      const done = { time: this.time.ms, createdAt: Date.now() };
      const candidate = { name, type, ...done, workoutSource: 'PULSARO' } as const;
      const built = this.props.userState.buildDoneOwnWorkout(candidate, 0, { workoutId: this.workoutId });
      // The result and the hash are added after building, so they override fields of the same
      // name. Without the hash, the lookup on mounting wouldn't find this workout.
      return { ...built, newWorkout: { ...built.newWorkout, ...result, hash: this.definition.key } };
    }

    render() {
      return (
        <Screen
          {...this.props}
          hocState={this.state}
          hocAnswerQuestion={this.answerQuestion}
          hocAnsweredAllQuestions={this.answeredAllQuestions}
          hocCheckResults={this.checkResults}
        />
      );
    }
  }
  return withUseUser(
    withUseCompetition(
      QuestionsContainer,
      ({ specialMetricDetails, getSpecialMetricValue, getSpecialMetricSymbol }) => ({
        specialMetricDetails,
        getSpecialMetricValue,
        getSpecialMetricSymbol,
      }),
    ),
    (user) => ({
      userId: user.state.user.Id,
      color: user.getColor(),
      ...workoutOwner(user),
      buildDoneOwnWorkout: user.buildDoneOwnWorkout,
      getHashedWorkouts: user.getHashedWorkouts,
    }),
  );
};
