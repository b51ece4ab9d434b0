/*
 * Wraps the screen of a finished bodyweight workout in a container that keeps the state of its
 * picture and its list of exercises. The screen reads both from `hocState` and drives them through
 * callbacks: `hocInitialize` settles the picture, while the exercises, or the failure to get them,
 * are reported by the screen itself. The two parts touch different fields, so they may finish in
 * either order.
 */
import type { ComponentType } from 'react';
import type { WorkoutRecord } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import type { ScreenProps } from '../../navigation/routes';
import type { DoneExercise } from '../../state/model/workouts';
import { withUseUser } from '../../state/UserContext';
import { findPicture, NO_PICTURE, type PictureState, UNKNOWN_PICTURE } from './pictureState';

type State = PictureState & {
  /**
   * Concerns the exercises only. Whether the picture is still awaited stands in `pictureState`.
   */
  loading: boolean;
  errorLoading: boolean;
  /** In the order in which they were done, without the pauses */
  details: DoneExercise[];
};

type ContainerProps = ScreenProps<'DoneBodyweightWorkout'> & { userState: { color: ColorPair } };

export type DoneBodyweightWorkoutProps = ContainerProps & {
  hocState: State;
  hocInitialize(workout: WorkoutRecord): Promise<void>;
  hocSetDetails(details: DoneExercise[]): Promise<void>;
  hocSetErrorLoading(): Promise<void>;
};

export function withDoneBodyweightWorkoutHoc(Screen: ComponentType<DoneBodyweightWorkoutProps>) {
  class DoneBodyweightWorkoutContainer extends PromiseComponent<ContainerProps, State> {
    state: State = { ...UNKNOWN_PICTURE, loading: true, errorLoading: false, details: [] };

    /**
     * Built once per container, so the screen gets the same functions at each render.
     */
    private readonly operations = {
      hocInitialize: async (workout: WorkoutRecord) => {
        Logger.logEvent('done_bodyweight_workout_page_loaded');
        // A record without a picture is settled at once, and `findPicture` is not called.
        await this.promisedSetState(workout.hasPicture ? await findPicture(workout) : NO_PICTURE);
      },
      hocSetDetails: (details: DoneExercise[]) => this.promisedSetState({ details, loading: false }),
      hocSetErrorLoading: () => this.promisedSetState({ errorLoading: true, loading: false }),
    };

    render() {
      return <Screen {...this.props} {...this.operations} hocState={this.state} />;
    }
  }
  return withUseUser(DoneBodyweightWorkoutContainer, (user) => ({ color: user.getColor() }));
}
