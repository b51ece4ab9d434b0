import { events } from '../core/events';
import { Logger } from '../core/Logger';
import type { DeviceStores } from './device';

/** `stamp` tells which version the device has a copy of, "" that there was no picture when it last asked. */
type PictureNote = { stamp: string; askedAt: number };

/** Nothing else has such a name, whatever ids others choose. */
const START = 'PICTURE_';
/** Where the copies are, below `caches` */
export const COPIES = { faces: 'Users', workouts: 'workoutPictures' } as const;

export async function readPictureNote({ storage }: DeviceStores, remotePath: string): Promise<PictureNote> {
  const [stamp, askedAt = 0] = ((await storage.get(START + remotePath)) ?? '').split(' ');
  return { stamp, askedAt: Number(askedAt) };
}

/** A device without room asks again each time. */
export const notePicture = ({ storage }: DeviceStores, remotePath: string, stamp: string, askedAt = Date.now()) =>
  storage.set(START + remotePath, `${stamp} ${askedAt}`).catch(Logger.logError);

/** The copy stays until the device has asked again. */
export async function expectNewPicture(device: DeviceStores, remotePath: string) {
  const { stamp, askedAt } = await readPictureNote(device, remotePath);
  if (askedAt) await notePicture(device, remotePath, stamp, 0);
}

/** All copies of pictures: who has left a team keeps none of its members'. */
export async function forgetPictures({ storage, files }: DeviceStores) {
  for (const name of await storage.names()) if (name.startsWith(START)) await storage.remove(name);
  for (const folder of Object.values(COPIES)) await files.remove(`caches/${folder}`).catch(Logger.logError);
  events.emit('PICTURES_REMOVED');
}
