/*
 * Shows a finished workout with its results and a single picture, without downloading any details.
 * What to show comes from the navigation parameters; names and settings come from the competition
 * and user state. On mounting, the workout and the picture's path are handed to the HOC, and
 * whatever it puts into hocState goes to WorkoutPicture.
 */
import { StyleSheet } from 'react-native';
import { identifyWorkout } from '../../../common/workoutTypes';
import { colors } from '../../core/colors';
import { getTranslatedWorkoutName } from '../../core/getTranslatedWorkoutName';
import { PromiseComponent } from '../../core/PromiseComponent';
import { currentLanguage } from '../../core/translation';
import { getIconByWorkoutType } from '../../state/model/workoutIcons';
import { Text } from '../../ui/Text';
import { WorkoutSourceComponent } from '../history/WorkoutSourceComponent';
import { DoneRunningResults } from '../results/DoneRunningResults';
import { DoneWorkoutPage } from './DoneWorkoutPage';
import { WorkoutPicture } from './WorkoutPicture';
import { type DoneIndividualWorkoutProps, withDoneIndividualWorkoutHoc } from './withDoneIndividualWorkoutHoc';

/** A workout that has nothing beside its results but a picture, and any workout of a team mate */
class DoneIndividualWorkoutScreen extends PromiseComponent<DoneIndividualWorkoutProps> {
  /**
   * Read once when the screen is created; later changes to the parameters are not picked up.
   */
  private readonly params = this.getNavigationParams();

  componentDidMount() {
    this.props.hocInitialize(this.params.workout, this.params.picPath);
  }

  render() {
    const { navigation, userState, competitionState, hocState } = this.props;
    // isOwner decides whether sharing is offered, so a team mate's workout can be opened but not
    // shared from here. An empty or missing mindfulnessPath leaves out its line.
    const { workout, isOwner, mindfulnessPath } = this.params;
    // The running tiles are used whatever the type of workout, while the icon follows the type
    // that identifyWorkout finds.
    return (
      <DoneWorkoutPage
        title="WORKOUT_DETAILS"
        workout={workout}
        name={getTranslatedWorkoutName(workout, competitionState.customWorkoutNames, currentLanguage())}
        color={userState.color}
        navigation={navigation}
        canShare={isOwner}
        icon={getIconByWorkoutType(identifyWorkout(workout))}
        more={
          <>
            {!!mindfulnessPath && <Text style={styles.path}>{mindfulnessPath}</Text>}
            <WorkoutSourceComponent workoutSource={workout.workoutSource} workoutName={workout.name} />
          </>
        }
        results={<DoneRunningResults workout={workout} distanceFormat={userState.settings.distanceFormat} />}
      >
        <WorkoutPicture {...hocState} />
      </DoneWorkoutPage>
    );
  }
}

export const DoneIndividualWorkout = withDoneIndividualWorkoutHoc(DoneIndividualWorkoutScreen);

const styles = StyleSheet.create({ path: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 } });
