import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { SharedConstants } from '../core/SharedConstants';
import { ScrollViewWithWaveTitle, type ScrollViewWithWaveTitleProps } from '../ui/ScrollViewWithWaveTitle';
import { screenSize } from '../ui/screenSize';

type Props = ScrollViewWithWaveTitleProps & {
  /** Stays at the lower edge. */
  footer?: ReactNode;
  /** Covers the rest: what is loading, and pop-ups. */
  over?: ReactNode;
};

/** A form on the way into the app. It moves up as far as its last field needs it while the keyboard is open. */
export const FormScreen = ({ children, footer, over, ...title }: Props) => (
  <View style={styles.screen}>
    <StatusBar style="light" />
    <KeyboardAvoidingView
      behavior="position"
      keyboardVerticalOffset={-Math.round(0.656 * screenSize.usableHeight - 250)}
      style={styles.whole}
      contentContainerStyle={styles.whole}
    >
      <ScrollViewWithWaveTitle {...title}>
        <View style={styles.form}>{children}</View>
      </ScrollViewWithWaveTitle>
    </KeyboardAvoidingView>
    {footer}
    {over}
  </View>
);

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  whole: { flex: 1 },
  form: {
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    gap: PADDING,
    padding: PADDING,
    paddingBottom: 2 * PADDING,
  },
});
