import { StyleSheet } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { Button, type ButtonProps } from '../ui/Button';
import { Text } from '../ui/Text';

type Props = Omit<ButtonProps, 'color' | 'style' | 'children'> & { text: string; color: ColorPair };

/** What a form is for */
export const FormButton = ({ text, ...button }: Props) => (
  <Button {...button} style={styles.button}>
    <Text style={[styles.text, button.disabled && styles.disabled]}>{text}</Text>
  </Button>
);

const styles = StyleSheet.create({
  button: {
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: SharedConstants.PADDING,
    borderRadius: SharedConstants.BORDER_RADIUS,
  },
  text: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 15, textAlign: 'center' },
  disabled: { color: '#666666' },
});
