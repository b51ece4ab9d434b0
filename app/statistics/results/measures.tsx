/*
 * Builds the measures that several result bars have in common, each one a Measure with a fitting
 * icon. Colours and the choice between light and normal pictures follow the app's theme.
 */
import { Image, StyleSheet } from 'react-native';
import type { WorkoutRecord } from '../../../common/records';
import { colors, isDarkMode } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { type SportIcon, sportIcons } from '../../core/sportIcons';
import { AwesomeIcon, type AwesomeIconName } from '../../ui/AwesomeIcon';
import { countedIn, type Metric } from '../metric';
import { Measure } from './ResultTiles';

export const TileIcon = ({ name }: { name: AwesomeIconName }) => <AwesomeIcon name={name} style={styles.icon} />;

export const SportPicture = ({ sport }: { sport: SportIcon }) => (
  <Image source={sportIcons[sport][isDarkMode ? 'light' : 'normal']} resizeMode="contain" style={styles.picture} />
);

export function TimeMeasure({ time }: Pick<WorkoutRecord, 'time'>) {
  // The time is read as a moment counted from 1970, so text and milliseconds both work:
  // '1970-01-01T01:02:05.000Z' gives 3,725,000 ms, thus 3725 seconds, shown as 1:02:05. A missing
  // time gives 0.
  const seconds = Math.round(new Date(time || 0).getTime() / 1000);
  return <Measure icon={<TileIcon name="clock-o" />} value={SharedConstants.formatTime(0, seconds)} unit="min" />;
}

export const PointsMeasure = ({ workout, metric }: { workout: WorkoutRecord; metric: Metric }) => (
  <Measure
    icon={<TileIcon name="bar-chart" />}
    value={countedIn(metric, workout)}
    unit={metric.getSpecialMetricSymbolShort()}
  />
);

const styles = StyleSheet.create({
  icon: { color: colors.fontColor, fontSize: 14, lineHeight: 18 },
  picture: { width: 18, height: 18 },
});
