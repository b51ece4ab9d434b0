/*
 * Draws a button across the full width in a challenge's own colours. The colour of the letters
 * decides about the background: if it equals LIGHT, the background goes through underWhite first,
 * otherwise it stays as given. That comparison is between strings, so the same colour written in
 * another way doesn't count as light.
 */
import { StyleSheet } from 'react-native';
import { underWhite } from '../../core/contrast';
import { PlatformConstants } from '../../core/PlatformConstants';
import { type ColorPair, SharedConstants } from '../../core/SharedConstants';
import { Button } from '../../ui/Button';
import { Text } from '../../ui/Text';
import { LIGHT } from './ChallengePage';

type Props = { text: string; primaryColor: string; textColor: string; onPress(): void };

/** The challenge's colour as it is, unless white letters on it would be lost */
export function buttonColors(primaryColor: string, hasWhiteLetters: boolean): ColorPair {
  // Button takes a pair, so the one colour fills both places.
  const pair = { colorCode: primaryColor, colorCode2: primaryColor };
  return hasWhiteLetters ? underWhite(pair) : pair;
}

/** In the colours of the challenge */
export const ChallengeButton = ({ text, primaryColor, textColor, onPress }: Props) => (
  <Button color={buttonColors(primaryColor, textColor === LIGHT)} style={styles.button} onPress={onPress}>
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
