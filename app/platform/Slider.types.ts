import type { StyleProp, ViewStyle } from 'react-native';

/** A value between 0 and `maximum` to drag. It may lie in a turned frame. */
export type SliderProps = {
  value: number;
  maximum: number;
  /** Colour of the thumb and of what lies before it; the rest is white. */
  color: string;
  label: string;
  onChange: (value: number) => void;
  /** Called when the thumb is let go. */
  onChosen?: (value: number) => void;
  style?: StyleProp<ViewStyle>;
};
