import { StyleSheet } from 'react-native';
import { colors } from '../../core/colors';
import { Text } from '../../ui/Text';

/** Names a group of rows in a menu. */
export const ListSectionHeader = ({ text }: { text: string }) => (
  <Text role="heading" aria-level={2} style={styles.text} numberOfLines={1}>
    {text}
  </Text>
);

const styles = StyleSheet.create({
  text: {
    paddingTop: 23,
    paddingLeft: 16,
    paddingBottom: 15,
    backgroundColor: colors.background,
    color: colors.fontColorOpac,
    fontSize: 16,
  },
});
