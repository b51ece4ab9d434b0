import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { type TranslationKey, translate } from '../../core/translation';
import type { ScreenNavigation } from '../../navigation/routes';
import { AwesomeIcon } from '../../ui/AwesomeIcon';
import { Button } from '../../ui/Button';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { Text } from '../../ui/Text';
import { ExerciseListElement } from '../exercises/ExerciseListElement';
import { BuilderPage } from './BuilderPage';
import type { ExerciseCategory, WorkoutParts } from './workoutParts';

type Props = {
  parts: WorkoutParts;
  color: ColorPair;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  add(category: ExerciseCategory): unknown;
  editTimeOrRepsOfExercise(category: ExerciseCategory, place: number, count: number): unknown;
  deleteExercise(category: ExerciseCategory, place: number): unknown;
  moveExercise(category: ExerciseCategory, place: number, by: -1 | 1): unknown;
  save(): unknown;
};

/** Trainers call them so in every language. */
const HEADINGS = [
  ['WARMUP', 'Warmup'],
  ['WORKOUT', 'Workout'],
  ['COOLDOWN', 'Cooldown'],
] as const;

/** The workout so far */
export function OverviewPage({ parts, color, navigation, add, save, ...changes }: Props) {
  const renderPart = (category: ExerciseCategory) =>
    parts[category].map((item, index) => (
      <ExerciseListElement
        // biome-ignore lint/suspicious/noArrayIndexKey: an exercise may stand in a list twice.
        key={`${index}${item.id}`}
        exercise={{ item, index }}
        viewpoint="OwnWorkoutBuilder"
        page={BuilderPage.OVERVIEW}
        navigation={navigation}
        isSwipeable
        lastInList={index === parts[category].length - 1}
        editTimeOrRepsOfExercise={(_page, count) => changes.editTimeOrRepsOfExercise(category, index, count)}
        deleteExercise={() => changes.deleteExercise(category, index)}
        moveExerciseInList={(by) => changes.moveExercise(category, index, by)}
      />
    ));
  const addButton = (category: ExerciseCategory, text: TranslationKey) => (
    <Button color={color} style={styles.add} onPress={() => add(category)}>
      <AwesomeIcon name="plus-circle" style={styles.addIcon} />
      <Text style={styles.addText}>{translate(text)}</Text>
    </Button>
  );
  return (
    <>
      <ScrollView style={styles.list} contentContainerStyle={styles.content}>
        {HEADINGS.map(([category, heading]) => (
          <View key={category}>
            <Text role="heading" aria-level={2} style={styles.heading}>
              {heading}
            </Text>
            {parts[category].length > 0 ? (
              renderPart(category)
            ) : (
              <View style={styles.empty}>
                <Text style={styles.emptyText}>{translate('NO_EXERCISES_YET')}</Text>
              </View>
            )}
          </View>
        ))}
      </ScrollView>
      <View style={styles.adds}>
        <View style={styles.pair}>
          {addButton('WARMUP', 'ADD_EXERCISE_TO_WARMUP')}
          {addButton('COOLDOWN', 'ADD_EXERCISE_TO_COOLDOWN')}
        </View>
        {addButton('WORKOUT', 'ADD_EXERCISE_TO_WORKOUT')}
      </View>
      <ButtonBottom
        text={translate('TO_SAVE')}
        color1={color.colorCode}
        color2={color.colorCode2}
        showLoadingIndicatorAfterPressing
        buttonPressed={save}
      />
    </>
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingBottom: PADDING },
  heading: {
    marginTop: 20,
    marginBottom: 8,
    marginHorizontal: PADDING,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 18,
  },
  empty: {
    alignItems: 'center',
    marginHorizontal: PADDING,
    padding: 20,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.backgroundG3,
    borderRadius: BORDER_RADIUS,
  },
  emptyText: { color: colors.fontColorOpac, fontSize: 14 },
  adds: { gap: 8, padding: 8, borderTopWidth: 1, borderColor: colors.borderColor },
  pair: { flexDirection: 'row', gap: 8 },
  add: {
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 'auto',
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: BORDER_RADIUS,
  },
  addIcon: { color: '#ffffff', fontSize: 18 },
  addText: { flexShrink: 1, color: '#ffffff', fontSize: 13, lineHeight: 17 },
});
