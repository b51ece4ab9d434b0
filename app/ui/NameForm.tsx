/*
 * Shows a picture, a question and one text field in a scroll view, with a button below that
 * doesn't scroll. It holds no text itself: the parent supplies the props of both field and button
 * and ties them together. Both come as a fragment, so the parent's layout gives them their column.
 */
import type { ComponentType } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { ButtonBottom, type ButtonBottomProps } from './ButtonBottom';
import { FormField, type FormFieldProps } from './FormField';
import type { IllustrationProps } from './illustrations/Illustration';
import { Text } from './Text';

type Props = {
  color: ColorPair;
  illustration: ComponentType<IllustrationProps>;
  question: string;
  /**
   * Spread after the defaults, so a caller can replace the missing capitalisation and the "done"
   * key.
   */
  field: FormFieldProps;
  /**
   * The two colours are left out because they are taken from `color`.
   */
  button: Omit<ButtonBottomProps, 'color1' | 'color2'>;
};

/** Something new begins with its name. */
export const NameForm = ({ color, illustration: Picture, question, field, button }: Props) => (
  <>
    <ScrollView style={styles.whole} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      <Picture color={color.colorCode} style={styles.picture} />
      <Text role="heading" aria-level={2} style={styles.question}>
        {question}
      </Text>
      <FormField autoCapitalize="none" returnKeyType="done" {...field} />
    </ScrollView>
    <ButtonBottom color1={color.colorCode} color2={color.colorCode2} {...button} />
  </>
);

const { PADDING } = SharedConstants;
/**
 * The form grows to the height of the scroll view, which centres it while it is short and lets it
 * scroll once it is taller.
 */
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
