import { StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { translate } from '../../core/translation';
import { ofScreen } from '../../ui/screenSize';
import { Text } from '../../ui/Text';

type Props = {
  /** Colour of the words */
  color: string;
  /** Colours of the circles, from outside in */
  fills: readonly [string, string, string];
};

/** The member within their team within a challenge */
export const RingGraphic = ({ color, fills }: Props) => (
  <View style={[styles.circle, outer, { backgroundColor: fills[0] }]}>
    <View style={[styles.circle, middle, { backgroundColor: fills[1] }]}>
      <View style={[styles.circle, inner, { backgroundColor: fills[2] }]}>
        <Text style={[styles.word, { color }]}>{translate('ONBOARDING_GRAPHIC_YOU')}</Text>
      </View>
      <Text style={[styles.word, styles.below, { color }]}>{translate('ONBOARDING_GRAPHIC_TEAM')}</Text>
    </View>
    <Text style={[styles.word, styles.below, { color }]}>{translate('ONBOARDING_GRAPHIC_CHALLENGE')}</Text>
  </View>
);

/** A length, as a share of the width of the smallest circle */
const circles = (share: number) => ofScreen(({ width, height }) => share * Math.min(0.2 * width, 0.11 * height, 200));
const sized = (rings: number) => ({ width: circles(rings), height: circles(rings), borderRadius: circles(rings / 2) });
const [inner, middle, outer] = [1, 2, 3].map(sized);

/** On narrow phones, the longest words need it smaller. */
const fontSize = ofScreen(({ width }) => Math.min(20, width / 18));

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  word: { fontFamily: PlatformConstants.FONT_TITLE, fontSize, textAlign: 'center' },
  /** Below the smaller circle; not quite in the middle of the ring, which is too narrow there for long words */
  below: { position: 'absolute', bottom: circles(1 / 14), height: circles(1 / 2), lineHeight: circles(1 / 2) },
});
