import { type ReactNode, Suspense } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

type Props = { children: ReactNode };

const Waiting = () => (
  <View style={styles.waiting}>
    <ActivityIndicator />
  </View>
);

/** Stands around every screen while its code is loaded. */
export function ScreenFrame({ children }: Props) {
  return <Suspense fallback={<Waiting />}>{children}</Suspense>;
}

const styles = StyleSheet.create({ waiting: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
