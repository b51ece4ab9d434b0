import { Text } from '../ui/Text';
import { type TabLook, useTabColor } from './useTabColor';

export function TabBarLabel({ displayText, ...look }: TabLook & { displayText: string }) {
  return (
    <Text
      numberOfLines={1}
      style={{ color: useTabColor(look), fontSize: 11, flexShrink: 0, lineHeight: 16, textAlign: 'center' }}
    >
      {displayText}
    </Text>
  );
}
