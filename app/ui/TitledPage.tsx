import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { StatusBar } from './StatusBar';
import { TopBar, type TopBarProps } from './TopBar';

type Props = TopBarProps & { children: ReactNode };

/** A screen below a header bar */
export const TitledPage = ({ children, ...bar }: Props) => (
  <View style={styles.page}>
    <StatusBar style="light" />
    <TopBar {...bar} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: PlatformConstants.HEADER_HEIGHT, backgroundColor: colors.background },
});
