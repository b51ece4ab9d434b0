import { StyleSheet, View } from 'react-native';
import { DAY_MS } from '../../../common/DAY_MS';
import { metricOf } from '../../../common/metrics';
import { colors } from '../../core/colors';
import { env } from '../../core/env';
import { formatDurationAsHrsToSecs } from '../../core/formatDuration';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { formatNumber, localized, translate } from '../../core/translation';
import { handleScore } from '../../state/model/competitionMetrics';
import { withUseUser } from '../../state/UserContext';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';
import { ChallengeButton } from './ChallengeButton';
import type { ChallengePageState } from './ChallengePage';
import { cardStyle } from './cardStyle';
import { DashedLine, Separator } from './DashedLine';
import { Measure } from './Measure';
import { SmallGoal } from './SmallGoal';
import { showsAverage, storedScore, totalOf } from './totals';
import type { CompetitionViewProps } from './withCompetitionViewHoc';

type Props = Omit<ChallengePageState, 'competitionData'> & {
  competitionData: NonNullable<ChallengePageState['competitionData']>;
  userState: Pick<CompetitionViewProps['userState'], 'distanceFormat'>;
  handleUnit: CompetitionViewProps['hocHandleUnit'];
  goToConfigureCompetitionTeam(): void;
  goToChangeCompetition(): void;
  goToWebView(href: string): void;
};

/** How the challenge stands, and what the member and their teams have added to it */
function TopSectionCard(props: Props) {
  const { competitionData, metric, own, teamTotal, handleUnit, userState } = props;
  const { quarterText } = competitionData.viewOptions ?? {};
  const isAverage = showsAverage(metric);
  return (
    <View style={cardStyle}>
      <Goals {...props} />
      <StartBlock {...props} />
      <View style={styles.total}>
        {quarterText && <Text style={styles.quarter}>{localized(quarterText)}</Text>}
        <AwesomeIcon name="line-chart" style={styles.icon} />
        <Value
          value={storedScore(totalOf(competitionData, metric), metric, userState.distanceFormat)}
          unit={handleUnit(true, isAverage)}
        />
        {isAverage && (
          <Touchable
            style={styles.help}
            onPress={() => explain(props.goToWebView)}
            aria-label={translate('AVERAGE_TITLE')}
          >
            <AwesomeIcon name="question-circle" style={styles.helpIcon} />
          </Touchable>
        )}
      </View>
      <Separator />
      <View style={styles.halves}>
        <View style={styles.half}>
          <Text style={styles.label}>{translate('CHALLENGE_OWN_CONTRIBUTION')}</Text>
          <Value
            value={storedScore(own[metricOf(metric).unit], metric, userState.distanceFormat)}
            unit={handleUnit(true, false)}
          />
        </View>
        <DashedLine dashThickness={1} dashColor={colors.borderColor} />
        <View style={styles.half}>
          <Text style={styles.label}>{translate('CHALLENGE_TEAM_CONTRIBUTION')}</Text>
          <Value value={storedScore(teamTotal, metric, userState.distanceFormat)} unit={handleUnit(true, isAverage)} />
        </View>
      </View>
      <Separator />
      <View style={styles.teams}>
        <AwesomeIcon name="group" style={styles.icon} />
        <Text style={styles.count}>
          {formatNumber(competitionData.teamCount ?? 0)}
          <Text style={styles.unit}>
            {translate(
              competitionData.teamCount === 1 ? 'CHALLENGE_OVERVIEW_ACTIVE_TEAM' : 'CHALLENGE_OVERVIEW_ACTIVE_TEAMS',
            )}
          </Text>
        </Text>
      </View>
    </View>
  );
}

export const TopSection = withUseUser(TopSectionCard, (user) => ({ distanceFormat: user.getDistanceFormat() }));

const Value = (props: { value: string; unit: string }) => (
  <Measure {...props} style={styles.measure} valueStyle={styles.value} unitStyle={styles.unit} />
);

const explain = (goToWebView: Props['goToWebView']) =>
  SystemAlert.alert(translate('AVERAGE_TITLE'), translate('AVERAGE_DESC'), [
    { text: translate('MORE_INFORMATION'), onPress: () => goToWebView(env.links.point_calculation) },
    { text: translate('OK') },
  ]);

