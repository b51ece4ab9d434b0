/*
 * Shows a week's figures as one or two rows, each with an icon, a number, a unit and a thin bar
 * beneath. The distance is converted once and then serves both the number and the bar; its row is
 * dropped when the metric itself counts kilometres. The other row shows the metric's own value, or
 * the points where that is 0. Nothing is kept between renders.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { formatNumber, translate } from '../core/translation';
import { distanceIn } from '../core/units';
import { FixedText } from '../ui/FixedText';
import { ofWidth } from '../ui/screenSize';
import { Text } from '../ui/Text';
import type { Figures } from './figures';
import { countsKilometres, type Metric } from './metric';
import { SportPicture, TileIcon } from './results/measures';

type Props = {
  figures: Pick<Figures, 'km' | 'points' | 'specialMetricValue'>;
  distanceFormat: string;
  color: string;
  metric: Metric;
};

/** Distance and points, each with a bar that is full after a very good week */
export function Last7Days({ figures, distanceFormat, color, metric }: Props) {
  const { km, points, specialMetricValue } = figures;
  // In the unit that is shown, so the 30 below means miles or kilometres alike: 15 gives a share
  // of 0.5 in either.
  const distance = distanceIn(km, distanceFormat);
  return (
    <View style={styles.half}>
      <Text style={styles.title}>{translate('LAST_WEEK')}</Text>
      {!countsKilometres(metric) && (
        <DataBar
          icon={<SportPicture sport="running" />}
          value={formatNumber(distance, 2)}
          unit={distanceFormat === 'miles' ? 'Miles' : 'KM'}
          share={distance / 30}
          color={color}
        />
      )}
      <DataBar
        icon={<TileIcon name="bar-chart" />}
        value={specialMetricValue !== 0 ? formatNumber(specialMetricValue, 2) : formatNumber(points)}
        unit={metric.getSpecialMetricSymbolShort()}
        share={points / 20_000}
        color={color}
      />
    </View>
  );
}

// Shares of the screen's width. The track cuts off the end of a full bar.
const TRACK = 0.38;
/**
 * Divided by TRACK this gives about 1.105, so a share of 0.5 takes 55% of the track and a share of
 * 1 takes 110%, of which the part beyond the track is hidden. The bar already looks full from a
 * share of about 0.905.
 */
const FULL_BAR = 0.42;

/**
 * `share` has no upper limit here: 40,000 points give 2, and the track's hidden overflow keeps the
 * bar within its width.
 */
type DataBarProps = { icon: ReactNode; value: string; unit: string; share: number; color: string };

const DataBar = ({ icon, value, unit, share, color }: DataBarProps) => (
  <View>
    <View style={styles.line}>
      {icon}
      <FixedText style={styles.value}>{value}</FixedText>
      <FixedText style={styles.unit} numberOfLines={1}>
        {unit}
      </FixedText>
    </View>
    <View style={styles.track}>
      <View style={[styles.fill, { width: `${(FULL_BAR / TRACK) * 100 * share}%`, backgroundColor: color }]} />
    </View>
  </View>
);

const { FONT_TITLE } = PlatformConstants;
const styles = StyleSheet.create({
  half: { width: ofWidth(TRACK), justifyContent: 'center', gap: 14 },
  title: { fontFamily: FONT_TITLE, fontSize: 16, lineHeight: 22 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 4 },
  value: { fontFamily: FONT_TITLE, fontSize: 18, lineHeight: 24 },
  unit: { flexShrink: 1, marginTop: 6, color: colors.fontColorOpac, fontSize: 8, lineHeight: 12 },
  track: { height: 2, borderRadius: 1, overflow: 'hidden', backgroundColor: colors.backgroundG2 },
  fill: { height: 2, borderRadius: 1 },
});
