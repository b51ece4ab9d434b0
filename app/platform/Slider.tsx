/*
 * Passes its props on to the native slider: `onChange` hears of the value during a drag,
 * `onChosen` once the drag has ended.
 */
import NativeSlider from '@react-native-community/slider';
import type { SliderProps } from './Slider.types';

export const Slider = ({ value, maximum, color, label, onChange, onChosen, style }: SliderProps) => (
  <NativeSlider
    value={value}
    minimumValue={0}
    maximumValue={maximum}
    thumbTintColor={color}
    minimumTrackTintColor={color}
    maximumTrackTintColor="#ffffff"
    accessibilityLabel={label}
    onValueChange={onChange}
    onSlidingComplete={onChosen}
    style={style}
  />
);
