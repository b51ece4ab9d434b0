import { StyleSheet, View } from 'react-native';
import { PlatformConstants } from '../../core/PlatformConstants';
import { translate } from '../../core/translation';
import { screenSize } from '../../ui/screenSize';
import { Text } from '../../ui/Text';

type Props = {
  /** Of the words */
  color: string;
  /** Of the circles, from outside in */
  fills: readonly [string, string, string];
};

/** The member within their team within a challenge */
export const RingGraphic = ({ color, fills }: Props) => (
  <View style={[styles.circle, sized(3), { backgroundColor: fills[0] }]}>
    <View style={[styles.circle, sized(2), { backgroundColor: fills[1] }]}>
      <View style={[styles.circle, sized(1), { backgroundColor: fills[2] }]}>
        <Text style={[styles.word, { color }]}>{translate('ONBOARDING_GRAPHIC_YOU')}</Text>
      </View>
      <Text style={[styles.word, styles.below, { color }]}>{translate('ONBOARDING_GRAPHIC_TEAM')}</Text>
    </View>
    <Text style={[styles.word, styles.below, { color }]}>{translate('ONBOARDING_GRAPHIC_CHALLENGE')}</Text>
  </View>
);

const step = Math.min(0.2 * screenSize.width, 0.11 * screenSize.height, 200);
const sized = (rings: number) => ({ width: rings * step, height: rings * step, borderRadius: (rings * step) / 2 });

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center' },
  word: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 20, textAlign: 'center' },
  /** Below the smaller circle; not quite in the middle of the ring, which is too narrow there for long words */
  below: { position: 'absolute', bottom: step / 14, height: step / 2, lineHeight: step / 2 },
});
