/*
 * Shows a quiz as a form until it is done, and its result from then on. Both views work from the
 * same hocState: the shared container fills in correctAnswers and points, either after checking or
 * from a workout saved earlier. This code adds the quiz rules, meaning how answers are scored and
 * when right and wrong are shown.
 */
import type { QuizDefinition } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { SharedConstants } from '../../core/SharedConstants';
import { localized, translate } from '../../core/translation';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { Winner } from '../../ui/illustrations/Winner';
import { TextButton } from '../../ui/TextButton';
import { resultOfQuiz } from './answers';
import { inMetric } from './inMetric';
import { AddressLink, QuestionsPage } from './QuestionsPage';
import { definitionOf, type QuestionsProps, withQuestionsHoc } from './withQuestionsHoc';

function QuizScreen(props: QuestionsProps) {
  const { hocState, navigation, userState, competitionState } = props;
  const quiz = definitionOf(props.route.params) as QuizDefinition;
  if (!hocState.isDone) {
    // Without showAnswers every answer gets NONE, so the form gives nothing away. With it, an
    // answer that lacks the correct flag counts as WRONG.
    const statusOf = ({ correct }: { correct?: boolean }) =>
      quiz.showAnswers ? (correct ? 'CORRECT' : 'WRONG') : 'NONE';
    return <QuestionsPage {...props} title={translate('QUIZ')} finish={translate('QUIZ_FINISH')} statusOf={statusOf} />;
  }
  const { correctAnswers, points } = hocState;
  // When the challenge has no special metric factor, or it is 0, the plain points text is used
  // instead of a converted value with a symbol.
  const earned = competitionState.specialMetricDetails.specialMetricFactor
    ? inMetric(competitionState, WorkoutTypes.QUIZ, points)
    : translate('QUIZ_POINTS', { points });
  // The result text is optional. An empty one is filtered out before joining, so it leaves no
  // blank line at the end.
  const texts = [translate('QUIZ_CORRECT_ANSWERS', { correctAnswers }), earned, localized(quiz.resultText)];
  return (
    <IllustratedPage
      title={translate('QUIZ_RESULT')}
      illustration={Winner}
      color={userState.color.colorCode}
      text={texts.filter(Boolean).join('\n')}
    >
      <AddressLink
        link={quiz.resultLink}
        externalLink={quiz.externalResultLink}
        color={userState.color.colorCode}
        navigation={navigation}
      />
      <TextButton text={translate('BACK')} color={userState.color} onPress={navigation.goBack} />
    </IllustratedPage>
  );
}

/** Questions with right and wrong answers */
export const QuizView = withQuestionsHoc(
  {
    kind: 'quiz',
    name: SharedConstants.WORKOUT_NAMES.quiz,
    type: WorkoutTypes.QUIZ,
    // Sums the points of the questions answered correctly. With questions worth 2 and 3 points and
    // only the second one right, the result is 3 points and 1 correct answer.
    resultOf: ({ quiz }: { quiz: QuizDefinition }, answers) => resultOfQuiz(quiz, answers),
  },
  QuizScreen,
);
