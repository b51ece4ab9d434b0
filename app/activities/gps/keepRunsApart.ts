import type { AsyncStorageService } from '../../backend/AsyncStorageService';
import type { Fix, LocationRecorder } from '../../platform/location.types';
import type { RunningState } from './RunningState';

export type KeptRun = RunningState & {
  /** What the phone had recorded since the last save, when its member gave it away */
  unseen?: Fix[];
};

type Stored = Pick<AsyncStorageService, 'getRunningActive' | 'getRunningState' | 'putRunAside' | 'takeRunBack'>;

/** A phone records one run at a time. That of whoever used it before waits for them, and nobody's way is added to it. */
export async function keepRunsApart(stored: Stored, location: LocationRecorder, userId: string) {
  const run = (await stored.getRunningActive()) ? await stored.getRunningState<KeptRun>() : null;
  if (run?.userId && run.userId !== userId) {
    await location.stop();
    const unseen = [...(run.unseen ?? []), ...(await location.stored(run.lastPositionSaved))];
    await stored.putRunAside(run.userId, { ...run, unseen });
    await location.clearStored();
  }
  await stored.takeRunBack(userId);
}
