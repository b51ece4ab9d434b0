/*
 * Shows a finished bodyweight workout on two pages, one with the list of exercises and one with
 * the photo. The workout itself comes with the navigation, while its exercises are downloaded as
 * JSON after mounting. Progress, errors and details are kept by the surrounding HOC: the screen
 * reports to it through the hoc functions and reads the outcome back from hocState.
 */
import { FlatList } from 'react-native';
import { FirebaseStorageService } from '../../backend/FirebaseStorageService';
import { messageOf } from '../../backend/firebaseErrors';
import { ExerciseCatalogue } from '../../content/exercises/ExerciseCatalogue';
import { mapExerciseIds } from '../../content/exercises/mapExerciseIds';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { sportIcons } from '../../core/sportIcons';
import { translate, translateStored } from '../../core/translation';
import type { DoneExercise } from '../../state/model/workouts';
import { Loading } from '../../ui/Loading';
import { spokenName } from '../../ui/spokenNames';
import { DoneBodyweightResults } from '../results/DoneBodyweightResults';
import { DoneExerciseListElement } from './DoneExerciseListElement';
import { DoneWorkoutPage } from './DoneWorkoutPage';
import { Pages } from './Pages';
import { PageNote, WorkoutPicture } from './WorkoutPicture';
import { type DoneBodyweightWorkoutProps, withDoneBodyweightWorkoutHoc } from './withDoneBodyweightWorkoutHoc';

/** A guided workout, with its exercises as they were done */
class DoneBodyweightWorkoutScreen extends PromiseComponent<DoneBodyweightWorkoutProps> {
  /**
   * Has to come before isGenerated, which reads it while the fields are being set.
   */
  private readonly workout = this.getNavigationParams().workout;
  /** Those that people build have a name of their own. */
  private readonly isGenerated = SharedConstants.WORKOUT_NAMES_BODYWEIGHT.includes(this.workout.name);

  async componentDidMount() {
    const { hocInitialize, hocSetDetails, hocSetErrorLoading } = this.props;
    // Not awaited, so the download of the exercises starts without waiting for it.
    hocInitialize(this.workout);
    try {
      const text = await new FirebaseStorageService().downloadWorkoutDetails(this.workout.Id ?? '');
      // A failed download and text that isn't valid JSON both end in the catch below, which logs
      // the message and switches the page to its error note.
      await hocSetDetails(exercisesIn(JSON.parse(text)));
    } catch (error) {
      Logger.logEvent('error_mounting_donebodyweightworkout', { error: messageOf(error) });
      await hocSetErrorLoading();
    }
  }

  /**
   * A generated name is stored in a form that can be translated; any other is kept as it is and
   * followed by the translated word for a workout.
   */
  renderWorkoutName() {
    const { name } = this.workout;
    return this.isGenerated ? translateStored(name) : `${name} ${translate('WORKOUT')}`;
  }

  /**
   * The order matters: while loading, neither an error nor an empty list is shown.
   */
  renderDetails() {
    const { loading, errorLoading, details } = this.props.hocState;
    if (loading) return <Loading visible />;
    if (errorLoading) return <PageNote text={translate('ERROR_LOADING_WORKOUT_DETAILS')} />;
    // The position serves as key because the same exercise may occur several times in a workout.
    return (
      <FlatList data={details} keyExtractor={(_details, index) => String(index)} renderItem={this.renderWorkout} />
    );
  }

  /**
   * An arrow function, since FlatList calls it without the instance and it needs this.
   */
  renderWorkout = ({ item }: { item: DoneExercise }) => {
    // Takes a number as well as text: 12 and '12' both give 12.
    const id = Number.parseInt(String(item.exerciseId), 10);
    // Generated workouts use the catalogue's ids directly; ids of the others are mapped to them
    // first.
    const exercise = ExerciseCatalogue.get(this.isGenerated ? id : mapExerciseIds(id));
    // An exercise the catalogue doesn't have leaves out its row, and the rest of the list stays.
    if (!exercise) return null;
    return <DoneExerciseListElement exercise={exercise} details={item} navigation={this.props.navigation} />;
  };

  render() {
    const { navigation, userState, hocState } = this.props;
    const { workout } = this;
    return (
      <DoneWorkoutPage
        title="BODYWEIGHT_WORKOUT_DETAILS"
        workout={workout}
        name={this.renderWorkoutName()}
        color={userState.color}
        navigation={navigation}
        canShare
        icon={sportIcons.reps.light}
        results={<DoneBodyweightResults workout={workout} />}
      >
        <Pages
          color={userState.color.colorCode}
          pages={[
            { name: translate('WORKOUT_DETAILS'), content: this.renderDetails() },
            { name: spokenName('photo'), content: <WorkoutPicture {...hocState} /> },
          ]}
        />
      </DoneWorkoutPage>
    );
  }
}

export const DoneBodyweightWorkout = withDoneBodyweightWorkoutHoc(DoneBodyweightWorkoutScreen);

/** Some workouts are stored as the bare list. */
function exercisesIn(details: DoneExercise[] | { exercises?: DoneExercise[] }): DoneExercise[] {
  // The optional chaining is for a file that holds just null. That, or an object without a list,
  // gives an empty list and not the error note.
  const list = Array.isArray(details) ? details : details?.exercises;
  return Array.isArray(list) ? list : [];
}
