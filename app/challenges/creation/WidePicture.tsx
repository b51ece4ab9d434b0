import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { SharedConstants } from '../../core/SharedConstants';
import { ofScreen } from '../../ui/screenSize';

export const WidePicture = ({ source }: { source: ImageSourcePropType }) => (
  <Image source={source} resizeMode="cover" style={styles.picture} />
);

const styles = StyleSheet.create({
  picture: { width: '100%', height: ofScreen(({ width }) => width / 2), borderRadius: SharedConstants.BORDER_RADIUS },
});
