import type { ExerciseStep, OwnWorkoutTemplate } from '../../../common/records';
import { colors } from '../../core/colors';
import { isSame } from '../../core/isSame';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { onBackButton } from '../../navigation/onBackButton';
import type { ScreenProps } from '../../navigation/routes';
import { WorkoutCalculator } from '../../state/model/WorkoutCalculator';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { GOOD } from '../../ui/FormField';
import { GoalsSvg } from '../../ui/illustrations/GoalsSvg';
import { KeptForm } from '../../ui/LeaveQuestion';
import { Loading } from '../../ui/Loading';
import { MessagePopUp } from '../../ui/MessagePopUp';
import { NameForm } from '../../ui/NameForm';
import { TitledPage } from '../../ui/TitledPage';
import { tellFailure } from '../../ui/tellFailure';
import { BuilderPage } from './BuilderPage';
import { CountPage } from './CountPage';
import { ExerciseChoicePage } from './ExerciseChoicePage';
import { countsReps, countUnit, type Refusal, readCount } from './exerciseCount';
import { OverviewPage } from './OverviewPage';
import { type ExerciseSearch, type OfferedExercise, offeredExercises } from './offeredExercises';
import { type ExerciseCategory, moved, type WorkoutParts } from './workoutParts';

type Props = ScreenProps<'OwnWorkoutBuilder'> & {
  userState: Pick<UserContextValue, 'getColor' | 'getCurrentUser' | 'saveOwnWorkout'>;
};
type State = {
  page: BuilderPage;
  workoutName: string;
  parts: WorkoutParts;
  search: ExerciseSearch;
  /** The exercise on the count page, and the part of the workout that it belongs to */
  exercise?: ExerciseStep;
  exerciseCategory: ExerciseCategory;
  /** Its place there, when it is only to be changed */
  editedPlace?: number;
  counting: string;
  /** Else seconds, for what can be done either way */
  useReps: boolean;
  loading: boolean;
  refusal?: Refusal;
};

const { NAME, OVERVIEW, ADD_EXERCISE, SET_REP_OR_TIME } = BuilderPage;
const MIN_NAME_LENGTH = 3;

/** Composes a workout: its name, then the exercises of its three parts, each with its count. */
class OwnWorkoutBuilderScreen extends PromiseComponent<Props, State> {
  private color = this.props.userState.getColor();
  private offered = offeredExercises();
  /** Keeps its id, also when it is saved once more after a failure. */
  private existing?: OwnWorkoutTemplate = this.getNavigationParams().workout;
  private isEdit = !!this.existing;
  private stopListening?: () => void;

  state: State = {
    page: NAME,
    workoutName: this.existing?.name ?? '',
    parts: {
      WARMUP: this.existing?.warmup ?? [],
      WORKOUT: this.existing?.exercises ?? [],
      COOLDOWN: this.existing?.cooldown ?? [],
    },
    search: { query: '', muscleGroups: [], filterVisible: false },
    exerciseCategory: 'WORKOUT',
    counting: '',
    useReps: true,
    loading: false,
  };
  private readonly before = this.state.parts;

  componentDidMount() {
    Logger.logEvent('workout_builder_called');
    this.stopListening = onBackButton(this.props.navigation, () => {
      if (this.state.page === NAME) return false;
      if (!this.state.refusal && !this.state.loading) this.goBack();
      return true;
    });
  }
  componentWillUnmount() {
    this.stopListening?.();
  }

  private goBack = () => {
    const { page, editedPlace } = this.state;
    if (page === NAME || (page === OVERVIEW && this.isEdit)) return this.props.navigation.goBack();
    if (page === OVERVIEW) return this.promisedSetState({ page: NAME });
    const isChoosing = page === SET_REP_OR_TIME && editedPlace === undefined;
    return this.promisedSetState({
      page: isChoosing ? ADD_EXERCISE : OVERVIEW,
      exercise: undefined,
      editedPlace: undefined,
    });
  };

  private refuse = (refusal: Refusal) => this.promisedSetState({ refusal });

  private leaveName = () =>
    this.state.workoutName.length < MIN_NAME_LENGTH
      ? this.refuse({ title: 'ERROR_INVALID_INPUT_NAME', text: 'ERROR_WORKOUT_NAME' })
      : this.promisedSetState({ page: OVERVIEW });

  private addWorkoutExercise = (exercise: OfferedExercise, id: number, page: BuilderPage) =>
    this.promisedSetState({ page, exercise: { ...exercise, id }, useReps: true });

  private editTimeOrRepsOfExercise = (exerciseCategory: ExerciseCategory, editedPlace: number, count: number) => {
    const exercise = this.state.parts[exerciseCategory][editedPlace];
    return this.promisedSetState({
      page: SET_REP_OR_TIME,
      exercise,
      exerciseCategory,
      editedPlace,
      counting: `${count}`,
      useReps: countsReps(exercise),
    });
  };

  private changePart = (category: ExerciseCategory, exercises: ExerciseStep[]) =>
    this.promisedSetState({ parts: { ...this.state.parts, [category]: exercises } });

