import { useEffect } from 'react';
import { Platform, Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import type { ColorPair } from '../core/SharedConstants';
import { returnFocus } from '../platform/returnFocus';
import { browserFeedback } from './pressFeedback';
import { usePress } from './usePress';

export type ButtonProps = Omit<PressableProps, 'style' | 'android_ripple'> & {
  color?: ColorPair;
  outlined?: boolean;
  /** Wins over the colours that follow from `color`, also while pressed. */
  style?: StyleProp<ViewStyle>;
};

/** A coloured area to press; what stands in it and its shape come from the caller. A lone glyph needs an `aria-label`. */
export function Button({ color, outlined = false, style, ...area }: ButtonProps) {
  const fill = outlined ? 'rgba(0,0,0,0)' : color?.colorCode;
  const pressedFill = outlined ? 'rgba(0,0,0,0.1)' : color?.colorCode2;
  const press = usePress(area.onPress, area['aria-label']);
  // Whoever goes by keyboard stays on a button that is switched off for a moment.
  useEffect(() => (area.disabled ? returnFocus : undefined), [area.disabled]);
  return (
    <Pressable
      role="button"
      {...area}
      onPress={press}
      android_ripple={{ color: pressedFill }}
      style={(state) => [
        // Browsers would let a width of 0 win over the single line that `style` may ask for.
        outlined && { borderWidth: 1 },
        {
          borderColor: color?.colorCode,
          backgroundColor: state.pressed && Platform.OS !== 'android' ? pressedFill : fill,
        },
        browserFeedback(state),
        style,
      ]}
    />
  );
}
