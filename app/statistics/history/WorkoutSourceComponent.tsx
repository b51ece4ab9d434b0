/*
 * Shows a small line with a word for the source, a picture and a name. Known trackers bring their
 * own picture and name from a lookup; anything else falls back on the app's icon, with a label for
 * entry by hand or the app's own name.
 */
import { StyleSheet, View } from 'react-native';
import type { TrackerType, WorkoutRecord } from '../../../common/records';
import { colors, isDarkMode } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { FixedText } from '../../ui/FixedText';
import { FastImage } from '../../ui/pictures/FastImage';
import { trackerLooks } from '../../ui/pictures/trackerLooks';

/**
 * Both paths are written out, because the bundler resolves `require` at build time and needs a
 * literal.
 */
const appIcon = isDarkMode
  ? require('../../assets/img/design/icons/appicon_white.png')
  : require('../../assets/img/design/icons/appicon_blue.png');

function sourceOf(workoutSource: string | undefined, name: string) {
  // Names of individual workouts count as entered by hand even without that source, but a known
  // tracker still wins below.
  const isByHand = workoutSource === 'PULSARO_MANUELL' || SharedConstants.WORKOUT_NAMES_INDIVIDUAL.includes(name);
  const ours = { mark: appIcon, label: isByHand ? translate('MANUALLY') : 'Pulsaro' };
  // The cast lets an absent or unknown source be looked up; where that finds nothing, `??` takes
  // ours.
  return trackerLooks[workoutSource as TrackerType] ?? ours;
}

type Props = Pick<WorkoutRecord, 'workoutSource'> & { workoutName: string; size?: 'small' };

/** Where a workout came from */
export function WorkoutSourceComponent({ workoutSource, workoutName, size }: Props) {
  // For our own source `mark` is the same reference as `appIcon`; the comparison below relies on
  // that to leave off the badge.
  const { mark, label } = sourceOf(workoutSource, workoutName);
  const [text, picture] = size === 'small' ? [styles.small, styles.smallLogo] : [styles.text, styles.logo];
  return (
    <View style={styles.line}>
      <FixedText style={text}>{`${translate('SOURCE')}:`}</FixedText>
      <FastImage source={mark} resizeMode="contain" style={[picture, mark !== appIcon && styles.badge]} />
      <FixedText style={text}>{label}</FixedText>
    </View>
  );
}

const faded = { color: colors.fontColorOpac };
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { ...faded, fontSize: 12, lineHeight: 18 },
  small: { ...faded, fontSize: 9, lineHeight: 14 },
  logo: { width: 16, height: 16 },
  smallLogo: { width: 12, height: 12 },
  /** White, like the ground of a row */
  badge: { borderRadius: 8, borderWidth: 1, borderColor: colors.backgroundG3 },
});
