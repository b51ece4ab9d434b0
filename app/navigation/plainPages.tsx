import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from './routes';
import { screens } from './screens';
import { type ScreenName, tree } from './tree';

/** Routes that have no screen yet. Each line in screens.ts makes this list shorter; the last one removes this file. */
export const plainPages = new Set<ScreenName>(
  Object.values(tree)
    .flat()
    .filter((name) => !screens[name]),
);

export function PlainPage({ navigation, route }: ScreenProps<ScreenName>) {
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        {route.name.replace(/(?<=[a-z])(?=[A-Z])/g, ' ')}
      </Text>
      <Pressable role="button" onPress={navigation.goBack} style={styles.back}>
        <Text style={styles.backText}>Back</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#fafafa', gap: 24, padding: 24 },
  title: { color: '#222222', fontSize: 22 },
  back: { borderRadius: 10, backgroundColor: '#2252da', paddingHorizontal: 32, paddingVertical: 14 },
  backText: { color: '#ffffff', fontSize: 16 },
});
