import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type VideoHandle = { /** Goes to a position in seconds. */ seek(seconds: number): void };

/** A moving picture without controls of its own. Streams (HLS), files and assets of the app. */
export type VideoProps = {
  source: string | number;
  paused?: boolean;
  repeat?: boolean;
  /** 0 to 1, 1 when left away. */
  volume?: number;
  /** "contain" shows all of it, "cover" fills the place. */
  fit?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
  /** With the length in seconds. */
  onLoad?: (duration: number) => void;
  /** With the position in seconds, about four times a second. */
  onProgress?: (position: number) => void;
  onEnd?: () => void;
  /** When it was paused or continued by a media key, in browsers */
  onToggled?: () => void;
  /** When it first breaks off: it is loaded again until it plays. */
  onError?: (message: string) => void;
  ref?: Ref<VideoHandle>;
};
