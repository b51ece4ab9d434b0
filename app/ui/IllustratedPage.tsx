/*
 * Lays out a whole screen with a heading, a picture and a text, centred in a scroll view with the
 * caller's buttons below. It keeps no state: the spinner, the coloured top edge and the back arrow
 * come and go with their props. The arrow stands outside the scroll view, so it doesn't scroll
 * away with a long text.
 */
import type { ComponentType, ReactNode } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { SharedConstants } from '../core/SharedConstants';
import { BackIconStandalone } from './BackIconStandalone';
import type { IllustrationProps } from './illustrations/Illustration';
import { TopEdge } from './ScreenEdges';
import { StatusBar } from './StatusBar';
import { ofWidth } from './screenSize';
import { Text } from './Text';

type Props = {
  title: string;
  /**
   * The component itself, not an element: the page renders it with its own crop, size and colour.
   */
  illustration: ComponentType<IllustrationProps>;
  /**
   * Reaches the picture only. The ground, the texts and the spinner don't change with it.
   */
  color: string;
  /** Behind the system's clock, if not the page's own ground */
  edge?: string;
  /**
   * While `isBusy` is set it has the status role, so browsers treat it as a live region and screen
   * readers can announce a new text.
   */
  text: string;
  /** Something is under way. */
  isBusy?: boolean;
  /** What the arrow does; without it there is none. */
  goBack?: () => unknown;
  /** The ways on */
  children?: ReactNode;
};

/** Something to know, with a picture, and the ways on from it */
export const IllustratedPage = ({
  title,
  illustration: Picture,
  color,
  edge,
  text,
  isBusy,
  goBack,
  children,
}: Props) => (
  <View style={styles.screen}>
    <StatusBar style={edge ? 'light' : 'auto'} />
    {edge && <TopEdge color={edge} />}
    <ScrollView contentContainerStyle={styles.page}>
      <View style={styles.message}>
        <Text role="heading" aria-level={1} style={styles.title}>
          {title}
        </Text>
        <Picture color={color} viewBox="60 45 280 205" style={styles.picture} />
        {isBusy && <ActivityIndicator color="#888888" />}
        <Text role={isBusy ? 'status' : undefined} style={styles.text}>
          {text}
        </Text>
      </View>
      <View style={styles.ways}>{children}</View>
    </ScrollView>
    {goBack && <BackIconStandalone onPress={goBack} />}
  </View>
);

const { PADDING } = SharedConstants;
/**
 * `page` and `message` grow but have no fixed height. With little content the message takes the
 * spare room and pushes the ways to the bottom; with more, the page gets longer than the screen
 * and scrolls.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.background },
  page: { flexGrow: 1, gap: 1.5 * PADDING, padding: 1.5 * PADDING, paddingTop: 64 },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 1.5 * PADDING },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 26, lineHeight: 34, textAlign: 'center' },
  picture: { width: '100%', maxWidth: 500, height: ofWidth(0.6), maxHeight: 400 },
  text: { maxWidth: 480, fontSize: 15, lineHeight: 23, textAlign: 'center' },
  ways: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: 12 },
});
