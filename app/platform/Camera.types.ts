import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Gives the address of a JPEG picture. */
export type CameraHandle = { takePicture(quality?: number): Promise<string> };

export type CameraProps = {
  front?: boolean;
  /** Turns pictures of the front camera around, so that they look like the preview. */
  mirror?: boolean;
  onReady?: () => void;
  onError?: (message: string) => void;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<CameraHandle>;
};
