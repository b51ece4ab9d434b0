import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { translate } from '../core/translation';
import { FormField, type FormFieldProps } from '../ui/FormField';
import { Ionicon } from '../ui/Ionicon';
import { Touchable } from '../ui/Touchable';

type Props = Omit<FormFieldProps, 'icon'> & {
  isHidden: boolean;
  show: () => unknown;
  hide: () => unknown;
};

/** The password can be read for as long as the eye is held. */
export const PasswordField = ({ isHidden, show, hide, ...field }: Props) => (
  <FormField icon="lock-closed" autoCapitalize="none" autoCorrect={false} secureTextEntry={isHidden} {...field}>
    <Touchable style={styles.eye} onPressIn={show} onPressOut={hide} aria-label={translate('PASSWORT')}>
      <Ionicon name="eye" style={styles.glyph} />
    </Touchable>
  </FormField>
);

const styles = StyleSheet.create({
  eye: { width: 52, alignItems: 'center', justifyContent: 'center' },
  glyph: { color: colors.fontColorOpac, fontSize: 26 },
});
