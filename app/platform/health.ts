import type { HealthStore } from './health.types';

const missing = async () => {
  throw new Error('This device has no health store');
};

/** Phones have their own, see health.ios.ts and health.android.ts. */
export const healthStore: HealthStore = {
  isAvailable: async () => false,
  requestAccess: missing,
  workouts: missing,
  steps: missing,
};
