import { useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { DateFormat } from '../../core/DateFormat';
import { Logger } from '../../core/Logger';
import { currentLocale } from '../../core/translation';
import type { ScreenProps } from '../../navigation/routes';
import { onPicture } from '../../ui/onPicture';
import { BottomEdge, TopEdge } from '../../ui/ScreenEdges';
import { spokenName } from '../../ui/spokenNames';
import { Text } from '../../ui/Text';
import { TopBar } from '../../ui/TopBar';

/** One picture of a gallery, as large as it fits */
export function GalleryPicture({ navigation, route }: ScreenProps<'GalleryPicture'>) {
  const { uri, color, createdAt, userName, galleryViewOptions } = route.params;
  const [hasBar, setHasBar] = useState(true);
  // Also after each press
  useEffect(() => Logger.logEvent('GalleyPicture_opened'));
  return (
    <View style={styles.page}>
      <Pressable style={styles.page} onPress={() => setHasBar(!hasBar)} aria-label={spokenName('photo')}>
        <Image source={{ uri }} style={styles.picture} />
      </Pressable>
      <View style={styles.texts}>
        {galleryViewOptions?.showUsername && userName && <Text style={styles.name}>{userName}</Text>}
        {galleryViewOptions?.showDate && createdAt && (
          <Text style={styles.text}>{DateFormat.formatDateTimeForDisplay(createdAt, currentLocale())}</Text>
        )}
      </View>
      <TopEdge color="#000000" />
      <BottomEdge color="#000000" />
      {hasBar && <TopBar title=" " showCloseIcon closeAction={navigation.goBack} color={color} />}
    </View>
  );
}

const text = { ...onPicture, fontSize: 14 };
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  picture: { flex: 1, resizeMode: 'contain' },
  texts: {
    position: 'absolute',
    left: '10%',
    right: '10%',
    bottom: 30,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    pointerEvents: 'none',
  },
  text,
  name: { ...text, maxWidth: '60%', marginRight: 16 },
});
