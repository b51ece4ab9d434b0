import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { SharedConstants } from '../core/SharedConstants';
import { ScrollViewWithWaveTitle, type ScrollViewWithWaveTitleProps } from '../ui/ScrollViewWithWaveTitle';
import { StatusBar } from '../ui/StatusBar';

type Props = ScrollViewWithWaveTitleProps & {
  /** Stays at the lower edge. */
  footer?: ReactNode;
  /** Covers the rest: what is loading, and pop-ups. */
  over?: ReactNode;
};

/** A form on the way into the app. */
export const FormScreen = ({ children, footer, over, ...title }: Props) => (
  <View style={styles.screen}>
    <StatusBar style="light" />
    <ScrollViewWithWaveTitle {...title}>
      <View style={styles.form}>{children}</View>
    </ScrollViewWithWaveTitle>
    {footer}
    {over}
  </View>
);

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  form: {
    width: '100%',
    maxWidth: 480,
    alignSelf: 'center',
    gap: PADDING,
    padding: PADDING,
    paddingBottom: 2 * PADDING,
  },
});
