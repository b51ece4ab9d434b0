import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import type { PressState } from './pressFeedback';
import { usePress } from './usePress';

type TouchableProps = Omit<PressableProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  /** How much of it is seen while it is pressed */
  pressedOpacity?: number;
};

/** An area without a colour of its own that dims while pressed. A lone glyph in it needs an `aria-label`. */
export const Touchable = ({ style, pressedOpacity = 0.4, ...area }: TouchableProps) => (
  <Pressable
    role="button"
    {...area}
    onPress={usePress(area.onPress)}
    style={({ pressed, hovered }: PressState) => [
      style,
      (pressed || hovered) && { opacity: pressed ? pressedOpacity : 0.8 },
    ]}
  />
);
