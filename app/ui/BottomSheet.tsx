import { type ReactNode, useState } from 'react';
import { Animated, Modal, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '../core/colors';
import { PlatformConstants } from '../core/PlatformConstants';
import { BottomEdge } from './ScreenEdges';
import { screenSize } from './screenSize';
import type { Sheet } from './useSheet';

type LayerProps = {
  sheet: Sheet;
  /** For a press that nothing on the sheet takes, or beside it */
  onPressElsewhere?: () => void;
  dim?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A sheet at the lower edge of its parent, over whatever the parent drew */
export function SheetLayer({ sheet, onPressElsewhere, dim = 'rgba(0,0,0,0.6)', style, children }: LayerProps) {
  const [height, setHeight] = useState(screenSize.height);
  const translateY = sheet.progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View
      style={styles.layer}
      onStartShouldSetResponder={() => onPressElsewhere !== undefined}
      onResponderRelease={onPressElsewhere}
    >
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: dim, opacity: sheet.progress }]} />
      <Animated.View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[styles.sheet, style, { opacity: sheet.progress, transform: [{ translateY }] }]}
      >
        {children}
      </Animated.View>
    </View>
  );
}

/** The same over the whole screen, with the system's back button and the escape key */
export const BottomSheet = ({ onBack, label, ...layer }: LayerProps & { onBack: () => void; label?: string }) => (
  <Modal transparent visible animationType="none" statusBarTranslucent onRequestClose={onBack} aria-label={label}>
    <SheetLayer {...layer} />
  </Modal>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden' },
  sheet: {
    width: '100%',
    alignItems: 'center',
    paddingBottom: PlatformConstants.BOTTOM_PADDING,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    backgroundColor: colors.contentBackground,
    boxShadow: '0 -4px 24px rgba(0,0,0,0.16)',
  },
});
