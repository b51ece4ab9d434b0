import type { TextProps } from 'react-native';
import { Text } from './Text';

/** Parts long German words at their joints. Otherwise they would be parted anywhere. */
export const JointedText = ({ children, ...text }: TextProps & { children: string }) => (
  <Text android_hyphenationFrequency="normal" {...text}>
    {children.replace(/(heits|keits|ungs|elektro|traum)(?=\p{Ll}{4})/giu, '$1\u00ad')}
  </Text>
);
