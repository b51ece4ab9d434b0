/*
 * Lays out one table row whose state lives with the caller: `enabled` comes in, and a flip of the
 * switch goes out through `onToggled`, which carries no value because the caller inverts its own
 * record.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import type { ColorPair } from '../../core/SharedConstants';
import { formatNumber } from '../../core/translation';
import { Switch } from '../../ui/Switch';
import { Text } from '../../ui/Text';

type Props = {
  name: string;
  /**
   * Must already be in the unit of `distanceFormat`, since the row formats the number but doesn't
   * convert it.
   */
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
      <Switch label={name} value={enabled} color={color.colorCode} onValueChange={onToggled} />
    </View>
  </View>
);

/**
 * The shares 2, 1 and 1 repeat those of the table head in GoalTargets; change both together or the
 * columns leave their headings.
 */
const styles = StyleSheet.create({
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 2 },
  distance: { flex: 1 },
  off: { color: colors.tabInactive },
  switch: { flex: 1, alignItems: 'flex-end' },
});
