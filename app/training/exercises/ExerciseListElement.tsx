/*
 * Draws one exercise as a row that serves both the catalogue and the workout builder. The
 * viewpoint and the builder's page decide what a press does: open the details, add the exercise,
 * or edit its count. With isSwipeable the row offers editing and deleting as swipe actions,
 * otherwise it is one large button. The row keeps no state; changes go out through the optional
 * callbacks, and a callback that is missing makes its action do nothing.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import type { ExerciseStep } from '../../../common/records';
import { ExercisePicMap } from '../../content/exercises/ExercisePicMap';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { localized, translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { Button } from '../../ui/Button';
import { Ionicon, type IoniconName } from '../../ui/Ionicon';
import { Stars } from '../../ui/Stars';
import { SwipeableRow } from '../../ui/SwipeableRow';
import { glyphName } from '../../ui/spokenNames';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { BuilderPage } from '../ownWorkouts/BuilderPage';
import { bodyAreas } from './bodyAreas';

/** From a catalogue, or out of a workout that is being built */
type ListedExercise = Omit<ExerciseStep, 'id'> & { picture?: number; index?: number };

/**
 * Generic, so that the callbacks get back the caller's own kind of exercise, including fields this
 * row knows nothing of.
 */
type Props<Exercise> = {
  /** With its place in the list, from 0 */
  exercise: { item: Exercise; index: number };
  /**
   * Exercises opens the details on a press. OwnWorkoutBuilder shows the count and leaves the press
   * to page.
   */
  viewpoint: 'Exercises' | 'OwnWorkoutBuilder';
  navigation: Pick<ScreenNavigation, 'navigate'>;

  // In the builder

  page?: BuilderPage;
  /**
   * The id is the item's index less 1: an item with index 5 hands over 4.
   */
  addWorkoutExercise?(exercise: Exercise, id: number, page: BuilderPage, kind: number): unknown;
  /**
   * The count is the present one, to start editing from.
   */
  editTimeOrRepsOfExercise?(page: BuilderPage, count: number, exercise: Exercise): unknown;
  deleteExercise?(exercise: Exercise): unknown;
  /** By one place, up (-1) or down (1) */
  moveExerciseInList?(direction: -1 | 1): unknown;
  /**
   * Besides the swipe actions, this makes the row take its picture from ExercisePicMap by name
   * instead of from the item, and drops the chevron.
   */
  isSwipeable?: boolean;
  lastInList?: boolean;
};

