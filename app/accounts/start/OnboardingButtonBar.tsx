/*
 * A button across the full width for the lower end of the screen, whose words are white unless
 * another textColor is given.
 */
import { StyleSheet } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import type { ColorPair } from '../../core/SharedConstants';
import { Button } from '../../ui/Button';
import { BottomEdge } from '../../ui/ScreenEdges';
import { Text } from '../../ui/Text';

type Props = { text: string; color: ColorPair; textColor?: string; buttonPressed: () => unknown };

export const OnboardingButtonBar = ({ text, color, textColor = '#fff', buttonPressed }: Props) => (
  <Button color={color} style={styles.bar} onPress={buttonPressed}>
    <Text style={[styles.text, { color: textColor }]}>{text}</Text>
    <BottomEdge color={color.colorCode} />
  </Button>
);

const { BOTTOM_PADDING, FONT_TITLE } = PlatformConstants;
/**
 * The padding is added to the height as well, so the words stay centred in the upper 60 points:
 * with a padding of 34 the bar is 94 high.
 */
const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: 60 + BOTTOM_PADDING,
    paddingBottom: BOTTOM_PADDING,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: { fontFamily: FONT_TITLE, fontSize: 16 },
});
