import { useEffect, useState } from 'react';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';
import { useNativeDriver } from './motion';
import { BottomEdge, TopEdge } from './ScreenEdges';
import { ofUsableHeight } from './screenSize';
import { Text } from './Text';

type LoadingProps = { visible?: boolean; loadingText?: string };

/** Most waits are over before that: a screen that turned dark for them would flash. */
const DELAY_MS = 300;

/** Darkens its parent while something takes its time. Place it last, so that it covers the rest. */
export const Loading = ({ visible, loadingText }: LoadingProps) =>
  visible === true ? <Layer text={loadingText} /> : <View />;

function Layer({ text }: { text?: string }) {
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 150, delay: DELAY_MS, useNativeDriver }).start();
  }, [opacity]);
  // From the beginning, nothing below can be pressed: iPhones press through a layer that can't be seen yet.
  return (
    <View role="status" aria-busy collapsable={false} style={StyleSheet.absoluteFill}>
      <Animated.View style={[styles.layer, { opacity }]}>
        <TopEdge color={DIM} />
        <BottomEdge color={DIM} />
        <ActivityIndicator color="#fff" />
        {text && <Text style={styles.text}>{text}</Text>}
      </Animated.View>
    </View>
  );
}

const DIM = 'rgba(0,0,0,0.85)';
const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: ofUsableHeight(0.01),
    backgroundColor: DIM,
  },
  text: {
    marginTop: ofUsableHeight(0.03),
    color: '#fff',
    fontSize: 14,
    textAlign: 'center',
  },
});