/** An exercise to look up, to add to a workout, or to change in it */
export function ExerciseListElement<Exercise extends ListedExercise>(props: Props<Exercise>) {
  const { viewpoint, navigation, page, isSwipeable, lastInList, moveExerciseInList } = props;
  const { item, index } = props.exercise;

  // Serves the press on a plain row and the edit action of a swipeable one. The viewpoint
  // Exercises is settled first, so page has no effect there.
  const clicker = () => {
    if (viewpoint === 'Exercises') return navigation.navigate('Exercise', { exercise: item, viewpoint });
    if (page === BuilderPage.ADD_EXERCISE)
      return props.addWorkoutExercise?.(item, (item.index ?? 0) - 1, BuilderPage.SET_REP_OR_TIME, item.type);
    // A count of 0 is passed over like a missing one: reps 0 with time 30 gives 30, and with
    // neither it is 0.
    return props.editTimeOrRepsOfExercise?.(BuilderPage.SET_REP_OR_TIME, item.reps || item.time || 0, item);
  };

  // Feeds both the visible arrows and the actions inside the swipeable row, so the two agree on
  // which moves exist. At index 0 there is no way up, and at the end of the list none down; a lone
  // exercise has neither.
  const moves = [
    { name: 'arrow-up', isHidden: index === 0, onPress: () => moveExerciseInList?.(-1) },
    { name: 'arrow-down', isHidden: lastInList, onPress: () => moveExerciseInList?.(1) },
  ] as const;

  const content = (
    <>
      <Image
        source={isSwipeable ? ExercisePicMap[item.name] : (item.picture as ImageSourcePropType | undefined)}
        resizeMode="cover"
        style={styles.picture}
      />
      <ExerciseText exercise={item} showsCount={viewpoint === 'OwnWorkoutBuilder'} />
      {moveExerciseInList && (
        <View style={styles.moves}>
          {moves.map((move) => (
            <Move key={move.name} {...move} />
          ))}
        </View>
      )}
      {!isSwipeable && <Ionicon name="chevron-forward" style={styles.chevron} />}
    </>
  );

  // Here the whole row is the button. A swipeable row has a plain view instead, and its edit
  // action does what the press does here.
  if (!isSwipeable) {
    return (
      <Button color={press} style={styles.row} onPress={clicker}>
        {content}
      </Button>
    );
  }
  // Hidden moves are dropped from the inside actions altogether, while the visible arrows leave a
  // gap. Without moveExerciseInList there are none of either.
  return (
    <SwipeableRow
      inside={moves.flatMap(({ name, isHidden, onPress }) =>
        moveExerciseInList && !isHidden ? [{ label: glyphName(name) ?? '', run: onPress }] : [],
      )}
      right={[
        { color: '#777777', icon: 'wrench', label: 'EDIT', run: clicker },
        { color: '#CB0000', icon: 'trash', label: 'DELETE', run: () => props.deleteExercise?.(item) },
      ]}
    >
      <View style={styles.row}>{content}</View>
    </SwipeableRow>
  );
}

function ExerciseText({ exercise, showsCount }: { exercise: ListedExercise; showsCount: boolean }) {
  // An exercise with both reps and time shows its reps alone; with neither, the line is left out.
  const { name, nameI18n, difficulty, reps, time } = exercise;
  // An area needs a rating of at least 3 to be named: core 3, legs 4 and upperBody 1 give "Core,
  // Legs". If no area gets there the text is empty and takes no line.
  const areas = bodyAreas(exercise, 3);
  return (
    <View style={styles.texts}>
      <Text style={styles.name} numberOfLines={2}>
        {localized(nameI18n) || name}
      </Text>
      {difficulty !== undefined && <Stars rating={difficulty} />}
      {showsCount && !!(reps || time) && (
        <Text style={styles.line}>
          {reps ? `${translate('NUMBER_OF_REPS')}:   ${reps}` : `${translate('NUMBER_OF_SECS')}:   ${time}`}
        </Text>
      )}
      {areas !== '' && (
        <Text style={styles.line} numberOfLines={1}>
          {areas}
        </Text>
      )}
    </View>
  );
}

/**
 * An undefined isHidden, as when lastInList isn't given, counts as visible.
 */
type MoveProps = { name: IoniconName; isHidden?: boolean; onPress: () => unknown };

/** Keeps its place while there is nowhere to move to. */
const Move = ({ name, isHidden, onPress }: MoveProps) =>
  isHidden ? (
    <View style={styles.move} />
  ) : (
    <Touchable style={styles.move} onPress={onPress} aria-label={glyphName(name)}>
      <Ionicon name={name} style={styles.arrow} />
    </Touchable>
  );

const press = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
/**
 * The picture's least height of 99 and the border of 1 make up the row's least height of 100.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 100,
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  picture: { alignSelf: 'stretch', width: 120, height: 'auto', minHeight: 99 },
  texts: { flex: 1, gap: 3, paddingVertical: 8, paddingLeft: 12, paddingRight: 4 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 18 },
  line: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 16 },
  moves: { alignSelf: 'stretch' },
  move: { flex: 1, width: 48, alignItems: 'center', justifyContent: 'center' },
  arrow: { color: colors.fontColorOpac, fontSize: 22, lineHeight: 22 },
  chevron: { width: 32, color: colors.fontColorOpac, fontSize: 20, lineHeight: 20, textAlign: 'center' },
});
