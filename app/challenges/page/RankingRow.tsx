import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { Text } from '../../ui/Text';

type Props = {
  /** Missing where nobody can tell */
  place?: number;
  name: string;
  /** With its unit */
  score: string;
  isOwn: boolean;
  /** After the name */
  children?: ReactNode;
};

export const RankingRow = ({ place, name, score, isOwn, children }: Props) => (
  <View style={[styles.row, isOwn && styles.own]}>
    <Text numberOfLines={1} style={styles.name}>
      {place ? `${place}. ${name}` : name}
    </Text>
    {children}
    <Text style={styles.score}>{score}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colors.contentBackground,
  },
  own: { backgroundColor: colors.backgroundG2 },
  name: { flexShrink: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14 },
  score: { flexShrink: 0, maxWidth: '60%', marginLeft: 'auto', fontSize: 13, textAlign: 'right' },
});
