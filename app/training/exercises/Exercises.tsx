/*
 * Lists the catalogue's exercises for the target group in the navigation parameters, sorted by
 * name, in a scrolling list. The selection is made once, when the screen is constructed, and
 * rendering just reads it. A press on a row is handled by ExerciseListElement, which opens the
 * details.
 */
import { FlatList, StyleSheet } from 'react-native';
import { ExerciseKind } from '../../../common/workoutTypes';
import { ExerciseCatalogue } from '../../content/exercises/ExerciseCatalogue';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { translate } from '../../core/translation';
import { sortExercisesAlphabetically } from '../../core/utilities';
import type { ScreenProps } from '../../navigation/routes';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { TitledPage } from '../../ui/TitledPage';
import { ExerciseListElement } from './ExerciseListElement';

type Props = ScreenProps<'Exercises'> & { userState: Pick<UserContextValue, 'getColor'> };

/**
 * Entries of any other kind are left out of the list. Typed as plain numbers so that includes
 * accepts whatever type an entry has.
 */
const MOVEMENTS: number[] = [ExerciseKind.REPS, ExerciseKind.TIME];

/** Every exercise for a group of people, to look up */
class ExercisesScreen extends PromiseComponent<Props> {
  /**
   * Must stand before exercises, since fields are initialised in order and the filter reads these
   * parameters.
   */
  private readonly params = this.getNavigationParams();
  /**
   * The group is turned into a number because includes compares strictly: "2" would not be found
   * among 1, 2 and 3. Entries without target groups are skipped. The spread makes a new object, so
   * adding the id leaves the catalogue's entry alone.
   */
  private readonly exercises = sortExercisesAlphabetically(
    [...ExerciseCatalogue].flatMap(([key, exercise]) =>
      MOVEMENTS.includes(exercise.type) && exercise.targetGroups?.includes(Number(this.params.targetGroup))
        ? [{ ...exercise, id: key }]
        : [],
    ),
  );

  componentDidMount() {
    Logger.logEvent('exercises_overview_loaded');
  }

  render() {
    const { navigation, userState } = this.props;
    return (
      <TitledPage
        title={translate('EXERCISES')}
        color={userState.getColor()}
        showBackIcon={this.params.backIcon === true}
        backAction={navigation.goBack}
      >
        <FlatList
          style={styles.list}
          data={this.exercises}
          keyExtractor={({ id }) => `${id}`}
          renderItem={(exercise) => (
            <ExerciseListElement exercise={exercise} viewpoint="Exercises" navigation={navigation} />
          )}
          windowSize={20}
        />
      </TitledPage>
    );
  }
}

const styles = StyleSheet.create({ list: { flex: 1 } });

export const Exercises = withUseUser(ExercisesScreen, ({ getColor }) => ({ getColor }));
