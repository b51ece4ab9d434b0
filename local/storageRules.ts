import type { Caller } from './rules';

type StoredFile = { size: number; contentType: string; ownerId?: string };

const MEGABYTE = 1024 * 1024;

/**
 * What `cloud/storage.rules` says, in our words: its language is another one than the database's. `before` is what lies
 * there now; `after` is missing where something is read or deleted.
 */
export function mayUseFile(
  operation: 'get' | 'write' | 'delete',
  name: string,
  caller: Caller,
  before?: StoredFile,
  after?: StoredFile,
) {
  if (!caller) return false;
  const isMine = (file?: StoredFile) => file?.ownerId === caller.uid;
  const isPicture = !!after && after.size < 10 * MEGABYTE && after.contentType.startsWith('image/');

  const [, uid] = /^Users\/([^/]+)\/profile-picture\.jpg$/.exec(name) ?? [];
  if (uid) return operation === 'get' || (caller.uid === uid && (operation === 'delete' || isPicture));
  if (/^exerciseVideos\/[^/]+$/.test(name)) return operation === 'get';

  const isWorkoutPicture = /^workoutPictures\/[^/]+\/[^/]+$/.test(name);
  if (!isWorkoutPicture && !/^workoutDetails\/[^/]+$/.test(name)) return false;
  const isFreeOrMine = !before || isMine(before);
  if (operation === 'get') return isWorkoutPicture || isFreeOrMine;
  if (operation === 'delete') return isFreeOrMine;
  return isFreeOrMine && isMine(after) && (isWorkoutPicture ? isPicture : !!after && after.size < 50 * MEGABYTE);
}
