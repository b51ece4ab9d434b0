import { LinearGradient } from 'expo-linear-gradient';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { env } from '../core/env';
import { PlatformConstants } from '../core/PlatformConstants';
import { translateStored } from '../core/translation';
import { Text } from './Text';

/** `time` in seconds from the beginning, `text` the key of a text */
export type Caption = { time: number; text: string };

type Props = { exerciseName: string; exerciseText: readonly Caption[]; currentTime: number };

/** What to watch for, as soon as the video has come to it */
export const VideoTextOverlay = ({ exerciseName, exerciseText, currentTime }: Props) => (
  <LinearGradient
    colors={['rgba(0,0,0,0.6)', '#000000']}
    locations={[0, 0.7]}
    start={{ x: 0, y: 0 }}
    end={{ x: 1, y: 0 }}
    style={styles.panel}
  >
    <Text style={styles.name}>{exerciseName}</Text>
    <ScrollView contentContainerStyle={styles.captions}>
      {exerciseText
        .filter(({ time }) => time < currentTime)
        .map(({ text }) => (
          <Text key={text} style={styles.caption}>
            {translateStored(text)}
          </Text>
        ))}
    </ScrollView>
    <View style={styles.app}>
      <Image source={require('../assets/img/design/icons/appicon_white.png')} style={styles.icon} />
      <Text numberOfLines={1} style={styles.address}>
        {env.website_host}
      </Text>
    </View>
  </LinearGradient>
);

const styles = StyleSheet.create({
  panel: { position: 'absolute', top: 0, right: 0, bottom: 0, width: '29%', padding: 12 },
  name: { color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, lineHeight: 20 },
  captions: { gap: 6, paddingVertical: 8 },
  caption: { color: '#ffffff', fontSize: 11, lineHeight: 16 },
  app: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 35, height: 35 },
  address: { flex: 1, color: '#ffffff', fontFamily: PlatformConstants.FONT_TITLE, fontSize: 10 },
});
