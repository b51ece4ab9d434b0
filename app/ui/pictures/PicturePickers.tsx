import type { UserRecord } from '../../../common/records';
import type { ColorPair } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { CameraView } from './CameraView';
import { GalleryPicker } from './GalleryPicker';
import { type PictureSource, PictureSourceSelector } from './PictureSourceSelector';

/** Whether the member chooses where a picture comes from, or is there already */
export type PicturePicking = 'source' | PictureSource | undefined;

type Props = {
  step: PicturePicking;
  setStep: (step: PicturePicking) => unknown;
  user: UserRecord;
  color: ColorPair;
  getPicturePath: (address: string) => unknown;
  setLoading: (isLoading: boolean) => unknown;
};

/** The way to a picture that shows what was done. It covers the screen while one is chosen or taken. */
export function PicturePickers({ step, setStep, ...picker }: Props) {
  const close = () => setStep(undefined);
  return (
    <>
      <PictureSourceSelector
        visible={step === 'source'}
        infoText={translate('BUTTON_TITLE__CHOOSE_YOUR_PROOF_PICTURE_OPTION')}
        changeUserPicture={setStep}
        onCancel={close}
      />
      {step === 'camera' && <CameraView visible {...picker} typeOfPicture="training" closeView={close} />}
      {step === 'gallery' && (
        <GalleryPicker
          visible
          {...picker}
          typeOfPicture="training"
          closeView={close}
          placeholder={translate('MESSAGE__NO_PICTURES_ON_PHONE_WORKOUT')}
        />
      )}
    </>
  );
}
