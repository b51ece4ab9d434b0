/*
 * Draws the contents of a workout row: a coloured circle with an icon, the texts, and a chevron.
 * Duration and body areas are first turned into strings, and an empty string drops its line, so
 * sparse records give shorter rows. The pieces come in a fragment, so the parent has to lay them
 * out side by side.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { OwnWorkoutLink } from '../../common/records';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { sportIcons } from '../core/sportIcons';
import { translate } from '../core/translation';
import { Ionicon } from '../ui/Ionicon';
import { Stars } from '../ui/Stars';
import { Text } from '../ui/Text';
import { bodyAreas } from './exercises/bodyAreas';

type Props = {
  workout: OwnWorkoutLink;
  /** Colour of the circle */
  color: string;
  /** The rating from which an area of the body is named */
  leastRating: number;
  /**
   * When set without a known creator name, the line is still rendered, with empty text.
   */
  showsCreator?: boolean;
};

/** What a row tells about a bodyweight workout before it is opened */
export function OwnWorkoutSummary({ workout, color, leastRating, showsCreator }: Props) {
  const { name, duration, averages, creatorName } = workout;
  // A missing duration becomes NaN here, which durationText treats like 0.
  const length = durationText(Number(duration));
  const areas = bodyAreas(averages ?? {}, leastRating);
  // Difficulty is compared with undefined instead of being tested for truth, so a rating of 0
  // still gets its stars line.
  return (
    <>
      <View style={[styles.circle, { backgroundColor: color }]}>
        <Image source={sportIcons.reps.light} resizeMode="contain" style={styles.icon} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.name}>{name}</Text>
        {length !== '' && <Text style={styles.line}>{`${translate('DURATION_DOUBLEPOINTS')} ${length}`}</Text>}
        {averages?.difficulty !== undefined && (
          <View style={styles.intensity}>
            <Text style={styles.line}>{translate('INTENSITY_DOUBLEPOINTS')} </Text>
            <Stars rating={averages.difficulty} size={12} />
          </View>
        )}
        {areas !== '' && <Text style={styles.line}>{areas}</Text>}
        {showsCreator && <Text style={styles.line}>{creatorName ? translate('CREATOR') + creatorName : ''}</Text>}
      </View>
      <Ionicon name="chevron-forward" style={styles.chevron} />
    </>
  );
}

/** Up to a minute and a half in seconds; nothing for workouts that don't say how long they take. */
function durationText(seconds: number) {
  // Catches both 0 and NaN.
  if (!seconds) return '';
  // Minutes are rounded down and seconds to the nearest: 90 gives 90 seconds, 91 gives 1 minute
  // and 150 gives 2 minutes.
  return seconds > 90
    ? translate('X_MINUTES', { count: Math.floor(seconds / 60) })
    : translate('X_SECONDS', { count: Math.round(seconds) });
}

/**
 * The texts take the width left between circle and chevron, which pushes the chevron to the far
 * edge.
 */
const styles = StyleSheet.create({
  circle: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20 },
  icon: { width: 22, height: 22 },
  texts: { flex: 1, gap: 2, marginHorizontal: 14 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 21 },
  line: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 17 },
  intensity: { flexDirection: 'row', alignItems: 'center' },
  chevron: { color: colors.fontColorOpac, fontSize: 20 },
});
