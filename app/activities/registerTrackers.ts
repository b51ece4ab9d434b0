import { registerTrackers } from '../state/trackers';
import { optimizeAltitude } from './altitude/RunningHelper';

registerTrackers({
  optimizeAltitude,
  // The trackers' clients are loaded for members who have connected one.
  getUnsynced: async (tracker, user, kind) =>
    (await import('./import/importSources')).importSources[tracker].getUnsynced(user, kind),
});
