import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { translate } from '../../core/translation';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { ButtonBottom } from '../../ui/ButtonBottom';
import { FormField, GOOD } from '../../ui/FormField';
import { GoalsSvg } from '../../ui/illustrations/GoalsSvg';
import { Text } from '../../ui/Text';

type Props = {
  name: string;
  isGood: boolean;
  color: ColorPair;
  onChange: (name: string) => unknown;
  goOn: () => unknown;
};

export const NamePage = ({ name, isGood, color, onChange, goOn }: Props) => (
  <AboveKeyboard style={styles.whole}>
    <ScrollView style={styles.whole} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      <GoalsSvg color={color.colorCode} style={styles.picture} />
      <Text role="heading" aria-level={2} style={styles.question}>
        {translate('CHOOSE_NAME_FOR_YOUR_WORKOUT')}
      </Text>
      <FormField
        awesomeIcon="font"
        iconColor={isGood ? GOOD : colors.backgroundG3}
        placeholder={translate('MY_WORKOUT').trim()}
        value={name}
        onChangeText={onChange}
        onSubmitEditing={goOn}
        maxLength={SharedConstants.MAX_TEXTINPUTLENGTH_WORKOUTNAMES}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
      />
    </ScrollView>
    <ButtonBottom text={translate('NEXT')} color1={color.colorCode} color2={color.colorCode2} buttonPressed={goOn} />
  </AboveKeyboard>
);

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  whole: { flex: 1 },
  form: {
    width: '100%',
    maxWidth: 480,
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'center',
    gap: PADDING,
    padding: PADDING,
  },
  picture: { width: '100%', height: 220 },
  question: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 18, lineHeight: 25, textAlign: 'center' },
});
