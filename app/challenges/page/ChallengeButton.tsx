import { StyleSheet } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { SharedConstants } from '../../core/SharedConstants';
import { Button } from '../../ui/Button';
import { Text } from '../../ui/Text';

type Props = { text: string; primaryColor: string; textColor: string; onPress(): void };

/** In the colours of the challenge */
export const ChallengeButton = ({ text, primaryColor, textColor, onPress }: Props) => (
  <Button color={{ colorCode: primaryColor, colorCode2: primaryColor }} style={styles.button} onPress={onPress}>
    <Text style={[styles.text, { color: textColor }]}>{text}</Text>
  </Button>
);

const styles = StyleSheet.create({
  button: {
    alignSelf: 'stretch',
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: SharedConstants.PADDING,
    borderRadius: SharedConstants.BORDER_RADIUS,
  },
  text: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 14, textAlign: 'center' },
});
