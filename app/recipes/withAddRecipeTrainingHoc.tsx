/*
 * Wraps a screen in a container that holds the date, picture and messages of a cooked meal and
 * saves it as a finished workout. The screen reads `hocState` and changes it through the `hoc`
 * functions. Saving checks for a picture, builds and stores the workout from the recipe in the
 * navigation parameters, then hands the stored record to `goHomeWithWorkout`. A failure to store
 * ends in a message, and the member can try again.
 */
import type { ComponentType } from 'react';
import type { WorkoutRecord } from '../../common/records';
import { WorkoutTypes } from '../../common/workoutTypes';
import { dateOfSaving } from '../core/dateOfSaving';
import { generalFailure } from '../core/generalFailure';
import { Logger } from '../core/Logger';
import { PromiseComponent } from '../core/PromiseComponent';
import { localized, translate } from '../core/translation';
import { goHomeWithWorkout } from '../navigation/goHomeWithWorkout';
import type { ScreenProps } from '../navigation/routes';
import { type CompetitionContextValue, withUseCompetition } from '../state/CompetitionContext';
import { saveWorkout } from '../state/saveWorkout';
import { type WithUser, withUseUser } from '../state/UserContext';
import type { PicturePicking } from '../ui/pictures/PicturePickers';

/**
 * The container never calls `showMissedCompetitions` itself; it travels with the props to
 * `goHomeWithWorkout`.
 */
type ContainerProps = ScreenProps<'AddRecipeTraining'> &
  WithUser & { competitionState: Pick<CompetitionContextValue, 'showMissedCompetitions'> };

type State = {
  date: Date;
  datetimePickerVisible: boolean;
  /** Local address of the proof picture; empty without one */
  picturePath: string;
  picking: PicturePicking;
  loading: boolean;
  /** What the member has to know; empty without a message */
  popUpMsg: string;
};

export type AddRecipeTrainingProps = ContainerProps & {
  hocState: State;
  hocSetDatetimePicker(isVisible: boolean): void;
  hocHandleDatetimePicked(date: Date): void;
  hocSetPicking(picking: PicturePicking): void;
  hocGetPicturePath(address: string): void;
  /**
   * Only the screen's own sign of being busy; saving relies on `isSaving` instead.
   */
  hocSetLoading(isLoading: boolean): void;
  hocHidePopUp(): void;
  hocSaveDoneWorkout(): Promise<void>;
};

/** A cooked meal with its picture: the way into the member's workouts */
export function withAddRecipeTrainingHoc(Screen: ComponentType<AddRecipeTrainingProps>) {
  class AddRecipeTrainingContainer extends PromiseComponent<ContainerProps, State> {
    state: State = {
      date: new Date(),
      datetimePickerVisible: false,
      picturePath: '',
      picking: undefined,
      loading: false,
      popUpMsg: '',
    };
    /**
     * Tells a date the member chose, which is stored as it is, from the one set at opening, which
     * goes through `dateOfSaving` first.
     */
    private hasPickedDate = false;
    /**
     * A field and not state, because `setState` may take effect later and a quick second press
     * would still get through.
     */
    private isSaving = false;
    /**
     * Made once for each container, so another try after a failure saves under the same id.
     */
    private readonly workoutId = this.props.userState.newWorkoutId();

    /**
     * Has to stand above `operations`, which reads it while the fields are being set up. The
     * picture is checked before the lock is taken, so a missing one blocks nothing.
     */
    saveDoneWorkout = async () => {
      if (!this.state.picturePath) return this.showPopUp(translate('ERROR_NO_PICTURE'));
      if (this.isSaving) return;
      this.isSaving = true;
      let saved: WorkoutRecord;
      try {
        saved = await this.store();
      } catch (error) {
        Logger.logError(error);
        // Released only here: after a success the lock stays, and further presses do nothing.
        this.isSaving = false;
        return this.showPopUp(generalFailure());
      }
      // Outside the `try`, since the workout is stored by now: trouble on the way home must not
      // read as a failed saving.
      await goHomeWithWorkout(this.props, saved);
    };

    private async store() {
      const { userState } = this.props;
      const { date } = this.state;
      const { recipe, galleryCompetitionId, galleryId } = this.getNavigationParams();
      const built = userState.buildDoneOwnWorkout(
        {
          type: WorkoutTypes.FOOD,
          name: localized(recipe.name),
          time: 0,
          workoutSource: 'PULSARO_MANUELL',
          distance: { format: 'meter', total: 0 },
          proofPhotoPath: this.state.picturePath,
          gainedAltitude: 0,
          createdAt: (this.hasPickedDate ? date : dateOfSaving(date)).getTime(),
          galleryCompetitionId,
          galleryId,
        },
        0,
        { workoutId: this.workoutId },
      );
      // The recipe decides the points, whatever was built: one with 50 points gives 50. The same
      // copy is saved and returned, so the home gets what was stored.
      const newWorkout = { ...built.newWorkout, points: recipe.points };
      await saveWorkout(userState, { ...built, newWorkout });
      return newWorkout;
    }

    showPopUp = (popUpMsg: string) => this.setState({ popUpMsg });

    private readonly operations = {
      hocSetDatetimePicker: (datetimePickerVisible: boolean) => this.setState({ datetimePickerVisible }),
      hocHandleDatetimePicked: (date: Date) => {
        this.hasPickedDate = true;
        this.setState({ date, datetimePickerVisible: false });
      },
      hocSetPicking: (picking: PicturePicking) => this.setState({ picking }),
      hocGetPicturePath: (picturePath: string) => this.setState({ picturePath }),
      hocSetLoading: (loading: boolean) => this.setState({ loading }),
      hocHidePopUp: () => this.showPopUp(''),
      hocSaveDoneWorkout: this.saveDoneWorkout,
    };

    render() {
      // The operations come after the props and win over any of the same name.
      return <Screen {...this.props} {...this.operations} hocState={this.state} />;
    }
  }
  return withUseUser(
    withUseCompetition(AddRecipeTrainingContainer, ({ showMissedCompetitions }) => ({ showMissedCompetitions })),
  );
}