/** Towards the goals that the challenge has set itself */
function Goals({ competitionData, metric, userState, handleUnit }: Props) {
  const {
    showLongGoal,
    longGoal = 0,
    longGoalStartValue,
    longGoalText,
    showSmallGoal,
    smallGoal = 0,
    smallGoalText,
  } = competitionData.viewOptions ?? {};
  const progress = (goalValue: number) => ({
    metric,
    currentValue: totalOf(competitionData, metric),
    goalValue,
    formattedGoalValue: `${handleScore(goalValue, metric, userState.distanceFormat)} ${handleUnit(true, false).trim()}`,
  });
  return (
    <>
      {showLongGoal && longGoal > 0 && longGoalStartValue !== undefined && (
        <SmallGoal {...progress(longGoal)} startValue={longGoalStartValue} text={longGoalText} />
      )}
      {showSmallGoal && smallGoal > 0 && <SmallGoal {...progress(smallGoal)} text={smallGoalText} />}
    </>
  );
}

/** Counts down to the start, and tells after the end how it goes on. */
function StartBlock(props: Props) {
  const { competitionData, timeToStart, timeLeftToAdd, primaryColor, textColor } = props;
  const { endTime = 0, nextCompetitionKey } = competitionData;
  if (timeToStart > 0) {
    const days = Math.floor(timeToStart / DAY_MS);
    return (
      <>
        <Text role="timer" style={styles.countdown}>
          {days > 0 && (
            <>
              <Text style={styles.number}>{days}</Text>
              {` ${translate(days === 1 ? 'DAY_LOWERCASE' : 'DAYS_COUNTDOWN')} `}
            </>
          )}
          <Text style={styles.number}>{formatDurationAsHrsToSecs(timeToStart - days * DAY_MS)}</Text>
          {translate('TO_START')}
        </Text>
        <Separator />
      </>
    );
  }
  if (endTime >= Date.now()) return null;
  return (
    <>
      <View style={styles.completed}>
        <Text style={styles.completedText}>{translate('CHALLENGE_COMPLETED')}</Text>
        {timeLeftToAdd > 0 && (
          <Text style={styles.timeLeft}>
            {translate('CHALLENGE_COMPLETED_FIRST_12_HOURS', { timeLeft: formatDurationAsHrsToSecs(timeLeftToAdd) })}
          </Text>
        )}
        <ChallengeButton
          text={translate(nextCompetitionKey ? 'FOLLOW_UP_COMPETITION' : 'SEARCH_NEW_COMPETITION')}
          primaryColor={primaryColor}
          textColor={textColor}
          onPress={() => (nextCompetitionKey ? props.goToConfigureCompetitionTeam() : props.goToChangeCompetition())}
        />
      </View>
      <Separator />
    </>
  );
}

const { PADDING } = SharedConstants;
const { FONT_TITLE } = PlatformConstants;
const styles = StyleSheet.create({
  countdown: { fontSize: 14, lineHeight: 22, textAlign: 'center' },
  number: { color: '#F01414', fontFamily: FONT_TITLE, fontSize: 18 },
  completed: { alignItems: 'center', gap: 12 },
  completedText: { fontFamily: FONT_TITLE, fontSize: 18, lineHeight: 26, textAlign: 'center' },
  timeLeft: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  total: { alignItems: 'center', gap: 4 },
  quarter: { position: 'absolute', left: 0, top: 0, color: colors.backgroundG3, fontFamily: FONT_TITLE, fontSize: 28 },
  icon: { color: colors.fontColorOpac, fontSize: 18 },
  help: {
    position: 'absolute',
    right: -8,
    top: -8,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  helpIcon: { color: colors.fontColorOpac, fontSize: 20 },
  measure: { justifyContent: 'center' },
  value: { fontFamily: FONT_TITLE, fontSize: 26, lineHeight: 34 },
  unit: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18, textAlign: 'center' },
  halves: { flexDirection: 'row', marginVertical: -PADDING },
  half: { flex: 1, alignItems: 'center', gap: 4, paddingVertical: PADDING, paddingHorizontal: 4 },
  label: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 17, textAlign: 'center' },
  teams: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  count: { fontFamily: FONT_TITLE, fontSize: 16 },
});
