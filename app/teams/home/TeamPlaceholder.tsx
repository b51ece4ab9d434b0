/*
 * Draws a column of empty blocks with a band of light that sweeps across them until the component
 * goes away. One animated value drives the bands of all the blocks, so they move in step.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { SharedConstants } from '../../core/SharedConstants';
import { useNativeDriver } from '../../ui/motion';
import { ofScreen, ofWidth, useScreenSize } from '../../ui/screenSize';

/**
 * Length of one pass, in milliseconds.
 */
const SWEEP_MS = 1400;
const { PADDING, BORDER_RADIUS } = SharedConstants;

/**
 * Order and heights of the blocks from top to bottom. The names matter: those that end in "Title"
 * become narrower, and "dropdown" gets extra space below it.
 */
const blocks = {
  dropdown: 50,
  goalsTitle: 40,
  goals: 160,
  statisticsTitle: 40,
  statistics: 220,
  moreTitle: 40,
  more: 140,
};

/** Has the shape of a team's page while that is on its way. */
export function TeamPlaceholder() {
  const { width } = useScreenSize();
  // Created by a function in the state, so that it is made once and survives each render. A new
  // value per render would start the sweep over.
  const [sweep] = useState(() => new Animated.Value(0));
  // `sweep` stays the same, so the loop starts once and is stopped on leaving; otherwise it would
  // run on with nothing to show.
  useEffect(() => {
    const timing = { toValue: 1, duration: SWEEP_MS, easing: Easing.inOut(Easing.ease), useNativeDriver };
    const loop = Animated.loop(Animated.timing(sweep, timing));
    loop.start();
    return () => loop.stop();
  }, [sweep]);
  // From just outside the left edge to just outside the right: on 400 points, 0 gives -400, 0.5
  // gives 0 and 1 gives 400.
  const translateX = sweep.interpolate({ inputRange: [0, 1], outputRange: [-width, width] });
  return (
    <View role="status" aria-busy style={styles.blocks}>
      {Object.entries(blocks).map(([name, height]) => (
        <View
          key={name}
          style={[
            styles.block,
            { height },
            name.endsWith('Title') && styles.title,
            name === 'dropdown' && styles.first,
          ]}
        >
          <Animated.View style={[styles.highlight, { transform: [{ translateX }] }]}>
            <LinearGradient colors={shades} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.gradient} />
          </Animated.View>
        </View>
      ))}
    </View>
  );
}

/**
 * Begins and ends in the colour of the block, so the band has no visible edges.
 */
const shades = [colors.contentBackground, colors.backgroundG2, colors.contentBackground] as const;

/**
 * `overflow` cuts the band off at the block's rounded border, although it is as wide as the
 * screen.
 */
const styles = StyleSheet.create({
  blocks: { gap: PADDING },
  block: { borderRadius: BORDER_RADIUS, backgroundColor: colors.contentBackground, overflow: 'hidden' },
  first: { marginBottom: PADDING },
  title: { width: ofScreen(({ width }) => 0.6 * width - 2 * PADDING) },
  highlight: { ...StyleSheet.absoluteFill, width: ofWidth(1) },
  gradient: { flex: 1 },
});
