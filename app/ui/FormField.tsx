import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { AwesomeIcon, type AwesomeIconName } from './AwesomeIcon';
import { Ionicon, type IoniconName } from './Ionicon';

export type FormFieldProps = Omit<TextInputProps, 'style'> & {
  ref?: Ref<TextInput>;
  icon?: IoniconName;
  awesomeIcon?: AwesomeIconName;
  /** Behind the icon */
  iconColor: string;
  /** The text was sent, and didn't do. */
  isRefused?: boolean;
  /** Of a field for several lines */
  height?: number;
  /** At the right end */
  children?: ReactNode;
};

/** Something to fill in, with a coloured icon that can also tell whether the text will do */
export function FormField({
  icon,
  awesomeIcon,
  iconColor,
  isRefused,
  height,
  children,
  onFocus,
  onBlur,
  ...input
}: FormFieldProps) {
  const [hasFocus, setHasFocus] = useState(false);
  const color = isRefused ? REFUSED : iconColor;
  return (
    <View style={[styles.field, hasFocus && { borderColor: color }, isRefused && styles.refused]}>
      <View style={[styles.iconBox, { backgroundColor: color }]}>
        {icon && <Ionicon name={icon} style={styles.icon} />}
        {awesomeIcon && <AwesomeIcon name={awesomeIcon} style={styles.icon} />}
      </View>
      <TextInput
        aria-label={input.placeholder}
        placeholderTextColor={colors.fontColorOpac}
        aria-invalid={isRefused}
        multiline={height !== undefined}
        {...input}
        onFocus={(event) => {
          setHasFocus(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setHasFocus(false);
          onBlur?.(event);
        }}
        style={[styles.input, height !== undefined && { ...lines, height }]}
      />
      {children}
    </View>
  );
}

/** Behind the icon of a field whose text will do */
export const GOOD = '#1b7c2b';
const REFUSED = '#cc0000';

const lines = { paddingVertical: 14, textAlignVertical: 'top' } as const;
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    minHeight: 52,
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: colors.backgroundG2,
    borderRadius: SharedConstants.BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
  },
  refused: { borderWidth: 5, borderColor: REFUSED },
  iconBox: { width: 50, alignItems: 'center', justifyContent: 'center' },
  icon: { color: '#ffffff', fontSize: 22 },
  input: {
    flex: 1,
    minWidth: 0,
    paddingHorizontal: 14,
    // The whole field shows that it has the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
    color: colors.fontColor,
    fontFamily: PlatformConstants.FONT_TEXT,
    // Browsers on phones zoom in on anything smaller.
    fontSize: 16,
  },
});
