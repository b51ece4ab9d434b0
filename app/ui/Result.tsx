import type { ReactNode } from 'react';
import { Image, Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, isDarkMode } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { sportIcons } from '../core/sportIcons';
import { formatNumber, type TranslationKey, translate } from '../core/translation';
import { distanceIn } from '../core/units';
import { withUseCompetition } from '../state/CompetitionContext';
import type { CompetitionContextValue } from '../state/CompetitionContextValue';
import { AwesomeIcon, type AwesomeIconName } from './AwesomeIcon';
import { Text } from './Text';

export type ResultProps = {
  /** Percent */
  focusEndurance: number;
  focusStrength: number;
  /** A text is shown as it is. */
  points: number | string;
  km?: number | string;
  calories?: number;
  reps?: number;
  /** Given at all, whatever its value, it brings the second row. */
  largeView?: unknown;
  distanceFormat?: string;
};

type PanelProps = ResultProps & {
  competitionState: Pick<CompetitionContextValue, 'getSpecialMetricSymbolShort' | 'specialMetricDetails'>;
};

/** Sums up workouts in a panel of tiles. */
export function ResultPanel(props: PanelProps) {
  const { focusEndurance, focusStrength, points, km = 0, calories = 0, reps = 0, competitionState } = props;
  const isInMiles = props.distanceFormat === 'miles';
  const distance = distanceIn(Number(km), props.distanceFormat);
  // Such a challenge shows the distance in place of the points.
  const showsDistance = competitionState.specialMetricDetails.specialMetricFactor?.goal?.base !== 'km';
  const hasCalories = calories !== 0;
  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <Tile label="ENDURANCE" value={percent(focusEndurance)} unit="%" lines={['Left', 'Top', 'Bottom']} />
        <Tile
          isMain
          icon="bar-chart"
          value={typeof points === 'number' ? whole(points) : points}
          unit={competitionState.getSpecialMetricSymbolShort()}
          lines={['Left', 'Right', 'Top', 'Bottom']}
        />
        <Tile label="STRENGTH" value={percent(focusStrength)} unit="%" lines={['Right', 'Top', 'Bottom']} />
      </View>
      {props.largeView !== undefined && (
        <View style={styles.row}>
          {showsDistance && (
            <Tile
              icon="road"
              value={whole(distance)}
              unit={translate(isInMiles ? 'MILES_SHORT' : 'KILOMETER_SHORT')}
              lines={hasCalories ? ['Left', 'Bottom'] : ['Left', 'Bottom', 'Right']}
            />
          )}
          {hasCalories && (
            <Tile
              isDark
              icon="fire"
              value={whole(calories)}
              unit={translate('CALORIES')}
              lines={['Left', 'Right', 'Bottom']}
            />
          )}
          <Tile
            picture={<Image source={repetitions} resizeMode="contain" style={styles.picture} />}
            value={whole(reps)}
            unit={translate('REPS')}
            lines={['Right', 'Bottom']}
          />
        </View>
      )}
    </View>
  );
}

export const Result = withUseCompetition(ResultPanel);

type TileProps = {
  label?: TranslationKey;
  icon?: AwesomeIconName;
  picture?: ReactNode;
  value: string;
  unit: string;
  /** Wider, and as dark as the one for calories */
  isMain?: boolean;
  isDark?: boolean;
  lines: ('Left' | 'Right' | 'Top' | 'Bottom')[];
};

function Tile({ label, icon, picture, value, unit, isMain = false, isDark = isMain, lines }: TileProps) {
  const borders = Object.fromEntries(lines.map((side) => [`border${side}Width`, 1]));
  return (
    <View style={[styles.tile, borders, isMain && styles.main, isDark && styles.dark]}>
      {label && (
        <Text style={styles.small} numberOfLines={1} adjustsFontSizeToFit>
          {translate(label)}
        </Text>
      )}
      <View style={styles.line}>
        {icon && <AwesomeIcon name={icon} style={styles.icon} />}
        {picture}
        <Text maxFontSizeMultiplier={1.2} style={[styles.value, isDark && styles.big]} numberOfLines={1}>
          {value}
        </Text>
        <Text style={styles.small} numberOfLines={1}>
          {unit}
        </Text>
      </View>
    </View>
  );
}

const percent = (share: number) => String(Math.round(share));
const whole = (value: number) => formatNumber(Math.round(value));

const repetitions = sportIcons.reps[isDarkMode ? 'light' : 'normal'];

/** A long label widens its tile there: browsers don't shrink texts until they fit, as phones do. */
const IN_BROWSERS = Platform.OS === 'web' && ({ minWidth: 'min-content' } as unknown as ViewStyle);

const styles = StyleSheet.create({
  panel: { backgroundColor: colors.contentBackground },
  row: { height: 80, flexDirection: 'row', backgroundColor: colors.background },
  tile: {
    ...IN_BROWSERS,
    flex: 3,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 4,
    borderColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  main: { flex: 5 },
  dark: { backgroundColor: colors.background },
  // The unit of a long number goes below it.
  line: {
    minHeight: 20,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    justifyContent: 'center',
    columnGap: 4,
  },
  icon: { color: colors.fontColor, fontSize: 12, lineHeight: 18 },
  picture: { width: 20, height: 20 },
  value: { flexShrink: 0, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 18 },
  big: { fontSize: 18, lineHeight: 22 },
  small: { flexShrink: 1, color: colors.fontColorOpac, fontSize: 10, lineHeight: 15 },
});
