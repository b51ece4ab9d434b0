/*
 * Gives the showcase pages their scrolling frame and titled groups, and a context through which
 * components hand a line of text to whoever provides Tell.
 */
import { createContext, type ReactNode, useContext } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { Text } from '../Text';

/**
 * Without a provider above, this default swallows the text, so a page can be drawn alone.
 */
export const Tell = createContext<(what: string) => void>(() => {});

/** Notes what a component reported; it stands at the lower edge. */
export const useTell = () => useContext(Tell);

/** Some components with what they show */
export const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <Text role="heading" style={styles.heading}>
      {title}
    </Text>
    {children}
  </View>
);

/**
 * The space is set on the content and not on the frame, so it scrolls along.
 */
export const Scroll = ({ children }: { children: ReactNode }) => (
  <ScrollView contentContainerStyle={styles.scroll}>{children}</ScrollView>
);

const styles = StyleSheet.create({
  scroll: { gap: 28, paddingVertical: 20 },
  group: { gap: 12 },
  heading: {
    paddingHorizontal: 16,
    color: colors.fontColorOpac,
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: 12,
  },
});
