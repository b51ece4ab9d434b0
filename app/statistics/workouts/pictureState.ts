import type { WorkoutRecord } from '../../../common/records';
import { network } from '../../platform/network';
import { PictureLoader } from '../../ui/pictures/PictureLoader';

export type PictureState = {
  pictureState: 'loading' | 'ready' | 'ready-no-picture' | 'error';
  /** The address of a copy on this device */
  picturePath: string;
};

export const UNKNOWN_PICTURE: PictureState = { pictureState: 'loading', picturePath: '' };
export const NO_PICTURE: PictureState = { pictureState: 'ready-no-picture', picturePath: '' };

/** Asks the backend, whatever the workout's record says of a picture. Without a network, nobody waits for its answer. */
export async function findPicture({ Id = '' }: WorkoutRecord): Promise<PictureState> {
  const loader = new PictureLoader();
  if (!(await network.current()).isConnected) {
    const known = await loader.knownPicture(Id, '');
    return known ? { pictureState: 'ready', picturePath: known } : { pictureState: 'error', picturePath: '' };
  }
  const found = await loader.loadPictureExtended(Id, '');
  if (found.error === undefined) return { pictureState: 'ready', picturePath: found.path };
  return found.error === 'not-found' ? NO_PICTURE : { pictureState: 'error', picturePath: '' };
}
