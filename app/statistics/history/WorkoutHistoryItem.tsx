/*
 * Shows one workout as a row that opens its details when pressed and offers deletion when swiped.
 * An outer function component reads the two contexts with hooks and hands the results to a class,
 * which can't use hooks itself. The class decides from the workout's type and name what may be
 * deleted and which screen opens. Around a deletion it tells the parent of the start, waits for
 * the user state to delete, then tells the parent of the end.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { I18nText, WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { getMindfulnessPath } from '../../content/mindfulness/getMindfulnessPath';
import { colors, isDarkMode } from '../../core/colors';
import { generalFailure } from '../../core/generalFailure';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { isIndividualWorkout } from '../../core/utilities';
import type { ScreenNavigation } from '../../navigation/routes';
import { useCompetition } from '../../state/CompetitionContext';
import { type UserContextValue, useUser } from '../../state/UserContext';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { Button } from '../../ui/Button';
import { FixedText } from '../../ui/FixedText';
import { type OpenRow, SwipeableRow } from '../../ui/SwipeableRow';
import { SystemAlert } from '../../ui/SystemAlert';
import { type Metric, selectMetric } from '../metric';
import { WorkoutSummary } from './WorkoutSummary';

type ItemProps = {
  workout: WorkoutRecord;
  first: boolean;
  last: boolean;
  color: ColorPair;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  /** Says that it can't be deleted. */
  openPopUp: () => unknown;
  /**
   * Called before the deletion, and not at all for a workout that can't be deleted.
   */
  onWorkoutDeleteStarted: () => unknown;
  /** Called however the deletion went. */
  onWorkoutDeleteFinished: () => unknown;
  onOpen: (row: OpenRow | null) => unknown;
};

type Props = ItemProps & {
  userState: Pick<UserContextValue, 'deleteWorkout'> & { distanceFormat: string };
  competitionState: Metric & { customWorkoutNames: readonly I18nText[] };
};

/** One of the member's workouts: a press shows more of it, a swipe to the left deletes it. */
class HistoryItem extends PromiseComponent<Props> {
  /**
   * Asked both for the colour of the swipe button and when that button is pressed, so the two
   * agree.
   */
  private get isForGood() {
    const { type } = this.props.workout;
    return type === WorkoutTypes.QUIZ || type === WorkoutTypes.JOINED_CHALLENGE;
  }

  /** Goes on when the row has made room for the overlay. */
  deleteUserWorkout = async () => {
    // Read before the await, so that start and finish go to the callbacks of the same render even
    // if new props arrive meanwhile.
    const { workout, userState, openPopUp } = this.props;
    const { onWorkoutDeleteStarted, onWorkoutDeleteFinished } = this.props;
    // Leaves before the start is reported, as no finish would follow it.
    if (this.isForGood) return openPopUp();
    onWorkoutDeleteStarted();
    try {
      await userState.deleteWorkout(workout);
      Logger.logEvent('training_deleted');
    } catch (error) {
      Logger.logError(error);
      SystemAlert.alert(translate('ALERT__DELETE_NON_DELETABLE_WORKOUT_TITLE'), generalFailure());
    }
    // Stands after the catch, so that a failed deletion is reported as finished too and the parent
    // isn't left waiting.
    onWorkoutDeleteFinished();
  };

  /**
   * Only for mindfulness is the course looked up; both the summary and the screen for individual
   * workouts get the result.
   */
  private get mindfulnessPath() {
    const { type, course } = this.props.workout;
    return type === WorkoutTypes.MINDFULNESS ? getMindfulnessPath(course) : '';
  }

  /**
   * An arrow function, since it is handed to the button without its object and still needs `this`.
   */
  openWorkoutDetails = () => {
    const { workout, navigation } = this.props;
    const { name, type } = workout;
    const { mindfulnessPath } = this;
    // The order matters: running names are taken first, then bodyweight names are ruled out before
    // `isIndividualWorkout` is asked, so they reach the last screen whatever their type. What fits
    // neither case goes there as well.
    if (SharedConstants.WORKOUT_NAMES_RUNNING.includes(name)) navigation.navigate('DoneRunningWorkout', { workout });
    else if (!SharedConstants.WORKOUT_NAMES_BODYWEIGHT.includes(name) && isIndividualWorkout(name, type))
      navigation.navigate('DoneIndividualWorkout', { workout, mindfulnessPath, isOwner: true });
    else navigation.navigate('DoneBodyweightWorkout', { workout });
  };

  render() {
    const { workout, first, last, color, userState, competitionState, onOpen } = this.props;
    const remove = { icon: 'trash', label: 'DELETE', run: this.deleteUserWorkout } as const;
    return (
      <View style={[styles.row, first && styles.first, last && styles.last]}>
        <SwipeableRow right={[{ ...remove, color: this.isForGood ? '#777777' : '#B40404' }]} onOpen={onOpen}>
          <Button color={PRESSED} style={styles.content} onPress={this.openWorkoutDetails}>
            <WorkoutSummary
              workout={workout}
              mindfulnessPath={this.mindfulnessPath}
              color={color.colorCode}
              distanceFormat={userState.distanceFormat}
              metric={competitionState}
              customWorkoutNames={competitionState.customWorkoutNames}
            />
            <View style={styles.hint}>
              <AwesomeIcon name="long-arrow-left" style={styles.hintText} />
              <FixedText style={styles.hintText}>{translate('SWIPE_TO_DELETE')}</FixedText>
            </View>
          </Button>
        </SwipeableRow>
      </View>
    );
  }
}

/** Drawn again only for another workout, or when the member changes how things are shown */
export const WorkoutHistoryItem = memo(function WorkoutHistoryItem(props: ItemProps) {
  // memo looks at the props alone, so a callback or `color` made anew in each render of the parent
  // would draw every row again. A change in what is picked here gets through without new props.
  const user = useUser((state) => ({
    distanceFormat: state.getDistanceFormat(),
    deleteWorkout: state.deleteWorkout,
  }));
  const competition = useCompetition((state) => ({
    ...selectMetric(state),
    customWorkoutNames: state.customWorkoutNames,
  }));
  return <HistoryItem {...props} userState={user} competitionState={competition} />;
});

const PRESSED: ColorPair = { colorCode: '#ffffff', colorCode2: '#dddddd' };
const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * The hint lies in the bottom padding of 20: it starts 4 above the edge and its line is 12 high,
 * so it ends at 16, clear of the summary. A taller hint needs more padding.
 */
const styles = StyleSheet.create({
  row: {
    marginHorizontal: PADDING,
    overflow: 'hidden',
    borderBottomWidth: 1,
    borderBottomColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  first: { borderTopLeftRadius: BORDER_RADIUS, borderTopRightRadius: BORDER_RADIUS },
  last: { borderBottomWidth: 0, borderBottomLeftRadius: BORDER_RADIUS, borderBottomRightRadius: BORDER_RADIUS },
  content: { padding: 12, paddingBottom: 20, backgroundColor: colors.contentBackground },
  hint: { position: 'absolute', left: 12, bottom: 4, flexDirection: 'row', alignItems: 'center', gap: 4 },
  hintText: { color: isDarkMode ? '#b0b0b0' : '#888888', fontSize: 9, lineHeight: 12 },
});
