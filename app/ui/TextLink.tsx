import { Platform } from 'react-native';
import { Text } from './Text';

type Props = { text: string; color: string; isUnderlined?: boolean; onPress: () => unknown };

/** Part of a sentence that opens a page */
export const TextLink = ({ text, color, isUnderlined = true, onPress }: Props) => (
  <Text
    role="link"
    style={{ color, textDecorationLine: isUnderlined ? 'underline' : 'none' }}
    onPress={onPress}
    {...(Platform.OS === 'web' && pressedByKey(onPress))}
  >
    {text}
  </Text>
);

/** Browsers let keys press a link by themselves only where it has an address. */
const pressedByKey = (onPress: () => unknown) => ({
  onKeyDown({ key, repeat }: { key: string; repeat: boolean }) {
    if (key === 'Enter' && !repeat) onPress();
  },
});
