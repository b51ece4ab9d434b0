/*
 * Lays out the bar of results that sits under a workout or its picture: ResultTiles is the row,
 * each ResultTile a column in it, and Measure one line of icon, value and unit. A tile may hold
 * several measures, which stand below each other. TILES_HEIGHT is exported so that other layouts
 * can keep clear of the bar.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '../../core/colors';
import { PlatformConstants } from '../../core/PlatformConstants';
import { FixedText } from '../../ui/FixedText';
import { ofScreen, screenSize } from '../../ui/screenSize';

export type ResultTilesProps = {
  backgroundColor?: string;
  /** As wide as there is room without it */
  width?: number;
};

/** Two lines have room on low screens too. */
export const TILES_HEIGHT = Math.max(44, Math.round(0.07 * screenSize.usableHeight));

/** What a workout came to, side by side */
export const ResultTiles = ({ backgroundColor, width, children }: ResultTilesProps & { children: ReactNode }) => (
  <View style={[styles.bar, backgroundColor !== undefined && { backgroundColor }, width !== undefined && { width }]}>
    {children}
  </View>
);

type ResultTileProps = {
  /** Its share of the width */
  share?: number;
  /**
   * Sets the tile off by a line on either side and a background of its own.
   */
  isMain?: boolean;
  children: ReactNode;
};

/**
 * Shares are relative to those of the other tiles in the bar: without any given, three tiles get a
 * third each.
 */
export const ResultTile = ({ share = 1, isMain, children }: ResultTileProps) => (
  <View style={[styles.tile, { flex: share }, isMain && styles.main]}>{children}</View>
);

type MeasureProps = { icon: ReactNode; value: string; unit: string };

/**
 * Both texts keep to one line, as the bar's height is fixed. The unit may shrink when room is
 * short.
 */
export const Measure = ({ icon, value, unit }: MeasureProps) => (
  <View style={styles.measure}>
    {icon}
    <FixedText style={styles.value} numberOfLines={1}>
      {value}
    </FixedText>
    <FixedText style={styles.unit} numberOfLines={1}>
      {unit}
    </FixedText>
  </View>
);

/**
 * Screens under 360 wide take the second number: a value is set in 13 at a width of 359, and in 15
 * from 360 on.
 */
const unlessNarrow = (usual: number, narrow: number) => ofScreen(({ width }) => (width < 360 ? narrow : usual));
const styles = StyleSheet.create({
  bar: {
    height: TILES_HEIGHT,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.borderColor,
    backgroundColor: colors.background,
  },
  tile: { justifyContent: 'center', paddingHorizontal: unlessNarrow(4, 2) },
  main: {
    borderLeftWidth: 1,
    borderRightWidth: 1,
    borderColor: colors.borderColor,
    backgroundColor: colors.contentBackground,
  },
  measure: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: unlessNarrow(4, 3) },
  value: {
    fontFamily: PlatformConstants.FONT_TITLE,
    fontSize: unlessNarrow(15, 13),
    lineHeight: 20,
    fontVariant: ['tabular-nums'],
  },
  unit: { flexShrink: 1, marginTop: 3, color: colors.fontColorOpac, fontSize: 10, lineHeight: 14 },
});
