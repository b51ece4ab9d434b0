import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Modal, Platform, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '../core/colors';
import { useReturnedFocus } from '../platform/returnFocus';
import { AboveKeyboard } from './AboveKeyboard';
import { useNativeDriver } from './motion';
import { usePress } from './usePress';

type Props = {
  /** For the system's back button, the escape key and a press beside the card */
  onBack: () => void;
  /** Without it only what stands on the card leads out. */
  isCancelable?: boolean;
  label?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Browsers open a dialog with the focus on the first thing in it that can have it, even if no key leads there. */
const withoutFocus: object = { tabIndex: Platform.OS === 'web' ? null : -1 };

/** While one still fades out, an iPhone doesn't open the next. */
const FADING = Platform.OS === 'ios' ? 'none' : 'fade';

/** A card in the middle of the dimmed screen */
export function Dialog({ onBack, isCancelable = true, label, style, children }: Props) {
  const [entry] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(entry, { toValue: 1, duration: 200, easing: Easing.out(Easing.back(2)), useNativeDriver }).start();
  }, [entry]);
  useReturnedFocus();
  const scale = entry.interpolate({ inputRange: [0, 1], outputRange: [0.85, 1] });
  return (
    <Modal transparent visible animationType={FADING} statusBarTranslucent onRequestClose={onBack} aria-label={label}>
      <AboveKeyboard style={styles.layer}>
        <Animated.View style={[styles.dim, { opacity: entry }]} />
        <Pressable
          aria-hidden
          {...withoutFocus}
          disabled={!isCancelable}
          onPress={usePress(onBack)}
          style={StyleSheet.absoluteFill}
        />
        <Animated.View style={[styles.card, style, { opacity: entry, transform: [{ scale }] }]}>
          {children}
        </Animated.View>
      </AboveKeyboard>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.4)' },
  card: {
    maxHeight: '90%',
    borderRadius: 10,
    backgroundColor: colors.background,
    boxShadow: '0 8px 32px rgba(0,0,0,0.24)',
  },
});
