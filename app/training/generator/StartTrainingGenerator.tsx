/*
 * Offers four levels of training and has a workout generated for the one pressed. The press reads
 * the current user's focus, fitness score and gender, passes them to the generator with the level,
 * and navigates to the start page with the result. The list of levels drives the buttons, and a
 * table of scroll offsets tells PicturePage how its header moves.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { Logger } from '../../core/Logger';
import { PlatformConstants } from '../../core/PlatformConstants';
import { PromiseComponent } from '../../core/PromiseComponent';
import { SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { type UserContextValue, withUseUser } from '../../state/UserContext';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { type HeaderMotion, PicturePage } from '../../ui/PicturePage';
import { Stars } from '../../ui/Stars';
import { Text } from '../../ui/Text';
import type { Level } from './GeneratorPlans';
import { WorkoutGenerator } from './WorkoutGenerator';

/**
 * Narrowed to the two functions the screen calls, which are also the ones picked in the export at
 * the end.
 */
type Props = ScreenProps<'StartTrainingGenerator'> & {
  userState: Pick<UserContextValue, 'getColor' | 'getCurrentUser'>;
};

/**
 * Needed before levels, which reads the names as soon as the module loads.
 */
const { WORKOUT_NAMES } = SharedConstants;
/** The name of each workout is the key of its title. */
const levels: { level: Level; name: TranslationKey; stars: number; duration: string }[] = [
  { level: 'express', name: WORKOUT_NAMES.expressWorkout, stars: 2, duration: '5-10 min' },
  { level: 'easy', name: WORKOUT_NAMES.easyWorkout, stars: 3, duration: '10-20 min' },
  { level: 'hard', name: WORKOUT_NAMES.hardWorkout, stars: 4, duration: '25-35 min' },
  { level: 'extreme', name: WORKOUT_NAMES.extremeWorkout, stars: 5, duration: '45-65 min' },
];

const { HEADER_HEIGHT } = PlatformConstants;
/**
 * Each offset belongs to the value at the same place in its list. Scrolled by 300, the picture has
 * moved up by its whole height of 300. Pulled down by 100, it is scaled by 1.33 to 399, which
 * about fills the 100 gained. The bar's value is still 0 at 150 less the header's height and 1
 * after 40 more; with a header of 60 that is 90 and 130. These offsets ascend only if the header
 * is lower than 150, so mind that when changing either.
 */
const motion: HeaderMotion = {
  picture: {
    height: 300,
    shift: { offsets: [0, 300], values: [0, -300] },
    scale: { offsets: [-100, 0], values: [1.33, 1] },
  },
  title: { offsets: [-100, 0, 300], values: [60, 0, -300], fontSize: 24, bottom: 245 },
  bar: { offsets: [0, 150 - HEADER_HEIGHT, 190 - HEADER_HEIGHT], values: [0, 0, 1] },
};

/** Four levels, and for each a workout made on the spot */
class StartTrainingGeneratorScreen extends PromiseComponent<Props> {
  /**
   * One generator serves the screen for as long as it exists; a workout is made per press, not per
   * visit.
   */
  private readonly generator = new WorkoutGenerator();

  componentDidMount() {
    Logger.logEvent('bodyweight_training_page_loaded');
  }

  /**
   * The name does two jobs: it is the key of the title on the button, and it goes into the
   * generator untranslated.
   */
  startBodyweightWorkout = (level: Level, name: string) => {
    Logger.logEvent('bodyweight_training_chosen');
    // Read at the press rather than on mounting, so a focus or fitness score changed in the
    // meantime counts.
    const { focus, fitnessScore, gender } = this.props.userState.getCurrentUser();
    const workout = this.generator.generateWorkout(focus, level, name, fitnessScore, gender);
    // The finished workout travels in the parameters, so the next page needs neither the level nor
    // the generator.
    this.props.navigation.navigate('StartBodyweightTraining', { workout });
  };

  render() {
    // The colour is asked for on each rendering, unlike the levels, which are fixed.
    const { navigation, userState } = this.props;
    return (
      <PicturePage
        title={translate('TRAINING_GENERATOR')}
        image={require('../../assets/img/training/trainer.jpg')}
        color={userState.getColor()}
        motion={motion}
        goBack={navigation.goBack}
      >
        {(scrolling) => (
          <Animated.ScrollView {...scrolling} contentContainerStyle={styles.levels}>
            {levels.map(({ level, name, stars, duration }) => (
              <Button
                key={level}
                color={surface}
                style={styles.level}
                onPress={() => this.startBodyweightWorkout(level, name)}
              >
                <View style={styles.texts}>
                  <Text style={styles.title}>{translate(name)}</Text>
                  <View style={styles.columns}>
                    <View style={styles.column}>
                      <Text style={styles.label}>{translate('INTENSITY_DOUBLEPOINTS')}</Text>
                      <Stars rating={stars} />
                    </View>
                    <View style={styles.column}>
                      <Text style={styles.label}>{translate('DURATION_DOUBLEPOINTS')}</Text>
                      <Text style={styles.duration}>{duration}</Text>
                    </View>
                  </View>
                </View>
                <Ionicon name="chevron-forward" style={styles.chevron} />
              </Button>
            ))}
          </Animated.ScrollView>
        )}
      </PicturePage>
    );
  }
}

/**
 * These constants and the styles may stand below the class, because render first uses them after
 * the module has loaded.
 */
const { PADDING, BORDER_RADIUS } = SharedConstants;
const surface = { colorCode: colors.contentBackground, colorCode2: colors.background };
/**
 * The padding of 260 above the levels is 40 less than the picture's height of 300 in motion;
 * change the two together.
 */
const styles = StyleSheet.create({
  levels: { gap: 12, paddingTop: 260, paddingHorizontal: PADDING, paddingBottom: 2 * PADDING },
  level: {
    minHeight: 116,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 14,
    paddingHorizontal: PADDING,
    borderRadius: BORDER_RADIUS,
  },
  texts: { flex: 1, gap: 10 },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18, lineHeight: 24 },
  columns: { flexDirection: 'row' },
  column: { flex: 1, gap: 2 },
  label: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 16 },
  duration: { fontSize: 14, lineHeight: 20 },
  chevron: { color: colors.fontColorOpac, fontSize: 24 },
});

/**
 * Hands the screen just these two functions out of the user context, matching the Pick in its
 * props.
 */
export const StartTrainingGenerator = withUseUser(StartTrainingGeneratorScreen, ({ getColor, getCurrentUser }) => ({
  getColor,
  getCurrentUser,
}));
