import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { GalleryPicture } from '../../backend/CompetitionDatabase';
import { useConnectionStatus } from '../../core/ConnectionStatus';
import { colors } from '../../core/colors';
import { FastImage } from '../../ui/pictures/FastImage';
import { PictureLoader } from '../../ui/pictures/PictureLoader';
import { spokenName } from '../../ui/spokenNames';
import { Touchable } from '../../ui/Touchable';

type Props = {
  pic: GalleryPicture;
  onPress(uri: string, createdAt: number, userName: string): void;
};

const loader = new PictureLoader();

/**
 * Finds the picture by its workout alone: what else its file says comes from the phone that took it. Without a network it
 * is the copy on the device, if there is one.
 */
export function GalleryListPicture({ pic, onPress }: Props) {
  const { workoutId, createdAt, userName } = pic;
  const [uri, setUri] = useState<string | null>();
  const { isConnected } = useConnectionStatus();
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is missing comes when the network is back.
  useEffect(() => {
    let isShown = true;
    const show = (found: string | null) => isShown && setUri(found);
    const find = async () => {
      const known = await loader.knownPicture(workoutId, '').catch(() => null);
      if (known) show(known);
      show(await loader.loadPicture(workoutId, ''));
    };
    find();
    return () => {
      isShown = false;
    };
  }, [workoutId, isConnected]);
  return (
    <Touchable
      style={styles.tile}
      disabled={!uri}
      onPress={() => uri && onPress(uri, createdAt, userName)}
      aria-label={spokenName('photo')}
    >
      {uri === undefined && <ActivityIndicator color="#ffffff" />}
      {uri && <FastImage source={{ uri }} style={StyleSheet.absoluteFill} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: '31.3%',
    aspectRatio: 1,
    margin: '1%',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 4,
    backgroundColor: colors.backgroundG2,
  },
});
