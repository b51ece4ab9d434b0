import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { Ionicon } from './Ionicon';
import { spokenName } from './spokenNames';
import { Touchable } from './Touchable';

/** At the upper right of a sheet */
export const SheetClose = ({ onPress }: { onPress: () => unknown }) => (
  <Touchable style={styles.area} onPress={onPress} aria-label={spokenName('close')}>
    <Ionicon name="close-circle" style={styles.glyph} />
  </Touchable>
);

const styles = StyleSheet.create({
  area: { padding: 16 },
  glyph: { color: colors.fontColorOpac, fontSize: 24, lineHeight: 24 },
});
