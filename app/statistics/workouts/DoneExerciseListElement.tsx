/*
 * Draws one row of a finished workout: picture, name, difficulty and the amounts done. The amounts
 * come from amountsOf, which tells counted repetitions, estimated ones and a plain time apart. For
 * an estimate the row also gets an info button, whose alert explains the calculation. Row and
 * alert share estimatedReps, so they show the same number.
 */
import { Image, StyleSheet, View } from 'react-native';
import type { ExerciseRecord } from '../../content/exercises/ExerciseCatalogue';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { localized, translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import type { DoneExercise } from '../../state/model/workouts';
import { Button } from '../../ui/Button';
import { Ionicon } from '../../ui/Ionicon';
import { Stars } from '../../ui/Stars';
import { SystemAlert } from '../../ui/SystemAlert';
import { Text } from '../../ui/Text';
import { Touchable } from '../../ui/Touchable';

type Props = {
  /** From the catalogue */
  exercise: ExerciseRecord;
  /** How it was done */
  details: DoneExercise;
  navigation: Pick<ScreenNavigation, 'navigate'>;
};

/** An exercise with how often or how long it was done. A press opens its own page. */
export function DoneExerciseListElement({ exercise, details, navigation }: Props) {
  // The catalogue's plain name steps in when the localized one is missing or empty.
  const name = localized(exercise.nameI18n) || exercise.name;
  return (
    <View>
      <Button color={PRESSED} style={styles.row} onPress={() => navigation.navigate('Exercise', { exercise })}>
        <Image source={exercise.picture} resizeMode="cover" style={styles.picture} />
        <View style={styles.texts}>
          <Text style={styles.name} numberOfLines={2}>
            {name}
          </Text>
          <Stars rating={exercise.difficulty} />
        </View>
        <View style={styles.amounts}>
          {amountsOf(details).map((amount) => (
            <Text key={amount} style={styles.amount}>
              {amount}
            </Text>
          ))}
        </View>
        <Ionicon name="chevron-forward" style={styles.chevron} />
      </Button>
      {isEstimated(details) && (
        // Beside the row's button, not in it: some browsers give a press to the outer of two.
        <Touchable
          style={styles.info}
          hitSlop={8}
          onPress={() => infoAboutRepetitionCalculationAlert(name, details)}
          aria-label={translate('TITLE_CALCULATION_REPS_FOR_REPETITION_EXERCISES_WITH_TIME', { name })}
        >
          <Ionicon name="information-circle-outline" style={styles.infoGlyph} />
        </Touchable>
      )}
    </View>
  );
}

/** Only the time was set, and nobody has counted. */
const isEstimated = ({ reps, repsPerSecond }: DoneExercise) => !reps && !!repsPerSecond;
/**
 * At 0.4 repetitions per second, 30 seconds give 12. A missing time or rate counts as 0 and so
 * gives 0.
 */
const estimatedReps = ({ time = 0, repsPerSecond = 0 }: DoneExercise) => Math.round(repsPerSecond * time);

/**
 * Counted repetitions come first and rule out an estimate, even if a rate is stored as well. A
 * count of 0 is treated like none: with a time of 30 and no rate, only '30 s' is left.
 */
export function amountsOf(details: DoneExercise): string[] {
  const seconds = `${details.time ?? 0} s`;
  if (details.reps) return [`${details.reps} ${translate('REPS')}`, seconds];
  return isEstimated(details) ? [seconds, `${estimatedReps(details)} ${translate('REPS')}`] : [seconds];
}

/**
 * Takes the name as the row shows it, already localized, and passes the unrounded rate along with
 * the rounded result, so that the text can show the whole calculation.
 */
function infoAboutRepetitionCalculationAlert(name: string, details: DoneExercise) {
  const { time, repsPerSecond } = details;
  const values = { name, repsPerSecond, time, reps: estimatedReps(details) };
  SystemAlert.alert(
    translate('TITLE_CALCULATION_REPS_FOR_REPETITION_EXERCISES_WITH_TIME', { name }),
    translate('EXPLANATION_CALCULATION_REPS_FOR_REPETITION_EXERCISES_WITH_TIME', values),
  );
}

const PRESSED = { colorCode: colors.contentBackground, colorCode2: colors.background };
/**
 * The picture's size follows from it: 96 wide and 79 high, one less than the row to leave room for
 * the border at the bottom.
 */
const HEIGHT = 80;
/**
 * Also sets the space to the right of the amounts: 18 + 2 = 20 keeps the text clear of the info
 * glyph.
 */
const INFO = 18;
const CHEVRON = 32;
/**
 * The info button lies outside the row's layout, so its place is worked out by hand. Two amounts
 * take 18 + 2 + 18 = 38; centred in 80, the lower one starts at about 41, which is HEIGHT / 2 + 1.
 * Its right edge is where the chevron's width of 32 begins. Change the line height, the gap or
 * HEIGHT, and check this again.
 */
const styles = StyleSheet.create({
  row: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
  },
  /** The middle 6 by 5 of a picture holds the whole person. */
  picture: { width: 1.2 * HEIGHT, height: HEIGHT - 1 },
  texts: { flex: 9, gap: 4, paddingLeft: 8 },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 18 },
  amounts: { flex: 5, alignItems: 'flex-end', gap: 2, paddingRight: INFO + 2 },
  amount: { fontSize: 13, lineHeight: 18, textAlign: 'right', fontVariant: ['tabular-nums'] },
  chevron: { width: CHEVRON, color: colors.fontColorOpac, fontSize: 20, lineHeight: 20, textAlign: 'center' },
  /** Beside the lower of the two lines */
  info: { position: 'absolute', right: CHEVRON, top: HEIGHT / 2 + 1 },
  infoGlyph: { color: colors.fontColorOpac, fontSize: INFO, lineHeight: INFO },
});
