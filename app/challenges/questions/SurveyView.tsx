/*
 * Shows a survey as a form, and the points earned once it is done. Unlike a quiz, a survey sends
 * the chosen answers to the backend before the shared container saves the workout that earns the
 * points. If there is no connection, the sending step offers a retry and reports false, and the
 * container stops there.
 */
import type { SurveyDefinition } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { CompetitionService } from '../../backend/CompetitionService';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { network } from '../../platform/network';
import { IllustratedPage } from '../../ui/IllustratedPage';
import { Winner } from '../../ui/illustrations/Winner';
import { SystemAlert } from '../../ui/SystemAlert';
import { TextButton } from '../../ui/TextButton';
import { type ChosenAnswers, resultOfSurvey } from './answers';
import { inMetric } from './inMetric';
import { QuestionsPage } from './QuestionsPage';
import { type QuestionsProps, withQuestionsHoc } from './withQuestionsHoc';

function SurveyScreen(props: QuestionsProps) {
  const { hocState, navigation, userState, competitionState } = props;
  if (!hocState.isDone) {
    return (
      <QuestionsPage
        {...props}
        title={translate('SURVEY')}
        finish={translate('SURVEY_FINISH')}
        statusOf={() => 'NONE'}
      />
    );
  }
  // The container stores plain points; they are converted for display here, with the value and
  // symbol of the current challenge.
  const points = inMetric(competitionState, WorkoutTypes.SURVEY, hocState.points);
  return (
    <IllustratedPage
      title={translate('SURVEY_RESULT')}
      illustration={Winner}
      color={userState.color.colorCode}
      text={translate('SURVEY_YOU_GO_POINTS', { points })}
    >
      <TextButton text={translate('BACK')} color={userState.color} onPress={navigation.goBack} />
    </IllustratedPage>
  );
}

type Params = { survey: SurveyDefinition; competitionId: string };

/**
 * The retry callback is the container's whole check, so a retry tests the connection again and
 * reads the answers afresh. A failing request is not caught here; it rejects and is reported by
 * the container.
 */
async function send({ competitionId, survey }: Params, userId: string, answers: ChosenAnswers, retry: () => void) {
  const { isConnected } = await network.current();
  if (!isConnected) {
    SystemAlert.alert(translate('NO_INTERNET_TITLE'), translate('NO_INTERNET_SURVEY_DESC'), [
      { text: translate('OK') },
      { text: translate('RETRY'), onPress: retry },
    ]);
    // Returned as soon as the alert has been requested, without waiting for the member's choice.
    return false;
  }
  await new CompetitionService().setSurveyResults(competitionId, survey.key, userId, answers);
  return true;
}

/** Questions about what members think */
export const SurveyView = withQuestionsHoc(
  {
    kind: 'survey',
    name: SharedConstants.WORKOUT_NAMES.survey,
    type: WorkoutTypes.SURVEY,
    // Any answer earns the question's points, and skipped optional questions earn none. No
    // correctAnswers is returned, so the container falls back to 0.
    resultOf: ({ survey }: Params, answers) => resultOfSurvey(survey, answers),
    send,
  },
  SurveyScreen,
);
