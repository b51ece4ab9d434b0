import { Text } from './Text';

type Props = { text: string; color: string; onPress: () => unknown };

/** Part of a sentence that opens a page */
export const TextLink = ({ text, color, onPress }: Props) => (
  <Text role="link" style={{ color, textDecorationLine: 'underline' }} onPress={onPress}>
    {text}
  </Text>
);
