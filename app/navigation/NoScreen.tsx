import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { env } from '../core/env';
import { translate } from '../core/translation';
import { Text } from '../ui/Text';

/** Without `why`, the screen is there in a moment, and nobody needs a way back. */
type Props = { why: string | false; onBack: () => void; children: ReactNode };

/** In place of a screen that can't be shown */
export const NoScreen = ({ why, onBack, children }: Props) => (
  <View style={styles.page}>
    {why && <Text style={styles.message}>{why}</Text>}
    {children}
    {why && (
      <Pressable role="button" onPress={onBack} style={styles.back}>
        <Text style={styles.backText}>{translate('BACK')}</Text>
      </Pressable>
    )}
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.background,
    gap: 24,
    padding: 24,
  },
  message: { fontSize: 16, textAlign: 'center' },
  back: { borderRadius: 10, backgroundColor: env.primary_color, paddingHorizontal: 32, paddingVertical: 14 },
  backText: { color: '#ffffff', fontSize: 16 },
});
