/*
 * Draws one row for a done workout: a coloured circle with its icon, a column that says what and
 * when, and a column of facts. WorkoutSummary settles the type first and hands the same completed
 * copy of the workout to its helpers. Amount and Climb answer with a Fact or with null, so a row
 * has just the facts that its record has data for. The metric decides what the highlighted fact
 * counts, and whether the distance appears beside it.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { I18nText, WorkoutRecord } from '../../../common/records';
import { identifyWorkout, WorkoutTypes } from '../../../common/workoutTypes';
import { colors, isDarkMode } from '../../core/colors';
import { formatDurationAsHrsToSecs } from '../../core/formatDuration';
import { getTranslatedWorkoutName } from '../../core/getTranslatedWorkoutName';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { currentLanguage, formatNumber, translate } from '../../core/translation';
import { climbIn, distanceIn } from '../../core/units';
import { doneAtInWords } from '../../state/model/doneAt';
import { getIconByWorkoutType } from '../../state/model/workoutIcons';
import { AwesomeIcon, type AwesomeIconName } from '../../ui/AwesomeIcon';
import { accentText } from '../../ui/accentText';
import { FixedText } from '../../ui/FixedText';
import { Ionicon } from '../../ui/Ionicon';
import { Text } from '../../ui/Text';
import { countsKilometres, type Metric } from '../metric';
import { StairsIcon } from '../results/StairsIcon';
import { WorkoutSourceComponent } from './WorkoutSourceComponent';

type Props = {
  workout: WorkoutRecord;
  /** The course of a meditation; empty for any other workout */
  mindfulnessPath: string;
  color: string;
  distanceFormat: string;
  metric: Metric;
  customWorkoutNames: readonly I18nText[];
};

/** What was done and when, and beside it what it came to */
export function WorkoutSummary({
  mindfulnessPath,
  color,
  distanceFormat,
  metric,
  customWorkoutNames,
  ...props
}: Props) {
  // The default steps in for undefined alone, so a type that the record brings is kept and
  // identifyWorkout is asked just for records without one.
  const { type = identifyWorkout(props.workout) } = props.workout;
  // A copy, so that the record in the props stays untouched while the name, the icons and the
  // facts below all work from the same type.
  const workout = { ...props.workout, type };
  // A day of steps shows no duration, but its count, even when that is 0. Other workouts get the
  // duration, where a missing time counts as 0.
  const isSteps = type === WorkoutTypes.STEPS;
  // The double negation before the bonus matters: a bonus of 0 would otherwise be handed to React
  // as a bare number to draw.
  return (
    <View style={styles.row}>
      <View style={[styles.circle, { backgroundColor: color }]}>
        <Image source={getIconByWorkoutType(identifyWorkout(workout))} resizeMode="contain" style={styles.icon} />
      </View>
      <View style={styles.title}>
        <Text style={styles.date}>{doneAtInWords(workout)}</Text>
        <Text style={styles.name}>{getTranslatedWorkoutName(workout, customWorkoutNames, currentLanguage())}</Text>
        {mindfulnessPath !== '' && <Text style={styles.date}>{mindfulnessPath}</Text>}
        <WorkoutSourceComponent workoutSource={workout.workoutSource} workoutName={workout.name} size="small" />
      </View>
      <View style={styles.facts}>
        {!isSteps && <Fact icon={glyph('clock-o')} value={formatDurationAsHrsToSecs(workout.time ?? 0)} />}
        <Fact icon={glyph('bar-chart')} {...countedFor(workout, metric)} isMain />
        {isSteps && <Fact icon={glyph('line-chart')} value={String(workout.count ?? 0)} unit={translate('STEPS')} />}
        <Amount workout={workout} distanceFormat={distanceFormat} metric={metric} />
        <Climb workout={workout} distanceFormat={distanceFormat} />
        {!!workout.bonus && (
          <Fact
            icon={<Ionicon name="ribbon" style={[styles.glyph, styles.bonus]} />}
            value={`${formatNumber(workout.bonus, 1)}x`}
            unit="BONUS"
            color={BONUS}
          />
        )}
      </View>
    </View>
  );
}

