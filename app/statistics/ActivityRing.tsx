import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { accentText } from '../ui/accentText';
import { FixedText } from '../ui/FixedText';
import { ProgressRing } from '../ui/ProgressRing';
import { screenSize } from '../ui/screenSize';

type Props = { activityScore: number; color: string };

/** The activity score, which fills the ring like percent */
export function ActivityRing({ activityScore, color }: Props) {
  const shown = useFilling(activityScore);
  return (
    <View style={styles.ring}>
      <ProgressRing
        size={SIZE}
        thickness={2 * W}
        progress={shown / 100}
        color={color}
        track={colors.backgroundG2}
        style={StyleSheet.absoluteFill}
      />
      <FixedText style={styles.title}>Activity Score</FixedText>
      <FixedText style={[styles.score, { color: accentText(color) }]}>{`${Math.round(shown)}%`}</FixedText>
    </View>
  );
}

/** Goes from the last value to the new one. */
function useFilling(value: number) {
  const [filling] = useState(() => new Animated.Value(0));
  const [shown, setShown] = useState(0);
  useEffect(() => {
    const listener = filling.addListener((change) => setShown(change.value));
    const easing = Easing.out(Easing.cubic);
    Animated.timing(filling, { toValue: value, duration: 800, easing, useNativeDriver: false }).start();
    return () => filling.removeListener(listener);
  }, [filling, value]);
  return shown;
}

const W = screenSize.width / 100;
const SIZE = Math.round((screenSize.height > 1.5 * screenSize.width ? 36 : 28) * W);
const styles = StyleSheet.create({
  ring: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  title: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 16 },
  score: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 30, lineHeight: 38 },
});
