/*
 * Draws a card with a ring for the time that has passed and, beside it, the end date, the
 * remaining days and the standing of the member's best team. Both the ring and the number inside
 * it come from one percentage, while the standing combines the loaded top list with the estimate
 * kept in the page state.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { DateFormat } from '../../core/DateFormat';
import { PlatformConstants } from '../../core/PlatformConstants';
import { currentLocale, translate } from '../../core/translation';
import { getDurationPercentage, renderRemainingDays } from '../../state/model/competitionMetrics';
import { ProgressRing } from '../../ui/ProgressRing';
import { Text } from '../../ui/Text';
import type { ChallengePageState } from './ChallengePage';
import { cardStyle } from './cardStyle';
import { useRing } from './ring';

type Props = Pick<
  ChallengePageState,
  'competitionData' | 'teamData' | 'topTeamPosition' | 'topTeamList' | 'userTopTeamData'
> & { colorCode: string };

/** How long the challenge still runs, and where the best of the member's teams stands */
export function DetailsSection({ competitionData, colorCode, ...teams }: Props) {
  // Called before the early return, so that the order of hooks stays the same when the details are
  // switched on or off.
  const ring = useRing();
  if (!competitionData?.viewOptions?.showDetails) return null;
  // The ring fills with this value and the text shows the rest: at 30 the ring is drawn to 0.3 and
  // the middle reads 70%.
  const percentage = getDurationPercentage(competitionData);
  return (
    <View style={[cardStyle, styles.card]}>
      <View>
        <ProgressRing
          size={ring.size}
          thickness={1.5 * ring.thickness}
          progress={percentage / 100}
          color={colorCode}
          track={colors.backgroundG2}
        />
        <View style={styles.middle}>
          <Text style={styles.large}>{100 - percentage}%</Text>
          <Text style={styles.small}>{translate('ZEIT_UEBRIG')}</Text>
        </View>
      </View>
      <View style={styles.texts}>
        <EndDate endTime={competitionData.endTime} />
        <Text style={styles.small}>{translate('CHALLENGE_OVERVIEW_MY_PLACEMENTS')}</Text>
        <OwnPlacementComponent {...teams} />
      </View>
    </View>
  );
}

/**
 * Returns a fragment, so the two texts are laid out directly by whichever container uses it.
 */
export const EndDate = ({ endTime }: { endTime: number }) => (
  <>
    <Text style={styles.small}>
      {`${translate('CHALLENGE_OVERVIEW_END')} ${DateFormat.formatDate(endTime || 0, currentLocale())}`}
    </Text>
    <Text style={styles.large}>{renderRemainingDays(endTime)}</Text>
  </>
);

function OwnPlacementComponent({
  teamData,
  topTeamPosition,
  topTeamList,
  userTopTeamData,
}: Omit<Props, 'competitionData' | 'colorCode'>) {
  // Covers both a member without teams and the time before the teams are loaded; it also
  // guarantees the first element read below.
  if (!teamData.length) return null;
  // A place in the loaded top list beats the estimate. Found at index 2, the team is third; not
  // found, -1 + 1 gives 0, which is falsy, so `topTeamPosition` is used. If that is 0 as well, the
  // name stands without a number.
  const place = topTeamList.findIndex(({ id }) => id === userTopTeamData?.id) + 1 || topTeamPosition;
  // The teams are ordered best first and `userTopTeamData` is the first of them, so the name and
  // the place belong to the same team.
  const [{ teamName }] = teamData;
  return <Text style={styles.large}>{place ? `${place}. ${teamName}` : teamName}</Text>;
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  small: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
  large: { marginBottom: 4, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 17, lineHeight: 24 },
});
