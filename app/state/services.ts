import { AsyncStorageService } from '../backend/AsyncStorageService';
import { type Device, thisDevice } from '../backend/device';
import { FirebaseDatabaseService } from '../backend/FirebaseDatabaseService';
import { FirebaseFunctionsService } from '../backend/FirebaseFunctionsService';
import { FirebaseStorageService } from '../backend/FirebaseStorageService';
import { MessageService } from '../backend/MessageService';
import { WorkoutQueue } from '../backend/WorkoutQueue';
import { network } from '../platform/network';

export type Services = ReturnType<typeof createServices>;

const isOnline = async () => (await network.current()).isConnected;

/** What the state works with. Tests have one for each phone, with a clock and a network of its own. */
export function createServices(device: Device = thisDevice, surroundings = { now: Date.now, isOnline }) {
  const functions = new FirebaseFunctionsService(device);
  const files = new FirebaseStorageService(device);
  return {
    ...surroundings,
    functions,
    files,
    queue: new WorkoutQueue(device, functions, files),
    database: new FirebaseDatabaseService(device),
    messages: new MessageService(device),
    stored: new AsyncStorageService(device),
    /** For small notes of this phone, each under a name of its own */
    hydrated: device.storage,
  };
}
