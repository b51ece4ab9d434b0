import type { ReactNode } from 'react';
import { Animated, RefreshControl, StyleSheet, View } from 'react-native';
import type { WorkoutRecord } from '../../common/records';
import { colors } from '../core/colors';
import { DateFormat } from '../core/DateFormat';
import { PlatformConstants } from '../core/PlatformConstants';
import { PromiseComponent } from '../core/PromiseComponent';
import { SharedConstants } from '../core/SharedConstants';
import { currentLocale, type TranslationKey, translate } from '../core/translation';
import { accentText } from '../ui/accentText';
import { Loading } from '../ui/Loading';
import { MessagePopUp } from '../ui/MessagePopUp';
import { followScroll } from '../ui/motion';
import { Result } from '../ui/Result';
import { StatusBar } from '../ui/StatusBar';
import { keepOneOpen } from '../ui/SwipeableRow';
import { SyncProgressBar } from '../ui/SyncProgressBar';
import { ofWidth } from '../ui/screenSize';
import { TabBand, TabHeader, tabHeaderHeight } from '../ui/TabHeader';
import { Text } from '../ui/Text';
import { ToggleComponent } from '../ui/ToggleComponent';
import { ActivityRing } from './ActivityRing';
import { BarChart, type BarChartProps } from './BarChart';
import { GOALS, startsOf } from './figures';
import { WorkoutHistoryItem } from './history/WorkoutHistoryItem';
import { Last7Days } from './Last7Days';
import { type AchievementsProps, type Timeframe, withAchievementsHoc } from './withAchievementsHoc';

type State = { hasBeenSeen: boolean };

/** What the member has done: lately, since they started, and one by one */
class AchievementsScreen extends PromiseComponent<AchievementsProps, State> {
  state: State = { hasBeenSeen: this.props.navigation.isFocused() };
  private readonly scroll = new Animated.Value(0);
  private readonly scrolling = followScroll(this.scroll);
  private readonly keepOneOpen = keepOneOpen();
  private stopListening = () => {};

  // The figures are there before anyone looks at them. The page isn't: nothing of it is seen yet, and a list without a
  // height would draw all of its rows.
  componentDidMount() {
    this.stopListening = this.props.navigation.addListener('focus', () => this.setState({ hasBeenSeen: true }));
  }
  componentWillUnmount() {
    this.stopListening();
  }

  openPopUp = () => this.props.hocSetShowPopup(true);
  closePopUp = async () => {
    await this.props.hocSetShowPopup(false);
    await this.props.hocSetLoading(false);
  };
  startDeletion = () => this.props.hocSetLoading(true);
  finishDeletion = async () => {
    await this.props.hocGetAllWorkouts();
    await this.props.hocSetLoading(false);
  };

  render() {
    const { userState, hocState } = this.props;
    const { color } = userState;
    if (hocState.loading && !hocState.workouts.length)
      return (
        <View style={styles.screen}>
          <StatusBar style="light" />
          <Loading visible />
        </View>
      );
    const top = {
      scroll: this.scroll,
      colorCode: color.colorCode,
      design: this.props.competitionState.customAppDesign,
    };
    return (
      <View style={styles.screen}>
        <StatusBar style="light" />
        <TabBand {...top} />
        {this.state.hasBeenSeen && this.renderList()}
        <TabHeader {...top} title={translate('TABS_BONUS')} />
        <MessagePopUp
          cancelable
          visible={hocState.showPopUp}
          color={color}
          title={translate('ALERT__DELETE_NON_DELETABLE_WORKOUT_TITLE')}
          text={translate('ALERT__DELETE_NON_DELETABLE_WORKOUT_MESSAGE')}
          close={this.closePopUp}
        />
        {/* Lies over the list, which stays where it was when an old workout is deleted. */}
        <Loading visible={hocState.loading} />
        <SyncProgressBar color={color} />
      </View>
    );
  }

  private renderList() {
    const { hocState, hocRefreshData, competitionState } = this.props;
    return (
      <Animated.FlatList
        {...this.scrolling}
        data={hocState.workouts}
        keyExtractor={({ Id = '' }: WorkoutRecord) => Id}
        renderItem={this.renderWorkout}
        ListHeaderComponent={this.renderListHeader()}
        ListEmptyComponent={NoWorkouts}
        refreshControl={
          <RefreshControl
            refreshing={hocState.refreshing}
            onRefresh={hocRefreshData}
            tintColor="#fff"
            progressViewOffset={40}
          />
        }
        contentContainerStyle={{
          paddingTop: tabHeaderHeight(competitionState.customAppDesign),
          paddingBottom: PADDING,
        }}
      />
    );
  }

  private renderWorkout = ({ item, index }: { item: WorkoutRecord; index: number }) => (
    <WorkoutHistoryItem
      workout={item}
      first={index === 0}
      last={index === this.props.hocState.workouts.length - 1}
      color={this.props.userState.color}
      navigation={this.props.navigation}
      openPopUp={this.openPopUp}
      onWorkoutDeleteStarted={this.startDeletion}
      onWorkoutDeleteFinished={this.finishDeletion}
      onOpen={this.keepOneOpen}
    />
  );

