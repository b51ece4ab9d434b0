/*
 * Shows a yoga class and plays its video, while a `Practice` decides which step comes next. The
 * screen's only state is that step: `Practice` reports it through `show`, and `render` adds the
 * player or a pop-up to match. The player sends its progress to `hasPlayed` and its end to
 * `finish`, which calls back into `build` here to learn whether enough was seen to count. If so,
 * the workout is saved, and closing the last pop-up leads home with it.
 */
import { WorkoutTypes } from '../../common/workoutTypes';
import { Logger } from '../core/Logger';
import { besideApp } from '../core/outsideService';
import { PromiseComponent } from '../core/PromiseComponent';
import { currentLanguage, localized, translate } from '../core/translation';
import { goHomeWithWorkout } from '../navigation/goHomeWithWorkout';
import { onBackButton } from '../navigation/onBackButton';
import type { ScreenProps } from '../navigation/routes';
import { withUseCompetition } from '../state/CompetitionContext';
import type { BuiltWorkout, WorkoutIdentity } from '../state/model/workouts';
import { withUseUser } from '../state/UserContext';
import { accentText } from '../ui/accentText';
import { ButtonBottom } from '../ui/ButtonBottom';
import { StatusBar } from '../ui/StatusBar';
import { VideoPlayer } from '../ui/VideoPlayer';
import { LanguageChips } from './Languages';
import { type Played, Practice, type PracticeStep } from './Practice';
import { PracticePopUps } from './PracticePopUps';
import { type PracticeState, selectCompetition, selectUser, surroundingsOf } from './practiceState';
import { SessionFact } from './SessionFact';
import { SessionPage, SessionText } from './SessionPage';
import { worthOfClass } from './worthOfClass';

type Props = ScreenProps<'YogaWorkout'> & PracticeState;

/**
 * The share of the class that has to be exceeded before it counts.
 */
const MOST_OF_IT = 0.8;

/** A yoga class: what it is, and its video */
class YogaWorkoutScreen extends PromiseComponent<Props, { step: PracticeStep }> {
  state = { step: 'details' as PracticeStep };
  /**
   * Field initialisers run from top to bottom, so `exercise` has to stay above `name` and
   * `practice`, which read it.
   */
  private readonly exercise = this.getNavigationParams().yogaExercise;
  private readonly name = this.exercise.name.default;
  /**
   * Made once for the life of the screen, so each attempt and each retry on this page shares one
   * workout id.
   */
  private readonly practice = new Practice({
    ...surroundingsOf(this.exercise, this.props.userState),
    // `Practice` takes `build` out of its surroundings and calls it on its own; the arrow function
    // keeps `this` for the method below.
    build: (played, known) => this.build(played, known),
    show: (step) => {
      if (step === 'playing') Logger.logEvent('play_yoga_exercise', { name: this.name });
      this.setState({ step });
    },
    // The logged duration covers earlier sittings too: a class taken up at 600 seconds and watched
    // for 300 more is logged with 900.
    log: (isDone, { activeTime: duration }) =>
      Logger.logEvent(isDone ? 'completed_yoga_exercise' : 'stopped_yoga_exercise', { duration, name: this.name }),
  });
  private releaseBackButton?: () => void;

  componentDidMount() {
    Logger.logEvent('yoga_exercise_details_loaded', { yogaExercise: this.name });
    this.releaseBackButton = onBackButton(this.props.navigation, () => {
      // While the video plays, going back closes the player through `finish`, which saves the
      // class or returns to its details. In any other step the press isn't claimed here.
      if (this.state.step !== 'playing') return false;
      this.practice.finish();
      return true;
    });
  }
  componentWillUnmount() {
    this.releaseBackButton?.();
    // Drops the record kept on the device if the class didn't count, so that leaving on purpose
    // isn't taken for an interruption.
    this.practice.leave();
  }

  /**
   * Runs again and again during playback, whenever `hasPlayed` has a new stretch to keep, and once
   * more at the end. It must therefore only build the workout and never save it.
   */
  private build({ activeTime: completeTime }: Played, known: WorkoutIdentity): BuiltWorkout | undefined {
    const { exercise } = this;
    // Time from all sittings counts together. Of a class of 1800 seconds, exactly 1440 is still
    // too little, and 1441 is enough.
    if (completeTime <= MOST_OF_IT * exercise.duration) return undefined;
    const name = localized(exercise.name);
    const type = WorkoutTypes.YOGA_CLASS;
    const built = this.props.userState.buildYogaWorkout({ type, workout: exercise, completeTime, name }, 1, known);
    // The course is added to copies, so what `buildYogaWorkout` returned stays unchanged.
    return { ...built, newWorkout: { ...built.newWorkout, course: exercise.course } };
  }

  leave = async () => {
    // The pop-up that calls this appears after `save` has succeeded, which needs a built workout;
    // the check also satisfies the type.
    if (this.practice.built) await goHomeWithWorkout(this.props, this.practice.built.newWorkout);
  };

  render() {
    const { exercise } = this;
    const { navigation, userState, competitionState } = this.props;
    const { step } = this.state;
    const color = userState.getColor();
    const { videoPath, duration } = exercise;
    return (
      <SessionPage
        image={exercise.image}
        color={color.colorCode}
        title={localized(exercise.name)}
        chip={exercise.course}
        goBack={navigation.goBack}
        facts={
          <>
            <SessionFact icon="time-outline">
              {translate('X_MINUTES', { count: Math.floor(duration / 60) })}
            </SessionFact>
            <SessionFact icon="bar-chart-outline" color={accentText(color.colorCode)}>
              {worthOfClass(exercise, competitionState)}
            </SessionFact>
            <SessionFact icon="locate-outline">{localized(exercise.focus)}</SessionFact>
          </>
        }
        footer={
          <ButtonBottom
            text={translate('START_PRACTICE')}
            color1={color.colorCode}
            color2={color.colorCode2}
            deactivated={step === 'saved'}
            buttonPressed={() => this.practice.start()}
          />
        }
        over={
          <>
            {step === 'playing' && (
              <>
                <StatusBar hidden />
                <VideoPlayer
                  title={localized(exercise.name)}
                  source={besideApp(`media/${videoPath[currentLanguage() as 'de'] ?? videoPath.default}`)}
                  color={color.colorCode}
                  onProgress={this.practice.hasPlayed}
                  endVideo={this.practice.finish}
                />
              </>
            )}
            <PracticePopUps
              practice={this.practice}
              step={step}
              color={color}
              offlineText="NO_CONNECTION_INFO_YOGA"
              completedText="YOGA_WORKOUT_COMPLETED"
              leave={this.leave}
            />
          </>
        }
      >
        <SessionText>{translate('AVAILABLE_LANGUAGES')}</SessionText>
        <LanguageChips videoPath={videoPath} />
        <SessionText>{localized(exercise.description)}</SessionText>
        <SessionText>{translate('YOGA_COMPLETE_INFO')}</SessionText>
      </SessionPage>
    );
  }
}

/**
 * The selectors limit what the screen gets from both contexts. A further context value has to be
 * added to its selector before it can be read here.
 */
export const YogaWorkout = withUseUser(withUseCompetition(YogaWorkoutScreen, selectCompetition), selectUser);
