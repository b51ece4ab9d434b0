/*
 * Shows a picture across the full width of its container at a set height; "cover" crops what
 * doesn't fit that shape.
 */
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { ofWidth } from '../../ui/screenSize';

export const WidePicture = ({ source }: { source: ImageSourcePropType }) => (
  <Image source={source} resizeMode="cover" style={styles.picture} />
);

const styles = StyleSheet.create({
  picture: { width: '100%', height: ofWidth(0.5), borderRadius: SharedConstants.BORDER_RADIUS },
});
