export type Coordinates = {
  latitude: number;
  longitude: number;
  altitude: number | null;
  /** Metres. */
  accuracy: number | null;
  altitudeAccuracy: number | null;
  /** Metres a second; below zero when unknown. */
  speed: number | null;
  heading: number | null;
};

export type Fix = {
  /** Milliseconds since the epoch. */
  timestamp: number;
  coords: Coordinates;
  /** Metres since the last `resetOdometer`. */
  odometer: number;
};

/** "approximate": to some kilometres, which is no use for a route. "off": for all apps, whatever this one may do. */
export type LocationAuthorization = 'always' | 'whenInUse' | 'approximate' | 'denied' | 'notAsked' | 'off';

export type LocationTexts = {
  /** Shown by Android while the app records in the background. */
  notificationTitle: string;
  notificationText: string;
  /** Shown before Android asks for the location, as its own questions explain nothing. */
  backgroundExplanation: { title: string; message: string; allow: string; cancel: string };
};

/**
 * Records where the phone goes, also while the app is in the background or was closed. A browser records as long as the
 * page is open. Every fix is stored until `clearStored`.
 */
export type LocationRecorder = {
  /** Whether it goes on when the app is closed */
  outlivesApp: boolean;
  /** Prepares recording without starting it. */
  configure(texts: LocationTexts): Promise<void>;
  /** Asks for permission where needed. Fails with code "permission-denied" when it is refused. */
  start(): Promise<void>;
  stop(): Promise<void>;
  isRecording(): Promise<boolean>;
  /** All stored fixes, the oldest first; those later than `after` take less time. */
  stored(after?: number): Promise<Fix[]>;
  clearStored(): Promise<void>;
  resetOdometer(): Promise<void>;
  authorization(): Promise<LocationAuthorization>;
  /** Both return the function that ends the subscription. */
  onFix(listener: (fix: Fix) => void): () => void;
  onAuthorizationChange(listener: (authorization: LocationAuthorization) => void): () => void;
  /** Where the location is switched on for all apps */
  openSettings(): Promise<void>;
  /** Android may stop apps that record for long; false where the system doesn't do that. */
  isBatteryOptimized(): Promise<boolean>;
  openBatterySettings(): Promise<void>;
};
