/*
 * Fills its parent with a waiting view. One edition gets its picture over its primary colour,
 * every other one the app icon on the background colour. Both end in the same spinner and text,
 * which take their colour from the branch that draws them.
 */
import { ActivityIndicator, Image, ImageBackground, StyleSheet, View } from 'react-native';
import { colors, isDarkMode } from '../../core/colors';
import { APP_NAMES, env } from '../../core/env';
import { translate } from '../../core/translation';
import { Text } from '../../ui/Text';

/**
 * Chosen once, when the module loads: a later change of isDarkMode would not swap the icon. The
 * bundler needs each path written out as a literal.
 */
const logo = isDarkMode
  ? require('../../assets/img/design/icons/appicon_white.png')
  : require('../../assets/img/design/icons/appicon_black.png');
const corporatePicture = require('../../assets/img/design/icons/hlv_splash.png');

/** Until the app knows who opens it */
export function Splash() {
  if (env.name === APP_NAMES.HALVERO) {
    return (
      <View style={[styles.whole, { backgroundColor: env.primary_color }]}>
        <ImageBackground source={corporatePicture} style={styles.corporate}>
          <Waiting color="#ffffff" />
        </ImageBackground>
      </View>
    );
  }
  return (
    <View style={[styles.whole, styles.centered, { backgroundColor: colors.background }]}>
      <Image source={logo} style={styles.logo} />
      <Waiting color={colors.fontColor} />
    </View>
  );
}

const Waiting = ({ color }: { color: string }) => (
  <View role="status" aria-busy style={styles.waiting}>
    <ActivityIndicator color={color} />
    <Text style={{ color, fontSize: 14 }}>{translate('LOADING_THREE_DOTS')}</Text>
  </View>
);

/**
 * Percentages in padding count from the parent's width: at a width of 400, the 35% lifts the
 * corporate spinner 140 above the bottom edge.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  centered: { alignItems: 'center', justifyContent: 'center', gap: 32 },
  logo: { width: 120, height: 120, resizeMode: 'contain' },
  // Without a size, browsers draw the picture as large as its file.
  corporate: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'flex-end', paddingBottom: '35%' },
  waiting: { alignItems: 'center', gap: 12 },
});
