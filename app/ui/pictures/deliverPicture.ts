import { profilePicturePath } from '../../../common/filePaths';
import type { UserRecord } from '../../../common/records';
import { translate } from '../../core/translation';
import { isPicture } from '../../platform/isPicture';
import { SystemAlert } from '../SystemAlert';
import { tellFailure } from '../tellFailure';
import { changePicture } from './changePicture';

/** What the camera and the gallery share */
export type PictureTarget = {
  /** A picture of the member is uploaded here; one of a workout goes to the screen. */
  typeOfPicture: 'profile' | 'training';
  user: Pick<UserRecord, 'Id'>;
  /** Gets the address of a workout's picture. */
  getPicturePath?: (address: string) => unknown;
};

/** Tells the member when it fails, and always completes: the screen waits for it. */
export async function deliverPicture({ typeOfPicture, user, getPicturePath }: PictureTarget, address: string) {
  if (!(await isPicture(address))) {
    SystemAlert.alert(translate('ERROR'), translate('PICTURE_UNREADABLE'));
  } else if (typeOfPicture === 'profile') {
    await changePicture((files) => files.uploadImage(address, profilePicturePath(user.Id), { ownerId: user.Id }));
  } else {
    await Promise.resolve(address).then(getPicturePath).catch(tellFailure);
  }
}
