import { type ReactNode, use, useContext, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Modal, Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { useReturnedFocus } from '../platform/returnFocus';
import { InFrontContext } from './StatusBar';
import { screenSize } from './screenSize';
import { usePress } from './usePress';

type LayerProps = {
  /** 0 while it is out of sight, 1 when it has come in */
  progress: Animated.Value;
  /** For a press that nothing on the sheet takes, or beside it, and for the escape key */
  onPressElsewhere?: () => void;
  dim?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A sheet at the lower edge of its parent, over whatever the parent drew. It goes on below the system's bars. */
export function SheetLayer({ progress, onPressElsewhere, dim = 'rgba(0,0,0,0.6)', style, children }: LayerProps) {
  const [height, setHeight] = useState(screenSize.height);
  const isInFront = use(InFrontContext);
  const handleKey = useEffectEvent(({ key }: KeyboardEvent) => {
    // A dialog hears the key by itself.
    if (isInFront && key === 'Escape' && !document.querySelector('[role="dialog"]')) onPressElsewhere?.();
  });
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const listener = (event: KeyboardEvent) => handleKey(event);
    document.addEventListener('keyup', listener);
    return () => document.removeEventListener('keyup', listener);
  }, []);
  const { top, bottom } = useContext(SafeAreaInsetsContext) ?? NO_BARS;
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View
      style={[styles.layer, { top: -top, bottom: -bottom, paddingTop: top }]}
      onStartShouldSetResponder={() => onPressElsewhere !== undefined}
      onResponderRelease={usePress(onPressElsewhere)}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: dim, opacity: progress }]} />
      <Animated.View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.sheet, { paddingBottom: bottom }, style, { opacity: progress, transform: [{ translateY }] }]}
      >
        {children}
      </Animated.View>
    </View>
  );
}

/** The same over the whole display, with the system's back button and the escape key */
export function BottomSheet({ onBack, label, style, ...layer }: LayerProps & { onBack: () => void; label?: string }) {
  const { top, bottom } = useContext(SafeAreaInsetsContext) ?? NO_BARS;
  useReturnedFocus();
  const paddingBottom = PlatformConstants.BOTTOM_PADDING + bottom;
  return (
    <Modal transparent visible animationType="none" statusBarTranslucent onRequestClose={onBack} aria-label={label}>
      <View style={{ flex: 1, marginTop: top, marginBottom: bottom }}>
        <SheetLayer {...layer} style={[{ paddingBottom }, style]} />
      </View>
    </Modal>
  );
}

const NO_BARS = { top: 0, bottom: 0 };
const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, alignItems: 'center', justifyContent: 'flex-end' },
  sheet: {
    width: '100%',
    alignItems: 'center',
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: colors.contentBackground,
    boxShadow: '0 -4px 24px rgba(0,0,0,0.16)',
  },
});
