import { Image, ScrollView, StyleSheet, View } from 'react-native';
import type { ExerciseStep } from '../../../common/records';
import { ExerciseKind } from '../../../common/workoutTypes';
import { ExercisePicMap } from '../../content/exercises/ExercisePicMap';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { localized, type TranslationKey, translate } from '../../core/translation';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { FormField } from '../../ui/FormField';
import type { IoniconName } from '../../ui/Ionicon';
import { Text } from '../../ui/Text';
import { TextButton } from '../../ui/TextButton';
import type { CountUnit } from './exerciseCount';

const { MAX_TEXTINPUTLENGTH_REPS, MAX_TEXTINPUTLENGTH_TIME_SECS, PADDING } = SharedConstants;

type Field = { question: TranslationKey; placeholder: TranslationKey; icon: IoniconName; maxLength: number };
const SECONDS = { placeholder: 'NUMBER_OF_SECS', icon: 'time', maxLength: MAX_TEXTINPUTLENGTH_TIME_SECS } as const;
const fields: Record<NonNullable<CountUnit>, Field> = {
  reps: {
    question: 'SPECIFY_THE_DESIRED_NUMBER_OF_REPS',
    placeholder: 'NUMBER_OF_REPS',
    icon: 'repeat',
    maxLength: MAX_TEXTINPUTLENGTH_REPS,
  },
  seconds: { question: 'SPECIFY_THE_DESIRED_DURATION_IN_SECS', ...SECONDS },
  pause: { question: 'SPECIFY_THE_DESIRED_DURATION_OF_THE_PAUSE', ...SECONDS },
};

type Props = {
  exercise: ExerciseStep;
  unit: CountUnit;
  counting: string;
  color: ColorPair;
  onChange: (typed: string) => unknown;
  changeUnit: () => unknown;
  save: () => unknown;
};

/** How much of one exercise */
export function CountPage({ exercise, unit, counting, color, onChange, changeUnit, save }: Props) {
  const field = unit && fields[unit];
  const tips = [
    exercise.sides && translate('EXERCISE_ALTERNATING_SIDES_TIP'),
    exercise.asym && translate('EXERCISE_ASYM_TIP'),
  ];
  const tip = tips.filter(Boolean).join(' ');
  return (
    <>
      <ScrollView style={styles.whole} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
        <Image source={ExercisePicMap[exercise.name]} resizeMode="cover" style={styles.picture} />
        <Text role="heading" aria-level={2} style={styles.name}>
          {localized(exercise.nameI18n) || exercise.name}
        </Text>
        {field && <Text style={styles.question}>{translate(field.question)}</Text>}
        <FormField
          icon={field?.icon}
          iconColor={colors.backgroundG3}
          placeholder={field && translate(field.placeholder)}
          value={counting}
          onChangeText={onChange}
          onSubmitEditing={save}
          maxLength={field?.maxLength ?? 0}
          selectTextOnFocus
          keyboardType="numeric"
          returnKeyType="done"
        />
        {tip !== '' && <Text style={styles.tip}>{tip}</Text>}
        {exercise.type === ExerciseKind.REPS && (
          <View style={styles.other}>
            <Text style={styles.tip}>
              {translate(unit === 'reps' ? 'CHANGE_TO_SECONDS_EXP' : 'CHANGE_TO_REPS_EXP')}
            </Text>
            <TextButton
              outlined
              color={color}
              text={translate(unit === 'reps' ? 'CHANGE_TO_SECONDS' : 'CHANGE_TO_REPS')}
              onPress={changeUnit}
            />
          </View>
        )}
      </ScrollView>
      <ButtonBottom
        text={translate('TO_SAVE')}
        color1={color.colorCode}
        color2={color.colorCode2}
        buttonPressed={save}
      />
    </>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  form: { width: '100%', maxWidth: 480, flexGrow: 1, alignSelf: 'center', gap: 14, padding: PADDING },
  picture: { width: '100%', height: 180, borderRadius: SharedConstants.BORDER_RADIUS },
  name: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 20, lineHeight: 26 },
  question: { fontSize: 15, lineHeight: 21 },
  tip: { color: colors.fontColorOpac, fontSize: 13, lineHeight: 19 },
  other: { gap: 10, marginTop: 10 },
});
