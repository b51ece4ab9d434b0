/*
 * Presents one audio session with its facts, description and start buttons, and lays the audio
 * player over them while it runs. A start button stores the chosen version and starts the
 * Practice, which reports its steps back through show, and the step in the state decides what is
 * drawn. The overlay passes positions to the Practice and ends it on cancel. The Practice in turn
 * asks build to make a workout from the time heard, and leave goes home with the result. User and
 * competition data come in as props from the two wrappers at the end.
 */
import { WorkoutTypes } from '../../common/workoutTypes';
import { getMindfulnessPath } from '../content/mindfulness/getMindfulnessPath';
import { colors } from '../core/colors';
import { Logger } from '../core/Logger';
import { PromiseComponent } from '../core/PromiseComponent';
import { localized, translate } from '../core/translation';
import { goHomeWithWorkout } from '../navigation/goHomeWithWorkout';
import { openAddress } from '../navigation/openAddress';
import type { ScreenProps } from '../navigation/routes';
import { withUseCompetition } from '../state/CompetitionContext';
import type { BuiltWorkout, WorkoutIdentity } from '../state/model/workouts';
import { withUseUser } from '../state/UserContext';
import { accentText } from '../ui/accentText';
import { ButtonBottom } from '../ui/ButtonBottom';
import { SplitButtonBottom } from '../ui/SplitButtonBottom';
import { TextLink } from '../ui/TextLink';
import { AudioPlayerOverlay } from './AudioPlayerOverlay';
import { type ChosenVersion, judgeMeditation, longVersion, shortVersion } from './judgeMeditation';
import { LanguageChips, spokenLanguages } from './Languages';
import { MindfulnessFacts } from './MindfulnessFacts';
import { type Played, Practice, type PracticeStep } from './Practice';
import { PracticePopUps } from './PracticePopUps';
import { type PracticeState, selectCompetition, selectUser, surroundingsOf } from './practiceState';
import { prepMindfulnessExerciseForRender } from './prepMindfulnessExerciseForRender';
import { SessionFact } from './SessionFact';
import { SessionPage, SessionText } from './SessionPage';

type Props = ScreenProps<'AudioWorkout'> & PracticeState;
/**
 * The step follows what the Practice shows. The chosen version stays undefined until a start
 * button is pressed, so code that reads it needs a fallback or a check.
 */
type State = { step: PracticeStep; chosen?: ChosenVersion };

/**
 * Compared with exercise.course by strict equality, so it has to match the course's string
 * exactly. On a mismatch the softer advice about headphones appears without the warning colour.
 */
const HEARD_IN_BOTH_EARS = 'Brainwave entrainment';
const WARNING = '#d3122a';

/** A meditation, a piece of music or an endless sound: what it is, and the player for it */
class AudioWorkoutScreen extends PromiseComponent<Props, State> {
  state: State = { step: 'details' };
  /**
   * Has to stand above practice: class fields are set in order, and the initializer of practice
   * reads this.exercise.
   */
  private readonly exercise = this.getNavigationParams().exercise;
  /**
   * Made once for the life of the screen. surroundingsOf gets the userState of that moment,
   * whereas build runs later and reads the props that are current then.
   */
  private readonly practice = new Practice({
    ...surroundingsOf(this.exercise, this.props.userState),
    build: (played, known) => this.build(played, known),
    show: (step) => {
      // Events carry name.default and not the localized name that the screen shows, so that one
      // session keeps one name in the logs.
      if (step === 'playing') Logger.logEvent('play_audio_exercise', { name: this.exercise.name.default });
      this.setState({ step });
    },
    // The logged duration includes the pauses: 600 active and 60 paused give 660, with the pause
    // also sent by itself. The workout in build counts the active time alone.
    log: (isDone, { playedTime, activeTime, pauseTime }) => {
      const heard = { duration: activeTime + pauseTime, playedTime, pauseTime, name: this.exercise.name.default };
      Logger.logEvent(isDone ? 'completed_audio_exercise' : 'stopped_audio_exercise_without_saving', heard);
    },
  });

  componentDidMount() {
    Logger.logEvent('audio_workout_called');
    // The figures count the opening and the prepared session, which come together here.
    for (const _step of ['opened', 'prepared'])
      Logger.logEvent('audio_exercise_details_loaded', { exercise: this.exercise.name.default });
  }
  componentWillUnmount() {
    // Tells the Practice that its screen is gone, whichever way the user left it.
    this.practice.leave();
  }

  /**
   * Common path of both lengths. The version goes into the state before the practice starts,
   * because the overlay needs its source once the step is 'playing', and build judges by the same
   * version.
   */
  private start(chosen: ChosenVersion, event: string) {
    Logger.logEvent(event);
    this.setState({ chosen });
    return this.practice.start();
  }
  /**
   * Serves both the single button and the long half of the split one. The event name tells them
   * apart: a session with a short version logs that the long one was picked, another just that
   * audio started.
   */
  playVideo = () => {
    const hasDiffLengths = this.exercise.videoPath_short !== undefined;
    return this.start(longVersion(this.exercise), hasDiffLengths ? 'long_binaural_beat_selected' : 'started_audio');
  };
  playVideoShort = () => this.start(shortVersion(this.exercise), 'short_binaural_beat_selected');

