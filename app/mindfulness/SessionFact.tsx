/*
 * Sets an icon beside a short fact. A plain string is wrapped in `Text` in the icon's color,
 * because React Native draws strings only inside `Text`; other children are rendered as they come
 * and bring their own styles.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { Ionicon, type IoniconName } from '../ui/Ionicon';
import { Text } from '../ui/Text';

type Props = { icon: IoniconName; color?: string; children: ReactNode };

/** Something about a session that one sees at a glance */
export const SessionFact = ({ icon, color = colors.fontColorOpac, children }: Props) => (
  <View style={styles.fact}>
    <Ionicon name={icon} style={[styles.icon, { color }]} />
    {typeof children === 'string' ? <Text style={[styles.text, { color }]}>{children}</Text> : children}
  </View>
);

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { fontSize: 16, lineHeight: 18 },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 18 },
});
