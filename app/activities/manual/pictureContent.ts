/*
 * Sends a resized copy of the picture to the recognition function and looks for the wanted label
 * in the answer.
 */
import { FirebaseFunctionsService } from '../../backend/FirebaseFunctionsService';
import { PICTURE_LIMITS } from '../../backend/FirebaseStorageService';
import { files } from '../../platform/files';
import { resizePicture } from '../../platform/resizePicture';

const SURE_ENOUGH = 0.5;

/** Whether what the picture must show is in it */
export async function shows(address: string, content: string) {
  const smaller = await resizePicture(address, PICTURE_LIMITS);
  const { data } = await new FirebaseFunctionsService().recognizeImage(await files.readBase64(smaller));
  // An answer without labels counts as not shown.
  const labels = data?.[0]?.labelAnnotations ?? [];
  // The text must match exactly, and a score of 0.5 isn't enough.
  return labels.some(({ description, score }) => description === content && score > SURE_ENOUGH);
}
