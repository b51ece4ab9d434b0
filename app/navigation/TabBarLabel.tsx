import { Platform, StyleSheet } from 'react-native';
import { ofScreen } from '../ui/screenSize';
import { Text } from '../ui/Text';
import { type TabLook, useTabColor } from './useTabColor';

export function TabBarLabel({ displayText, ...look }: TabLook & { displayText: string }) {
  return (
    <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.label, { color: useTabColor(look) }]}>
      {displayText}
    </Text>
  );
}

const styles = StyleSheet.create({
  label: {
    flexShrink: 0,
    // Browsers don't shrink it until it fits: there it reaches into the tab's padding.
    ...(Platform.OS === 'web' && { marginHorizontal: -3, maxWidth: '200%' }),
    fontSize: ofScreen(({ width }) => (width < 360 ? 10 : 11)),
    lineHeight: 16,
    textAlign: 'center',
  },
});
