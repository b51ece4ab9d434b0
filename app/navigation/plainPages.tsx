/*
 * Offers a simple page, with a title made from the route's name and a button back, for routes
 * without an entry in `screens`. Routes that stand in several navigators are listed once.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { env } from '../core/env';
import { PlatformConstants } from '../core/PlatformConstants';
import { translate } from '../core/translation';
import { Text } from '../ui/Text';
import type { ScreenProps } from './routes';
import { screens } from './screens';
import { type ScreenName, tree } from './tree';

/** Routes that have no screen yet. Each line in screens.ts makes this list shorter; the last one removes this file. */
export const plainPages = [...new Set(Object.values(tree).flat() as ScreenName[])].filter((name) => !screens[name]);

/** These open by themselves. With nothing to say they stay away. */
const uninvited: readonly ScreenName[] = ['AdditionalInfoPopup', 'ChallengeBonusPopup'];
/**
 * Takes any string, so callers can ask about names that aren't screens and get false. An uninvited
 * page stays away only while `screens` has nothing for it.
 */
export const staysAway = (name: string) => uninvited.some((page) => page === name && !screens[page]);

/**
 * Puts a space wherever a small letter meets a capital, and consumes neither:
 * `StartBodyweightTraining` becomes `Start Bodyweight Training`.
 */
const titleOf = (name: ScreenName) => name.replace(/(?<=[a-z])(?=[A-Z])/g, ' ');

export function PlainPage({ navigation, route }: ScreenProps<ScreenName>) {
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        {titleOf(route.name)}
      </Text>
      <Pressable role="button" onPress={navigation.goBack} style={styles.back}>
        <Text style={styles.backText}>{translate('BACK')}</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.background, gap: 24 },
  title: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 22 },
  back: { borderRadius: 10, backgroundColor: env.primary_color, paddingHorizontal: 32, paddingVertical: 14 },
  backText: { color: '#ffffff', fontSize: 16 },
});
