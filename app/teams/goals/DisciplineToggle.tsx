import { StyleSheet, Switch, View } from 'react-native';
import { colors } from '../../core/colors';
import type { ColorPair } from '../../core/SharedConstants';
import { formatNumber } from '../../core/translation';
import { Text } from '../../ui/Text';

type Props = {
  name: string;
  distance: number;
  /** Its unit */
  distanceFormat: string;
  enabled: boolean;
  onToggled: () => void;
  color: ColorPair;
};

/** A sport with the distance that would reach the goal, and whether it counts */
export const DisciplineToggle = ({ name, distance, distanceFormat, enabled, onToggled, color }: Props) => (
  <View style={styles.row}>
    <Text style={[styles.name, !enabled && styles.off]}>{name}</Text>
    <Text style={[styles.distance, !enabled && styles.off]}>{`${formatNumber(distance)} ${distanceFormat}`}</Text>
    <View style={styles.switch}>
      {/* Browsers know the colour of the knob by another name. */}
      <Switch
        value={enabled}
        onValueChange={onToggled}
        accessibilityLabel={name}
        thumbColor={enabled ? color.colorCode : '#f4f3f4'}
        {...{ activeThumbColor: color.colorCode }}
        trackColor={{ true: `${color.colorCode}66`, false: colors.backgroundG3 }}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 2 },
  distance: { flex: 1 },
  off: { color: colors.tabInactive },
  switch: { flex: 1, alignItems: 'flex-end' },
});
