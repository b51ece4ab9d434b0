import { thisDevice } from '../../backend/device';
import { FirebaseStorageService } from '../../backend/FirebaseStorageService';
import { patiently } from '../../backend/patiently';
import { whileConnected } from '../../backend/whileConnected';
import { tellFailure } from '../tellFailure';

/** The file storage gives up before, unless the line is dead and nobody says so. */
const LONGEST_MS = 300_000;

const findNetwork = () => whileConnected(thisDevice.connection.database, async () => {});

/**
 * Changes what lies in the file storage, and tells the member when it fails. Without a network that is soon. Once it has
 * begun, only the storage knows how it ends: on a slow line, a picture takes minutes.
 */
export async function changePicture(change: (files: FirebaseStorageService) => Promise<boolean>) {
  try {
    await findNetwork();
    if (await patiently(change(new FirebaseStorageService()), LONGEST_MS)) return;
    await findNetwork();
    throw new Error('The file storage refused the change');
  } catch (error) {
    tellFailure(error);
  }
}
