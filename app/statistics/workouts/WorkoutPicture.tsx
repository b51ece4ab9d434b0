/*
 * Turns the state of a workout's picture into what its page shows: a loading indicator, a note
 * about the failure, the picture itself, or a face with the remark that there is none. The plain
 * note is exported too, so that other pages can put a message in the same place and style.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { translate } from '../../core/translation';
import { Ionicon } from '../../ui/Ionicon';
import { Loading } from '../../ui/Loading';
import { FastImage } from '../../ui/pictures/FastImage';
import { Text } from '../../ui/Text';
import type { PictureState } from './pictureState';

/** The picture that belongs to a workout, over its whole page, or why there is none */
export function WorkoutPicture({ pictureState, picturePath }: PictureState) {
  // The cases cover the whole union in `PictureState`, which is why there is no default. A state
  // added there needs a case here, or the component would return undefined for it.
  switch (pictureState) {
    case 'loading':
      return <Loading visible />;
    case 'error':
      return <PageNote text={translate('ERROR_LOADING_WORKOUT_IMAGE')} />;
    case 'ready':
      return <FastImage source={{ uri: picturePath }} resizeMode="cover" style={StyleSheet.absoluteFill} />;
    case 'ready-no-picture':
      return (
        <View style={styles.middle}>
          <Ionicon name="happy-outline" style={styles.face} />
          <Text style={styles.text}>{translate('WORKOUT_NO_IMAGE')}</Text>
        </View>
      );
  }
}

/** In the middle of a page that has nothing else */
export const PageNote = ({ text }: { text: string }) => (
  <View style={styles.middle}>
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  face: { color: colors.fontColorOpac, fontSize: 90, lineHeight: 94 },
  text: {
    width: '70%',
    color: colors.fontColorOpac,
    fontSize: 14,
    lineHeight: 21,
    textAlign: 'center',
  },
});
