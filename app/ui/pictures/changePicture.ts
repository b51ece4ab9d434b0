import { thisDevice } from '../../backend/device';
import { FirebaseStorageService } from '../../backend/FirebaseStorageService';
import { whileConnected } from '../../backend/whileConnected';
import { tellFailure } from '../tellFailure';

/**
 * Changes what lies in the file storage, and tells the member when it fails. Without a network that is soon: the storage
 * itself would try for minutes, and the member waits for it.
 */
export async function changePicture(change: (files: FirebaseStorageService) => Promise<boolean>) {
  try {
    const isDone = await whileConnected(thisDevice.connection.database, () => change(new FirebaseStorageService()));
    if (!isDone) throw new Error('The file storage refused the change');
  } catch (error) {
    tellFailure(error);
  }
}
