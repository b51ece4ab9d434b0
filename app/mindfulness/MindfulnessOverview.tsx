/*
 * Lists the sessions of one meditation course and opens the chosen one in the audio screen. The
 * course key from the navigation selects both the course's info and its sessions. Each session is
 * turned into the form CourseOverview draws, with points that depend on the competition state.
 */
import { MINDFULNESS_COURSES } from '../content/mindfulness/MINDFULNESS_COURSES';
import { type MindfulnessSession, mindfulnessCourse } from '../content/mindfulness/mindfulnessCourses';
import { Logger } from '../core/Logger';
import { PromiseComponent } from '../core/PromiseComponent';
import type { ScreenProps } from '../navigation/routes';
import { withUseCompetition } from '../state/CompetitionContext';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { CourseOverview } from './CourseOverview';
import { LanguageFlags, spokenLanguages } from './Languages';
import { MindfulnessFacts } from './MindfulnessFacts';
import { prepMindfulnessExerciseForRender } from './prepMindfulnessExerciseForRender';
import { SessionFact } from './SessionFact';
import type { Metric } from './worthOfClass';

/**
 * Narrowed to what the screen uses. The selectors at the end supply just these values, so both
 * places change together.
 */
type Props = ScreenProps<'MindfulnessOverview'> & {
  userState: Pick<UserContextValue, 'getColor'>;
  competitionState: Metric;
};

/** The sessions of a meditation course */
class MindfulnessOverviewScreen extends PromiseComponent<Props> {
  /**
   * Must stay above course, whose initializer reads it. Both are set once per screen, so a new key
   * on a mounted screen would not be noticed.
   */
  private readonly key = this.getNavigationParams().courseKey;
  private readonly course = mindfulnessCourse(this.key);

  componentDidMount() {
    Logger.logEvent('mindfulness_overview_called');
  }

  render() {
    const { navigation, userState } = this.props;
    return (
      <CourseOverview
        info={MINDFULNESS_COURSES[this.key].info}
        color={userState.getColor()}
        goBack={navigation.goBack}
        sessions={this.course.map(this.listed)}
      />
    );
  }

  /**
   * An arrow property, because map receives it without its object and it needs this.props.
   */
  private listed = (exercise: MindfulnessSession, place: number) => {
    const shown = prepMindfulnessExerciseForRender(exercise, this.props.competitionState);
    // The place in the course serves as id, unique within the list. No day is given, so the card
    // limits the name to two lines.
    return {
      id: `${place}`,
      image: shown.imageToRender,
      name: shown.nameToRender,
      // Hands over the session itself, not the prepared copy, since the audio screen prepares it
      // again.
      open: () => this.props.navigation.navigate('AudioWorkout', { exercise }),
      facts: (
        <>
          <MindfulnessFacts session={shown} />
          {spokenLanguages(exercise.videoPath).length > 0 && (
            <SessionFact icon="volume-high-outline">
              <LanguageFlags videoPath={exercise.videoPath} />
            </SessionFact>
          )}
        </>
      ),
    };
  };
}

export const MindfulnessOverview = withUseUser(
  withUseCompetition(MindfulnessOverviewScreen, ({ getSpecialMetricValue, getSpecialMetricSymbolShort }) => ({
    getSpecialMetricValue,
    getSpecialMetricSymbolShort,
  })),
  ({ getColor }) => ({ getColor }),
);
