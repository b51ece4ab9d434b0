/*
 * Lists the classes of one yoga course and opens the one that is chosen. The course key comes with
 * the navigation and picks both the classes and the info text. `render` turns each class into a
 * plain entry for `CourseOverview`, with its texts translated and its worth given in the member's
 * metric.
 */
import { YOGA_COURSES } from '../content/yoga/YOGA_COURSES';
import { yogaCourse } from '../content/yoga/yogaCourses';
import { Logger } from '../core/Logger';
import { PromiseComponent } from '../core/PromiseComponent';
import { localized, translate } from '../core/translation';
import type { ScreenProps } from '../navigation/routes';
import { withUseCompetition } from '../state/CompetitionContext';
import { type UserContextValue, withUseUser } from '../state/UserContext';
import { CourseOverview } from './CourseOverview';
import { LanguageFlags } from './Languages';
import { SessionFact } from './SessionFact';
import { type Metric, worthOfClass } from './worthOfClass';

type Props = ScreenProps<'YogaWorkoutsOverview'> & {
  userState: Pick<UserContextValue, 'getColor'>;
  competitionState: Metric;
};

/** The classes of a yoga course, one for each day */
class YogaWorkoutsOverviewScreen extends PromiseComponent<Props> {
  private readonly key = this.getNavigationParams().yogaCourseKey;
  /**
   * Looked up once, and only after `key` is set, as initialisers run in order.
   */
  private readonly classes = yogaCourse(this.key);

  componentDidMount() {
    Logger.logEvent('yoga_overview_called');
  }

  render() {
    const { navigation, userState, competitionState } = this.props;
    // The position in the list makes the day: the first class has id `0` and is shown as day 1, so
    // reordering the classes renumbers them.
    const sessions = this.classes.map((yogaExercise, i) => ({
      id: `${i}`,
      image: yogaExercise.image,
      day: `${translate('DAY')} ${i + 1}`,
      name: localized(yogaExercise.name),
      // The whole class travels as a parameter; the next screen reads it from there and doesn't
      // look it up again.
      open: () => navigation.navigate('YogaWorkout', { yogaExercise }),
      facts: (
        <>
          <SessionFact icon="time-outline">
            {translate('X_MINUTES', { count: Math.floor(yogaExercise.duration / 60) })}
          </SessionFact>
          <SessionFact icon="bar-chart-outline">{worthOfClass(yogaExercise, competitionState)}</SessionFact>
          <SessionFact icon="volume-high-outline">
            <LanguageFlags videoPath={yogaExercise.videoPath} />
          </SessionFact>
        </>
      ),
    }));
    return (
      <CourseOverview
        info={YOGA_COURSES[this.key].info}
        color={userState.getColor()}
        goBack={navigation.goBack}
        sessions={sessions}
      />
    );
  }
}

/**
 * Only functions are selected here, and the screen calls them while it renders.
 */
export const YogaWorkoutsOverview = withUseUser(
  withUseCompetition(YogaWorkoutsOverviewScreen, ({ getSpecialMetricValue, getSpecialMetricSymbolShort }) => ({
    getSpecialMetricValue,
    getSpecialMetricSymbolShort,
  })),
  ({ getColor }) => ({ getColor }),
);
