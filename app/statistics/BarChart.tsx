import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colors } from '../core/colors';
import { SharedConstants } from '../core/SharedConstants';
import { FixedText } from '../ui/FixedText';
import { useNativeDriver } from '../ui/motion';
import { ofScreen, ofUsableHeight, type ScreenSize, useScreenSize } from '../ui/screenSize';

export type BarChartProps = {
  /** The oldest first */
  values: number[];
  /** What is recommended, behind each of them */
  goal: number;
  /** Where the axis ends */
  max: number;
  /** Every bar is as much higher, so that nothing still shows a little of the member's colour. */
  stub: number;
  /** Below them, where there is room */
  labels: string[];
  /** The day or week of each, for screen readers */
  names: string[];
  color: string;
};

/** Seven days or weeks, each with its value above it */
export function BarChart({ values, goal, max, stub, labels, names, color }: BarChartProps) {
  const screen = useScreenSize();
  const step = stepOn(screen);
  /** Height of a bar that ends where the axis does; above it, its value has room */
  const highest = 0.21 * screen.usableHeight - BELOW;
  const heightOf = (value: number) => ((value + stub) / max) * highest;
  const shape = [...values, max].join();
  const [growth] = useState(() => new Animated.Value(0));
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever is new grows
  useEffect(() => {
    growth.setValue(0);
    const easing = Easing.out(Easing.cubic);
    Animated.timing(growth, { toValue: 1, duration: 1000, easing, useNativeDriver }).start();
  }, [growth, shape]);
  const growing = { transform: [{ scaleY: growth }] };
  return (
    <View style={styles.box}>
      {values.map((value, i) => {
        const height = heightOf(value);
        return (
          <View
            key={names[i]}
            accessible
            role="img"
            aria-label={`${names[i]}: ${Math.round(value)}`}
            style={[styles.column, { left: SIDE + i * step - step / 2 }]}
          >
            <Animated.View style={[styles.bar, styles.goal, growing, { height: heightOf(goal) }]} />
            <Animated.View style={[styles.bar, growing, { height, backgroundColor: color }]} />
            <FixedText style={[styles.value, { bottom: height + 2 }]}>{Math.round(value)}</FixedText>
          </View>
        );
      })}
      {labels.map(
        (label, i) =>
          label !== '' && (
            <FixedText
              key={label}
              aria-hidden
              style={[styles.label, { left: SIDE + i * step - LABEL / 2 }]}
              numberOfLines={1}
            >
              {label}
            </FixedText>
          ),
      )}
    </View>
  );
}

const { PADDING, BORDER_RADIUS } = SharedConstants;
const SIDE = 3 * PADDING;
const BELOW = 2 * PADDING;
/** From one bar to the next */
const stepOn = ({ width }: ScreenSize) => (width - 2 * PADDING - 2 * SIDE) / 6;
const steps = (share: number) => ofScreen((screen) => share * stepOn(screen));
const LABEL = 2 * SIDE;
const styles = StyleSheet.create({
  box: {
    height: ofUsableHeight(0.26),
    borderRadius: BORDER_RADIUS,
    backgroundColor: colors.contentBackground,
  },
  column: { position: 'absolute', top: 0, bottom: BELOW, width: steps(1), alignItems: 'center' },
  bar: {
    position: 'absolute',
    bottom: 0,
    width: steps(0.66),
    borderTopLeftRadius: 5,
    borderTopRightRadius: 5,
    transformOrigin: 'bottom',
  },
  goal: { width: steps(1.2 * 0.66), backgroundColor: colors.backgroundG2 },
  value: { position: 'absolute', fontSize: 12, lineHeight: 16, fontVariant: ['tabular-nums'] },
  label: {
    position: 'absolute',
    bottom: 8,
    width: LABEL,
    color: colors.fontColorOpac,
    fontSize: 12,
    lineHeight: 16,
    textAlign: 'center',
  },
});
