/*
 * Wraps the screen of a finished individual workout in a container whose only state is that of the
 * workout's picture. It starts as loading and stays so until `hocInitialize` has run, which is up
 * to the screen. The user's settings and colour and the names of custom workouts come from two
 * contexts wrapped around the container.
 */
import type { ComponentType } from 'react';
import type { I18nText, UserSettings, WorkoutRecord } from '../../../common/records';
import { Logger } from '../../core/Logger';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import type { ScreenProps } from '../../navigation/routes';
import { withUseCompetition } from '../../state/CompetitionContext';
import { withUseUser } from '../../state/UserContext';
import { findPicture, NO_PICTURE, type PictureState, UNKNOWN_PICTURE } from './pictureState';

type ContainerProps = ScreenProps<'DoneIndividualWorkout'> & {
  userState: { settings: UserSettings; color: ColorPair };
  competitionState: { customWorkoutNames: I18nText[] };
};

export type DoneIndividualWorkoutProps = ContainerProps & {
  hocState: PictureState;
  /** With a copy of the picture, where somebody has it already */
  hocInitialize(workout: WorkoutRecord, picPath?: string): Promise<void>;
};

export function withDoneIndividualWorkoutHoc(Screen: ComponentType<DoneIndividualWorkoutProps>) {
  class DoneIndividualWorkoutContainer extends PromiseComponent<ContainerProps, PictureState> {
    state: PictureState = UNKNOWN_PICTURE;

    initialize = async (workout: WorkoutRecord, picPath?: string) => {
      Logger.logEvent('done_individual_workout_page_loaded');
      // The order matters: a record without a picture wins even over a given path, and a given
      // path spares the search in `findPicture`, which may have to ask the backend.
      if (!workout.hasPicture) await this.promisedSetState(NO_PICTURE);
      else if (picPath) await this.promisedSetState({ pictureState: 'ready', picturePath: picPath });
      else await this.promisedSetState(await findPicture(workout));
    };

    render() {
      return <Screen {...this.props} hocState={this.state} hocInitialize={this.initialize} />;
    }
  }
  // Each selector narrows its context to the fields that `ContainerProps` names.
  return withUseUser(
    withUseCompetition(DoneIndividualWorkoutContainer, ({ customWorkoutNames }) => ({ customWorkoutNames })),
    (user) => ({ settings: user.state.user.settings, color: user.getColor() }),
  );
}
