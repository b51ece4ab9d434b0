type HealthWorkout = {
  /** The name that the store gives the sport: "AmericanFootball" (Apple), "football.american" (Android). */
  activityName: string;
  /** Milliseconds since the epoch. */
  start: number;
  end: number;
  distanceInMetres?: number;
};

/** What other apps have written into the phone's health store. */
export type HealthStore = {
  /** Whether the store can be read; on Android only after `requestAccess`. */
  isAvailable(): Promise<boolean>;
  /** Asks the person to share workouts and steps. Fails when the device has no such store. */
  requestAccess(): Promise<void>;
  workouts(from: Date, until: Date): Promise<HealthWorkout[]>;
  /** Without counting a step twice that phone and watch both counted. */
  steps(from: Date, until: Date): Promise<number>;
};
