import { StyleSheet } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { Text } from '../../ui/Text';

export const SectionTitle = ({ children }: { children: string }) => (
  <Text role="heading" aria-level={2} style={styles.title}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  title: { flexShrink: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 22, lineHeight: 30 },
});
