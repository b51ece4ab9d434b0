import { screenSize } from '../ui/screenSize';
import { Text } from '../ui/Text';
import { type TabLook, useTabColor } from './useTabColor';

export function TabBarLabel({ displayText, ...look }: TabLook & { displayText: string }) {
  return (
    <Text
      numberOfLines={1}
      adjustsFontSizeToFit
      style={{ color: useTabColor(look), fontSize, flexShrink: 0, lineHeight: 16, textAlign: 'center' }}
    >
      {displayText}
    </Text>
  );
}

const fontSize = screenSize.width < 360 ? 10 : 11;
