/*
 * Shows a full-screen notice with a heading, an illustration, a message and a button back. The
 * limitType in the route's parameters picks the message, and the user's colour tints both the
 * illustration and the button. Nothing is loaded or stored here; pressing the button calls the
 * navigation's goBack.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { type TranslationKey, translate } from '../core/translation';
import type { ScreenProps } from '../navigation/routes';
import { useUser } from '../state/UserContext';
import { Button } from '../ui/Button';
import { RelaxSvg } from '../ui/illustrations/RelaxSvg';
import { StatusBar } from '../ui/StatusBar';
import { ofScreen, useScreenSize } from '../ui/screenSize';
import { Text } from '../ui/Text';

/**
 * Partial makes the compiler treat a lookup as possibly missing, which forces a fallback. A
 * limitType other than these three gets the lifetime message.
 */
const MESSAGES: Partial<Record<string, TranslationKey>> = {
  d: 'LIMIT_TRAINING_RESULT_DAY',
  w: 'LIMIT_TRAINING_RESULT_WEEK',
  m: 'LIMIT_TRAINING_RESULT_MONTH',
};

/** Tells members that they have entered already what they may enter once in a period. */
export function ResultViewLimitTraining({ navigation, route }: ScreenProps<'ResultViewLimitTraining'>) {
  // Sizes the illustration: a width of 400 gives 400 by 240, and 1000 gives 500 by 400, where both
  // caps apply.
  const { width } = useScreenSize();
  const color = useUser(({ getColor }) => getColor());
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <StatusBar style="auto" />
      <Text role="heading" aria-level={1} style={styles.title}>
        {translate('LIMIT_TRAINING_RESULT')}
      </Text>
      <RelaxSvg color={color.colorCode} width={Math.min(width, 500)} height={Math.min(0.6 * width, 400)} />
      <Text style={styles.message}>
        {translate(MESSAGES[route.params.limitType] ?? 'LIMIT_TRAINING_RESULT_LIFETIME')}
      </Text>
      <Button color={color} style={styles.button} onPress={navigation.goBack}>
        <Text style={styles.buttonText}>{translate('BACK')}</Text>
      </Button>
    </ScrollView>
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
/**
 * Narrower than the screen by a tenth and two paddings: at a width of 400 it is 360 less twice
 * PADDING. Title, message and button share it, so their edges line up.
 */
const textWidth = ofScreen(({ width }) => 0.9 * width - 2 * PADDING);
const { FONT_TITLE } = PlatformConstants;
/**
 * With flexGrow the content fills at least the screen and is centred there; if it is taller, it
 * can still scroll.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24, paddingVertical: 24 },
  title: { width: textWidth, fontFamily: FONT_TITLE, fontSize: 26, textAlign: 'center' },
  message: { width: textWidth, fontFamily: FONT_TITLE, fontSize: 22, lineHeight: 30, textAlign: 'center' },
  button: { width: textWidth, height: 48, alignItems: 'center', justifyContent: 'center', borderRadius: BORDER_RADIUS },
  buttonText: { color: '#ffffff', fontSize: 14 },
});
