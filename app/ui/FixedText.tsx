import type { TextProps } from 'react-native';
import { Text } from './Text';

/** Keeps its size, whatever size of text the system is set to. */
export const FixedText = ({ style, ...text }: TextProps) => (
  <Text {...text} allowFontScaling={false} style={[{ textAlign: 'left' }, style]} />
);
