/*
 * Wraps children in a scroll view of limited height and lays a gradient over its lower edge while
 * content remains below. The scroll view reports its content height and offset into state, and
 * each render compares the two with `maxHeight`.
 */
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { colors } from '../../core/colors';

type Props = { maxHeight: number; gap: number; children: ReactNode };

/** A short list on a card. It fades where there is more to scroll to: a line that ends just there would hide the rest. */
export function FadingList({ maxHeight, gap, children }: Props) {
  // Zero until the first layout is measured, so no fade appears before then.
  const [contentHeight, setContentHeight] = useState(0);
  const [offset, setOffset] = useState(0);
  // With a `maxHeight` of 200 and content of 300, the fade shows at offset 0 (300 > 202) and is
  // gone from offset 98 on, just before the end.
  const hasMore = contentHeight - offset > maxHeight + 2;
  return (
    <View>
      <ScrollView
        nestedScrollEnabled
        style={{ maxHeight }}
        contentContainerStyle={{ gap }}
        onContentSizeChange={(_width, height) => setContentHeight(height)}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.y)}
        scrollEventThrottle={32}
      >
        {children}
      </ScrollView>
      {hasMore && (
        <Svg style={styles.fade as ViewStyle} width="100%" height={FADE} aria-hidden>
          <Defs>
            <LinearGradient id="fade" x1="0" y1="0" x2="0" y2="1">
              <Stop offset="0%" stopColor={colors.contentBackground} stopOpacity={0} />
              <Stop offset="100%" stopColor={colors.contentBackground} stopOpacity={1} />
            </LinearGradient>
          </Defs>
          <Rect width="100%" height={FADE} fill="url(#fade)" />
        </Svg>
      )}
    </View>
  );
}

const FADE = 24;
/**
 * The fade lies over the list, so it must let touches through to the lines beneath.
 */
const styles = StyleSheet.create({
  fade: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'none' },
});
