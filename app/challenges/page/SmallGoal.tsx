import { StyleSheet, View } from 'react-native';
import type { CompetitionMetric, I18nText } from '../../../common/records';
import { colors } from '../../core/colors';
import { localized, translate } from '../../core/translation';
import { Text } from '../../ui/Text';
import { toScore } from './totals';

type Props = {
  metric: CompetitionMetric;
  /** As the backend counts, which is in seconds; the goal and its start are in milliseconds. */
  currentValue?: number;
  goalValue: number;
  startValue?: number;
  /** With "{{value}}" for the percentage */
  text?: I18nText;
  formattedGoalValue: string;
};

/** A bar that fills up to a goal of the challenge */
export function SmallGoal({ metric, currentValue = 0, goalValue, startValue = 0, text, formattedGoalValue }: Props) {
  const value = Math.round(((toScore(currentValue, metric) + startValue) / goalValue) * 100);
  const label = text
    ? localized(text).replace('{{value}}', String(value))
    : translate('REACHED_LONG_GOAL_PERCENT', { value });
  return (
    <View style={styles.track}>
      <View style={[styles.fill, { width: `${Math.min(100, Math.max(0, value))}%` }]} />
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Text style={styles.text}>{formattedGoalValue}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  track: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 20,
    paddingHorizontal: 8,
    borderRadius: 10,
    backgroundColor: colors.backgroundG2,
    overflow: 'hidden',
  },
  fill: { position: 'absolute', left: 0, top: 0, bottom: 0, backgroundColor: colors.backgroundG3 },
  label: { flex: 1, fontSize: 11, lineHeight: 16 },
  text: { fontSize: 11, lineHeight: 16 },
});
