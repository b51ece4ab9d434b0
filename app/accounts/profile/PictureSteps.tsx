/*
 * Shows the one dialog or view that belongs to the current step of changing or deleting a profile
 * picture. The step lives with the owner: every button here only asks for another one through
 * `goTo`, and the new `step` comes back as a prop. While mounted, the component also listens to
 * the back button.
 */
import { profilePicturePath } from '../../../common/filePaths';
import type { UserRecord } from '../../../common/records';
import { PromiseComponent } from '../../core/PromiseComponent';
import type { ColorPair } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { backButton } from '../../platform/backButton';
import { PopUpScreen } from '../../ui/PopUpScreen';
import { CameraView } from '../../ui/pictures/CameraView';
import { changePicture } from '../../ui/pictures/changePicture';
import { GalleryPicker } from '../../ui/pictures/GalleryPicker';
import { type PictureSource, PictureSourceSelector } from '../../ui/pictures/PictureSourceSelector';

export type PictureStep = 'none' | 'source' | 'camera' | 'gallery' | 'deletion';

type Props = {
  step: PictureStep;
  goTo: (step: PictureStep) => unknown;
  user: Pick<UserRecord, 'Id'>;
  color: ColorPair;
  pictureExists: boolean;
  setLoading: (isLoading: boolean) => unknown;
};

/** On the way to another profile picture, or to none */
export class PictureSteps extends PromiseComponent<Props> {
  /**
   * Undoes the registration with the back button; undefined until the component has mounted.
   */
  private releaseBackButton?: () => void;

  /**
   * Listens from mounting to unmounting, not just while a step is open, so the handler has to cope
   * with 'none' as well.
   */
  componentDidMount() {
    this.releaseBackButton = backButton.onPress(this._handleBackButton);
  }
  componentWillUnmount() {
    this.releaseBackButton?.();
  }

  _handleBackButton = () => {
    // Read before closing, because `close` makes the owner change the step. The result says
    // whether there was something to close: true at 'camera', false at 'none'.
    const isOpen = this.props.step !== 'none';
    this.close();
    return isOpen;
  };

  private close = () => this.props.goTo('none');
  /**
   * The source itself is the next step, so each value of `PictureSource` must also be a
   * `PictureStep`.
   */
  changeUserPicture = (source: PictureSource) => this.props.goTo(source);
  confirmDeleteUserPicture = () => this.props.goTo('deletion');

  deleteUserPicture = async () => {
    const { user, setLoading } = this.props;
    // The question disappears first, then loading starts, and only after the file work does it
    // end. The owner renews the picture on that last call, so it has to come after the deletion.
    this.close();
    setLoading(true);
    await changePicture((files) => files.deleteFile(profilePicturePath(user.Id)));
    setLoading(false);
  };

  render() {
    const { step, user, color, pictureExists, setLoading } = this.props;
    // Camera and gallery take the same props. Without `as const`, 'profile' would widen to a plain
    // string.
    const picture = {
      visible: true,
      typeOfPicture: 'profile',
      user,
      color,
      setLoading,
      closeView: this.close,
    } as const;
    switch (step) {
      case 'source':
        return (
          <PictureSourceSelector
            visible
            infoText={translate('BUTTON_TITLE__CHOOSE_YOUR_PICTURE_OPTION')}
            changeUserPicture={this.changeUserPicture}
            pictureExists={pictureExists}
            confirmDeleteUserPicture={this.confirmDeleteUserPicture}
            onCancel={this.close}
          />
        );
      case 'camera':
        return <CameraView {...picture} />;
      case 'gallery':
        return <GalleryPicker {...picture} placeholder={translate('MESSAGE__NO_PICTURES_ON_PHONE_PROFILE')} />;
      case 'deletion':
        return (
          <PopUpScreen
            visible
            colors={color}
            header={translate('ALERT__DELETE_PROFILE_PICTURE_TITLE')}
            infoText={translate('ALERT__DELETE_PROFILE_PICTURE_MESSAGE')}
            primaryButtonText={translate('DELETE_PROFILE_PICTURE')}
            primaryButtonAction={this.deleteUserPicture}
            secondaryButtonText={translate('ABORT')}
            secondaryButtonAction={this.close}
            primaryColoredButton={2}
            backButton={2}
          />
        );
      // Covers 'none': nothing is drawn, but the component stays mounted.
      default:
        return null;
    }
  }
}
