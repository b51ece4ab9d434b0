import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { ofScreen, ofWidth } from '../screenSize';
import { spokenName } from '../spokenNames';
import { Touchable } from '../Touchable';
import { FastImage } from './FastImage';

type Props = { uri: string; onPress: (uri: string) => unknown };

/** A photo of the gallery. What a press does is the same for all, so only another photo draws it anew. */
export const GalleryThumbnail = memo(
  ({ uri, onPress }: Props) => (
    <Touchable style={styles.cell} onPress={() => onPress(uri)} aria-label={spokenName('photo')}>
      <FastImage source={{ uri }} style={styles.photo} />
    </Touchable>
  ),
  (before, after) => before.uri === after.uri,
);
GalleryThumbnail.displayName = 'GalleryThumbnail';

const styles = StyleSheet.create({
  cell: { margin: 4 },
  photo: {
    width: ofScreen(({ width }) => width / 3 - 11),
    height: ofWidth(0.3),
    borderRadius: 4,
  },
});
