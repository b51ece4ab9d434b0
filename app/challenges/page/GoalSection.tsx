import { StyleSheet, View } from 'react-native';
import type { ColorPair } from '../../../common/records';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { translate } from '../../core/translation';
import { getDurationPercentage, getPrimaryColor } from '../../state/model/competitionMetrics';
import { withUseUser } from '../../state/UserContext';
import { accentText } from '../../ui/accentText';
import { ProgressRing } from '../../ui/ProgressRing';
import { Text } from '../../ui/Text';
import type { ChallengePageState } from './ChallengePage';
import { cardStyle } from './cardStyle';
import { EndDate } from './DetailsSection';
import { Measure } from './Measure';
import { useRing } from './ring';
import { showsAverage, storedScore, totalOf } from './totals';
import type { CompetitionViewProps } from './withCompetitionViewHoc';

type Props = Pick<ChallengePageState, 'competitionData' | 'metric'> & {
  handleUnit: CompetitionViewProps['hocHandleUnit'];
  userState: Pick<CompetitionViewProps['userState'], 'distanceFormat'> & { color: ColorPair };
};

/** How much of the common goal is reached, beside how much of the time has passed */
function Goal({ competitionData, metric, handleUnit, userState }: Props) {
  const ring = useRing();
  const { goalValue, showOnlyDonation, hasQuarterlyGoal } = competitionData?.viewOptions ?? {};
  if (!competitionData || !goalValue || showOnlyDonation) return null;
  const total = totalOf(competitionData, metric);
  const reached = Math.min(100, (total / goalValue) * 100) || 0;
  const time = getDurationPercentage(competitionData);
  const color = getPrimaryColor(competitionData, userState.color.colorCode);
  const score = (value: number, isAverage: boolean) => (
    <Measure
      value={storedScore(value, metric, userState.distanceFormat)}
      unit={handleUnit(true, isAverage)}
      style={styles.score}
      valueStyle={styles.large}
      unitStyle={styles.small}
    />
  );
  const inColor = { color: accentText(color) };
  return (
    <View style={[cardStyle, styles.card]}>
      <View>
        <ProgressRing {...ring} progress={reached / 100} color={color} track={colors.background} />
        <ProgressRing
          size={ring.size - 2 * ring.thickness}
          thickness={ring.thickness}
          progress={time / 100}
          color="#aaaaaa"
          track={colors.backgroundG2}
          style={[styles.inner, { left: ring.thickness, top: ring.thickness }]}
        />
        <View style={styles.middle}>
          <Text style={[styles.small, inColor]}>{translate('GESCHAFFT')}</Text>
          <Text style={[styles.percentage, inColor]}>{Math.round(reached)}%</Text>
          <Text style={styles.small}>{translate('ZEIT_UEBRIG')}</Text>
          <Text style={styles.percentage}>{100 - time}%</Text>
        </View>
      </View>
      <View style={styles.texts}>
        {hasQuarterlyGoal ? (
          <>
            <Text style={styles.small}>{translate('OUR_QUARTERLY_GOAL')}</Text>
            {score(goalValue, false)}
            <Text style={styles.small}>{translate('CURRENT_RESULT')}</Text>
            {score(total, showsAverage(metric))}
          </>
        ) : (
          <>
            <EndDate endTime={competitionData.endTime} />
            <Text style={styles.small}>{translate('OUR_GOAL')}</Text>
            {score(goalValue, showsAverage(metric))}
          </>
        )}
      </View>
    </View>
  );
}

export const GoalSection = withUseUser(Goal, (user) => ({
  distanceFormat: user.getDistanceFormat(),
  color: user.getColor(),
}));

const { FONT_TITLE } = PlatformConstants;
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  inner: { position: 'absolute' },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  percentage: { fontFamily: FONT_TITLE, fontSize: 15, lineHeight: 20 },
  texts: { flex: 1 },
  small: { color: colors.fontColorOpac, fontSize: 11, lineHeight: 15 },
  score: { marginBottom: 4 },
  large: { fontFamily: FONT_TITLE, fontSize: 17, lineHeight: 24 },
});