  /**
   * Called by the Practice with the time heard and the identity the workout should carry. When
   * judgeMeditation gives no points, undefined goes back and there is no workout, which is
   * different from a workout with 0 points.
   */
  private build(played: Played, known: WorkoutIdentity): BuiltWorkout | undefined {
    const { exercise } = this;
    // Falls back to the long version, the same one playVideo uses, should nothing be chosen yet.
    const { chosen = longVersion(exercise) } = this.state;
    const points = judgeMeditation(exercise, chosen, played);
    if (points === undefined) return undefined;
    const { activeTime: completeTime } = played;
    // Passing on the known identity lets a practice that is built more than once remain the same
    // workout.
    const built = this.props.userState.buildYogaWorkout(
      { type: WorkoutTypes.MINDFULNESS, workout: { points }, name: 'MINDFULNESS_PRACTICE', completeTime },
      1,
      known,
    );
    const { course } = exercise;
    const mindfulness = { name: localized(exercise.name) };
    // Spreads into new objects, so what buildYogaWorkout returned is not changed. The name is
    // stored as localized at this moment and does not follow a later change of language.
    return { ...built, newWorkout: { ...built.newWorkout, course, private: { mindfulness } } };
  }

  leave = async () => {
    // Without a built workout this does nothing, so the navigation relies on the Practice having
    // built one before.
    if (this.practice.built) await goHomeWithWorkout(this.props, this.practice.built.newWorkout);
  };

  render() {
    const { exercise } = this;
    const { navigation, userState, competitionState } = this.props;
    // The player is mounted only while the step is 'playing' and a version is chosen, so any other
    // step takes it off the screen. The pop-ups stay mounted throughout and get the step as a
    // prop.
    const { step, chosen } = this.state;
    const color = userState.getColor();
    // Worked out on each render, so the points shown follow a change in the competition state.
    const shown = prepMindfulnessExerciseForRender(exercise, competitionState);
    const needsHeadphones = exercise.course === HEARD_IN_BOTH_EARS;
    return (
      <SessionPage
        image={exercise.imageLarge}
        color={color.colorCode}
        title={shown.nameToRender}
        chip={getMindfulnessPath(exercise.course)}
        goBack={navigation.goBack}
        facts={
          <>
            <MindfulnessFacts session={shown} color={accentText(color.colorCode)} />
            <SessionFact icon="locate-outline">{localized(exercise.focus)}</SessionFact>
          </>
        }
        footer={this.renderButtons()}
        over={
          <>
            {step === 'playing' && chosen && (
              <AudioPlayerOverlay
                courseTitle={localized(exercise.name)}
                audio={chosen.source}
                color={color}
                showBgAudio={exercise.chooseBackground}
                bgImage={exercise.bgImage ?? exercise.imageLarge}
                isLoop={exercise.audioType === 'loop'}
                onProgress={this.practice.hasPlayed}
                onCancel={this.practice.finish}
              />
            )}
            <PracticePopUps
              practice={this.practice}
              step={step}
              color={color}
              offlineText="NO_CONNECTION_INFO"
              completedText="MINDFULNESS_WORKOUT_COMPLETED"
              leave={this.leave}
            />
          </>
        }
      >
        {spokenLanguages(exercise.videoPath).length > 0 && (
          <>
            <SessionText>{translate('AVAILABLE_LANGUAGES')}</SessionText>
            <LanguageChips videoPath={exercise.videoPath} />
          </>
        )}
        {this.renderArtist()}
        <SessionText>{localized(exercise.description)}</SessionText>
        <SessionText>
          {translate(exercise.playingType === 'full' ? 'MINDFULNESS_COMPLETE_INFO' : 'MINDFULNESS_MINIMUM_INFO')}
        </SessionText>
        <SessionText color={needsHeadphones ? WARNING : undefined}>
          {translate(needsHeadphones ? 'ONLY_WITH_HEADPHONES' : 'BEST_WITH_HEADPHONES')}
        </SessionText>
      </SessionPage>
    );
  }

  /**
   * Has three outcomes: nothing without an artist, plain text without a link, and otherwise a link
   * that opens the artist's address.
   */
  private renderArtist() {
    const { artist, artistLink } = this.exercise;
    if (!artist) return null;
    const credit = `Music by: ${artist}`;
    if (!artistLink) return <SessionText>{credit}</SessionText>;
    return (
      <TextLink text={credit} color={colors.fontColor} onPress={() => openAddress(this.props.navigation, artistLink)} />
    );
  }

  private renderButtons() {
    const { colorCode, colorCode2 } = this.props.userState.getColor();
    const pair = { color1: colorCode, color2: colorCode2 };
    const { duration_short, videoPath_short } = this.exercise;
    // Once the practice is saved, the buttons are deactivated, so that the same Practice is not
    // started again from here.
    const deactivated = this.state.step === 'saved';
    if (!videoPath_short) {
      return (
        <ButtonBottom
          {...pair}
          text={translate('START_PRACTICE')}
          deactivated={deactivated}
          buttonPressed={this.playVideo}
        />
      );
    }
    // Whole minutes, rounded down: 659 seconds give 10, and a missing duration gives 0.
    const minutes = (seconds = 0) => ({ length: Math.floor(seconds / 60) });
    return (
      <SplitButtonBottom
        {...pair}
        width="100%"
        leftText={translate('START_PRACTICE_SHORT', minutes(duration_short))}
        leftButtonPressed={this.playVideoShort}
        leftDeactivated={deactivated}
        rightText={translate('START_PRACTICE_LONG', minutes(longVersion(this.exercise).duration))}
        rightButtonPressed={this.playVideo}
        rightDeactivated={deactivated}
      />
    );
  }
}

/**
 * The selectors choose which parts of the two contexts reach the screen. A value it newly needs
 * has to be added there as well as to PracticeState.
 */
export const AudioWorkout = withUseUser(withUseCompetition(AudioWorkoutScreen, selectCompetition), selectUser);
