import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../core/SharedConstants';
import { Loading } from './Loading';
import { Text } from './Text';
import { TitledPage } from './TitledPage';

type ScreenProps = {
  title: string;
  color: ColorPair;
  /** What the arrow does; without it there is none. */
  goBack?: () => void;
  children: ReactNode;
  /** Something is under way, and there is no way back. */
  isLoading?: boolean;
  /** Stays at the lower edge. */
  footer?: ReactNode;
  /** Covers the rest. */
  over?: ReactNode;
};

/** Something to set up, section by section */
export const SectionsScreen = ({ title, color, goBack, isLoading, children, footer, over }: ScreenProps) => (
  <TitledPage title={title} color={color} showBackIcon={goBack !== undefined && !isLoading} backAction={goBack}>
    <ScrollView style={styles.list} contentContainerStyle={styles.sections} keyboardShouldPersistTaps="handled">
      {children}
    </ScrollView>
    {footer}
    <Loading visible={isLoading} />
    {over}
  </TitledPage>
);

type SectionProps = { title?: string; text?: string; children?: ReactNode };

export const Section = ({ title, text, children }: SectionProps) => (
  <View style={styles.section}>
    {title && (
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
    )}
    {text && <Text style={styles.text}>{text}</Text>}
    {children && <View style={styles.content}>{children}</View>}
  </View>
);

const { PADDING } = SharedConstants;
const styles = StyleSheet.create({
  list: { flex: 1 },
  sections: { gap: 2 * PADDING, padding: PADDING, paddingTop: 1.5 * PADDING, paddingBottom: 3 * PADDING },
  section: { gap: 4 },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 16, lineHeight: 22 },
  text: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 18 },
  content: { gap: 12, marginTop: 8 },
});
