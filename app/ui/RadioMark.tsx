import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';

type Props = { isActive: boolean; color: string };

/** Stands before one of several values, and says whether it is the chosen one. */
export const RadioMark = ({ isActive, color }: Props) => (
  <View style={styles.area}>
    <View style={[styles.ring, { borderColor: isActive ? color : colors.backgroundG3 }]}>
      {isActive && <View style={[styles.dot, { backgroundColor: color }]} />}
    </View>
  </View>
);

const styles = StyleSheet.create({
  area: { width: 50, height: 50, alignItems: 'center', justifyContent: 'center' },
  ring: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 15,
    backgroundColor: colors.backgroundG2,
  },
  dot: { width: 20, height: 20, borderRadius: 10 },
});
