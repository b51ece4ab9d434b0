import { registerTrackers } from '../state/trackers';
import { optimizeAltitude } from './altitude/RunningHelper';

// The trackers' clients are loaded for members who have connected one.
registerTrackers({
  optimizeAltitude,
  getUnsyncedFitbitData: async (userId, kind) => {
    const [{ getUnsyncedFitbitData }, { unlessLost }] = await Promise.all([
      import('./trackers/FitbitClient'),
      import('./trackers/lostConnection'),
    ]);
    return unlessLost('FITBIT', () => getUnsyncedFitbitData(userId, kind));
  },
  getUnsyncedGarminData: async (user, kind) =>
    (await import('./trackers/GarminClient')).getUnsyncedGarminData(user, kind),
  getUnsyncedPolarData: async (userId, kind) => {
    const [{ getUnsyncedPolarData }, { unlessLost }] = await Promise.all([
      import('./trackers/PolarClient'),
      import('./trackers/lostConnection'),
    ]);
    return unlessLost('POLAR', () => getUnsyncedPolarData(userId, kind));
  },
  getUnsyncedNativeWorkouts: async (userId, kind) => {
    const { NativeHealthService } = await import('./health/NativeHealthService');
    return new NativeHealthService().getUnsyncedNativeWorkouts(userId, kind);
  },
});
