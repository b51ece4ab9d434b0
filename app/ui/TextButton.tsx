import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { accentText } from './accentText';
import { Button, type ButtonProps } from './Button';
import { Text } from './Text';

type Props = Omit<ButtonProps, 'color' | 'style' | 'children'> & {
  text: string;
  color: ColorPair;
  /** Before the text */
  icon?: ReactNode;
};

/** What a form or a page is for, and outlined the other ways on from it */
export const TextButton = ({ text, icon, ...button }: Props) => {
  const color = button.outlined ? accentText(button.color.colorCode) : '#ffffff';
  return (
    <Button {...button} style={[styles.button, button.disabled && styles.disabledButton]}>
      {icon}
      <Text style={[styles.text, { color }, button.disabled && styles.disabled]}>{text}</Text>
    </Button>
  );
};

const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    paddingHorizontal: SharedConstants.PADDING,
    borderRadius: SharedConstants.BORDER_RADIUS,
  },
  text: { flexShrink: 1, fontFamily: PlatformConstants.FONT_TITLE, fontSize: 15, textAlign: 'center' },
  disabledButton: { borderColor: colors.backgroundG3, backgroundColor: colors.backgroundG3 },
  disabled: { color: colors.fontColorOpac },
});
