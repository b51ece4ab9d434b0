import { Text } from '../ui/Text';
import { type TabLook, useTabColor } from './useTabColor';

export function TabBarLabel({ displayText, ...look }: TabLook & { displayText: string }) {
  return (
    <Text style={{ color: useTabColor(look), fontSize: 11, lineHeight: 14, textAlign: 'center' }}>{displayText}</Text>
  );
}
