type TrackOptions = {
  volume?: number;
  repeat?: boolean;
  /** For what plays on while the display is locked. Android shows it there, with a button to pause. */
  title?: string;
};

export type TrackListener = {
  onLoad?: (duration: number) => void;
  /** With the position in seconds. */
  onProgress?: (position: number) => void;
  onEnd?: () => void;
  /** When it was paused or continued from outside of the app: by a button of headphones, their loss, or a call. */
  onToggled?: () => void;
  /** When it first breaks off: it is loaded again until it plays. */
  onError?: (message: string) => void;
};

/** One sound. Several play at once, each with its own volume; they go on in the background and with a silent switch on. */
export type Track = {
  play(): void;
  pause(): void;
  seek(seconds: number): void;
  setVolume(volume: number): void;
  /** Ends it and frees what it holds. */
  remove(): void;
};

/** Browsers play only after the person has pressed something on the page. */
export type CreateTrack = (source: string | number, options?: TrackOptions, listener?: TrackListener) => Track;
