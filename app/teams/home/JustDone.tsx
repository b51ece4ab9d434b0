/*
 * Shows one finished workout as a card with its icon, a sentence about it and, if need be, a note
 * that it still waits to be sent. The saved record is first exchanged for the version in the user
 * state, then its points are worked out with the competition's settings, and both go into the
 * sentence. As the two hooks subscribe to that state, a later correction changes the card without
 * a new prop.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { WorkoutRecord } from '../../../common/records';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { requiredIcon } from '../../core/teamNews';
import { translate } from '../../core/translation';
import { useCompetition } from '../../state/CompetitionContext';
import { useUser } from '../../state/UserContext';
import { Notice } from '../../ui/Notice';
import { Text } from '../../ui/Text';
import { ReplaceTextHelper } from '../news/ReplaceTextHelper';
import { pointsOf, workoutNews } from '../news/workoutNews';

type Props = {
  /**
   * The record as it was when saved. Its `createdAt` and `type` serve to find its present version.
   */
  workout: WorkoutRecord;
  /** It could not be sent yet. */
  isWaiting: boolean;
};

/** What a member has just done, and what it has brought them */
export function JustDone({ workout: saved, isWaiting }: Props) {
  // The range starts and ends at `createdAt`, and `type` picks the right one among records of that
  // moment. If the saved record is already `optimized`, or no match is found, the `||` falls back
  // to it, so `workout` is never empty. Example: saved with 900 points, stored again with 850
  // under the same time and type, the card tells of 850.
  const { workout, ...user } = useUser((value) => ({
    // Its climb may have been corrected since.
    workout:
      (!saved.optimized &&
        value.workoutData(saved.createdAt, saved.createdAt).find(({ type }) => type === saved.type)) ||
      saved,
    userName: value.state.user.name,
    distanceFormat: value.getDistanceFormat(),
    color: value.getColor().colorCode,
  }));
  // Has to come after the user's hook, for the points are those of the version chosen there.
  const metric = useCompetition((value) => ({
    points: pointsOf(workout, value),
    customWorkoutNames: value.customWorkoutNames,
  }));
  const news = workoutNews(workout, { ...user, ...metric });
  return (
    <Notice role="status" says={news.replaceAll('@bold@', '')} style={[styles.card, { borderColor: user.color }]}>
      <View style={[styles.circle, { backgroundColor: user.color }]}>
        <Image source={requiredIcon(workout.name, workout.type)} resizeMode="contain" style={styles.icon} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.text}>{ReplaceTextHelper.setBoldPart(news)}</Text>
        {isWaiting && <Text style={styles.waiting}>{translate('WAITS_FOR_UPLOAD')}</Text>}
      </View>
    </Notice>
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * The circle's radius is half its side, so the two change together. `flex: 1` on the texts makes a
 * long sentence wrap beside the icon.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: PADDING,
    padding: PADDING,
    borderLeftWidth: 4,
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
    boxShadow: '0 2px 8px rgba(0,0,0,0.12)',
  },
  circle: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', borderRadius: 18 },
  icon: { width: 20, height: 20 },
  texts: { flex: 1, gap: 4 },
  text: { fontSize: 14, lineHeight: 20 },
  waiting: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 17 },
});