/**
 * Value and unit of the highlighted fact. Without a factor, 1122.6 points are rounded to 1123 and
 * then grouped by formatNumber. With a factor, the metric's own value keeps two decimals, such as
 * 561.30. Missing points count as 0.
 */
const countedFor = (workout: WorkoutRecord, metric: Metric) => ({
  value: metric.specialMetricDetails.specialMetricFactor
    ? formatNumber(metric.getSpecialMetricValue(workout), 2)
    : formatNumber(Math.round(workout.points || 0)),
  unit: metric.getSpecialMetricSymbolShort(),
});

type MeasureProps = { workout: WorkoutRecord; distanceFormat: string };

/** How far, or how often */
function Amount({ workout, distanceFormat, metric }: MeasureProps & { metric: Metric }) {
  // Distance goes before repetitions: a workout that has both shows its distance alone.
  const { km, reps } = workout;
  const picture = getIconByWorkoutType(identifyWorkout(workout), isDarkMode);
  const icon = <Image source={picture} resizeMode="contain" style={styles.smallIcon} />;
  if (km > 0) {
    // The highlighted fact already gives the kilometres here. Returning null also means that
    // repetitions don't take the free place.
    if (countsKilometres(metric)) return null;
    // Only 'miles' selects the short form for miles; other formats are labelled as kilometres. A
    // run of 12.3456 km reads 12.35 km, or 7.67 mi.
    const unit = translate(distanceFormat === 'miles' ? 'MILES_SHORT' : 'KILOMETER_SHORT');
    return <Fact icon={icon} value={formatNumber(distanceIn(km, distanceFormat), 2)} unit={unit} />;
  }
  return reps > 0 ? <Fact icon={icon} value={String(reps)} unit="reps" /> : null;
}

function Climb({ workout, distanceFormat }: MeasureProps) {
  // With || an optimized gain of 0 gives way to the plain one: 0 and 120 come to 120 metres here.
  const metres = workout.gainedAltitudeOptimized || workout.gainedAltitude || 0;
  // A climb needs a distance, but not a visible one: when the metric counts kilometres, Amount is
  // empty and the climb still shows. The negated test also turns away a missing km.
  if (!(metres > 0 && workout.km > 0)) return null;
  const { value, unit } = climbIn(metres, distanceFormat);
  return <Fact icon={<StairsIcon size={11} color={colors.fontColor} />} value={formatNumber(value)} unit={unit} />;
}

type FactProps = { icon: ReactNode; value: string; unit?: string; isMain?: boolean; color?: string };

/**
 * A given color comes last in the style lists, so it wins over the usual colours of both value and
 * unit. Without one, the styles stay as they are.
 */
const Fact = ({ icon, value, unit, isMain, color }: FactProps) => (
  <View style={styles.fact}>
    <View style={styles.factIcon}>{icon}</View>
    <FixedText style={[styles.value, isMain && styles.main, color !== undefined && { color }]}>{value}</FixedText>
    {unit && <FixedText style={[styles.unit, color !== undefined && { color }]}>{unit}</FixedText>}
  </View>
);

const glyph = (name: AwesomeIconName) => <AwesomeIcon name={name} style={styles.glyph} />;

/**
 * Has to stand above the styles, which read it while the module loads. WorkoutSummary reads it
 * only when drawn, so it may come earlier.
 */
const BONUS = accentText('#cc0000');
const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  circle: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  icon: { width: 22, height: 22 },
  title: { flex: 1, gap: 1, paddingRight: PADDING / 2 },
  date: { color: colors.fontColorOpac, fontSize: 11, lineHeight: 16 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 20 },
  /** So that they stand below each other from row to row */
  facts: { minWidth: 96 },
  fact: { minHeight: 18, flexDirection: 'row', alignItems: 'center', gap: 4 },
  factIcon: { width: 16, alignItems: 'center' },
  glyph: { color: colors.fontColor, fontSize: 11, lineHeight: 14 },
  bonus: { color: BONUS },
  smallIcon: { width: 14, height: 14 },
  value: { fontSize: 12, lineHeight: 18, fontVariant: ['tabular-nums'] },
  main: { fontFamily: PlatformConstants.FONT_TITLE },
  unit: { marginTop: 2, color: colors.fontColorOpac, fontSize: 9, lineHeight: 14 },
});
