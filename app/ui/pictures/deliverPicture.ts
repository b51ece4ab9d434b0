import type { UserRecord } from '../../../common/records';
import { FirebaseStorageService, profilePicturePath } from '../../backend/FirebaseStorageService';
import { generalFailure } from '../../core/generalFailure';
import { Logger } from '../../core/Logger';
import { translate } from '../../core/translation';
import { SystemAlert } from '../SystemAlert';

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
  const isDelivered =
    typeOfPicture === 'profile'
      ? await new FirebaseStorageService().uploadImage(address, profilePicturePath(user.Id), { ownerId: user.Id })
      : await handOver(address, getPicturePath);
  if (isDelivered) return;
  SystemAlert.alert(translate('ERROR'), generalFailure());
}

async function handOver(address: string, getPicturePath: PictureTarget['getPicturePath']) {
  try {
    await getPicturePath?.(address);
    return true;
  } catch (error) {
    Logger.logError(error);
    return false;
  }
}
