import { Animated, Image, StyleSheet, View } from 'react-native';
import type { ExerciseStep, UserRecord, WorkoutRecord } from '../../../common/records';
import { WorkoutTypes } from '../../../common/workoutTypes';
import { ExercisePicMap } from '../../content/exercises/ExercisePicMap';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { localized, translate, translateStored } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { withUseCompetition } from '../../state/CompetitionContext';
import type { CompetitionContextValue } from '../../state/CompetitionContextValue';
import { withUseUser } from '../../state/UserContext';
import { Button } from '../../ui/Button';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { Ionicon } from '../../ui/Ionicon';
import { PicturePage } from '../../ui/PicturePage';
import { Switch } from '../../ui/Switch';
import { Text } from '../../ui/Text';
import { countText } from './countText';
import { IntensityOverview } from './IntensityOverview';
import { type OverviewRow, type Switches, workoutOverview } from './workoutOverview';

type Props = ScreenProps<'StartBodyweightTraining' | 'StartBodyweightTrainingCompetition'> & {
  userState: { user: UserRecord; color: ColorPair };
  competitionState: Pick<CompetitionContextValue, 'getSpecialMetricValue' | 'getSpecialMetricSymbolShort'>;
};

const { expressWorkout, easyWorkout, hardWorkout, extremeWorkout } = SharedConstants.WORKOUT_NAMES;
const GENERATED: string[] = [expressWorkout, easyWorkout, hardWorkout, extremeWorkout];

/** A bodyweight workout before it begins: what awaits the member, and what they can leave out */
class StartBodyweightTrainingScreen extends PromiseComponent<Props, Switches> {
  state: Switches = { warmupActive: true, cooldownActive: true };
  private readonly params = this.props.route.params;

  componentDidMount() {
    Logger.logEvent('bodyweight_training_overview_page_loaded');
  }

  private get type() {
    return this.params.movementSnack ? WorkoutTypes.MOVEMENTSNACK : WorkoutTypes.BODYWEIGHT;
  }

  start = () => {
    const { movementSnack } = this.params;
    const { sums, steps } = workoutOverview(this.props.userState.user, this.params.workout, this.state);
    this.props.navigation.navigate('Training', { workout: { ...sums, exercises: steps }, movementSnack });
  };

  render() {
    const { navigation, userState } = this.props;
    const { workout, image } = this.params;
    const { color } = userState;
    const { rows, sums } = workoutOverview(userState.user, workout, this.state);
    return (
      <PicturePage
        title={GENERATED.includes(workout.name) ? translateStored(workout.name) : workout.name}
        image={image ?? require('../../assets/img/training/start-workout.jpg')}
        color={color}
        goBack={navigation.goBack}
      >
        {(scrolling) => (
          <View style={styles.content}>
            <ButtonBottom
              text={translate('START_WORKOUT')}
              color1={color.colorCode}
              color2={color.colorCode2}
              buttonPressed={this.start}
            />
            <Animated.FlatList
              data={rows}
              keyExtractor={(_row, place) => `${place}`}
              renderItem={({ item }) => this.renderRow(item)}
              ListHeaderComponent={
                <View style={styles.head}>
                  <IntensityOverview {...sums.averages} />
                  <Text style={styles.summary}>{this.summary(sums)}</Text>
                </View>
              }
              windowSize={20}
              {...scrolling}
              contentContainerStyle={styles.list}
            />
          </View>
        )}
      </PicturePage>
    );
  }

  private summary({ points, reps, duration }: { points: number; reps: number; duration: number }) {
    const { getSpecialMetricValue, getSpecialMetricSymbolShort } = this.props.competitionState;
    const planned = { type: this.type, points, reps, km: 0, time: new Date(duration * 1000) };
    const length =
      duration < 90
        ? translate('X_SECONDS', { count: Math.round(duration) })
        : translate('X_MINUTES', { count: Math.round(duration / 60) });
    const gain = translate('YOU_WILL_EARN_X_POINTS_AND_DO_Y_REPS_IN_THIS_WORKOUT', {
      points: getSpecialMetricValue(planned as unknown as WorkoutRecord),
      metric: getSpecialMetricSymbolShort(),
      reps,
      duration: length,
    });
    return `${gain} ${translate('TAKE_A_LOOK_AT_THE_EXERCISES_BEFORE_YOU_START')}`;
  }

  private renderRow(row: OverviewRow) {
    if (row.kind === 'EXERCISE') {
      return <ExerciseRow {...row} open={(exercise) => this.props.navigation.navigate('Exercise', { exercise })} />;
    }
    return (
      <View style={styles.heading}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {row.title}
        </Text>
        {row.kind === 'TITLEWITHTOGGLE' && (
          <Switch
            label={row.title}
            value={this.state[row.toggleKey]}
            color={this.props.userState.color.colorCode}
            onValueChange={(isActive) => this.setState({ ...this.state, [row.toggleKey]: isActive })}
          />
        )}
      </View>
    );
  }
}

type ExerciseRowProps = Extract<OverviewRow, { kind: 'EXERCISE' }> & { open: (exercise: ExerciseStep) => unknown };

const ExerciseRow = ({ exercise, firstItem, lastItem, open }: ExerciseRowProps) => (
  <Button
    color={surface}
    style={[styles.exercise, firstItem && styles.first, lastItem && styles.last]}
    onPress={() => open(exercise)}
  >
    <Image source={ExercisePicMap[exercise.name]} resizeMode="cover" style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.name}>
        {localized(exercise.nameI18n) || exercise.name}
      </Text>
      <Text style={styles.count}>{countText(exercise, !!(exercise.asym || (exercise.sides && exercise.reps)))}</Text>
    </View>
    <Ionicon name="chevron-forward" style={styles.chevron} />
  </Button>
);

const { PADDING, BORDER_RADIUS } = SharedConstants;
const surface = { colorCode: colors.contentBackground, colorCode2: colors.backgroundG2 };
const styles = StyleSheet.create({
  /** By keyboard one can start before passing all exercises. */
  content: { flex: 1, flexDirection: 'column-reverse' },
  list: { paddingTop: 260, paddingBottom: PADDING },
  head: {
    marginHorizontal: PADDING,
    overflow: 'hidden',
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
  },
  summary: { padding: PADDING, fontSize: 14, lineHeight: 21 },
  heading: { minHeight: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: PADDING, paddingTop: 8 },
  title: { flex: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 20, lineHeight: 28 },
  exercise: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: PADDING,
    overflow: 'hidden',
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
  },
  first: { borderTopLeftRadius: BORDER_RADIUS, borderTopRightRadius: BORDER_RADIUS },
  last: {
    marginBottom: PADDING,
    borderBottomWidth: 0,
    borderBottomLeftRadius: BORDER_RADIUS,
    borderBottomRightRadius: BORDER_RADIUS,
  },
  picture: { width: 96, height: 72 },
  texts: { flex: 1, gap: 2, paddingHorizontal: 12, paddingVertical: 8 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 19 },
  count: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 17 },
  chevron: { width: 32, color: colors.fontColorOpac, fontSize: 20 },
});

export const StartBodyweightTraining = withUseUser(
  withUseCompetition(StartBodyweightTrainingScreen, ({ getSpecialMetricValue, getSpecialMetricSymbolShort }) => ({
    getSpecialMetricValue,
    getSpecialMetricSymbolShort,
  })),
  ({ state, getColor }) => ({ user: state.user, color: getColor() }),
);
