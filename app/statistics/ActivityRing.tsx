/*
 * Draws a round gauge with a title and a percentage in its middle, all fed by one number that
 * glides to the score. The hook below owns that number: it starts at 0, eases towards each new
 * score and copies every step into React state, so ring and text are redrawn together.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { accentText } from '../ui/accentText';
import { FixedText } from '../ui/FixedText';
import { ProgressRing } from '../ui/ProgressRing';
import { useScreenSize } from '../ui/screenSize';

type Props = { activityScore: number; color: string };

/** The activity score, which fills the ring like percent */
export function ActivityRing({ activityScore, color }: Props) {
  const shown = useFilling(activityScore);
  const { width, height } = useScreenSize();
  // A tall screen gets a larger ring: 400 by 800 gives 0.36 * 400 = 144, while 400 by 600 gives
  // 0.28 * 400 = 112, because 600 isn't above 1.5 * 400.
  const size = Math.round((height > 1.5 * width ? 0.36 : 0.28) * width);
  return (
    <View style={[styles.ring, { width: size, height: size }]}>
      <ProgressRing
        size={size}
        thickness={0.02 * width}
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
    // The ring and the text take plain numbers, so each step has to come through state.
    const listener = filling.addListener((change) => setShown(change.value));
    const easing = Easing.out(Easing.cubic);
    Animated.timing(filling, { toValue: value, duration: 800, easing, useNativeDriver: false }).start();
    // Only the listener goes; a new timing on the same value takes over from the running one,
    // where that stood.
    return () => filling.removeListener(listener);
  }, [filling, value]);
  return shown;
}

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center' },
  title: { color: colors.fontColorOpac, fontSize: 12, lineHeight: 16 },
  score: { fontFamily: PlatformConstants.FONT_TITLE, fontSize: 30, lineHeight: 38 },
});