  private renderListHeader() {
    const { hocState, hocSetTimeframe, hocSetTimeframeSteps, userState, competitionState } = this.props;
    const { days, weeks, timeframe, timeframeSteps, specialMetricValueAll } = hocState;
    const { user, color } = userState;
    const { distanceFormat } = user.settings;
    return (
      <>
        <View style={[styles.box, styles.overview]}>
          <ActivityRing activityScore={user.activityScore ?? 0} color={color.colorCode} />
          <Last7Days
            figures={hocState}
            distanceFormat={distanceFormat}
            color={color.colorCode}
            metric={competitionState}
          />
        </View>

        <ChartSection
          title="RECENT_ACTIVITY"
          explainer="RECENT_ACTIVITY_EXPLAINER"
          color={color.colorCode}
          timeframe={timeframe}
          setTimeframe={hocSetTimeframe}
          DAYS={{ values: days.map(({ minutes }) => minutes), goal: GOALS.dayMinutes, max: hocState.maxDay }}
          WEEKS={{ values: weeks.map(({ minutes }) => minutes), goal: GOALS.weekMinutes, max: hocState.maxWeek }}
        />
        <ChartSection
          title="RECENT_STEPS"
          explainer="RECENT_STEPS_EXPLAINER"
          color={color.colorCode}
          timeframe={timeframeSteps}
          setTimeframe={hocSetTimeframeSteps}
          DAYS={{ values: days.map(({ steps }) => steps), goal: GOALS.daySteps, max: hocState.maxStepsDay }}
          WEEKS={{ values: weeks.map(({ steps }) => steps), goal: GOALS.weekSteps, max: hocState.maxStepsWeek }}
        />

        <Section title="STATS_ALL_TIME" explainer="STATS_ALL_TIME_EXPLAINER">
          <View style={[styles.box, styles.result]}>
            <Result
              largeView
              km={(user.km || 0) - hocState.excludeKm}
              points={
                specialMetricValueAll ? specialMetricValueAll.toFixed(2) : (user.points || 0) - hocState.excludePoints
              }
              reps={user.reps || 0}
              focusEndurance={hocState.focusEndurance}
              focusStrength={hocState.focusStrength}
              calories={hocState.kCal}
              distanceFormat={distanceFormat}
            />
          </View>
        </Section>

        <Section title="ALL_WORKOUTS" explainer="ALL_WORKOUTS_EXPLAINER" />
      </>
    );
  }
}

export const Achievements = withAchievementsHoc(AchievementsScreen);

type SectionProps = { title: TranslationKey; explainer: TranslationKey; children?: ReactNode };

const Section = ({ title, explainer, children }: SectionProps) => (
  <View style={styles.section}>
    <Text role="heading" aria-level={2} style={styles.title}>
      {translate(title)}
    </Text>
    <Text style={styles.explainer}>{translate(explainer)}</Text>
    {children}
  </View>
);

type ChartSectionProps = SectionProps & {
  color: string;
  timeframe: Timeframe;
  setTimeframe: (timeframe: Timeframe) => unknown;
} & Record<Timeframe, Pick<BarChartProps, 'values' | 'goal' | 'max'>>;

const ChartSection = ({ title, explainer, color, timeframe, setTimeframe, ...charts }: ChartSectionProps) => (
  <Section title={title} explainer={explainer}>
    <ToggleComponent
      optionName1="DAYS"
      displayName1="DAYS_FILTER"
      optionName2="WEEKS"
      displayName2="WEEKS_FILTER"
      activeOption={timeframe}
      primaryTextColor={accentText(color)}
      toggleOptions={setTimeframe}
    />
    <View style={styles.chart}>
      <BarChart
        {...charts[timeframe]}
        stub={charts.DAYS.goal / 8}
        color={color}
        labels={timeframe === 'DAYS' ? dayLabels() : weekLabels()}
        names={timeframe === 'DAYS' ? dayNames() : weekNames()}
      />
    </View>
  </Section>
);

const NoWorkouts = () => <Text style={styles.empty}>{translate('NO_ACHIVEMENTS_BECAUSE_NO_WORKOUT_YET')}</Text>;

/** Below the first, the fourth and the last bar */
const labels = (ago: TranslationKey, last: TranslationKey) => () => [
  translate(ago, { count: 6 }),
  '',
  '',
  translate(ago, { count: 3 }),
  '',
  '',
  translate(last),
];
const dayLabels = labels('DAYS_AGO', 'TODAY_LOWERCASE');
const weekLabels = labels('WEEKS_AGO', 'THIS_WEEK');

const dayNames = () =>
  startsOf(Date.now(), 1).map((day) => DateFormat.formatDateTimeForDisplay(day, currentLocale(), true));
/** By their Mondays */
const weekNames = () =>
  startsOf(Date.now(), 7).map((monday, i) =>
    i < 6 ? DateFormat.formatDate(monday, currentLocale()) : translate('THIS_WEEK'),
  );

const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  box: { marginHorizontal: PADDING, borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground },
  overview: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: PADDING,
    padding: PADDING,
  },
  section: { marginTop: 2 * PADDING },
  title: {
    marginHorizontal: PADDING,
    marginBottom: 4,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 22,
    lineHeight: 30,
  },
  explainer: {
    marginHorizontal: PADDING,
    marginBottom: PADDING,
    color: colors.fontColorOpac,
    fontSize: 14,
    lineHeight: 20,
  },
  chart: { marginHorizontal: PADDING },
  result: { overflow: 'hidden' },
  empty: {
    width: ofWidth(0.8),
    alignSelf: 'center',
    color: colors.fontColorOpac,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
});