  private addToExercise = () => {
    const { exercise, exerciseCategory, editedPlace, counting, useReps, parts } = this.state;
    if (!exercise) return;
    const count = readCount(exercise, countUnit(exercise, useReps), counting);
    if ('refusal' in count) return this.refuse(count.refusal);
    const counted = { ...exercise, ...count };
    const part = parts[exerciseCategory];
    const isNew = editedPlace === undefined;
    const changed = isNew ? [...part, counted] : part.map((step, place) => (place === editedPlace ? counted : step));
    return this.promisedSetState({
      page: OVERVIEW,
      parts: { ...parts, [exerciseCategory]: changed },
      exercise: undefined,
      editedPlace: undefined,
      counting: '0',
    });
  };

  private saveBuildedWorkout = async () => {
    const { userState, navigation } = this.props;
    const { parts, workoutName } = this.state;
    if (parts.WORKOUT.length === 0)
      return this.refuse({ title: 'SAVE_OWN_WORKOUT_TITLE', text: 'SAVE_OWN_WORKOUT_MESSAGE' });
    Logger.logEvent('own_workout_saved');
    await this.promisedSetState({ loading: true });
    try {
      const { WORKOUT, WARMUP, COOLDOWN } = parts;
      const user = userState.getCurrentUser();
      this.existing = new WorkoutCalculator().calculateWorkout(
        user,
        WORKOUT,
        WARMUP,
        COOLDOWN,
        this.existing,
        workoutName,
      );
      await userState.saveOwnWorkout(this.existing);
    } catch (error) {
      tellFailure(error);
      return this.promisedSetState({ loading: false });
    }
    // It is saved, whether or not the list can be loaded now.
    await Promise.resolve(this.getNavigationParams().reloadOwnWorkouts()).catch(Logger.logError);
    return navigation.goBack();
  };

  render() {
    const { page, loading, refusal } = this.state;
    const isAboutExercise = page === ADD_EXERCISE || page === SET_REP_OR_TIME;
    return (
      <TitledPage
        // Each page has a way back of its own, so that two quick taps on it lead back one page.
        key={page}
        title={translate(isAboutExercise ? 'EXERCISECHOICE' : 'WORKOUT_BUILDER')}
        color={this.color}
        showBackIcon={!loading}
        backAction={this.goBack}
      >
        {loading ? <Loading visible /> : this.renderPage()}
        <KeptForm color={this.color} hasContent={!loading && !isSame(this.state.parts, this.before)} />
        {refusal && (
          <MessagePopUp
            color={this.color}
            title={translate(refusal.title)}
            text={translate(refusal.text)}
            close={() => this.promisedSetState({ refusal: undefined })}
          />
        )}
      </TitledPage>
    );
  }

  private renderPage() {
    const { page, workoutName, parts, search, exercise, counting, useReps } = this.state;
    const { color } = this;
    if (page === NAME) {
      return (
        <NameForm
          color={color}
          illustration={GoalsSvg}
          question={translate('CHOOSE_NAME_FOR_YOUR_WORKOUT')}
          field={{
            awesomeIcon: 'font',
            iconColor: workoutName.length < MIN_NAME_LENGTH ? colors.backgroundG3 : GOOD,
            placeholder: translate('MY_WORKOUT').trim(),
            value: workoutName,
            onChangeText: (name) => this.promisedSetState({ workoutName: name }),
            onSubmitEditing: this.leaveName,
            maxLength: SharedConstants.MAX_TEXTINPUTLENGTH_WORKOUTNAMES,
            autoCorrect: false,
          }}
          button={{ text: translate('NEXT'), buttonPressed: this.leaveName }}
        />
      );
    }
    if (page === OVERVIEW) {
      return (
        <OverviewPage
          parts={parts}
          color={color}
          navigation={this.props.navigation}
          add={(exerciseCategory) => this.promisedSetState({ page: ADD_EXERCISE, exerciseCategory })}
          editTimeOrRepsOfExercise={this.editTimeOrRepsOfExercise}
          deleteExercise={(category, place) =>
            this.changePart(
              category,
              parts[category].filter((_, at) => at !== place),
            )
          }
          moveExercise={(category, place, by) => this.changePart(category, moved(parts[category], place, by))}
          save={this.saveBuildedWorkout}
        />
      );
    }
    if (page === ADD_EXERCISE) {
      return (
        <ExerciseChoicePage
          offered={this.offered}
          search={search}
          color={color}
          navigation={this.props.navigation}
          onSearch={(change) => this.promisedSetState({ search: { ...search, ...change } })}
          addWorkoutExercise={this.addWorkoutExercise}
        />
      );
    }
    return (
      exercise && (
        <CountPage
          exercise={exercise}
          unit={countUnit(exercise, useReps)}
          counting={counting}
          color={color}
          onChange={(typed) => this.promisedSetState({ counting: typed })}
          changeUnit={() => this.promisedSetState({ useReps: !useReps })}
          save={this.addToExercise}
        />
      )
    );
  }
}

export const OwnWorkoutBuilder = withUseUser(
  OwnWorkoutBuilderScreen,
  ({ getColor, getCurrentUser, saveOwnWorkout }) => ({
    getColor,
    getCurrentUser,
    saveOwnWorkout,
  }),
);
